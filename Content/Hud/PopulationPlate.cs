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
            new PopulationCounterUi { populationText = name, populationCounter = number },
        },
    };
}
