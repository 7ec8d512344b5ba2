/*
 * Builds the tree of the loading screen and moves its fog. Haze, banks and words take the same
 * transition as their clock and curves of the same length, so they close and clear in step. The
 * haze and the words change only in opacity, while each FogBank turns its curve value into a
 * place.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;
using static Content.Shapes;

namespace Content.Managers;

/// <summary>Banks of fog that close from both sides until nothing else is seen.</summary>
public static class FogTree
{
    private const float Seconds = .7f;

    private static readonly Colour thin = Colour.Hex("#EAF3F8"), thick = Colour.Hex("#C9DCE8");

    public static SceneObject Build(UiDataPanelLoadingScreen nodes)
    {
        var clock = nodes.mainLoadingTransition;
        return new Box("Fog")
        {
            new Canvas { order = 50 }.As(out var canvas), new UiCanvasPopulator { canvas = canvas, canvasData = nodes.canvas },
            new WindowScaler(), new GraphicRaycaster(),
            new Box("Haze")
            {
                new Picture { material = ElementMaterials.Gradient(thin, thick), takesPointers = true },
                new CanvasGroup().As(out var haze),
                new UiAnimatePopulatorAlpha { canvasGroup = haze, animationData = clock, curve = Curve.Eased(0, 0, Seconds, 1) },
            },
            Bank(-1, .8f), Bank(1, .5f), Bank(-1, .2f),
            new Box("Words")
            {
                new CanvasGroup().As(out var words),
                new UiAnimatePopulatorAlpha { canvasGroup = words, animationData = clock, curve = Curve.Eased(0, 0, Seconds, 1) },
                new Box("Lamp", Rect.Centre(260, 260, y: 60)) { Plate("glow", Colour.Hex("#FFF3B0")) },
                Icon("boat", Rect.Centre(120, 120, y: 60)),
                Bound.Title(nodes.tipText, Rect.Centre(500, 60, y: -50), 36),
            },
        };

        // Both anchors meet in one point, half way across and at the given share of the height, so
        // SizeDelta is the bank's full size.
        Box Bank(int side, float height) => new("Bank", Rect.Part(.5f, height, .5f, height) with { SizeDelta = new(1500, 460) })
        {
            Plate("glow", Colour.White), new FogBank { animationData = clock, curve = Curve.Eased(0, 0, Seconds, 1), side = side },
        };
    }
}

/// <summary>Rolls in from one side, and drifts while it hangs over the harbour.</summary>
public class FogBank : UiAnimatePopulatorCurve
{
    private const float ComesFrom = 1900, HangsAt = 330, Drift = 60, DriftSeconds = 7;

    public int side = 1;

    /// <summary>
    /// At curve value 0 a bank is 330 + 1900 = 2230 from the middle, and at 1 it is 330, give or
    /// take the drift. Its half width of 750 then reaches past the middle, so banks from both sides
    /// overlap.
    /// </summary>
    protected override void RefreshAnimate()
    {
        // The remainder is taken before the cast to float, which would grow coarse as the time
        // gets large. One whole sine turn fits the 7 seconds, so starting over makes no jump.
        var drift = MathF.Sin((float)(Host.Clock.UnscaledTime % DriftSeconds) / DriftSeconds * MathF.Tau) * Drift;
        ((BoxTransform)Transform).AnchoredPosition = new Vector2(side * (HangsAt + ComesFrom * (1 - CurrentCurveValue) + drift), 0);
    }
}
