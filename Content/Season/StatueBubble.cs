using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>What a statue tells when it is tapped, on a board above its head.</summary>
public sealed class StatueBubble : Component
{
    private static readonly Vector3 overHead = new(0, 4.6f, 0);

    [Needed] public SeasonalPassStatues statues = null!;
    [Needed] public SceneObject face = null!;
    [Needed] public Label words = null!;

    public static SceneObject Build(SeasonalPassStatues statues) => new("Souvenir")
    {
        // Drawn like the interface, sixteen points to a unit of the world.
        new SceneObject("Face", At.Point(0, 0, 0, scale: 1 / 16f), active: false)
        {
            new Box("Canvas", Rect.Centre(250, 74)) { new Canvas { mode = CanvasMode.World }, Shapes.Plate("card", Colours.Cream), Shapes.Text("", Rect.Fill(10, 4, 10, 8), out var words, 17, align: Align.Centre).Wrapped() },
        }.As(out var face),
        new StatueBubble { statues = statues, face = face, words = words },
    };

    protected override void CreateHook() => statues.PopupIsShown += Show;
    protected override void DestroyHook() => statues.PopupIsShown -= Show;

    private void Show(SeasonalPassStatues.Statue? statue, string text)
    {
        face.Active = statue is not null;
        words.text = text;
        if (statue is not null)
            face.Transform.Position = statue.@object!.Transform.Position + overHead;
    }

    protected override void LateFrameHook()
    {
        if (face.Active && Host.Drawing.Main.Live is { } camera)
            face.Transform.Rotation = camera.Transform.Rotation;
    }
}
