using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>
/// How long a site still takes, above its middle. It begins anew whenever the site appears and counts down by itself;
/// who builds there may set <see cref="SecondsLeft"/>, even to 0, or wait for the end.
/// </summary>
public sealed class SiteMeter : Component
{
    /// <summary>The whole work.</summary>
    public float seconds = 45;

    [Needed] public ProgressBarScaler? bar;
    [Needed] public Label? time;

    private int shownSeconds = -1;
    private bool isDone;

    public float SecondsLeft { get; set; }

    public event Action? WorkIsDone;

    public static SceneObject Build(At at) => new("Meter", at)
    {
        // Drawn like the interface, sixteen points to a unit of the world.
        new SceneObject("Face", At.Point(0, 0, 0, scale: 1 / 16f))
        {
            new Box("Canvas", Rect.Centre(150, 26))
            {
                new Canvas { mode = CanvasMode.World },
                new Box("Rim", Rect.Fill()) { new Picture { sprite = "bar-fill", colour = Palette.Cream, takesPointers = false } },
                new Box("Track", Rect.Fill(2.5f)) { new Picture { sprite = "bar-fill", colour = Palette.DarkSteel, takesPointers = false } },
                new Box("Way", Rect.Fill(2.5f)) { new Box("Fill") { new Picture { sprite = "bar-fill", colour = Palette.Orange, takesPointers = false }, new ProgressBarScaler().As(out var bar) } },
                Shapes.Title("", Rect.Fill(), out var time, 25),
            },
        },
        new SiteMeter { bar = bar, time = time },
    };

    protected override void EnableHook() => (SecondsLeft, isDone) = (seconds, false);

    protected override void LateFrameHook()
    {
        if (Host.Drawing.Main.Live is { } camera)
            Transform.Rotation = camera.Transform.Rotation;
        if (isDone && SecondsLeft <= 0)
            return;
        SecondsLeft = MathF.Max(0, SecondsLeft - (float)Host.Clock.Delta);
        bar!.progress = SecondsLeft > 0 ? 1 - SecondsLeft / seconds : 1;
        var whole = (int)MathF.Ceiling(SecondsLeft);
        if (whole != shownSeconds)
        {
            shownSeconds = whole;
            time!.text = $"{whole / 60}:{whole % 60:00}";
        }
        isDone = SecondsLeft == 0;
        if (isDone)
            WorkIsDone?.Invoke();
    }
}
