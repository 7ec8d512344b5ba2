/*
 * Runs a puzzle of six solids on plinths, beside two crates that can be dragged together. Build
 * makes the scene and hands its parts to the station. A solid's pose is an index kept in axis: Tip
 * moves it on to the next one and carves the mesh anew, and Fall plays the way there from the pose
 * kept in before, timed by sinceTilt. FrameHook handles the crate in hand first, then the opening
 * tilts, then the falls, the check for a solution and the touch of the crates.
 */
using System.Numerics;
using Engine;
using Game;
using Halvik.Gui;
using Halvik.Helper;
using Halvik.Maths;

namespace Content.ProvingGround;

/// <summary>Six turned solids on plinths, to be set upright, and two crates that notice when they touch.</summary>
public sealed class WoodenShapes : Station
{
    private const int Solids = 6;
    /// <summary>
    /// Impact is the share of FallSeconds at which a solid lands: .72 * .7 gives about .5 seconds
    /// in the air, and the remainder is rebound.
    /// </summary>
    private const float SecondsATilt = 1.5f, FallSeconds = .7f, Wave = .09f, Impact = .72f, Height = .5f, Hop = .55f;

    /// <summary>
    /// The order matters: IsUpright and Rest take index 0 for the vertical axis, and Tip steps 0,
    /// 1, 2 and back to 0.
    /// </summary>
    private static readonly Vector3[] axes = [Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ];

    // How high the middle lies when a solid stands and when it has fallen, and how far a pointed one then leans on its flank.
    private static readonly (float Standing, float Lying, float Flank)[] rests = [(.55f, .55f, 0), (.7f, .42f, .46f), (.65f, .55f, 0), (.7f, .5f, .34f), (.23f, .97f, 0), (.75f, .75f, 0)];

    // Some lie on their sides at first. A ring stands when its axis lies.
    private const int Ring = 4;
    private static readonly int[] firstAxes = [0, 2, 1, 1, 2, 0];

    [Needed] public MeshRenderer[] solids = [], plinths = [];
    [Needed] public BoxCollider[] crates = [];
    [Needed] public GroundEffects effects = null!;

    /// <summary>
    /// Where the present fall begins. Tip writes it, and Fall blends from here towards Rest.
    /// </summary>
    private readonly (Quaternion Turned, float Height)[] before = new (Quaternion, float)[Solids];
    private readonly int[] axis = new int[Solids];

    // Less than 0: its turn comes later.
    private readonly float[] sinceTilt = new float[Solids];
    /// <summary>
    /// An index in crates, or -1 while none is held.
    /// </summary>
    private int dragged = -1, tilts;
    private float untilTilt;
    private bool touched, wasTapped;
    private DragCameraController? view;
    private GuiElementLabel? reading;

    public override string Title => "Shapes";
    public override string Advice => "Stand all six up! A tap tips the next number, too.";

    public override string Lesson => "One after the other, that's it.";

    public static Station Build(Yard yard)
    {
        var solids = Enumerable.Range(0, Solids).Select(i => new MeshRenderer { mesh = new Mesh(), moves = true, tint = i % 2 == 0 ? Palette.Wood : Palette.DarkWood }).ToArray();
        var plinths = solids.Select(_ => yard.Workshop.Moving("Plinth", static (spot, _) => spot.Cylinder(1.15f, Height, Colour.White, 14))).ToArray();
        var crates = Enumerable.Range(0, 2).Select(i => new BoxCollider { centre = new(0, .65f, 0), size = new(1.3f) }).ToArray();
        _ = new SceneObject("Shape station")
        {
            solids.Select((solid, i) => new SceneObject($"Plinth {i}", new At(PlaceOf(i), Angles.Turn(0, 40), Vector3.One))
            {
                // The collider and the plinth's renderer share one object, because IsTapped finds
                // the number of a plinth by comparing objects.
                new BoxCollider { centre = new(0, .75f, 0), size = new(1.9f, 1.5f, 1.9f) }, plinths[i],
                new SceneObject("Solid") { solid },
            }),
            solids.Select((_, i) => Yard.Words($"{i + 1}", PlaceOf(i) + new Vector3(-1.3f, .6f, -.7f), 1, .7f)),
            crates.Select((crate, i) => new SceneObject($"Crate {i}", At.Point(i * 3.6f + 2.2f, 0, -3, i * 25))
            {
                crate, yard.Workshop.Moving("Touching crate", static (spot, _) => Gear.Crate(spot, Colour.White, 1.3f)),
            }),
            Yard.Person("Builder 3", Clips.HandsOnHips, At.Ground(-5.6f, -2.8f, 160)),
            new WoodenShapes { solids = solids, plinths = plinths, crates = crates, effects = yard.Effects }.As(out var station),
        };
        return station;
    }

    /// <summary>
    /// Three to a row. The division is one of whole numbers, so solid 4 gets x = (1 - 1) * 3.4 = 0
    /// and z = 3.9 - 1 * 3.6 = .3.
    /// </summary>
    private static Vector3 PlaceOf(int solid) => new((solid % 3 - 1) * 3.4f, 0, 3.9f - solid / 3 * 3.6f);

    /// <summary>They are tipped over once round before anybody may look.</summary>
    public override bool IsReady => tilts == 0;

    /// <summary>
    /// The three tilts that FrameHook counts down take each axis once round: from 2 it goes to 0, 1
    /// and 2 again. Clearing wasTapped keeps these tilts from counting as a solution.
    /// </summary>
    public override void GetReady()
    {
        (tilts, wasTapped) = (axes.Length, false);
        firstAxes.CopyTo(axis, 0);
    }

    public override void AddSwitches(Switchboard board)
    {
        GuiElementButton.Create(board.Switches, "Tip all over", TipAllByHand);
        reading = GuiElementLabel.Create(board.Switches, " ");
    }

    public override void IsTapped(SceneObject thing, Vector3 place)
    {
        // Anything but a plinth gives -1 and is ignored, as are taps during the opening tilts.
        var tapped = Array.FindIndex(plinths, plinth => plinth.Object == thing);
        if (tapped < 0 || tilts > 0)
            return;
        wasTapped = true;
        Tip(tapped);
        // The last solid has the first as its neighbour: (5 + 1) % 6 is 0.
        var next = (tapped + 1) % Solids;
        Tip(next);
        // Tip sets this to 0, so the delay has to be written after it. The neighbour then sets off
        // .09 seconds later.
        sinceTilt[next] = -Wave;
    }

    protected override void StartHook()
    {
        view = Host.Scenes.Find<DragCameraController>();
        TipAll();
    }

    protected override void FrameHook()
    {
        Drag();
        var passed = (float)Host.Clock.Delta;
        untilTilt -= passed;
        if (tilts > 0 && untilTilt <= 0)
        {
            tilts--;
            TipAll();
        }
        var (stand, rest) = (0, 0);
        for (var i = 0; i < Solids; i++)
        {
            Fall(i, passed);
            stand += IsUpright(i) ? 1 : 0;
            // IsUpright goes by the axis, which changes the moment a tip begins, so the solution
            // also waits until each fall has run its full time.
            rest += sinceTilt[i] >= FallSeconds ? 1 : 0;
            plinths[i].tint = IsUpright(i) ? Colours.Buy.Times(1.2f) : Palette.Stone;
        }
        // Once solved it stays solved, even if a solid is tipped again.
        IsSolved |= wasTapped && stand == Solids && rest == Solids;
        var touch = ColliderHelper.BoxCollidersIntersect(crates[0], crates[1]);
        // Only the change from apart to touching makes a noise; without the memory in touched it
        // would sound in each frame of contact.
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
        // A press on the interface, on nothing or on something other than a crate ends in -1,
        // which holds nothing and leaves the view free.
        if (Host.Input.PrimaryDown)
            Take(!Host.Events.IsOverInterface() && Host.Physics.Cast(ray, out var hit) ? Array.IndexOf(crates, hit.Collider) : -1);
        else if (!Host.Input.PrimaryHeld && dragged >= 0)
            Take(-1);
        if (dragged < 0 || ray.Ground(.65f) is not { } place)
            return;
        // Clamped in the station's own space, so a crate stays within its strip however far the
        // pointer goes. The height is always set to 0, though the ray is met at .65, the middle of
        // a crate.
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
        Host.Audio.Play("metal-clank", SoundGroups.Effects, position: place);
        for (var way = 0; way < 5; way++)
            effects.Shot(place, Vector3.Normalize(new(MathF.Cos(way * MathF.Tau / 5), 1, MathF.Sin(way * MathF.Tau / 5))));
    }

    private void TipAllByHand()
    {
        wasTapped = true;
        TipAll();
    }

    /// <summary>One after the other.</summary>
    private void TipAll()
    {
        // The last solid starts 5 * .09 = .45 seconds late and needs .7 to fall, so a round is
        // over after 1.15 seconds, before the next one is due at 1.5.
        untilTilt = SecondsATilt;
        for (var i = 0; i < Solids; i++)
        {
            Tip(i);
            sinceTilt[i] = -i * Wave;
        }
    }

    /// <summary>Carved along the next axis, it begins turned the way it stood before, and falls from there.</summary>
    private void Tip(int solid)
    {
        var next = (axis[solid] + 1) % axes.Length;
        // A quarter turn that takes the next axis to the present one. From 0 to 1 it turns about
        // Z, so a mesh carved along X points along Y again and the change of mesh doesn't show.
        var back = Quaternion.CreateFromAxisAngle(Vector3.Cross(axes[next], axes[axis[solid]]), MathF.PI / 2);
        // Rest reads axis, so it has to be asked before the new index is written. In the product
        // back is applied first, then the old lean.
        var (turned, height) = Rest(solid);
        before[solid] = (turned * back, height);
        (axis[solid], sinceTilt[solid]) = (next, 0);
        Carve(solid, new(axes[next]));
    }

    /// <summary>
    /// The first and the last solid count as upright on any axis. The ring is the other way round
    /// from the rest: it stands while its axis is level.
    /// </summary>
    public bool IsUpright(int solid) => solid switch
    {
        0 or Solids - 1 => true,
        Ring => axis[solid] != 0,
        _ => axis[solid] == 0,
    };

    /// <summary>With a hop, a hard landing and a small rebound.</summary>
    private void Fall(int i, float passed)
    {
        // Taken before the time moves on, so that puff and sound below come in the one frame that
        // crosses Impact.
        var wasInAir = sinceTilt[i] / FallSeconds < Impact;
        sinceTilt[i] += passed;
        // While sinceTilt is below 0 this is 0, and the solid waits in its old pose.
        var part = Math.Clamp(sinceTilt[i] / FallSeconds, 0, 1);
        // The fall speeds up as a square: at part .36, half of Impact, a quarter is done and the
        // hop is at its highest, .55. After the landing it springs back by a tenth at most and
        // ends at 1.
        var fallen = part < Impact ? part * part / (Impact * Impact) : 1 - .1f * MathF.Sin((part - Impact) / (1 - Impact) * MathF.PI);
        var hop = part < Impact ? Hop * MathF.Sin(part / Impact * MathF.PI) : 0;
        var (turned, height) = Rest(i);
        solids[i].Transform.LocalRotation = Quaternion.Slerp(before[i].Turned, turned, fallen);
        solids[i].Transform.LocalPosition = new(0, Height + before[i].Height + (height - before[i].Height) * fallen + hop, 0);
        if (part < Impact || !wasInAir)
            return;
        effects.Puff(solids[i].Transform.Position with { Y = Height }, 5);
        Host.Audio.Play("crate-land", SoundGroups.Effects, .4, position: solids[i].Transform.Position);
    }

    private (Quaternion Turned, float Height) Rest(int solid)
    {
        var (standing, lying, flank) = rests[solid];
        var up = axes[axis[solid]];
        // Standing needs no rotation, as the mesh itself is carved along Y. Lying, the carved axis
        // dips towards the ground by flank radians: .46 is about 26 degrees, and 0 leaves it
        // level.
        return axis[solid] == 0 ? (Quaternion.Identity, standing) : (Quaternion.CreateFromAxisAngle(Vector3.Cross(up, -Vector3.UnitY), flank), lying);
    }

    private void Carve(int solid, Normal up)
    {
        var mesh = solids[solid].mesh!;
        switch (solid)
        {
            case 0:
                MeshHelper.GenerateCuboid(mesh, new(1.1f), default, up);
                break;
            case 1:
                MeshHelper.GenerateCone(mesh, -.7f, .8f, .7f, .1f, 16, default, up);
                break;
            case 2:
                // Starting .65 below the middle with a length of 1.3, it lies centred on the
                // origin, about which Fall turns it.
                MeshHelper.GenerateCylinder(mesh, 1.3f, .55f, 18, -(Vector3)up * .65f, up);
                break;
            case 3:
                // Its wide end comes last, so it grows downwards.
                MeshHelper.GenerateFrustum(mesh, .5f, 1.8f, Angle.FromDegrees(30), (Vector3)up * 1.1f, new(-(Vector3)up));
                break;
            case Ring:
                MeshHelper.GenerateTorus(mesh, default, up);
                solids[solid].Transform.LocalScale = new(.75f);
                break;
            default:
                MeshHelper.GenerateSphere(mesh, .75f, default);
                break;
        }
        // Set anew, since a change inside a mesh isn't noticed.
        (solids[solid].mesh, solids[solid].mesh) = (null, mesh);
    }
}
