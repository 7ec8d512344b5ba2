using System.Numerics;
using Engine;
using Halvik;
using Halvik.CameraManagement;
using Halvik.Gui;
using Halvik.Helper;
using Halvik.Maths;

namespace Content.ProvingGround;

/// <summary>A second camera circles whatever is tapped, and shows it on a screen; a small map keeps its width.</summary>
public sealed class CircleView : Station
{
    private const float Radius = 10, DegreesPerSecond = 24, DegreesToTry = 130;

    // A path has no spaces to break at.
    private const int LettersInLine = 25;

    [Needed] public SphericalCameraControl control = null!;
    [Needed] public TargetTexture view = null!, map = null!;

    private Vector3 pivot;
    private float angle, readyAt = DegreesToTry;
    private Switchboard? board;
    private string saved = "The screen shows what you tap.";

    public override string Title => "Cameras";
    public override string Advice => "Tap anything: the screen's camera circles it.";

    public static Station Build(Yard yard)
    {
        var (view, map) = (new TargetTexture("Circling view", 480, 270), new TargetTexture("Map", 256, 180));
        _ = new SceneObject("Camera station")
        {
            yard.Thing("Screen", At.Point(0, 0, 2.6f), static spot =>
            {
                foreach (var x in (ReadOnlySpan<float>)[-3, 3])
                    spot.At(x, 0, 0).Box(.3f, 4.6f, .3f, Palette.DarkSteel, .04f);
                spot.At(0, .9f, 0).Box(7, 4, .3f, Palette.Night, .08f);
            }),
            Screen("View", new(0, 2.9f, 2.42f), 6.6f, 3.7f, view),
            yard.Thing("Map table", At.Point(4.4f, 0, -2.4f), static spot =>
            {
                spot.Box(.4f, .9f, .4f, Palette.DarkWood);
                spot.At(0, .9f, 0).Leaning(-30).Box(2.9f, .14f, 2.1f, Palette.Wood);
            }),
            new SceneObject("Lens") { new SphericalCameraControl().As(out var control), new SceneObject("main_camera") { new Camera { orthographic = false, target = view, near = .5f }, new HorizontalFov { fieldOfView = 52 } } },
            new SceneObject("Map lens", new At(new(0, 60, 0), Angles.Turn(90, 0), Vector3.One)) { new Camera { target = map, far = 100 }, new HorizontalSize { size = 33 } },
            new CircleView { control = control, view = view, map = map }.As(out var station),
        };
        station.Object.Add(new SceneObject("Map sheet", new At(new(4.4f, 1.2f, -2.5f), Angles.Turn(60, 0), Vector3.One)) { Screen("Map", default, 2.5f, 1.76f, map) });
        return station;
    }

    public override bool HearsAllTaps => true;

    public override bool IsReady => angle >= readyAt;

    public override void GetReady() => readyAt = angle + DegreesToTry;

    public override void AddSwitches(Switchboard board)
    {
        GuiElementButton.Create(board.Switches, "Photograph", Photograph);
        GuiElementLabel.Create(board.Switches, saved);
        this.board = board;
    }

    public override void IsTapped(SceneObject thing, Vector3 place) => pivot = place;

    protected override void StartHook() => pivot = Transform.Position + new Vector3(17.4f, 1.5f, 0);

    protected override void FrameHook()
    {
        angle += DegreesPerSecond * (float)Host.Clock.Delta;
        var (sine, cosine) = MathF.SinCos(angle * Angles.ToRadians);
        control.UpdateCamera(pivot, new Normal(new Vector3(sine, -.5f, cosine)), Radius);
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

    private void Photograph()
    {
        var file = DataFolder.File(Host.DataFolder, $"photograph-{Host.Clock.Local:HHmmss}.png");
        RenderTextureHelper.SaveTextureToFile(view, file, done: isWritten =>
        {
            saved = isWritten ? "Saved as\n" + string.Join('\n', file.Chunk(LettersInLine).Select(static part => new string(part))) : "The picture could not be saved.";
            Host.Audio.Play("ui-notice");
            board.Live?.Renew();
        });
    }
}
