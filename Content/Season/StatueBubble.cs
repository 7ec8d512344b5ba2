/*
 * Shows a statue's text in a speech board above it. Build makes the board and the listener
 * together, and the listener follows PopupIsShown for as long as it lives.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>What a statue tells when it is tapped.</summary>
public sealed class StatueBubble : Component
{
    private static readonly Vector3 overHead = new(0, 5.6f, 0);

    [Needed] public SeasonalPassStatues statues = null!;
    [Needed] public SpeechBoard board = null!;

    public static SceneObject Build(SeasonalPassStatues statues)
    {
        var bubble = SpeechBoard.Build(out var board);
        bubble.Add(new StatueBubble { statues = statues, board = board });
        return bubble;
    }

    protected override void CreateHook() => statues.PopupIsShown += Show;
    protected override void DestroyHook() => statues.PopupIsShown -= Show;

    /// <summary>
    /// The position comes from the base, so a figure still dropping does not shift the bubble. A
    /// null statue passes a null position on.
    /// </summary>
    private void Show(SeasonalPassStatues.Statue? statue, string text) => board.Show(statue is null ? null : statue.@object!.Parent!.Transform.Position + overHead, text);
}
