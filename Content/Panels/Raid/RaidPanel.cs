/*
 * Builds the raid screen for wide and tall windows from one frame. Seats hold a place for each
 * window shape, while the two backgrounds are separate boxes of which one is for wide windows and
 * one for tall. Numbers, ring and squads are tied to the raid nodes, so RaidPage changes the
 * picture by setting those nodes.
 */
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;
using static Content.Soldiers;

namespace Content.Panels;

/// <summary>Two squads face each other; the player chooses how many go.</summary>
public static class RaidPanel
{
    /// <summary>
    /// Sets how many soldiers the player's squad is built with, and RaidPage takes it as its
    /// starting number and upper limit. Raising it also raises the best chance to win.
    /// </summary>
    public const int MostTroops = 12;

    private static readonly Colour grass = Colour.Hex("#7DC04B"), fire = Colour.Hex("#E8664F");

    public static void Register() => PanelTour.Page<RaidPage, RaidNodes>("raid", "A raid: a stepper, a ring with the chance to win, and the big button", Build);

    /// <summary>
    /// Ground corners are fractions of their box, counted from the top left. The wide border leans
    /// from .547 at the top to .456 at the bottom, so the darker band starting at .64 meets it at
    /// .547 - .64 * .091 = .489. The ink strip follows the same slant, .003 to each side. Whoever
    /// moves the border must move all of these, and the tall ground has its own set.
    /// </summary>
    private static SceneObject Build(RaidNodes raid)
    {
        var wide = Rect.Centre(1040, 612, y: -38);
        var tall = Rect.Centre(508, 822, y: -20);
        var frame = new Seat("Frame", wide, tall)
        {
            new Picture { sprite = "popup", colour = Colours.Cream },
            new Box("Wide ground", Rect.Top(354, 5, 5))
            {
                new WideOnly(),
                Ground(grass, (0, 0), (.547f, 0), (.456f, 1), (0, 1)), Ground(grass.Inkier(.16f), (0, .64f), (.489f, .64f), (.456f, 1), (0, 1)),
                Ground(fire, (.547f, 0), (1, 0), (1, 1), (.456f, 1)), Ground(fire.Inkier(.16f), (.489f, .64f), (1, .64f), (1, 1), (.456f, 1)),
                Ground(Colours.Ink, (.5445f, 0), (.5505f, 0), (.459f, 1), (.453f, 1)), Line(),
            },
            new Box("Tall ground", Rect.Top(490, 5, 5))
            {
                new TallOnly(),
                Ground(fire, (0, 0), (1, 0), (1, .45f), (0, .55f)), Ground(fire.Inkier(.16f), (0, .34f), (1, .34f), (1, .45f), (0, .55f)),
                Ground(grass, (0, .55f), (1, .45f), (1, 1), (0, 1)), Ground(grass.Inkier(.16f), (0, .84f), (1, .84f), (1, 1), (0, 1)),
                Ground(Colours.Ink, (0, .544f), (1, .444f), (1, .456f), (0, .556f)), Line(),
            },
            new Seat("You", Rect.TopLeft(40, 22, 90, 48), Rect.TopLeft(22, 288, 80, 44)) { Title("loc_idle_battle_you", Rect.Fill(), 36, align: Align.Left) },
            new Seat("Your trophies", Rect.TopLeft(140, 26, 128, 40), Rect.TopLeft(112, 290, 124, 40)) { Counter("trophy", raid.trophies, Rect.Fill()) },
            new Seat("Enemy", Rect.TopRight(60, 22, 150, 48), Rect.TopLeft(22, 18, 160, 44)) { Title("RedFox", Rect.Fill(), 36) },
            new Seat("Enemy's trophies", Rect.TopRight(226, 26, 128, 40), Rect.TopLeft(196, 20, 124, 40)) { Counter("trophy", raid.enemyTrophies, Rect.Fill()) },
            Squad("Your squad", Rect.TopLeft(44, 72, 350, 242), MostTroops, 4, out var own),
            Squad("Enemies", Rect.TopRight(46, 72, 300, 242), 9, 3, out var enemies, isEnemy: true),
            new Seat("Chance", Rect.TopCentre(184, 184, 84), Rect.TopRight(14, 154, 184, 184)) { Ring(raid.chance, Colour.Hex("#8DE24A"), Rect.Fill(),
                Title(raid.percent, Rect.Part(0, .38f, 1, .8f), 46), Text("loc_idle_battle_win_chance", Rect.Part(.21f, .2f, .79f, .44f), 18, align: Align.Centre).Wrapped()) },
            new Seat("Stepper", Rect.TopLeft(70, 322, 292, 78), Rect.TopRight(22, 430, 220, 68)) { Stepper(raid.fewer, raid.ownNumber, raid.more, Rect.Fill()) },
            new Seat("Enemy number", Rect.TopRight(146, 322, 120, 76), Rect.TopRight(22, 84, 110, 60))
            {
                new Picture { sprite = "pill", borderScale = 2, colour = Colour.Hex("#8C3A36"), takesPointers = false }, Title(raid.enemyNumber, Rect.Fill(), 46),
            },
            new Seat("Victory", Rect.TopLeft(28, 420, 444, 76), Rect.Top(62, 510, 20)) { Stakes("loc_idle_battle_won", Colour.Hex("#DDF3C0"), raid.loot, "+12") },
            new Seat("Defeat", Rect.TopLeft(28, 506, 444, 76), Rect.Top(62, 578, 20)) { Stakes("loc_idle_battle_lost", Colour.Hex("#FBD3CB"), raid.loss, "-8") },
            new Seat("Attack", Rect.TopRight(30, 420, 508, 164), Rect.Top(140, 652, 28)) { Breath.Of(Button(raid.attack, "loc_idle_battle_attack", Colours.Stop, Rect.Fill(), "rifle", 68)) },
            Shown(raid.isOver, Rect.Fill(), new Seat("Result", Rect.TopCentre(900, 110, 176), Rect.Top(110, 210, 16))
            {
                new PopIn(), Title(raid.result, Rect.Fill(), 84, Colours.Prize).Shrinking(.5f),
            }),
            new Seat("Close", Rect.TopRight(-20, -20, 64, 64), Rect.TopRight(-10, -18, 64, 64)) { Cross(raid.close, Rect.Fill()) },
        };
        (own.strength, enemies.strength) = (raid.own, raid.enemies);
        // Squad takes a single place, so the one for tall windows is added afterwards, found by
        // the name given above. The wide place repeats the one passed to Squad and has to be
        // changed with it. The line before ties the squads to their counts, which is how a beaten
        // squad drops to 0.
        frame.ChildNamed("Your squad")!.Add(new SeatForWindow { wide = Rect.TopLeft(44, 72, 350, 242), tall = Rect.TopLeft(14, 336, 250, 158) });
        // The enemies stand at the top in tall windows, on the fire-coloured ground, with the
        // player's squad below them.
        frame.ChildNamed("Enemies")!.Add(new SeatForWindow { wide = Rect.TopRight(46, 72, 300, 242), tall = Rect.TopLeft(20, 64, 300, 176) });
        // The frame brings its own cross and picture, so it goes to PopupScreen directly and not
        // through Popup as the simpler panels do.
        return PopupScreen(raid, "Raid", Colours.Ink.WithAlpha(.62f), frame);
    }

    /// <summary>
    /// Corners go round the shape in order, as pairs from 0 to 1 that become vectors for the
    /// polygon; listing them crosswise would make the outline cut through itself.
    /// </summary>
    private static Box Ground(Colour colour, params (float X, float Y)[] corners) =>
        new("Ground") { new Polygon { colour = colour, round = 27, corners = [.. corners.Select(corner => new System.Numerics.Vector2(corner.X, corner.Y))] } };

    /// <summary>
    /// The line is 5 high and starts 2 below the edge, so it straddles the lower end of the ground
    /// and hides the seam to the frame.
    /// </summary>
    private static Box Line() => new("Line", Rect.Bottom(5, -2)) { new Picture { colour = Colours.Ink, takesPointers = false } };

    /// <summary>
    /// The coins are tied to a node and follow what the page sets, but the trophies are plain text
    /// and must be kept equal to the page's constants by hand. The three parts end at .335, .71 and
    /// 1, with .01 left between neighbours.
    /// </summary>
    private static Box Stakes(string title, Colour colour, UiDataStorageNodeNumberText coins, string trophies) => new("Stakes")
    {
        Plate("chip", colour),
        Text(title, Rect.Part(.03f, 0, .335f, 1), 24).Wrapped(),
        new Box("Coins", Rect.Part(.345f, 0, .71f, 1)) { Icon("coin", Rect.Left(0, 44, 44)), Text(coins, Rect.Fill(52, 0, 0, 0), 28) },
        new Box("Trophies", Rect.Part(.72f, 0, 1, 1)) { Icon("trophy", Rect.Left(0, 46, 46)), Text(trophies, Rect.Fill(54, 0, 0, 0), 28) },
    };
}
