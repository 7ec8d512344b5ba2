/*
 * Builds the timer above a site and the controller that shows or hides it.
 * BuildingUIConstructionHud receives the text and the fill picture and sits on the same object as
 * the animator, whose Bbuilding switch decides between the two states.
 */
using Engine;
using Game;

namespace Content;

/// <summary>How the time of a site looks, above its middle: a bar with the time in it, readable from the home view.</summary>
public static class ConstructionHud
{
    private static readonly AnimatorController controller = BuildController();

    public static SceneObject Build(At at) => new("Timer", at)
    {
        // Drawn like the interface, sixteen points to a unit of the world.
        new SceneObject("Face", At.Point(0, 0, 0, scale: 1 / 16f), active: false)
        {
            // At a sixteenth, the bar is 150 / 16 = 9.4 units wide and 26 / 16 = 1.6 high. Track
            // and fill are inset by 2.5 points, which leaves that much of the cream rim around
            // them.
            new Box("Canvas", Rect.Centre(150, 26))
            {
                new Canvas { mode = CanvasMode.World }, new HiddenBy { night = true },
                new Box("Rim", Rect.Fill()) { new Picture { sprite = "bar-fill", colour = Palette.Cream, takesPointers = false } },
                new Box("Track", Rect.Fill(2.5f)) { new Picture { sprite = "bar-fill", colour = Palette.DarkSteel, takesPointers = false } },
                new Box("Fill", Rect.Fill(2.5f)) { new Picture { sprite = "bar-fill", colour = Palette.Orange, takesPointers = false, fillAmount = 0 }.As(out var fill) },
                Shapes.Title("", Rect.Fill(), out var time, 25).Shrinking(),
            },
        },
        new Animator { controller = controller, keepsState = true },
        new BuildingUIConstructionHud { timeText = time, timerFillImage = fill },
    };

    private static AnimatorController BuildController()
    {
        var hud = new AnimatorController("Construction display").Bool(BuildingUIConstructionHud.Bbuilding);
        // The clips switch the child "Face" and not the timer itself, so the animator's own object
        // stays active and can show the face again.
        var hidden = hud.State("Hidden", new AnimationClip("Hidden", 1).Show("Face", (0, false)));
        var shown = hud.State("Shown", new AnimationClip("Shown", 1).Show("Face", (0, true)));
        hidden.To(shown, 0).When(BuildingUIConstructionHud.Bbuilding);
        shown.To(hidden, 0).Unless(BuildingUIConstructionHud.Bbuilding);
        return hud;
    }
}
