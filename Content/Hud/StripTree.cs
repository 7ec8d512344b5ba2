/*
 * Builds the strip with the notch for the coins, the counters for gems and trophies, and the
 * button to the settings, each in a seat from ScreenPlan. Build also hands out the boxes of the
 * coin and gem icons, for use as goals by trees that let coins and gems fly, such as PopupTree and
 * RewardIconTree. So the strip has to be built before those.
 */
using Engine;
using Game;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;
using Bounce = Template.UiDataStorageNodeBounce;

namespace Content;

/// <summary>The strip along the upper edge, with a notch for the coins. Every menu colours it.</summary>
public static class StripTree
{
    public static SceneObject Build(HudNodes hud, out Box coin, out Box gem)
    {
        // Ground and notch are two pictures that should look like one piece, so both go to the
        // TopPanelColourChanger; one left out would keep its colour when the other changes. The
        // trophies pass null for the bounce, so their icon gets a goal but does not swell.
        var strip = new Box("Strip", Rect.Top(56))
        {
            new Picture { sprite = "strip", colour = Colours.Hud }.As(out var ground),
            new Seat("Notch", ScreenPlan.Notch)
            {
                new Picture { sprite = "notch", colour = Colours.Hud }.As(out var notch), Coins(hud, out coin),
            },
            Gems(hud, out gem),
            WithRaids.Only(new Seat("Trophies", ScreenPlan.Trophies) { Counter("trophy", hud.trophyText, null, out _, 14) }),
            new Seat("Settings", ScreenPlan.Settings)
            {
                new HiddenBy { menusIfTall = true, nightIfTall = true }, Button(hud.settingsButton, "", Colours.Off, Rect.Fill(), "gear", 24).AsHighAsStrip(),
            },
            new TopPanelColourChanger { images = [ground, notch], defaultColour = Colours.Hud },
        };
        return HudTree.Sheet("Top", ScreenOrder.Strip, strip);
    }

    /// <summary>The whole counter leads to the store.</summary>
    private static Seat Gems(HudNodes hud, out Box icon) => new("Gems", ScreenPlan.Gems)
    {
        new PointerArea(),
        new Box("Owned", Rect.Fill(6, 8, 10, 8)) { Counter("gem", hud.hardCurrencyText, hud.hardCurrencyBounce, out icon, 36) },
        new Box("Plus", Rect.Right(0, 42, 42)) { Plate("small-button", Colours.Buy).As(out var plus), Icon("plus", Rect.Fill(6, 4, 6, 9)) },
        new HalvikButton { target = plus }.As(out var button),
        new UiButtonPopulator { buttonData = hud.hardCurrencyStoreButton, button = button },
    };

    private static Box Coins(HudNodes hud, out Box icon)
    {
        // The group sets the widths, so the 100 given here is just a start. The coin has a fixed
        // minimum of 50, which keeps a long sum from squeezing it.
        var sum = Title(hud.currencyText, Rect.Centre(100, 46), 34, Colours.Gold);
        return new("Sum", Rect.Fill(24, 10, 24, 18))
        {
            // Dark, whatever colour shines through.
            Plate("pill", Colours.Ink.WithAlpha(.75f)),
            new HorizontalGroup { align = Align.Centre, spacing = 4, padding = new Padding(2, 0, 8, 0), controlsWidth = true },
            new Box("Coin", Rect.Centre(50, 50))
            {
                new LayoutElement { minimumWidth = 50, preferredWidth = 50 }, Target("coin", hud.currencyBounce),
            }.As(out icon),
            sum,
        };
    }

    /// <summary>A dark pill with an icon over its left end and a number.</summary>
    /// <param name="free">Room that something else takes at the right end.</param>
    private static Box Counter(string kind, UiDataStorageNodeRawText number, Bounce? bounce, out Box icon, float free) => new($"Counter {kind}")
    {
        new Picture { sprite = "counter", colour = Colours.Dark, takesPointers = false },
        new Seat("Icon", Rect.Left(-6, 48, 48).Around(.5f, .5f), Rect.Left(-8, 44, 44).Around(.5f, .5f))
        {
            bounce.Live is { } swells ? Target(kind, swells) : new Box("Target") { new RewardGoal { kind = kind }, Icon(kind, Rect.Fill()) },
        }.As(out icon),
        Title(number, Rect.Fill(36, 0, free, 0), 24, align: Align.Right).Shrinking(),
    };

    /// <summary>Where coins and gems arrive. It swells with each of them.</summary>
    private static Box Target(string kind, Bounce bounce)
    {
        // The bounce is put on the picture and not on the box around it, so the icon swells while
        // the goal that things fly to keeps its size.
        var picture = Icon(kind, Rect.Fill());
        picture.Add(new UiBouncePopulator { bounceData = bounce });
        // The word in kind picks the icon and also names the goal, so it has to be the same one
        // that the flying pieces use, such as "coin" or "gem".
        return new Box("Target") { new RewardGoal { kind = kind }, Store.Goods.Target(kind), picture };
    }

    /// <summary>Begins switched off, until something shows it.</summary>
    internal static Box Hidden(this Box box)
    {
        // Changes the box itself and returns it, so that the call can stand in the middle of an
        // initialiser, before As.
        box.Active = false;
        return box;
    }
}
