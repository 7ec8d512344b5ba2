/*
 * Drives two pieces of yard scenery: a lamp whose brightness follows the number of visitors in its
 * trigger box, and a barrier that drops in and shrinks away in an endless coroutine. The lamp's
 * trigger calls only change the count, and the frame hook turns it into light. The barrier's
 * coroutine is started once and holds the whole cycle.
 */
using Engine;

namespace Content;

/// <summary>Shines while somebody stands in its trigger box.</summary>
public sealed class WatchfulLamp : Component, ITriggerListener
{
    private static readonly Colour dark = Colour.Hex("8E97AC"), lit = Colour.Hex("FFE27A");

    [Needed] public MeshRenderer? glass;
    [Needed] public SceneObject? glow;

    private int visitors;
    private float light;

    public void TriggerEntered(BoxCollider box, SphereCollider visitor) => visitors++;

    public void TriggerLeft(BoxCollider box, SphereCollider visitor) => visitors--;

    protected override void FrameHook()
    {
        // Full light takes 1 / 5 = .2 s and darkness 1 / 2.5 = .4 s; the clamp keeps the share
        // given to Mix within 0 to 1.
        light = Math.Clamp(light + (visitors > 0 ? 5 : -2.5f) * (float)Host.Clock.Delta, 0, 1);
        glass!.tint = Colour.Mix(dark, lit, light).Times(1 + .3f * light);
        glow!.Active = light > .05f;
        glow.Transform.LocalScale = new(light, 1, light);
    }
}

/// <summary>Closes an avenue for a while and opens it again. Whoever is on the way finds another one.</summary>
public sealed class RoadWorks : Component
{
    [Needed] public SceneObject? barrier;
    [Needed] public GroundEffects? effects;

    public double seconds = 11;

    protected override void StartHook() => Run(Work());

    private System.Collections.IEnumerator Work()
    {
        while (true)
        {
            yield return seconds;
            var top = barrier!.Transform;
            top.LocalPosition = new(0, 5, 0);
            top.LocalScale = new(.6f);
            barrier.Active = true;
            // Not waited for, so the barrier grows while it falls.
            Tween.Scale(top, 1, .25);
            yield return Tween.Position(top, default, .55).With(Ease.BounceOut);
            effects!.Puff(top.Position, 14);
            yield return seconds;
            yield return Tween.Scale(top, .02f, .25).With(Ease.BackIn);
            barrier.Active = false;
        }
    }
}
