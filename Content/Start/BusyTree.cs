/*
 * Builds the cover that blocks the screen during a wait, with a background image, hopping recruits
 * and a message. Build hands the nodes of the busy panel to populators beside the parts that they
 * fill. SoftDusk shares the cover's CanvasGroup and raises its alpha from 0 each time the cover is
 * switched on.
 */
using Engine;
using Halvik.Ui;
using Template;
using static Content.Bound;

namespace Content;

/// <summary>Dims softly, so that a short wait never flashes. Whoever waits longer sees that something goes on.</summary>
public static class BusyTree
{
    public const int Layer = 800;

    public static SceneObject Build(UiDataPanelBusy busy)
    {
        var cover = new Box("Cover")
        {
            new CanvasGroup { alpha = 0 }.As(out var group), new SoftDusk { group = group },
            new Picture().As(out var ground), new UiImagePopulator { image = ground, imageData = busy.backgroundImage },
            new Box("Middle", Rect.Centre(700, 220))
            {
                new Box("Recruit", Rect.TopCentre(Soldiers.Width, Soldiers.Height)) { new MarchInPlace(), Soldiers.Soldier(Rect.Fill()) },
                Title(busy.messageText, Rect.Bottom(64), 34),
            },
        };
        return new Box("Busy")
        {
            new Canvas { order = Layer }.As(out var canvas), new WindowScaler(), new GraphicRaycaster(),
            new UiCanvasPopulator { canvas = canvas, canvasData = busy.rootCanvas }, cover,
        };
    }

    /// <summary>Falls slowly whenever its box is switched on.</summary>
    private sealed class SoftDusk : Component
    {
        /// <summary>
        /// Seconds of unscaled time: alpha is 0 until .15, .5 at .325 and 1 from .5 on.
        /// </summary>
        private const double Waits = .15, Falls = .35;

        [Needed] public CanvasGroup group = null!;

        private double passed;

        protected override void EnableHook()
        {
            // Without this reset an alpha of 1 from the last wait would make FrameHook return at
            // once, and the cover would appear without a fade.
            passed = 0;
            group.alpha = 0;
        }

        protected override void FrameHook()
        {
            // Clamp yields exactly 1 at the end, so this comparison is reliable and ends the
            // counting.
            if (group.alpha == 1)
                return;
            passed += Host.Clock.UnscaledDelta;
            group.alpha = (float)Math.Clamp((passed - Waits) / Falls, 0, 1);
        }
    }
}
