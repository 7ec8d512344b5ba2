using Engine;

namespace Content;

/// <summary>Toy soldiers for raids and the title screen, half figures with a large head.</summary>
public static class Soldiers
{
    public const float Width = 74, Height = 106;

    public static Box Soldier(Rect place) => Figure(place, "soldier", Colour.Hex("#86A64A"));

    /// <summary>Of the special troops, masked and with goggles.</summary>
    public static Box Special(Rect place) => Figure(place, "goggles", Colour.Hex("#64748A"));

    public static Box Enemy(Rect place) => Figure(place, "enemy", Colour.Hex("#EF4B3C"));

    private static Box Figure(Rect place, string head, Colour uniform) => new("Soldier", place)
    {
        new Box("Shadow", Rect.BottomCentre(84, 22, -6)) { Shapes.Plate("circle", Colours.Ink.WithAlpha(.25f)) },
        new Box("Uniform", Rect.BottomCentre(60, 48, 3)) { Shapes.Plate("uniform", uniform) },
        Shapes.Icon(head, Rect.TopCentre(78, 78)),
    };
}
