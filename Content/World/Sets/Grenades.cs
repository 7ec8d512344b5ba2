/*
 * Keeps a growing pool of grenades, in which a fuse of 0 or below marks one as free. Throw lights
 * a free one, or a new one from Make, and gives its body speed and spin. FrameHook burns the fuses
 * down, and when one runs out it hides the shape and sets off the blast and its sound there.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Thrown grenades fly, bounce and go off. A few of them serve for all.</summary>
public sealed class Grenades : Component
{
    private const float Fuse = 1.7f;

    private sealed class Grenade(SceneObject shape, Body body)
    {
        public SceneObject Shape => shape;
        public Body Body => body;
        public float Left { get; set; }
    }

    [Needed] public GroundEffects? effects;

    private readonly List<Grenade> grenades = [];
    private readonly Random chance = new(8);

    public void Throw(Vector3 from, Vector3 ahead)
    {
        // A grenade from Make has a fuse of 0 and a hidden shape, so the lines below must light
        // and show it just like a used one.
        var grenade = grenades.Find(static one => one.Left <= 0) ?? Make();
        grenade.Left = Fuse;
        grenade.Shape.Transform.Position = from;
        grenade.Shape.Active = true;
        // Level and at right angles to the throw, scaled by -.5 to .5: a throw along z strays up
        // to .5 to either side in x.
        var aside = new Vector3(ahead.Z, 0, -ahead.X) * (chance.NextSingle() - .5f);
        grenade.Body.Velocity = ahead * (3.9f + chance.NextSingle() * 1.5f) + aside + new Vector3(0, 5.5f, 0);
        grenade.Body.Spin = new Vector3(300, 40, 200);
    }

    protected override void FrameHook()
    {
        foreach (var grenade in grenades)
        {
            if (grenade.Left <= 0)
                continue;
            grenade.Left -= (float)Host.Clock.Delta;
            if (grenade.Left > 0)
                continue;
            grenade.Shape.Active = false;
            effects!.Blast(grenade.Shape.Transform.Position);
            effects.Play("explosion", grenade.Shape.Transform.Position, .4);
        }
    }

    private Grenade Make()
    {
        var thing = new SceneObject("Grenade", active: false) { new MeshRenderer { mesh = HeldThings.Grenade.Mesh, moves = true }, new Body { bounce = .35f }.As(out var body), new Trail { seconds = .45f, width = .22f } };
        Object.Add(thing);
        grenades.Add(new Grenade(thing, body));
        return grenades[^1];
    }
}
