using Engine;
using Halvik;

namespace Game;

/// <summary>Knows which uniforms and flags may be chosen: the ordinary ones, the running season's, and those that earlier seasons left.</summary>
public class CustomisationManager : Manager
{
    public const string UnlockedSeasonPassSkinSetKey = "CustomisationManager_UnlockedSeasonPassSkinSet";

    private SaveGameManager save = null!;

    public event Action? SkinHasUnlocked;

    public CustomizationData CustomisationData { get; private set; } = null!;
    public List<CustomizationData.Skin> SoldierSkinList { get; private set; } = [];
    public List<CustomizationData.Skin> FlagSkinList { get; private set; } = [];

    public string CurrentSeasonPassId => save.GetString("CurrentEventKey");

    public HashSet<string> UnlockedSeasonPassSkinSet
    {
        get => save.GetHashSet(UnlockedSeasonPassSkinSetKey) ?? [];
        private set => save.SetHashSet(UnlockedSeasonPassSkinSetKey, value);
    }

    /// <summary>After the season has settled which one runs, and again whenever that changes.</summary>
    public void Initialise(SaveGameManager saveGameManager, CustomizationData? data)
    {
        save = saveGameManager;
        CustomisationData = data.Live ?? Engine.DataAsset.Make<CustomizationData>();
        FlagSkinList = Selectable(CustomisationData.FlagSkins);
        SoldierSkinList = Selectable(CustomisationData.SoldierSkins);
    }

    private List<CustomizationData.Skin> Selectable(CustomizationData.Skin[] skins)
    {
        var (running, unlocked) = (CurrentSeasonPassId, UnlockedSeasonPassSkinSet);
        return [.. skins.Where(skin => skin.seasonPassId.Length == 0 || skin.seasonPassId == running || unlocked.Contains(skin.seasonPassId))];
    }

    public void UnlockSeasonPassSkin(string seasonPassId)
    {
        var unlocked = UnlockedSeasonPassSkinSet;
        if (!unlocked.Add(seasonPassId))
            return;
        UnlockedSeasonPassSkinSet = unlocked;
        SkinHasUnlocked?.Invoke();
    }

    public bool SeasonPassSkinUnlocked(string seasonPassId) => UnlockedSeasonPassSkinSet.Contains(seasonPassId);

    /// <summary>Nothing for one that belongs to no season.</summary>
    public bool? SeasonPassSkinLocked(List<CustomizationData.Skin> list, int index) =>
        index >= list.Count || list[index].seasonPassId.Length == 0 ? null : !SeasonPassSkinUnlocked(list[index].seasonPassId);
}
