using Content;
using Content.Store;
using Game.Services;
using Halvik;
using Halvik.Helper;
using Template;

namespace Tests.Game.Store;

/// <summary>The store with all that it stands on, in a scene of its own.</summary>
public abstract class StoreTest : HostTest
{
    protected enum Purse { Hard, Soft }

    protected PurchaseManager Purchases { get; private set; } = null!;
    protected TemplateIapManager Iaps { get; private set; } = null!;
    protected SaveGameManager Save { get; private set; } = null!;
    protected static AppMarket Market => Outside.Here.Store;

    protected static string Id(string suffix) => ApplicationConfiguration.BuildIdentifier + "." + suffix;

    /// <summary>What the player sees of a purchase.</summary>
    protected static UiDataPanelPurchase Seen => Host.Scenes.Find<TemplateUiManager>()!.GetPanelByName("uiscene_purchase_default").GetPanelData<UiDataPanelPurchase>()!;

    [SetUp]
    public void OpenTheStore() => Open();

    /// <summary>Begins the game again on the same device.</summary>
    protected void StartAgain()
    {
        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Host.Log.Handler = static (_, _) => { };
        Open();
    }

    /// <summary>What lies on the disk now, which is all that a killed game leaves.</summary>
    protected Dictionary<string, byte[]> Disk() => Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories).ToDictionary(file => file, File.ReadAllBytes);

    /// <summary>Begins the game again as if it had been killed when the disk looked like that.</summary>
    protected void StartAfterKill(Dictionary<string, byte[]> disk)
    {
        Host.End();
        foreach (var file in Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories))
            File.Delete(file);
        foreach (var (file, content) in disk)
            File.WriteAllBytes(file, content);
        StartAgain();
    }

    /// <summary>Managers that a test needs beside the store's.</summary>
    protected virtual void Acquire(Initialiser initialiser)
    {
    }

    private void Open()
    {
        Host.Device.Identifier = ApplicationConfiguration.BuildIdentifier;
        GameData.Register();
        PurchaseTree.Register();
        var initialiser = new StoreInitialiser { acquireMore = Acquire };
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { initialiser });
        Host.Step(0);
        Save = initialiser.SaveGameManager!;
        Iaps = initialiser.GetManager<TemplateIapManager>()!;
        Purchases = initialiser.GetManager<PurchaseManager>()!;
    }

    /// <summary>Another save takes the place of this one. Whoever played there may have bought a building.</summary>
    protected void ReplaceSave(bool ownsBuilding) => ((ReplaceableSave)Save).Replace(ownsBuilding);

    private sealed class ReplaceableSave : SaveGameManager
    {
        public void Replace(bool ownsBuilding)
        {
            WillReplaceSaveGame();
            SetBoolean("IapManager_NonConsumable_" + Id("mma"), ownsBuilding);
            SetBoolean("IapManager_RemovableNonConsumable_" + Id("mma"), ownsBuilding);
            HasReplacedSaveGame();
        }
    }

    private sealed class StoreInitialiser : SceneInitialiser
    {
        public Action<Initialiser> acquireMore = null!;

        public override SaveGameManager? SaveGameManager => GetManager<ReplaceableSave>();

        protected override void OnInitialise()
        {
            base.OnInitialise();
            AcquireManager<ReplaceableSave>();
            var texts = AcquireManager<TemplateDataManager>();
            AcquireManager<TemplateUiManager>().SetDataMananger(texts);
            AcquireManager<TemplateAnalyticsManager>();
            AcquireManager<TemplateIapManager>();
            AcquireManager<PurchaseManager>();
            acquireMore(this);
        }
    }
}
