using System.Numerics;
using Engine;
using Game;
using Halvik.Gui;
using Halvik.Helper;
using Halvik.Maths;

namespace Content.ProvingGround;

/// <summary>Six turned solids on plinths, and two crates that notice when they touch.</summary>
public sealed class WoodenShapes : Station
{
    private const int Solids = 6;
    private const float SecondsATilt = 1.5f, FallSeconds = .7f, Wave = .09f, Impact = .72f, Plinth = .5f, Hop = .55f;

    private static readonly Vector3[] axes = [Vector3.UnitY, Vector3.UnitX, -Vector3.UnitZ];

    // How high the middle lies when a solid stands and when it has fallen, and how far a pointed one then leans on its flank.
    private static readonly (float Standing, float Lying, float Flank)[] rests = [(.55f, .55f, 0), (.7f, .42f, .46f), (.65f, .55f, 0), (.7f, .5f, .34f), (.23f, .97f, 0), (.75f, .75f, 0)];

    [Needed] public MeshRenderer[] solids = [];
    [Needed] public BoxCollider[] crates = [];
    [Needed] public GroundEffects effects = null!;

    private readonly (Quaternion Turned, float Height)[] before = new (Quaternion, float)[Solids];
    private int axis = axes.Length - 1, dragged = -1, tilts, landed;
    private float sinceTilt;
    private bool touched;
    private DragCameraController? view;
    private GuiElementLabel? reading;

    public override string Title => "Shapes";
    public override string Advice => "Tap a shape: all fall over. Push the crates together.";

    public static Station Build(Yard yard)
    {
        var solids = Enumerable.Range(0, Solids).Select(i => new MeshRenderer { mesh = new Mesh(), moves = true, tint = i % 2 == 0 ? Palette.Wood : Palette.DarkWood }).ToArray();
        var crates = Enumerable.Range(0, 2).Select(i => new BoxCollider { centre = new(0, .65f, 0), size = new(1.3f) }).ToArray();
        _ = new SceneObject("Shape station")
        {
            solids.Select((solid, i) => new SceneObject($"Plinth {i}", At.Point((i % 3 - 1) * 3.4f, 0, 3.4f - i / 3 * 3))
            {
                yard.Workshop.Still("Plinth", static (spot, _) => spot.Cylinder(1.15f, Plinth, Palette.Stone, 14)),
                new SceneObject("Solid") { solid },
            }),
            crates.Select((crate, i) => new SceneObject($"Crate {i}", At.Point(i * 3.6f + 2.2f, 0, -3, i * 25))
            {
                crate, yard.Workshop.Moving("Touching crate", static (spot, _) => Gear.Crate(spot, Colour.White, 1.3f)),
            }),
            Yard.Person("Builder 3", Clips.HandsOnHips, At.Ground(-5.6f, -2.8f, 160)),
            new WoodenShapes { solids = solids, crates = crates, effects = yard.Effects }.As(out var station),
        };
        return station;
    }

    /// <summary>They are tipped over once round before anybody may look.</summary>
    public override bool IsReady => tilts == 0;

    public override void GetReady() => tilts = axes.Length;

    public override void AddSwitches(Switchboard board)
    {
        GuiElementButton.Create(board.Switches, "Tip them over", TipByHand);
        reading = GuiElementLabel.Create(board.Switches, " ");
    }

    public override void IsTapped(SceneObject thing, Vector3 place)
    {
        if (!crates.Any(crate => crate.Object == thing))
            TipByHand();
    }

    protected override void StartHook()
    {
        view = Host.Scenes.Find<DragCameraController>();
        Tip();
    }

    protected override void FrameHook()
    {
        Drag();
        sinceTilt += (float)Host.Clock.Delta;
        if (tilts > 0 && sinceTilt >= SecondsATilt)
        {
            tilts--;
            Tip();
        }
        Fall();
        var touch = ColliderHelper.BoxCollidersIntersect(crates[0], crates[1]);
        if (touch && !touched)
            Clank((crates[0].Transform.Position + crates[1].Transform.Position) / 2 + new Vector3(0, 1, 0));
        touched = touch;
        foreach (var crate in crates)
            crate.Object.Get<MeshRenderer>()!.tint = touch ? Palette.Yellow.Times(1.25f) : Palette.Wood;
        reading?.text = touch ? "Clonk! They touch." : "Drag the crates together.";
    }

    private void Drag()
    {
        if (Host.Drawing.Main.Live is not { } camera)
            return;
        var ray = camera.ToRay(Host.Input.PrimaryPosition);
        if (Host.Input.PrimaryDown)
            Take(!Host.Events.IsOverInterface() && Host.Physics.Cast(ray, out var hit) ? Array.IndexOf(crates, hit.Collider) : -1);
        else if (!Host.Input.PrimaryHeld && dragged >= 0)
            Take(-1);
        if (dragged < 0 || ray.Ground(.65f) is not { } place)
            return;
        var local = Vector3.Clamp(Transform.ToLocal(place), new(-6.5f, 0, -4.6f), new(6.5f, 0, -1.4f));
        crates[dragged].Transform.LocalPosition = local with { Y = 0 };
    }

    /// <summary>The view stays where it is while a crate is moved.</summary>
    private void Take(int crate)
    {
        dragged = crate;
        view.Live?.InputEnabled = crate < 0;
    }

    private void Clank(Vector3 place)
    {
        WasTried = true;
        Host.Audio.Play("metal-clank", SoundGroups.Effects, position: place);
        for (var way = 0; way < 5; way++)
            effects.Shot(place, Vector3.Normalize(new(MathF.Cos(way * MathF.Tau / 5), 1, MathF.Sin(way * MathF.Tau / 5))));
    }

    private void TipByHand()
    {
        WasTried = true;
        Tip();
    }

    /// <summary>Carved along the next axis, each begins turned the way it stood before, and falls from there.</summary>
    private void Tip()
    {
        var next = (axis + 1) % axes.Length;
        var back = Quaternion.CreateFromAxisAngle(Vector3.Cross(axes[next], axes[axis]), MathF.PI / 2);
        for (var i = 0; i < Solids; i++)
        {
            var (turned, height) = Rest(i);
            before[i] = (turned * back, height);
        }
        (axis, sinceTilt, landed) = (next, 0, 0);
        Carve(new(axes[axis]));
    }

    private void Fall()
    {
        // One after the other, with a hop, a hard landing and a small rebound.
        for (var i = 0; i < Solids; i++)
        {
            var part = Math.Clamp((sinceTilt - i * Wave) / FallSeconds, 0, 1);
            var fallen = part < Impact ? part * part / (Impact * Impact) : 1 - .1f * MathF.Sin((part - Impact) / (1 - Impact) * MathF.PI);
            var hop = part < Impact ? Hop * MathF.Sin(part / Impact * MathF.PI) : 0;
            var (turned, height) = Rest(i);
            solids[i].Transform.LocalRotation = Quaternion.Slerp(before[i].Turned, turned, fallen);
            solids[i].Transform.LocalPosition = new(0, Plinth + before[i].Height + (height - before[i].Height) * fallen + hop, 0);
            if (part < Impact || landed > i)
                continue;
            landed = i + 1;
            effects.Puff(solids[i].Transform.Position with { Y = Plinth }, 5);
            Host.Audio.Play("crate-land", SoundGroups.Effects, .4, position: solids[i].Transform.Position);
        }
    }

    private (Quaternion Turned, float Height) Rest(int solid)
    {
        var (standing, lying, flank) = rests[solid];
        return axis == 0 ? (Quaternion.Identity, standing) : (Quaternion.CreateFromAxisAngle(Vector3.Cross(axes[axis], -Vector3.UnitY), flank), lying);
    }

    private void Carve(Normal up)
    {
        MeshHelper.GenerateCuboid(solids[0].mesh!, new(1.1f), default, up);
        MeshHelper.GenerateCone(solids[1].mesh!, -.7f, .8f, .7f, .1f, 16, default, up);
        MeshHelper.GenerateCylinder(solids[2].mesh!, 1.3f, .55f, 18, -(Vector3)up * .65f, up);
        // Its wide end comes last, so it grows downwards.
        MeshHelper.GenerateFrustum(solids[3].mesh!, .5f, 1.8f, Angle.FromDegrees(30), (Vector3)up * 1.1f, new(-(Vector3)up));
        MeshHelper.GenerateTorus(solids[4].mesh!, default, up);
        MeshHelper.GenerateSphere(solids[5].mesh!, .75f, default);
        solids[4].Transform.LocalScale = new(.75f);
        foreach (var solid in solids)
        {
            // The drawing looks at what it has been given, not into it.
            var mesh = solid.mesh;
            solid.mesh = null;
            solid.mesh = mesh;
        }
    }
}
