using Engine;

namespace Content;

/// <summary>Shows the locked ground of a lot while neither its site nor the finished lot shows. Others only switch those two.</summary>
public sealed class LockedLook : Component
{
    [Needed] public SceneObject? site, built, locked;

    protected override void CreateHook() => Renew();

    // Late, so that the picture drawn in a frame already agrees with what was switched in it.
    protected override void LateFrameHook() => Renew();

    private void Renew()
    {
        var shows = !(site!.Active || built!.Active);
        if (locked!.Active != shows)
            locked.Active = shows;
    }
}
