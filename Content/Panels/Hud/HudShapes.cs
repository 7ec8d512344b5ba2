using System.Numerics;
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

/// <summary>The shapes that only the main screen has: tiles, discs, and columns of them.</summary>
public static class HudShapes
{
    private static readonly Colour seasonColour = Colour.Hex("#6B3FD0"), offerColour = Colour.Hex("#F2763A");

    /// <summary>At most five stand in a column; the next waits its turn.</summary>
    public static Box Column(string name, Rect wide, Rect tall, Align align, params SceneObject[] tiles) => new Seat(name, wide, tall)
    {
        new VerticalGroup { spacing = 14, align = align },
        tiles,
    };

    public static Box Row(string name, Rect wide, Rect tall, Align align, params SceneObject[] tiles) => new Seat(name, wide, tall)
    {
        new HorizontalGroup { spacing = 12, align = align },
        tiles,
    };

    /// <summary>A large tile with an icon, a word on its lower edge and perhaps a badge. Narrow windows may give it another size.</summary>
    public static Box Tile(UiDataStorageNodeButton node, string word, string icon, Colour colour, float size, Vector2 tall, string? badge = null)
    {
        var tile = Pressable(node, Rect.TopLeft(0, 0, size, size), Rect.TopLeft(0, 0, tall.X, tall.Y), colour,
            Icon(icon, Rect.Part(.13f, .24f, .87f, .98f)),
            Title(word, Rect.Bottom(28, up: -8, margin: -8), size > 100 ? 22 : 20).Shrinking());
        if (badge is not null)
            tile.Add(Badge(badge, Rect.TopRight(-8, -8, 32, 32)));
        return tile;
    }

    /// <summary>A plate of the main screen, and whatever lies on it and sinks with it.</summary>
    private static Box Pressable(UiDataStorageNodeButton node, Rect wide, Rect tall, Colour colour, params SceneObject[] content) => new Seat(node.identifier, wide, tall)
    {
        new PointerArea(),
        new Box("Plate")
        {
            new Box("Face") { Plate("tile", colour).As(out var face) },
            new Box("Words", Rect.Fill(4, 4, 4, 10)) { content }.As(out var words),
        },
        new HalvikButton().As(out var button),
        new PlateLook { control = button, face = face, words = words, colour = colour, sprite = "tile", sunkSprite = "tile-down" },
        new UiButtonPopulator { buttonData = node, button = button },
    };

    /// <summary>A round offer with its icon; a ring and a number show the time that is left.</summary>
    public static Box Disc(UiDataStorageNodeButton node, string icon, UiDataStorageNodeTimer time, float size, Colour colour, Colour ring, string? corner = null, string? sign = null)
    {
        var place = new Box("Offer", Rect.TopLeft(0, 0, size, size + 12).Around(.5f, .5f))
        {
            Ring(Rect.TopCentre(size, size), ring, out var fill, Icon(icon, Rect.Centre(size * .6f, size * .6f))),
            TimePill(time, Rect.BottomCentre(size * .76f, 30), 20, hasClock: false),
        };
        var middle = place.FindNamed("Middle")!.Get<Picture>()!;
        middle.colour = colour;
        if (corner is not null)
            place.Add(Icon(corner, Rect.TopRight(-8, -4, 40, 40)));
        if (sign is not null)
            place.Add(Title(sign, Rect.TopRight(-14, -2, 52, 34), 28, Colours.Gold));
        return new Box(node.identifier, Rect.TopLeft(0, 0, size, size + 12))
        {
            new PointerArea(), place,
            new OfferClock { time = time, ring = fill, offer = place },
            new HalvikButton { target = middle }.As(out var button),
            new UiButtonPopulator { buttonData = node, button = button },
        };
    }

    /// <summary>The season's ticket with its tier and the days left.</summary>
    public static Box SeasonTile(HudNodes hud) => Pressable(hud.season, Rect.TopLeft(0, 0, 228, 88), Rect.TopLeft(0, 0, 84, 84), seasonColour,
        new Seat("Ticket", Rect.Left(8, 66, 66), Rect.TopCentre(60, 60, 0)) { Icon("ticket", Rect.Fill()) },
        new Box("More", Rect.Fill(82, 2, 10, 2))
        {
            new WideOnly(),
            Title(hud.tier, Rect.Top(34), 28, align: Align.Left),
            new Box("Days", Rect.Bottom(30, 4))
            {
                Plate("bar", Colours.Dark),
                new Box("Fill", Rect.Part(0, 0, .6f, 1, 4)) { Plate("bar-fill", Colours.Reward) },
                Title(hud.seasonTime, Rect.Fill(), 20),
            },
        },
        new Box("Days", Rect.Bottom(28, up: -8)) { new TallOnly(), Title(hud.seasonTime, Rect.Fill(), 20) });

    /// <summary>The special offer with its ribbon and countdown.</summary>
    public static Box OfferTile(HudNodes hud)
    {
        var tile = Pressable(hud.offer, Rect.TopLeft(0, 0, 112, 116), Rect.TopLeft(0, 0, 96, 100), offerColour, Icon("chest", Rect.Part(.14f, .2f, .86f, .92f)));
        tile.Add(Ribbon(Rect.Top(30, -6, 6), Text("-70%", Rect.Fill(), 20, Colour.White, Align.Centre)));
        tile.Add(TimePill(hud.offerTime, Rect.BottomCentre(92, 30, -12), 20, hasClock: false));
        // The time hangs over the lower edge.
        return new Seat("Offer", Rect.TopLeft(0, 0, 112, 128), Rect.TopLeft(0, 0, 96, 112)) { tile };
    }
}
