using Engine;
using Game;
using static Content.Shapes;

namespace Content;

/// <summary>How many soldiers the base holds, in the strip. It belongs to the shared scene, where the game looks for it.</summary>
public static class PopulationPlate
{
    public static SceneObject Build() => new("Population")
    {
        new Box("Canvas")
        {
            new Canvas { order = ScreenOrder.Strip + 1 }, new WindowScaler(), new CanvasGroup { blocksPointers = false },
            new Seat("Plate", Rect.TopRight(84, 8, 244, 40), Rect.TopCentre(150, 36, 86))
            {
                new YieldsToMenus(), Plate("counter", Colours.Dark), Icon("crowd", Rect.Left(-6, 48, 48)),
                new Box("Name", Rect.Fill(50, 0, 108, 2)) { new WideOnly(), Text("", Rect.Fill(), out var name, 18, Colours.Cream.WithAlpha(.8f), weight: Weight.Medium) },
                Title("", Rect.Fill(48, 0, 14, 0), out var number, 22, align: Align.Right),
            },
            new Seat("Graduates", Rect.TopRight(112, 60, 230, 44), Rect.TopCentre(106, 36, 86, 138))
            {
                new YieldsToMenus(),
                new Box("Note", active: false)
                {
                    new ByDay(),
                    Plate("counter", Colours.Ink), Icon("coin", Rect.Left(-4, 46, 46)), Title("", Rect.Fill(44, 0, 10, 2), out var coins, 26, Colours.Gold).Shrinking(),
                    new Box("Soldiers", Rect.Bottom(24, -23)) { Title("", Rect.Fill(), out var soldiers, 20).Shrinking() },
                }.As(out var note),
                new GraduatesNote { note = note, coins = coins, soldiers = soldiers },
            },
            new PopulationCounterUi { populationText = name, populationCounter = number },
        },
    };
}
