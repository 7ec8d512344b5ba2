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
    private static readonly Normal[] axes = [Normal.up, new(new Vector3(.6f, 1, 0)), Normal.right, new(new Vector3(0, 1, -1))];

    private const float SecondsATilt = 1.1f;

    [Needed] public MeshRenderer[] solids = [];
    [Needed] public BoxCollider[] crates = [];

    private int axis, dragged = -1, tilts;
    private float sinceTilt;
    private bool touched;
    private DragCameraController? view;
    private GuiElementLabel? reading;

    public override string Title => "Shapes";
    public override string Advice => "Drag the crates together. A button tips the solids over.";

    public static Station Build(Yard yard)
    {
        var solids = Enumerable.Range(0, 6).Select(i => new MeshRenderer { mesh = new Mesh(), moves = true, tint = i % 2 == 0 ? Palette.Wood : Palette.DarkWood }).ToArray();
        var crates = Enumerable.Range(0, 2).Select(i => new BoxCollider { centre = new(0, .65f, 0), size = new(1.3f) }).ToArray();
        _ = new SceneObject("Shape station")
        {
            solids.Select((solid, i) => new SceneObject($"Plinth {i}", At.Point((i % 3 - 1) * 3.4f, 0, 3.4f - i / 3 * 3))
            {
                yard.Workshop.Still("Plinth", static (spot, _) => spot.Cylinder(.95f, .5f, Palette.Stone, 12)),
                new SceneObject("Solid", At.Point(0, 1.5f, 0)) { solid },
            }),
            crates.Select((crate, i) => new SceneObject($"Crate {i}", At.Point(i * 3.6f + 2.2f, 0, -3, i * 25))
            {
                crate, yard.Workshop.Moving("Touching crate", static (spot, _) => Gear.Crate(spot, Colour.White, 1.3f)),
            }),
            new WoodenShapes { solids = solids, crates = crates }.As(out var station),
        };
        return station;
    }

    /// <summary>They are tipped over once round before anybody may look.</summary>
    public override bool IsReady => tilts == 0;

    public override void GetReady() => tilts = axes.Length;

    public override void AddSwitches(Switchboard board)
    {
        GuiElementButton.Create(board.Switches, "Tip them over", () => Carve(axis + 1));
        reading = GuiElementLabel.Create(board.Switches, " ");
    }

    protected override void StartHook()
    {
        view = Host.Scenes.Find<DragCameraController>();
        Carve(0);
    }

    protected override void FrameHook()
    {
        Drag();
        sinceTilt += (float)Host.Clock.Delta;
        if (tilts > 0 && sinceTilt >= SecondsATilt)
        {
            (tilts, sinceTilt) = (tilts - 1, 0);
            Carve(axis + 1);
        }
        var touch = ColliderHelper.BoxCollidersIntersect(crates[0], crates[1]);
        if (touch && !touched)
            Host.Audio.Play("metal-clank", SoundGroups.Effects, position: crates[0].Transform.Position);
        touched = touch;
        foreach (var crate in crates)
            crate.Object.Get<MeshRenderer>()!.tint = touch ? Palette.Yellow.Times(1.25f) : Palette.Wood;
        reading?.text = touch ? "The crates touch." : "The crates stand apart.";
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

    private void Carve(int next)
    {
        axis = next % axes.Length;
        var up = axes[axis];
        MeshHelper.GenerateCuboid(solids[0].mesh!, new(1.1f), default, up);
        MeshHelper.GenerateCone(solids[1].mesh!, -.7f, .8f, .7f, .1f, 16, default, up);
        MeshHelper.GenerateCylinder(solids[2].mesh!, 1.3f, .55f, 18, -(Vector3)up * .65f, up);
        MeshHelper.GenerateFrustum(solids[3].mesh!, .5f, 1.8f, Angle.FromDegrees(30), -(Vector3)up * 1.1f, up);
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
