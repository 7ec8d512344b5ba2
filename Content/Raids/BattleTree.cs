/*
 * Builds the battle popup as one tree of boxes whose words and buttons are bound to the fields of
 * HudNodes and its battleMenu. Build creates a BattleField first; while the tree is put together,
 * the helpers and the As(out …) calls write the squads, number seats, ring, stakes, buttons and
 * results into it, and it joins the root as its last child. A Seat takes two rectangles, the first
 * for wide windows and the second for tall ones, so a part that moves needs both changed. The
 * grounds are drawn twice instead, one for each shape of window.
 */
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;
using BattleMenu = Template.UiDataPanelIdleMainMenu.BattleMenu;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content;

/// <summary>Two squads face each other. The player chooses how many go, looks on, and collects.</summary>
public static class BattleTree
{
    /// <summary>
    /// Grass lies under the player's squad and fire under the rivals, in both shapes of window. The
    /// other two tint the rows of stakes.
    /// </summary>
    private static readonly Colour grass = Colour.Hex("#7DC04B"), fire = Colour.Hex("#E8664F"), victory = Colour.Hex("#DDF3C0"), defeat = Colour.Hex("#FBD3CB");

    /// <summary>
    /// Turned into confetti for the won result only; the lost one gets an empty list. The parameter
    /// of Result with the same name hides this field there.
    /// </summary>
    private static readonly Colour[] papers = [Colours.Prize, Colours.Buy, Colour.White];

    /// <summary>
    /// Reads hud.battleMenu and its nodes at once, so they must be set before the call.
    /// </summary>
    public static Box Build(HudNodes hud)
    {
        var battle = hud.battleMenu;
        // Has to exist before the frame, because the out arguments below write straight into its
        // fields while the frame's children are being made.
        var field = new BattleField { battle = battle };
        // Later children lie over earlier ones, so the paper and the grounds come first, and the
        // results and the cross last. The three buttons under Decision fill the same seat, and the
        // field gets hold of each to tell them apart. Two of them, collect and leave, are bound to
        // the same collectRewardButton and differ in words and colour, so a press on either has
        // the same effect.
        var frame = new Seat("Frame", Rect.Centre(1040, 596, y: -30), Rect.Centre(508, 822, y: -20))
        {
            new Picture { sprite = "popup", colour = Colours.Cream },
            Grounds(),
            Names(hud),
            new Seat("Your squad", Rect.TopLeft(36, 72, 372, 250), Rect.TopLeft(14, 336, 246, 158)) { BattleSquad.Build(false, out field.own) },
            new Seat("Rivals", Rect.TopRight(36, 72, 372, 250), Rect.TopLeft(14, 66, 310, 176)) { BattleSquad.Build(true, out field.rivals) },
            Chance(battle, field),
            NobodyHome(battle),
            new Seat("Stepper", Rect.TopLeft(70, 322, 292, 78), Rect.TopRight(22, 430, 220, 68))
            {
                Stepper(battle.attackerMinusButton, battle.battlePlayerCount, battle.attackerAddButton, Rect.Fill()),
            }.As(out field.ownNumber),
            new Seat("Rivals' number", Rect.TopRight(146, 322, 120, 76), Rect.TopRight(22, 84, 110, 60))
            {
                new Picture { sprite = "pill", borderScale = 2, colour = Colour.Hex("#8C3A36"), takesPointers = false },
                Title(battle.battleEnemyCount, Rect.Fill(0, 0, 0, 4), 46),
            }.As(out field.rivalsNumber),
            new Seat("If won", Rect.TopLeft(28, 410, 444, 74), Rect.Top(62, 510, 20))
            {
                Stakes("loc_idle_battle_stakes_won", victory, battle.raidTrophyRewardText, battle.raidRewardText, out field.victory),
            },
            new Seat("If lost", Rect.TopLeft(28, 494, 444, 74), Rect.Top(62, 578, 20))
            {
                Stakes("loc_idle_battle_stakes_lost", defeat, battle.raidTrophyLossText, battle.raidLossText, out field.defeat),
            },
            new Seat("Decision", Rect.TopRight(30, 410, 508, 158), Rect.Top(140, 652, 28))
            {
                Breath.Of(Button(battle.launchMission, battle.attackButtonText, Colours.Stop, Rect.Fill(), "rifle", 68)).As(out field.launch),
                Breath.Of(Button(battle.collectRewardButton, "loc_idle_collect", Colours.Buy, Rect.Fill(), size: 60)).As(out field.collect),
                Breath.Of(Button(battle.collectRewardButton, "loc_shared_continue", Colours.Neutral, Rect.Fill(), size: 60)).As(out field.leave),
            },
            Result("Won", battle, Rect.TopRight(20, 96, 520, 210), Rect.Top(174, 56, 24), papers.Select(Confetti.Paper)).As(out field.hasWon),
            Result("Lost", battle, Rect.TopLeft(24, 96, 452, 210), Rect.Top(150, 333, 24), []).As(out field.hasLost),
            new Seat("Cross", Rect.TopRight(-20, -20, 64, 64), Rect.TopRight(-12, -20, 64, 64)) { Cross(hud.closeMenuButton, Rect.Fill()) },
        };
        var dim = PopupTree.DimBelowStrip();
        // A press on the dimmed surface beside the frame goes to closeMenuButton, the same node
        // the cross uses, so both ways of closing run the same action.
        dim.Add(new HalvikButton().As(out var beside));
        return new Box($"{Popup.Battle}")
        {
            Press(hud.closeMenuButton, dim, beside), frame, new PopupMotion { frame = frame }, new MusicWish { clip = MusicWish.War }, field,
        };
    }

    // ---- The ground ----

    private static SceneObject[] Grounds() =>
    [
        new Box("Wide ground", Rect.Top(354, 5, 5))
        {
            // The seam between the halves slants from x .547 at the top to .456 at the bottom. The
            // darker strips begin at y .64, where the seam has come to .547 - .64 * .091, about
            // .489, which is why both strips have a corner there. The ink band is .006 of a width
            // of 1030, about 6 units; in the tall ground it is .012 of a height of 490, about 6 as
            // well. Whoever moves the seam must change all of these corners together.
            new WideOnly(),
            Ground(grass, (0, 0), (.547f, 0), (.456f, 1), (0, 1)),
            Ground(grass.Inkier(.16f), (0, .64f), (.489f, .64f), (.456f, 1), (0, 1)),
            Ground(fire, (.547f, 0), (1, 0), (1, 1), (.456f, 1)),
            Ground(fire.Inkier(.16f), (.489f, .64f), (1, .64f), (1, 1), (.456f, 1)),
            Ground(Colours.Ink, (.5445f, 0), (.5505f, 0), (.459f, 1), (.453f, 1)),
            Line(),
        },
        new Box("Tall ground", Rect.Top(490, 5, 5))
        {
            new TallOnly(),
            Ground(fire, (0, 0), (1, 0), (1, .45f), (0, .55f)),
            Ground(fire.Inkier(.16f), (0, .34f), (1, .34f), (1, .45f), (0, .55f)),
            Ground(grass, (0, .55f), (1, .45f), (1, 1), (0, 1)),
            Ground(grass.Inkier(.16f), (0, .84f), (1, .84f), (1, 1), (0, 1)),
            Ground(Colours.Ink, (0, .544f), (1, .444f), (1, .456f), (0, .556f)),
            Line(),
        },
    ];

    /// <summary>
    /// Corners are given as parts of the box from 0 to 1, with y counted downwards, and follow one
    /// another round the outline; out of order the sides would cross.
    /// </summary>
    private static Box Ground(Colour colour, params (float X, float Y)[] corners) =>
        new("Ground") { new Polygon { colour = colour, round = 27, corners = [.. corners.Select(corner => new System.Numerics.Vector2(corner.X, corner.Y))] } };

    /// <summary>
    /// Comes last in both grounds, so that it covers the lower ends of the polygons.
    /// </summary>
    private static Box Line() => new("Line", Rect.Bottom(5, -2)) { Plate("round-8", Colours.Ink) };

    /// <summary>
    /// The rival's name comes from battleMenu, while both trophy counts come from the hud itself.
    /// The name's graphic is caught with Into, because AlignForWindow needs it to change its
    /// alignment when the window changes shape.
    /// </summary>
    private static SceneObject[] Names(HudNodes hud) =>
    [
        new Seat("You", Rect.TopLeft(40, 22, 110, 48), Rect.TopLeft(22, 288, 90, 44))
        {
            Title("loc_idle_battle_you", Rect.Fill(), 36, align: Align.Left).Shrinking(),
        },
        new Seat("Your trophies", Rect.TopLeft(156, 26, 118, 40), Rect.TopLeft(122, 290, 118, 40)) { Trophies(hud.playerTrophyCount) },
        new Seat("Rival", Rect.TopRight(60, 22, 230, 48), Rect.TopLeft(22, 18, 250, 44))
        {
            Title(hud.battleMenu.enemyNameText, Rect.Fill(), 34, align: Align.Right).Shrinking().Into(out var rival), new AlignForWindow { words = rival },
        },
        new Seat("Rival's trophies", Rect.TopRight(300, 26, 118, 40), Rect.TopLeft(290, 20, 118, 40)) { Trophies(hud.attackingEnemyTrophyCount) },
    ];

    /// <summary>
    /// The icon reaches from -6 to 42, so the number starts at 44 and shrinks rather than run under
    /// it.
    /// </summary>
    private static Box Trophies(UiDataStorageNodeText number) => new("Trophies")
    {
        Plate("counter", Colours.Dark), Icon("trophy", Rect.Left(-6, 48, 48)), Title(number, Rect.Fill(44, 0, 14, 0), 24, align: Align.Right).Shrinking(),
    };

    // ---- What may come of it ----

    private static Box Chance(BattleMenu battle, BattleField field)
    {
        // Rect.Part counts y from below, unlike the corners of the grounds: the words from .53 to
        // .79 stand above the number from .24 to .54. The ring itself goes to field.chance, so
        // that the field can set how far it is filled.
        var ring = Ring(Rect.Fill(), Colour.Hex("#8DE24A"), out field.chance,
            // "Win chance at least 70%": words first, as they read in all languages.
            Text("loc_idle_battle_win_chance", Rect.Part(.23f, .53f, .77f, .79f), 15, align: Align.Centre).Wrapped().Shrinking(.5f),
            Title(battle.winChanceText, Rect.Part(.22f, .24f, .78f, .54f), 38).Shrinking(.6f));
        // The group sits on the seat, above the ring and its words, so one alpha fades them
        // together.
        return new Seat("Chance", Rect.TopCentre(184, 184, 84), Rect.TopRight(14, 154, 184, 184)) { new CanvasGroup().As(out field.chanceGroup), ring };
    }

    /// <summary>
    /// Tells the player that he has no troops to send, driven by cannotAttackToggle.
    /// </summary>
    private static Box NobodyHome(BattleMenu battle)
    {
        var bubble = new Seat("Nobody", Rect.TopLeft(50, 94, 340, 124), Rect.TopLeft(18, 336, 466, 92))
        {
            Plate("chip", Colours.Cream),
            Icon("goggles", Rect.Left(12, 56, 56)), Text("loc_idle_battle_no_troops", Rect.Fill(80, 10, 14, 12), 21).Wrapped().Shrinking(),
        };
        // The selector sits on the outer box and not on the bubble it switches; on the bubble it
        // would be switched off along with it and could not bring it back.
        return new Box("Hint")
        {
            bubble,
            new UiSelectorPopulatorEnable
            {
                selectorData = battle.cannotAttackToggle, stateList = [new() { state = "On", enableList = [bubble] }, new() { state = "Off" }],
            },
        };
    }

    /// <summary>
    /// One row of stakes: title, trophies and coins each keep to their own share of the width (up
    /// to .33, .34 to .62, .64 to .98), so long translations shrink instead of pushing the numbers
    /// aside. The title is a key for translation, the other two are live nodes. The group lets the
    /// field fade the won and the lost row separately.
    /// </summary>
    private static Box Stakes(string title, Colour colour, UiDataStorageNodeText trophies, UiDataStorageNodeText coins, out CanvasGroup group) => new("Stakes")
    {
        new CanvasGroup().As(out group), Plate("chip", colour),
        Text(title, Rect.Part(.035f, 0, .33f, 1), 24).Wrapped().Shrinking(),
        new Box("Trophies", Rect.Part(.34f, 0, .62f, 1)) { Icon("trophy", Rect.Left(0, 40, 40)), Text(trophies, Rect.Fill(46, 0, 0, 2), 28).Shrinking() },
        new Box("Coins", Rect.Part(.64f, 0, .98f, 1)) { Icon("coin", Rect.Left(0, 40, 40)), Text(coins, Rect.Fill(46, 0, 0, 2), 28).Shrinking() },
    };

    /// <summary>On the half that was cleared, so that the others can be seen jumping for joy.</summary>
    private static Box Result(string name, BattleMenu battle, Rect wide, Rect tall, IEnumerable<Box> papers) => new Seat(name, wide, tall)
    {
        papers, new CanvasGroup { blocksPointers = false }, new PopIn(),
        Title(battle.winLossText, Rect.Part(0, .47f, 1, 1), 72, Colours.Prize).Shrinking(.4f),
        new Box("Rival", Rect.Part(0, .2f, 1, .41f))
        {
            new HorizontalGroup { align = Align.Centre, spacing = 10, controlsWidth = true },
            Title(battle.raidedDefendedText, Rect.Centre(100, 40), 26), Title(battle.enemyNameText, Rect.Centre(100, 40), 26, Colours.Gold),
        },
        new Box("Survivors", Rect.Part(0, 0, 1, .18f))
        {
            new HorizontalGroup { align = Align.Centre, spacing = 10, controlsWidth = true },
            Title("loc_idle_battle_survivors", Rect.Centre(100, 40), 26), Title(battle.unitsSurviedText, Rect.Centre(100, 40), 30, Colours.Gold),
        },
    };

    /// <summary>Words at the right edge of wide windows, at the left one of narrow ones.</summary>
    private sealed class AlignForWindow : ForWindow
    {
        [Needed] public TextGraphic words = null!;

        /// <summary>
        /// Keeps the name at the frame's edge in both shapes: in wide windows the trophies stand to
        /// its left, in tall ones to its right. The alignment given in Names holds only until this
        /// runs.
        /// </summary>
        protected override void Fit(bool isWide) => words.align = isWide ? Align.Right : Align.Left;
    }
}
