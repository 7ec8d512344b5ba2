/*
 * Runs the camera station: one lens circles a pivot and draws into a texture shown on a screen,
 * while another high above draws the map. A tap moves the pivot, the frame hook flies the lens
 * round it, and the button saves the texture and asks whether the duck was in sight. A photograph
 * stops the lens for as long as it is shown, so the photograph's active state, the lens and the
 * time looked belong together. Build makes both textures, and the station disposes them at its
 * end.
 */
using System.Numerics;
using Engine;
using Halvik;
using Halvik.CameraManagement;
using Halvik.Gui;
using Halvik.Helper;
using Halvik.Maths;

namespace Content.ProvingGround;

/// <summary>A second camera circles whatever is tapped, and so finds the duck behind its crate; a small map keeps its width.</summary>
public sealed class CircleView : Station
{
    private const float Radius = 7.5f, DegreesPerSecond = 24, DegreesToTry = 130;

    private const float SecondsToFlash = .5f, SecondsToLook = 3.2f;

    // So far behind its crate, the field's own view can't see the duck.
    private const float Behind = 1.45f;
    private static readonly Vector3[] hideouts = [new(-5.6f, 0, -2.8f), new(-2.4f, 0, -2), new(.8f, 0, -2.8f)];

    [Needed] public SphericalCameraControl control = null!;
    [Needed] public Camera lens = null!;
    [Needed] public TargetTexture view = null!, map = null!;
    [Needed] public SceneObject photograph = null!, duck = null!;
    [Needed] public Picture flash = null!;
    [Needed] public Label caption = null!, place = null!;

    private Vector3 pivot;
    /// <summary>
    /// Degrees, not seconds: at 24 degrees a second the first 130 are flown after about 5.4 s. The
    /// time looked starts at its end, as if a photograph had already been put away.
    /// </summary>
    private float angle, readyAt = DegreesToTry, looked = SecondsToLook;
    private int hideout;

    public override string Title => "Cameras";
    public override string Advice => "Tap the crates: behind which one is the duck?";

    public override string Lesson => "Another camera sees what you can't.";

    public static Station Build(Yard yard)
    {
        // The view is 480 by 270, the very size of the picture on the photograph, and the screen
        // of 6.6 by 3.7 has nearly the same shape, so nothing is stretched. The map's 256 by 180
        // matches its sheet of 2.5 by 1.76 in the same way.
        var (view, map) = (new TargetTexture("Circling view", 480, 270), new TargetTexture("Map", 256, 180));
        _ = new SceneObject("Camera station")
        {
            yard.Thing("Screen", At.Point(0, 0, 2.6f), static spot =>
            {
                foreach (var x in (ReadOnlySpan<float>)[-3, 3])
                    spot.At(x, 0, 0).Box(.3f, 4.6f, .3f, Palette.DarkSteel, .04f);
                spot.At(0, .9f, 0).Box(7, 4, .3f, Palette.Night, .08f);
            }),
            Screen("View", new(0, 2.9f, 2.36f), 6.6f, 3.7f, view),
            yard.Thing("Map table", At.Point(4.4f, 0, -2.4f), static spot =>
            {
                spot.Box(.4f, .9f, .4f, Palette.DarkWood);
                spot.At(0, .9f, 0).Leaning(-30).Box(2.9f, .14f, 2.1f, Palette.Wood);
            }),
            new SceneObject("Lens") { new SphericalCameraControl().As(out var control), new SceneObject("main_camera") { new Camera { orthographic = false, target = view, near = .5f }.As(out var lens), new HorizontalFov { fieldOfView = 52 } } },
            new SceneObject("Map lens", new At(new(0, 60, 0), Angles.Turn(90, 0), Vector3.One)) { new Camera { target = map, far = 100 }, new HorizontalSize { size = 33 } },
            hideouts.Select(place => yard.Toy("Large crate", At.Point(place), new(1.9f), static (spot, _) => Gear.Crate(spot, Palette.Wood, 1.9f))),
            new SceneObject("Duck", At.Origin)
            {
                new BoxCollider { centre = new(0, .5f, 0), size = new(.8f, 1, .9f) }, new Toy(),
                yard.Workshop.Moving("Hidden duck", static (spot, _) => Mascots.Duck(spot.At(0, 0, 0, 0, .36f))),
            }.As(out var duck),
            Yard.Person("Civilian 5", Clips.HandsBehind, At.Ground(-6.2f, 2.2f, 150)), Yard.Words("The whole field", new(4.4f, .35f, -4.3f), 3, .6f),
            Photograph(view, out var photograph, out var flash, out var caption, out var place),
            new CircleView { control = control, lens = lens, view = view, map = map, photograph = photograph, duck = duck, flash = flash, caption = caption, place = place }.As(out var station),
        };
        station.Object.Add(new SceneObject("Map sheet", new At(new(4.4f, 1.2f, -2.5f), Angles.Turn(60, 0), Vector3.One)) { Screen("Map", default, 2.5f, 1.76f, map) });
        return station;
    }

    /// <summary>
    /// While this station is open, FieldTaps hands it taps on other stations too, instead of
    /// opening those.
    /// </summary>
    public override bool HearsAllTaps => true;

    public override bool IsReady => angle >= readyAt;

    public override void GetReady()
    {
        // The angle keeps growing and isn't wrapped at 360, so a plain sum serves as the next
        // goal.
        readyAt = angle + DegreesToTry;
        // Goes on before it places the duck: the first call takes hideout 1, then come 2 and 0.
        hideout = (hideout + 1) % hideouts.Length;
        duck.Transform.LocalPosition = hideouts[hideout] + new Vector3(0, 0, Behind);
    }

    public override void AddSwitches(Switchboard board)
    {
        GuiElementLabel.Create(board.Switches, "It flies round what you tap.\nPhotograph the duck!");
        GuiElementButton.Create(board.Switches, "Photograph", Press);
    }

    public override void IsTapped(SceneObject thing, Vector3 place)
    {
        // Circles the middle of a thing with a box collider, and otherwise the very point that was
        // tapped. The height is set to 1 in both cases, so a tap high on a crate doesn't lift the
        // flight.
        pivot = (thing.Get<BoxCollider>().Live is { } box ? thing.Transform.ToWorld(box.centre) : place) with { Y = 1 };
        Host.Audio.Play("ui-tap");
    }

    protected override void StartHook() => pivot = Transform.Position + new Vector3(17.4f, 1.5f, 0);

    /// <summary>Near, and nothing in between.</summary>
    public bool SeesDuck
    {
        get
        {
            // Aims .6 above the duck's foot, which is inside its collider, as that reaches from 0
            // to 1. A ray to the foot itself would run along the lower edge.
            var (from, to) = (lens.Transform.Position, duck.Transform.Position + new Vector3(0, .6f, 0));
            // The pivot must be near as well, so a chance glimpse from another crate's circle
            // doesn't count. Over the duck's own crate the pivot is about 1.5 away (1.45 behind,
            // .4 lower), while the neighbouring crates stand more than 3 to the side.
            return Vector3.Distance(pivot, to) < 3 && Host.Physics.Cast(new(from, Vector3.Normalize(to - from)), out var hit) && hit.Object == duck;
        }
    }

    protected override void FrameHook()
    {
        angle += DegreesPerSecond * (float)Host.Clock.Delta;
        var (sine, cosine) = MathF.SinCos(angle * Angles.ToRadians);
        // The level part of the direction has length 1 at any angle, so the slant stays the same,
        // about 43.5 degrees, all the way round. One circle takes 360 / 24 = 15 s.
        control.UpdateCamera(pivot, new Normal(new Vector3(sine, -.95f, cosine)), Radius);
        if (!photograph.Active)
            return;
        looked += (float)Host.Clock.Delta;
        // White at first, half clear after .25 s and gone after .5 s. The photograph stays for 3.2
        // s, so without the Max the alpha would fall below 0.
        flash.colour = Colour.White.WithAlpha(Math.Max(0, 1 - looked / SecondsToFlash));
        photograph.Active = looked < SecondsToLook;
        // Reads what the line above has just set, so the lens draws again from the frame in which
        // the photograph goes.
        lens.enabled = !photograph.Active;
    }

    protected override void DestroyHook()
    {
        view.Dispose();
        map.Dispose();
    }

    private static SceneObject Screen(string name, Vector3 place, float width, float height, Texture picture) => new(name, At.Point(place))
    {
        new Box("Glass", Rect.Centre(width, height)) { new Canvas { mode = CanvasMode.World, canBeHidden = true }, new Picture { texture = picture, takesPointers = false } },
    };

    /// <summary>Paper with a white rim, which hangs a little askew.</summary>
    private static SceneObject Photograph(Texture picture, out SceneObject photograph, out Picture flash, out Label caption, out Label place)
    {
        var tree = new Box("Darkroom")
        {
            new Canvas { order = 30 }, new WindowScaler(),
            new Box("Photograph", Rect.Fill(), active: false)
            {
                new Box("Paper", Rect.Centre(520, 396, y: 70))
                {
                    new Picture { colour = Colour.White, takesPointers = false },
                    new Box("Picture", Rect.TopCentre(480, 270, 20)) { new Picture { texture = picture, takesPointers = false } },
                    new Box("Saved", Rect.BottomCentre(480, 50, 44)) { new Label { text = "", size = 40, weight = Weight.Bold, align = Align.Centre, colour = Colours.Ink }.As(out caption) },
                    new Box("Place", Rect.BottomCentre(480, 30, 14)) { new Label { text = "", size = 20, smallest = .6f, align = Align.Centre, colour = Colours.Ink }.As(out place) },
                }.As(out var paper),
                new Box("Flash", Rect.Fill()) { new Picture { takesPointers = false }.As(out flash) },
            }.As(out photograph),
        };
        // The tree is built straight and only the paper is turned, by 3 degrees, so the flash
        // still fills the window.
        paper.Transform.LocalRotation = Angles.Turn(0, 0, 3);
        return tree;
    }

    private void Press()
    {
        var file = DataFolder.File(Host.DataFolder, $"photograph-{Host.Clock.Local:HHmmss}.png");
        // One picture after the other.
        if (photograph.Active)
            return;
        // Asked at the press and kept for the callback, because the lens flies on until the
        // callback stops it and might have lost the duck by then.
        var hasDuck = SeesDuck;
        Host.Audio.Play("ui-click");
        RenderTextureHelper.SaveTextureToFile(view, file, done: isWritten =>
        {
            (caption.text, place.text) = isWritten ? (hasDuck ? "You found the duck!" : "Saved, but without a duck", $"in the game's data folder as {System.IO.Path.GetFileName(file)}") : ("Not saved", "The data folder takes no pictures.");
            Host.Audio.Play(hasDuck ? "ui-claim" : "ui-notice");
            // Only adds: a later picture without the duck doesn't take the success away.
            IsSolved |= hasDuck;
            // The picture stands still for as long as one looks at it.
            (photograph.Active, lens.enabled, looked) = (true, false, 0);
        });
    }
}
