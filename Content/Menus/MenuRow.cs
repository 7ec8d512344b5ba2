/*
 * Builds the row for one upgrade cell, complete with icon, texts, price button, lock and tick.
 * Build calls Words, which calls Gain where needed, and PriceButton; their parts come back through
 * out parameters and go to the cell, to RowLook and to PurchaseEffects. The type of the cell picks
 * the variant: a ManagementCell has no gain line, and an IapUpgradeCell adds a bar of levels.
 * PriceButton also serves the rush popup.
 */
using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>A row that sells something: its icon with a level, two lines, and on the right a price, a lock or a tick.</summary>
public static class MenuRow
{
    /// <summary>
    /// ListStep adds a gap of 10 to these, so a recycling list steps by 122 in wide windows and by
    /// 100 in narrow ones.
    /// </summary>
    public const float Height = 112, LowHeight = 90;

    /// <summary>
    /// Made once and shared by the rows. Apart from their names they differ in the value given to
    /// Interactable, which is true for an IapUpgradeCell.
    /// </summary>
    private static readonly AnimatorController controller = States("Row", false), interactable = States("Gem row", true);

    /// <param name="colour">Of the button: green takes coins, purple gems.</param>
    public static SceneObject Build<T>(T cell, Colour colour, params SceneObject[] more) where T : UpgradeCell
    {
        // Burst, price, lock and tick share these two places. Price, lock and tick would lie on
        // each other if shown together; RowLook gets them as forSale, locked and done.
        var (wide, tall) = (Rect.Right(14, 240, 82, 3), Rect.Right(10, 176, 68, 3));
        // The order of the parts counts, because the initializer runs from top to bottom and fills
        // cell.icon on its way. RowLook reads that field, so it has to stay below the sign, or it
        // would get the value from before.
        var row = new Box("Row", Rect.Top(Height))
        {
            new LayoutElement { preferredHeight = Height }.As(out var height), new RowHeight { element = height },
            new Box("Card") { new Picture { sprite = "card", colour = Colours.Cream }.As(out var card) },
            // It stays near the price: further out, coins would cover the one above, and peek out from behind the row below.
            new Seat("Burst", wide, tall) { new SpriteBurst { sprites = ["coin", "star"], speed = 100, gravity = 200, seconds = .4f, startsAt = .9f }.As(out var burst) },
            more,
            new Seat("Icon", Rect.Left(12, 84, 84, 3), Rect.Left(12, 66, 66, 3))
            {
                new Box("Tile") { Plate("icon-tile", Colours.Neutral).As(out var tile) },
                new Box("Sign", Rect.Fill(10, 4, 10, 16)) { new Picture { takesPointers = false, keepsProportions = true }.As(out cell.icon) },
                new Box("Level", Rect.BottomCentre(68, 24, -9).Around(.5f, .5f))
                {
                    Plate("timer", Colours.Ink), Text("", Rect.Fill(4, 0, 4, 0), out var level, 18, Colours.Gold, Align.Centre).Shrinking(.5f),
                }.As(out var pill),
            },
            Words(cell, out var title, out var second, out var gain, out var levels),
            new Seat("Price", wide, tall)
            {
                PriceButton(cell.buyButton = new HalvikButton(), colour, 36, (54, 45), out var price, out var plate),
            }.As(out var forSale),
            new Seat("Condition", wide, tall) { Icon("lock", cell.Live is ManagementCell ? Rect.Right(20, 54, 54) : Rect.Centre(54, 54)) }.As(out var locked),
            new Seat("Done", wide, tall)
            {
                cell.Live is ManagementCell ? Icon("check", Rect.Right(20, 56, 56))
                    : Sign("check", 46, Title("loc_modifiers_maximum", Rect.Centre(100, 50), 32, Colours.Prize)),
            }.As(out var done),
            new Animator { controller = cell.Live is IapUpgradeCell ? interactable : controller }.As(out cell.animator),
            cell,
            new PurchaseEffects { burst = burst, level = pill, button = plate, price = price }.As(out var effects),
            new RowLook
            {
                cell = cell, card = card, tile = tile, icon = cell.icon, title = title, level = level, pill = pill,
                forSale = forSale, locked = locked, done = done, plate = plate, effects = effects, second = second, gain = gain, levels = levels,
            },
        };
        (cell.iconBacking, cell.levelText, cell.costText) = (tile, level, price);
        (cell.buySound, cell.buyFailedSound) = ("ui-buy", "ui-cannot-buy");
        return row;
    }

    /// <summary>
    /// Declares the flags and triggers for a row's animator. There is only one state, so none of
    /// them leads to another.
    /// </summary>
    private static AnimatorController States(string name, bool isInteractable)
    {
        var controller = new AnimatorController(name).Bool("Interactable", isInteractable).Bool("Locked").Bool("Complete").Bool("Pressed").Bool("Glint")
            .Trigger("Click", "Bought");
        controller.State("Row", new AnimationClip("Row", 1));
        return controller;
    }

    /// <summary>What is for sale, and why. Upgrades also say what they give, and those for gems how many levels are left.</summary>
    private static Box Words(UpgradeCell cell, out Label title, out Box second, out Box? gain, out Box? levels)
    {
        // True for cells with a gain line. Their title is smaller: in wide windows 34 high with
        // type of 28, against 40 and 30 for a ManagementCell.
        var isLow = cell.Live is not ManagementCell;
        var words = new Seat("Words", Rect.Fill(114, isLow ? 9 : 17, 270, isLow ? 15 : 17), Rect.Fill(90, 6, 192, 10))
        {
            new Seat("Title", Rect.Top(isLow ? 34 : 40), Rect.Top(isLow ? 26 : 30)) { Text("", Rect.Fill(), out title, isLow ? 28 : 30).Shrinking() },
            new Seat("Second line", isLow ? Rect.Fill(0, 34, 0, 0) : Rect.Top(30, 40), isLow ? Rect.Fill(0, 26, 0, 0) : Rect.Top(36, 30))
            {
                Text("", Rect.Fill(), isLow ? 18 : 20, Colours.Soft, weight: Weight.Medium).Wrapped().Shrinking(isLow ? .5f : .65f)
                    .Into(out cell.desciptionText).As(out second),
            },
        };
        cell.titleText = title;
        levels = null;
        // A ManagementCell leaves both gain and levels null, and a cell that is no IapUpgradeCell
        // leaves levels null. Whoever takes them from here, as RowLook does, has to allow for
        // that.
        gain = isLow ? Gain(cell, out levels) : null;
        if (gain.Live is not null)
            words.Add(gain!);
        return words;
    }

    /// <summary>"+10% → +15%", and for gems a bar of the levels.</summary>
    private static Box Gain(UpgradeCell cell, out Box? levels)
    {
        levels = null;
        // Null unless the cell is an IapUpgradeCell. Without gems the numbers take the full width;
        // with them they end at .62 and the bar starts at .66, which keeps a gap of 4 per cent
        // between them.
        var gems = cell as IapUpgradeCell;
        var gain = new Seat("Gain", Rect.Bottom(28), Rect.Bottom(24))
        {
            new Box("Numbers", Rect.Part(0, 0, gems.Live is null ? 1 : .62f, 1))
            {
                new HorizontalGroup { spacing = 6, controlsWidth = true },
                Text("", Rect.Centre(60, 28), 24).Shrinking().Into(out cell.badgeText),
                Text("", Rect.Centre(90, 28), 24, Colours.Buy.Inkier(.25f)).Shrinking().Into(out cell.nextText),
            },
        };
        if (gems.Live is not null)
        {
            // The fill inside goes to the cell as its progressBar, while the whole bar, with its
            // background, goes back to the caller.
            gain.Add(new Box("Levels", Rect.Part(.66f, .2f, 1, .8f))
            {
                new Picture { sprite = "bar", borderScale = 2, colour = Colours.Soft.WithAlpha(.3f), takesPointers = false },
                new Box("Way", Rect.Fill(3)) { new BarFill { borderScale = 3, colour = Colours.Buy }.As(out gems!.progressBar) },
            }.As(out levels));
        }
        return gain;
    }

    /// <summary>Its coin or gem is what the menu writes in front of the price.</summary>
    /// <param name="coin">Its width in wide and in narrow windows.</param>
    public static Box PriceButton(PressButton button, Colour colour, float size, (float Wide, float Tall) coin, out Label price, out PlateLook plate)
    {
        var box = Button("", colour, Rect.Fill(), button);
        // The lines below rely on Button having put a PlateLook into the box; without one, the
        // first use of plate.words would throw.
        plate = box.Get<PlateLook>()!;
        // Long prices keep away from the edge.
        plate.words.BoxTransform.Place(Rect.Fill(14, 4, 14, 11));
        // Sets its children side by side in their order as siblings, so a caller can add more
        // words and choose their place, as the rush popup does with its verb.
        plate.words.Add(new HorizontalGroup { align = Align.Centre, spacing = 8, controlsWidth = true });
        // The rect is square and cut for wide windows. The group controls the width, so the
        // LayoutElement decides how much the coin takes: a row's (54, 45) gives 54 or 45. The
        // height of the rect stays, and keepsProportions keeps the picture from being stretched.
        plate.words.Add(new Box("Coin", Rect.Centre(coin.Wide, coin.Wide))
        {
            new LayoutElement().As(out var room), new CoinForWindow { room = room, wide = coin.Wide, tall = coin.Tall },
            new Picture { takesPointers = false, keepsProportions = true }.As(out var picture),
        });
        price = new PriceLabel
        {
            coin = picture, size = size, swollen = true, colour = Colour.White, align = Align.Centre, smallest = .6f, takesPointers = false,
        };
        // The height follows the type: a size of 36 gives 50.4. The width of 100 is only a start,
        // since the group controls it.
        plate.words.Add(new Box("Price", Rect.Centre(100, size * 1.4f)) { price });
        return box;
    }

    private sealed class CoinForWindow : ForWindow
    {
        [Needed] public LayoutElement room = null!;
        public float wide, tall;

        /// <summary>
        /// Minimum and preferred width get the same value, so that a long price cannot squeeze the
        /// coin; the label has to shrink instead, as far as its smallest allows.
        /// </summary>
        protected override void Fit(bool isWide) => room.minimumWidth = room.preferredWidth = isWide ? wide : tall;
    }
}
