using Engine;
using Template;

namespace Content;

/// <summary>Lets dust puff up where a station or a gate appears in play, but not where one was there from the start.</summary>
public sealed class NewPlace : Component
{
    private const double SettledAfterSeconds = .5;

    /// <summary>None for what belongs to no lot.</summary>
    public LockedLook? lot;

    protected override void EnableHook()
    {
        if (!Play.Here.HasBegun || lot.Live is { } home && !(Host.Clock.Time - home.OpenSince > SettledAfterSeconds))
            return;
        Object.GetAbove<Celebration>().Live?.Welcome(Transform.Position);
    }
}
