/*
 * Holds the widgets and the place of one reward card, without logic: SeasonalPassMenu sets Id and
 * Vip while building the track, Kind at each refresh.
 */
using Engine;
using Template;

namespace Game;

/// <summary>One reward of one tier.</summary>
public class SeasonalPassCell : Component
{
    [Needed] public Picture? rewardIcon, dim;
    [Needed] public TextGraphic? rewardTitle, rewardValue;
    [Needed] public PressButton? button;
    [Needed] public SceneObject? ReadyToClaim, lockedShadow, lockIconForVip, claimedParent;

    /// <summary>
    /// Counts from zero, so the tier number on screen is one higher.
    /// </summary>
    public int Id { get; set; }
    public bool Vip { get; set; }
    public SeasonPassRewardType Kind { get; set; }
}
