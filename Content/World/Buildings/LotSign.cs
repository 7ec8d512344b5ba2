using System.Numerics;
using Engine;

namespace Content;

/// <summary>Shows a lot's words where they can be read, and its emblem from farther away. Zooming turns one into the other.</summary>
public sealed class LotSign : Component
{
    private const float WordsEnd = 17, EmblemBegins = 21, HomeView = 35;

    [Needed] public SceneObject? board, emblem;

    private float shown = -1;
    private Quaternion turn;

    protected override void LateFrameHook()
    {
        if (Host.Drawing.Main.Live is not { } camera || camera.size == shown && camera.Transform.Rotation == turn)
            return;
        (shown, turn) = (camera.size, camera.Transform.Rotation);
        var far = Math.Clamp((shown - WordsEnd) / (EmblemBegins - WordsEnd), 0, 1);
        Show(board!, 1 - 2 * far);
        Show(emblem!, (2 * far - 1) * MathF.Max(.72f, shown / HomeView));
        emblem!.Transform.Rotation = turn;
    }

    private static void Show(SceneObject part, float scale)
    {
        part.Active = scale > 0;
        part.Transform.LocalScale = new(MathF.Max(scale, .01f));
    }
}
