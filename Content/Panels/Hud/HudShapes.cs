using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

/// <summary>The shapes that only the main screen has: tiles, discs, and columns of them.</summary>
public static class HudShapes
{
    /// <summary>At most five stand in a column; the next waits its turn.</summary>
    public static Box Column(string name, Rect wide, Rect tall, Align align, params SceneObject[] tiles) => new(name, wide)
    {
        new SeatForWindow { wide = wide, tall = tall },
        new VerticalGroup { spacing = 14, align = align },
        tiles,
    };

    public static Box Row(string name, Rect wide, Align align, params SceneObject[] tiles) => new(name, wide)
    {
        new HorizontalGroup { spacing = 12, align = align },
        tiles,
    };

    /// <summary>A large tile with an icon, a word on its lower edge and perhaps a badge.</summary>
    public static Box Tile(UiDataStorageNodeButton node, string word, string icon, Colour colour, float size, string? badge = null)
    {
        var tile = new Box(node.identifier, Rect.TopLeft(0, 0, size, size))
        {
            new PointerArea(),
            new Box("Plate")
            {
                new Box("Face") { new Picture { sprite = "tile", colour = colour, takesPointers = false }.As(out var face) },
                new Box("Words", Rect.Fill(4, 4, 4, 10))
                {
                    Icon(icon, Rect.TopCentre(size * .64f, size * .64f, 2)),
                    Title(word, Rect.Bottom(28, up: -1), size > 100 ? 22 : 20),
                }.As(out var words),
            },
            new HalvikButton().As(out var button),
            new PlateLook { control = button, face = face, words = words, colour = colour, sprite = "tile", sunkSprite = "tile-down" },
            new UiButtonPopulator { buttonData = node, button = button },
        };
        if (badge is not null)
            tile.Add(Badge(badge, Rect.TopRight(-8, -8, 32, 32)));
        return tile;
    }

    /// <summary>A round offer with its icon and the time that is left.</summary>
    public static Box Disc(UiDataStorageNodeButton node, string icon, UiDataStorageNodeTimer time, float size, Colour colour, string? corner = null, string? sign = null)
    {
        var disc = new Box(node.identifier, Rect.TopLeft(0, 0, size, size + 12))
        {
            new PointerArea(),
            new Box("Disc", Rect.TopCentre(size, size))
            {
                new Picture { sprite = "disc", colour = colour, takesPointers = false }.As(out var face),
                Icon(icon, Rect.Centre(size * .62f, size * .62f)),
            },
            new Box("Time", Rect.BottomCentre(size * .72f, 30)) { new Picture { sprite = "timer", colour = Colours.Slate, takesPointers = false }, Title(time, Rect.Fill(4, 2, 4, 2), 20) },
            new HalvikButton { target = face }.As(out var button),
            new UiButtonPopulator { buttonData = node, button = button },
        };
        if (corner is not null)
            disc.Add(Icon(corner, Rect.TopRight(-8, -4, 40, 40)));
        if (sign is not null)
            disc.Add(Title(sign, Rect.TopRight(-14, -2, 52, 34), 28, Colours.Gold));
        return disc;
    }

    /// <summary>The season's ticket with its tier and the days left.</summary>
    public static Box SeasonTile(HudNodes hud) => new("Season", Rect.TopLeft(0, 0, 228, 88))
    {
        new SeatForWindow { wide = Rect.TopLeft(0, 0, 228, 88), tall = Rect.TopLeft(0, 0, 84, 84) },
        new PointerArea(),
        new Box("Plate")
        {
            new Box("Face") { new Picture { sprite = "tile", colour = Colour.Hex("#6B3FD0"), takesPointers = false }.As(out var face) },
            new Box("Words", Rect.Fill(8, 6, 8, 10))
            {
                Icon("ticket", Rect.Left(4, 66, 66)),
                new Box("More", Rect.Fill(78, 0, 0, 0))
                {
                    new WideOnly(),
                    Title(hud.tier, Rect.Top(34), 28, align: Align.Left),
                    new Box("Days", Rect.Bottom(30))
                    {
                        new Picture { sprite = "bar", colour = Colours.Dark, takesPointers = false },
                        new Box("Fill", Rect.Part(0, 0, .6f, 1, 4)) { new Picture { sprite = "bar-fill", colour = Colours.Reward, takesPointers = false } },
                        Title(hud.seasonTime, Rect.Fill(), 20),
                    },
                },
            }.As(out var words),
        },
        new HalvikButton().As(out var button),
        new PlateLook { control = button, face = face, words = words, colour = Colour.Hex("#6B3FD0"), sprite = "tile", sunkSprite = "tile-down" },
        new UiButtonPopulator { buttonData = hud.season, button = button },
    };

    /// <summary>The special offer with its ribbon and countdown.</summary>
    public static Box OfferTile(HudNodes hud) => new("Offer", Rect.TopLeft(0, 0, 112, 128))
    {
        new PointerArea(),
        new Box("Plate", Rect.TopCentre(112, 112))
        {
            new Box("Face") { new Picture { sprite = "tile", colour = Colour.Hex("#F2763A"), takesPointers = false }.As(out var face) },
            new Box("Words", Rect.Fill(4, 4, 4, 10)) { Icon("chest", Rect.Centre(76, 76, y: 2)) }.As(out var words),
        },
        new Box("Ribbon", Rect.TopCentre(100, 30, -8)) { new Tilt { degrees = 6 }, new Picture { sprite = "tag", colour = Colours.Stop, takesPointers = false }, Text("-70%", Rect.Fill(), 20, Colour.White, Align.Centre) },
        new Box("Time", Rect.BottomCentre(96, 30)) { new Picture { sprite = "timer", colour = Colours.Slate, takesPointers = false }, Title(hud.offerTime, Rect.Fill(4, 2, 4, 2), 20) },
        new HalvikButton().As(out var button),
        new PlateLook { control = button, face = face, words = words, colour = Colour.Hex("#F2763A"), sprite = "tile", sunkSprite = "tile-down" },
        new UiButtonPopulator { buttonData = hud.offer, button = button },
    };

    public static Box PlusButton(Rect place, out PressButton button) => new("Plus", place)
    {
        new Picture { sprite = "small-button", colour = Colours.Buy }.As(out var face),
        Icon("plus", Rect.Fill(6, 4, 6, 9)),
        (button = new HalvikButton { target = face }),
    };
}

/// <summary>Turns its box a little.</summary>
public class Tilt : Component
{
    public float degrees;

    protected override void CreateHook() => Transform.LocalRotation = Angles.Turn(0, 0, degrees);
}
