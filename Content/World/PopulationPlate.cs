/*
 * Builds a canvas with one plate that holds two texts, both empty at first, and hands them to a
 * PopulationCounterUi.
 */
using Engine;
using Game;

namespace Content;

/// <summary>A small plate with the number of soldiers.</summary>
public static class PopulationPlate
{
    /// <summary>
    /// The order counts: the titles assign name and number, so the counter that takes them must
    /// come after the plate.
    /// </summary>
    public static SceneObject Build() => new("Population")
    {
        new Box("Canvas", Rect.Fill())
        {
            new Canvas(), new CanvasScaler { match = ScreenMatch.WidthOrHeight, matchHeight = .5f },
            new Box("Plate", Rect.TopRight(16, 16, 190, 44))
            {
                new Picture { sprite = "bar-fill", colour = Palette.DarkSteel, takesPointers = false },
                Shapes.Title("", Rect.Fill(0, 0, 90, 0), out var name, 20), Shapes.Title("", Rect.Fill(90, 0, 0, 0), out var number, 22),
            }.As(out var plate),
            new PopulationCounterUi { populationText = name, populationCounter = number },
        },
    };
}
