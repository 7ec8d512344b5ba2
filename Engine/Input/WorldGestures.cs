using System.Numerics;

namespace Engine;

/// <summary>
/// The world is made for two fingers: apart and together zooms, side by side turns. On a desktop the wheel and
/// a drag with the right button play them, as fingers 1 and 2. They arise only over the world and always end as
/// cancelled, since fingers that simply lift soon after their start would count as a tap.
/// </summary>
internal sealed class WorldGestures
{
    /// <summary>Far enough apart that they never meet while the wheel turns on.</summary>
    private const float StartDistance = 10000;
    private const float TurnDistance = 120;

    private const float GlidePerSecond = 14;
    private const double RestSeconds = .2;

    private enum Kind
    {
        None,
        Zoom,
        Turn,
    }

    private Kind kind;
    private Vector2 centre;
    private float distance, targetDistance;
    private double lastStepAt;
    private double changedAt;

    public void Advance(InputState input, double now, float seconds, bool overWorld, List<Touch> touches)
    {
        var before = centre;
        var distanceBefore = distance;
        var phase = TouchPhase.Moved;
        switch (kind)
        {
            case Kind.None when input.RightHeld && overWorld:
                Begin(Kind.Turn, input.MousePosition, TurnDistance, now);
                phase = TouchPhase.Began;
                break;
            case Kind.None when input.Wheel != 0 && overWorld:
                Begin(Kind.Zoom, input.MousePosition, StartDistance, now);
                Widen(input);
                phase = TouchPhase.Began;
                break;
            case Kind.None:
                return;
            case Kind.Turn when input.RightHeld:
                // Sideways only: a vertical part would end the turn.
                centre.X = input.MousePosition.X;
                break;
            case Kind.Zoom when !input.RightHeld && (input.Wheel != 0 || now - lastStepAt < RestSeconds):
                if (input.Wheel != 0)
                {
                    lastStepAt = now;
                    Widen(input);
                }
                distance += (targetDistance - distance) * (1 - MathF.Exp(-GlidePerSecond * seconds));
                break;
            default:
                phase = TouchPhase.Cancelled;
                break;
        }
        if (phase == TouchPhase.Began)
            (before, distanceBefore) = (centre, distance);
        else if (phase == TouchPhase.Moved && before == centre && distanceBefore == distance)
            phase = TouchPhase.Stationary;
        for (var finger = 1; finger <= 2; finger++)
        {
            var side = finger == 1 ? -.5f : .5f;
            var position = centre + new Vector2(side * distance, 0);
            var movement = position - before - new Vector2(side * distanceBefore, 0);
            touches.Add(new Touch(finger, phase, position, movement, now - changedAt, IsMouse: false, ForWorld: true));
        }
        if (phase != TouchPhase.Stationary)
            changedAt = now;
        if (phase == TouchPhase.Cancelled)
            kind = Kind.None;
    }

    private void Begin(Kind kind, Vector2 at, float fingersApart, double now)
    {
        this.kind = kind;
        centre = at;
        distance = targetDistance = fingersApart;
        lastStepAt = changedAt = now;
    }

    private void Widen(InputState input) => targetDistance = Math.Max(targetDistance + input.Wheel * input.WheelSpread * Host.Drawing.ScreenSize.X, 1);
}
