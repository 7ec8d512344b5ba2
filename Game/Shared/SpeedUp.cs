using Engine;

namespace Game;

/// <summary>Five times as fast while S and D are held. Only the development build listens: players must not skip the waiting.</summary>
public class SpeedUp : Component
{
#if DEVELOPMENT
    private const double Times = 5;

    private double baseSpeed = 1;
    private bool activated;

    protected override void StartHook() => baseSpeed = Host.Clock.Scale;

    protected override void FrameHook()
    {
        var isHeld = Host.Input.Held(InputKey.S) && Host.Input.Held(InputKey.D);
        activated |= isHeld;
        if (activated)
            Host.Clock.Scale = isHeld ? baseSpeed * Times : baseSpeed;
    }
#endif
}
