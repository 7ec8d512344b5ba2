using Engine;

namespace Content;

/// <summary>
/// Shows the locked ground of a lot while neither its site nor the finished lot shows, and sees when the lot opens. Others
/// only switch those two.
/// </summary>
public sealed class LockedLook : Component
{
    [Needed] public SceneObject? site, built, locked;

    private bool wasBuilt;

    /// <summary>Since when the lot has been open, in seconds of the game.</summary>
    public double OpenSince { get; private set; } = double.PositiveInfinity;

    public bool IsLocked => locked!.Active;

    protected override void CreateHook()
    {
        wasBuilt = built!.Active;
        Renew();
    }

    // Late, so that the picture drawn in a frame already agrees with what was switched in it.
    protected override void LateFrameHook() => Renew();

    private void Renew()
    {
        var shows = !(site!.Active || built!.Active);
        if (locked!.Active != shows)
            locked.Active = shows;
        if (built!.Active == wasBuilt)
            return;
        wasBuilt = built.Active;
        OpenSince = wasBuilt ? Host.Clock.Time : double.PositiveInfinity;
        if (wasBuilt)
            Object.GetAbove<Celebration>().Live?.Open(built);
    }
}
