/*
 * Turns a short tap on a lot into LotLife.StepOn. FrameHook notes where and when a touch began; if
 * it ends soon and near enough, Press casts a ray and finds the lot by the name of the object hit.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>A short press on a lot steps it on. Whoever drags the view or holds longer means something else.</summary>
public sealed class LotHand : Component
{
    private const double LongestPress = .35;
    private const float FarthestMove = 12;

    [Needed] public Crowd? crowd;

    private Vector2 pressedAt;
    /// <summary>
    /// Negative infinity means that no press counts: the time since then is longer than
    /// LongestPress, whatever the clock says.
    /// </summary>
    private double pressedWhen = double.NegativeInfinity;

    protected override void FrameHook()
    {
        var touches = Host.Input.TouchSpan;
        // A second finger turns or zooms the view.
        if (touches.Length > 1)
            pressedWhen = double.NegativeInfinity;
        foreach (var touch in touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                pressedAt = touch.Position;
                pressedWhen = Host.Events.IsOverInterface(touch.Finger) ? double.NegativeInfinity : Host.Clock.UnscaledTime;
            }
            else if (touch.Phase == TouchPhase.Ended && Host.Clock.UnscaledTime - pressedWhen < LongestPress && Vector2.Distance(touch.Position, pressedAt) < FarthestMove)
            {
                Press(touch.Position);
            }
        }
    }

    private void Press(Vector2 screenPoint)
    {
        if (Host.Drawing.Main.Live is not { } camera || !Host.Physics.Cast(camera.ToRay(screenPoint), out var hit, layers: 1u << Layers.Tappable))
            return;
        for (var i = 0; i < GroundPlan.Lots.Count; i++)
        {
            // The index serves both lists, so Crowd.Lots has to keep the order of GroundPlan.Lots.
            if (hit.Object.Name == GroundPlan.Lots[i])
                crowd!.Lots[i].StepOn();
        }
    }
}
