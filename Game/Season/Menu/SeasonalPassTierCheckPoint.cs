using Engine;

namespace Game;

/// <summary>A step of the track: its number between the free reward and the golden one.</summary>
public class SeasonalPassTierCheckPoint : Component
{
    [Needed] public TextGraphic? NumberText;
    [Needed] public SeasonalPassCell? vipReward, freeReward;

    /// <summary>The line that leads up to it, which the first one has not.</summary>
    [Needed] public Picture? Fillbar;
    [Needed] public Picture? disc;
    [Needed] public LayoutElement? room;

    /// <summary>Offers the quick way up while this is the next tier.</summary>
    [Needed] public SceneObject? skip;
    [Needed] public PressButton? skipTierButton;
    [Needed] public TextGraphic? skipTierText;

    /// <summary>The line has run up to this tier.</summary>
    public event Action? IsReached;

    public void Reach() => IsReached?.Invoke();
}
