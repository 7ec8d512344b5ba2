/*
 * Builds one canvas with two seats: the counter plate for the strip, and below it a note about
 * graduates that begins switched off. The tree holds no logic of its own. It creates the texts and
 * hands them, through out variables, to PopulationCounterUi and GraduatesNote.
 */
using Engine;
using Game;
using static Content.Shapes;

namespace Content;

/// <summary>How many soldiers the base holds, in the strip. It belongs to the shared scene, where the game looks for it.</summary>
public static class PopulationPlate
{
    /// <summary>
    /// The initialisers run from top to bottom, so the two components that receive name, number,
    /// note, coins and soldiers have to stay below the boxes that declare them.
    /// </summary>
    public static SceneObject Build() => new("Population")
    {
        new Box("Canvas")
        {
            // Sorted one above the strip, so that the plate is drawn over it; the group lets
            // presses through.
            new Canvas { order = ScreenOrder.Strip + 1 }, new WindowScaler(), new CanvasGroup { blocksPointers = false },
            new Seat("Plate", ScreenPlan.Recruits)
            {
                new HiddenBy { menusIfTall = true, nightIfTall = true }, Plate("counter", Colours.Dark), Icon("crowd", Rect.Left(-6, 48, 48)),
                // Not shown: the icon says it.
                new Box("Name", active: false) { Text("", Rect.Fill(), out var name) },
                Title("", Rect.Fill(48, 0, 14, 0), out var number, 22, align: Align.Right),
            },
            new Seat("Graduates", ScreenPlan.Graduates)
            {
                new HiddenBy { menus = true, night = true },
                new Box("Note", active: false)
                {
                    Plate("counter", Colours.Ink), Icon("coin", Rect.Left(-4, 46, 46)),
                    new Seat("Coins", Rect.Left(42, 92, 40), Rect.Fill(40, 0, 8, 2)) { Title("", Rect.Fill(), out var coins, 26, Colours.Gold).Shrinking() },
                    new Seat("Soldiers", Rect.Fill(144, 0, 12, 2), Rect.BottomRight(22, -23, 190, 22)) { Title("", Rect.Fill(), out var soldiers, 20, align: Align.Right).Shrinking(.5f) },
                }.As(out var note),
                new GraduatesNote { note = note, coins = coins, soldiers = soldiers },
            },
            new PopulationCounterUi { populationText = name, populationCounter = number },
        },
    };
}
