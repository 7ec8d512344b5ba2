/*
 * Turns key presses into a new soldiersWanted and a short tap into a chosen soldier. FrameHook
 * remembers where and when the first finger went down, and on release calls Choose if the tap was
 * quick and nearly still. LateFrameHook then keeps the mark at the chosen soldier's feet, or
 * hidden.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>What a tap and the keys do in the yard: choose a soldier, have more or fewer of them.</summary>
public sealed class YardHand : Component
{
    private const double LongestTap = .35;

    [Needed] public Yard? yard;
    [Needed] public SceneObject? mark;

    private Recruit? chosen;
    private Vector2 pressedAt;
    /// <summary>
    /// Negative infinity stands for no valid press: the time since then is infinite, so it fails
    /// the LongestTap test. A press that begins over the interface is stored the same way.
    /// </summary>
    private double pressedWhen = double.NegativeInfinity;

    protected override void FrameHook()
    {
        var input = Host.Input;
        if (input.WentDown(InputKey.Up))
            yard!.soldiersWanted = Math.Min(Yard.MostSoldiers, yard.soldiersWanted + 25);
        if (input.WentDown(InputKey.Down))
            yard!.soldiersWanted = Math.Max(0, yard.soldiersWanted - 25);

        foreach (var touch in input.TouchSpan)
        {
            if (touch.Finger != 0)
                continue;
            if (touch.Phase == TouchPhase.Began)
            {
                pressedAt = touch.Position;
                pressedWhen = Host.Events.IsOverInterface(0) ? double.NegativeInfinity : Host.Clock.UnscaledTime;
            }
            else if (touch.Phase == TouchPhase.Ended && Host.Clock.UnscaledTime - pressedWhen < LongestTap && Vector2.Distance(touch.Position, pressedAt) < 12)
            {
                Choose(touch.Position);
            }
        }
    }

    private void Choose(Vector2 screenPoint)
    {
        chosen = null;
        // The mask lets the ray meet the People layer alone, which Yard gives to its soldiers. A
        // miss leaves chosen null and hides the mark.
        if (Host.Drawing.Main.Live is { } camera && Host.Physics.Cast(camera.ToRay(screenPoint), out var hit, layers: 1u << Layers.People))
            chosen = hit.Object.Get<Recruit>();
        mark!.Active = chosen != null;
        if (chosen == null)
            return;
        chosen.animator!.SetTrigger("Salute");
        mark.Transform.LocalScale = new Vector3(1.6f, 1, 1.6f);
        Tween.Scale(mark.Transform, 1, .3).With(Ease.BackOut);
    }

    protected override void LateFrameHook()
    {
        if (chosen == null)
            mark!.Active = false;
        else
            mark!.Transform.Position = chosen.Transform.Position + new Vector3(0, .12f, 0);
    }
}
