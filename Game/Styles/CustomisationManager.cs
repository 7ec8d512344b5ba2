using Engine;
using Halvik;
using Template;

namespace Game;

/// <summary>Knows which uniforms and flags may be chosen: the ordinary ones, those that earlier seasons left, and the running season's.</summary>
public class CustomisationManager : Manager
{
    public const string UnlockedSeasonPassSkinSetKey = "CustomisationManager_UnlockedSeasonPassSkinSet";

    private IdleTemplateGameManager game = null!;

    public event Action? SkinHasUnlocked;

    /// <summary>A season has begun or was settled: other skins may be chosen now.</summary>
    public event Action? ListsHaveChanged;

    public CustomizationData CustomisationData { get; private set; } = null!;
    public List<CustomizationData.Skin> SoldierSkinList { get; private set; } = [];
    public List<CustomizationData.Skin> FlagSkinList { get; private set; } = [];

    public string CurrentSeasonPassId => Save.GetString("CurrentEventKey");

    public HashSet<string> UnlockedSeasonPassSkinSet
    {
        get => Save.GetHashSet(UnlockedSeasonPassSkinSetKey) ?? [];
        private set => Save.SetHashSet(UnlockedSeasonPassSkinSetKey, value);
    }

    private SaveGameManager Save => game.SaveGameManager;

    /// <summary>After the season has settled which one runs.</summary>
    public void Initialise(IdleTemplateGameManager gameManager, CustomizationData? data)
    {
        game = gameManager;
        CustomisationData = data.Live ?? Engine.DataAsset.Make<CustomizationData>();
        game.SeasonalPassManager.ToggleSeasonPassButton -= OnSeason;
        game.SeasonalPassManager.ToggleSeasonPassButton += OnSeason;
        Build();
    }

    protected override void OnShutdown()
    {
        if (game.Live is { } manager)
            manager.SeasonalPassManager.ToggleSeasonPassButton -= OnSeason;
        base.OnShutdown();
    }

    private void OnSeason(bool runs) => Build();

    private void Build()
    {
        var profile = (game as IdleGameManager).Live?.baseCustomizationProfile;
        var (flag, uniform) = (FlagSkinList.ElementAtOrDefault(profile?.CustomFlag ?? -1), SoldierSkinList.ElementAtOrDefault(profile?.CustomUniform ?? -1));
        FlagSkinList = Selectable(CustomisationData.FlagSkins);
        SoldierSkinList = Selectable(CustomisationData.SoldierSkins);
        // Saves hold positions, which move when an older season is won after a newer one, as with a changed clock.
        if (flag is not null && FlagSkinList.IndexOf(flag) is > 0 and var newFlag && newFlag != profile!.CustomFlag)
            profile.CustomFlag = newFlag;
        if (uniform is not null && SoldierSkinList.IndexOf(uniform) is > 0 and var newUniform && newUniform != profile!.CustomUniform)
            profile.CustomUniform = newUniform;
        ListsHaveChanged?.Invoke();
    }

    /// <summary>What a player may lose again stands at the end.</summary>
    private List<CustomizationData.Skin> Selectable(CustomizationData.Skin[] skins)
    {
        var (running, unlocked) = (CurrentSeasonPassId, UnlockedSeasonPassSkinSet);
        return
        [
            .. skins.Where(skin => skin.seasonPassId.Length == 0 || unlocked.Contains(skin.seasonPassId)),
            .. skins.Where(skin => skin.seasonPassId.Length > 0 && skin.seasonPassId == running && !unlocked.Contains(running)),
        ];
    }

    public void UnlockSeasonPassSkin(string seasonPassId)
    {
        var unlocked = UnlockedSeasonPassSkinSet;
        if (!unlocked.Add(seasonPassId))
            return;
        UnlockedSeasonPassSkinSet = unlocked;
        Build();
        SkinHasUnlocked?.Invoke();
    }

    public bool SeasonPassSkinUnlocked(string seasonPassId) => UnlockedSeasonPassSkinSet.Contains(seasonPassId);

    /// <summary>Nothing for one that belongs to no season.</summary>
    public bool? SeasonPassSkinLocked(List<CustomizationData.Skin> list, int index) =>
        index < 0 || index >= list.Count || list[index].seasonPassId.Length == 0 ? null : !SeasonPassSkinUnlocked(list[index].seasonPassId);

    public bool? SeasonPassFlagSkinLocked(int index) => SeasonPassSkinLocked(FlagSkinList, index);
    public bool? SeasonPassSoldierSkinLocked(int index) => SeasonPassSkinLocked(SoldierSkinList, index);
}
