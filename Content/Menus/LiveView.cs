using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Looks at a place of the real base, people included. It is drawn as often as the machine does it with ease, and at once when it is opened, turned or changed.</summary>
public sealed class LiveView : Component
{
    /// <summary>Seconds from one picture to the next. What one costs shows in the length of its frame: a weak machine rests so many times as long.</summary>
    private const double Quickest = 1 / 30.0, UsualFrame = 1 / 60.0, Rests = 10;

    private static readonly Quaternion ahead = Angles.Turn(42, 45);

    [Needed] public Photo view = null!;

    /// <summary>Units from the middle of the picture to its upper edge.</summary>
    public float size = 8;

    private TargetTexture? picture;
    private Camera? camera;
    private Vector3 place;
    private Vector2 window;
    private bool isStale, wasDrawn;
    private double next;

    /// <summary>With its frame, and a haze in the theme colour along the lower edge.</summary>
    public static Box Framed(out LiveView live, float size = 8) => new("Picture")
    {
        new Picture { sprite = "card", colour = Colours.Cream },
        new Box("View", Rect.Fill(3)) { new Photo().As(out var view), new LiveView { view = view, size = size }.As(out live) },
        new Box("Haze", Rect.Part(0, 0, 1, .36f, 3))
        {
            new Picture { sprite = "round-16", material = ElementMaterials.Gradient(Colour.White.WithAlpha(0), Colour.White.WithAlpha(.7f)), takesPointers = false },
            new ThemePart(),
        },
        new Box("Frame") { Shapes.Plate("frame", Colours.Ink) },
    };

    public void Show(Vector3 place)
    {
        this.place = place;
        isStale = true;
    }

    /// <summary>Something has changed there. The picture follows when the finger has left the button.</summary>
    public void Renew() => isStale = true;

    protected override void LateFrameHook()
    {
        var now = Host.Clock.UnscaledTime;
        if (wasDrawn)
            next = now + Math.Max(Quickest, (Host.Clock.UnscaledDelta - UsualFrame) * Rests);
        wasDrawn = false;
        isStale |= picture is not null && (window != Host.Drawing.ScreenSize || now >= next);
        if (!isStale || Host.Input.TouchSpan.Length > 0 && picture is not null)
            return;
        (isStale, wasDrawn, window) = (false, true, Host.Drawing.ScreenSize);
        var box = this.OnScreen();
        // Drawn twice as large as it is shown, which smooths the edges.
        int width = Math.Clamp((int)box.Width, 64, 1200) * 2, height = Math.Clamp((int)box.Height, 40, 800) * 2;
        if (picture is null || picture.Size != new Vector2(width, height))
        {
            picture?.Dispose();
            picture = new TargetTexture("Live view", width, height) { IsSunlit = true };
        }
        if (this.camera.Live is not { } camera)
        {
            camera = this.camera = new Camera { background = Colour.Hex("#97CF5C"), enabled = false, near = 1, far = 300, layers = ~(1u << Layers.Pointers) };
            Host.Scenes.Active.Place(new SceneObject("Live view's camera") { camera });
        }
        // Wide pictures show the lot from side to side, low ones from front to back.
        camera.size = MathF.Max(size * .86f, size * MathF.Min(1, 1.6f * height / width));
        (camera.Transform.Position, camera.Transform.Rotation) = (place + Vector3.UnitY - Vector3.Transform(Vector3.UnitZ, ahead) * 120, ahead);
        camera.DrawOnce(picture);
        view.texture = picture;
    }

    protected override void DestroyHook()
    {
        picture?.Dispose();
        camera.Live?.Object.Destroy();
    }
}
