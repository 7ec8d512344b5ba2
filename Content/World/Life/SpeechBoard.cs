using System.Numerics;
using Engine;

namespace Content;

/// <summary>What somebody in the base says, on a board above his head. From afar it grows, so that it can always be read.</summary>
public sealed class SpeechBoard : Component
{
    /// <summary>Drawn like the interface. So many of its units are one of the world, when half of the view is this high.</summary>
    private const float UnitsToOne = 16, UsualView = 17;

    private const float Width = 290, Height = 78;

    /// <summary>Of half the view; above it lie the mission and the strip with the coins.</summary>
    private const float FreeView = .55f;

    [Needed] public SceneObject face = null!;
    [Needed] public Label words = null!;

    private Vector3 foot;

    public static SceneObject Build(out SpeechBoard board) => new("Speech")
    {
        new SceneObject("Face", At.Point(0, 0, 0), active: false)
        {
            new Box("Canvas", Rect.Centre(Width, Height, y: Height / 2).Around(.5f, 0))
            {
                new Canvas { mode = CanvasMode.World, order = 1 }, new HiddenBy { night = true }, Shapes.Plate("card", Colours.Cream), Shapes.Text("", Rect.Fill(12, 4, 12, 9), out var words, 19, align: Align.Centre).Wrapped().Shrinking(),
            },
        }.As(out var face),
        (board = new SpeechBoard { face = face, words = words }),
    };

    /// <param name="place">The lower edge of the board; nothing to take it away.</param>
    public void Show(Vector3? place, string text)
    {
        face.Active = place is not null;
        words.text = text;
        if (place is { } known)
            face.Transform.Position = foot = known;
    }

    protected override void LateFrameHook()
    {
        if (!face.Active || Host.Drawing.Main.Live is not { } camera)
            return;
        face.Transform.Rotation = camera.Transform.Rotation;
        var scale = Math.Min(Math.Clamp(camera.size / UsualView, .8f, 2.4f) / UnitsToOne, FreeMiddle.Width(camera) / Width);
        face.Transform.LocalScale = new(scale);
        var (up, free) = (camera.Transform.Up, camera.size * FreeView);
        var height = Vector3.Dot(foot - camera.Transform.Position, up);
        var ground = height - foot.Y * up.Y;
        // Without room above his head it hangs below his feet.
        var shown = height + Height * scale < free || ground > camera.size ? height : MathF.Min(ground, free) - Height * scale;
        face.Transform.Position = FreeMiddle.Place(camera, foot + up * (shown - height), Width * scale);
    }
}
