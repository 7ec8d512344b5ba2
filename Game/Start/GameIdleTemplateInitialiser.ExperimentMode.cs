namespace Game;

public partial class GameIdleTemplateInitialiser
{
    /// <summary>What a group of players gets that others don't. Saves hold the names.</summary>
    public enum ExperimentMode
    {
        Tutorial2,
        CrossPromotion,
        Prestige,
        SaveState,
        PrestigeMap1,
        PrestigeMap2,
        Segment,
        RestructuredEconomy,
        Raid,
        FiveAds,
        TenAds,
        RVLadder24hr,
        RVLadder6hr,
        RVLadder12hr,
        TrackingNoDialog,
        TrackingBeforeAdvert,
        TrackingAfterUnlock,
    }
}
