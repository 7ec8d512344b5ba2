/*
 * Builds the season's menu and its farewell as trees of boxes, and hands the menu components the
 * parts they work with. A component is made before its tree, because Into, As and out parameters
 * write the parts into its fields while the tree is being put together. One tier and one order are
 * built as bases and given to the menu. A Seat has two places, the first for wide windows and the
 * second for narrow ones. Among siblings the later one is drawn on top, so the order of the
 * children matters throughout.
 */
using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>The season: its sign and progress on the left; rewards to climb and orders behind tabs on the right.</summary>
public static class SeasonMenuTree
{
    /// <summary>
    /// The panel begins 4 higher than the tabs end, at 60, so that the tabs cover its upper edge.
    /// What is inside begins at 66, just below them.
    /// </summary>
    private const float TabHeight = 64;

    private static readonly Colour theme = Colour.Hex("#6B3FD0");
    /// <summary>
    /// Used for the names above the track and for the cards below them, so that a side is known by
    /// its colour.
    /// </summary>
    private static readonly Colour free = Colour.Hex("#DDEBF7"), gold = Colour.Hex("#FFD766");

    public static SceneObject Build()
    {
        // Has to exist before the tree, whose parts are written into its fields.
        var menu = new SeasonalPassMenu { fullScreen = true, QuestCellBase = Order() };
        var tree = MenuFrame.Build("Season", theme, menu,
            new Box("Prize", Rect.TopLeft(24, 132, 400, 250))
            {
                new WideOnly(), Festive(Colour.Hex("#FF9326"), 10),
                Icon("star", Rect.Centre(84, 84, -126, 0)), Icon("star", Rect.Centre(84, 84, 126, 0)),
                new Box("Sign", Rect.Centre(164, 164, 0, 14)) { new Picture { takesPointers = false, keepsProportions = true }.As(out var sign) },
            },
            new Seat("Time", Rect.TopLeft(109, 328, 230, 36), Rect.TopCentre(230, 34, 146, -139))
            {
                Plate("timer", Colours.Dark),
                Text("", Rect.Fill(12, 0, 12, 0), 22, Colour.White, Align.Centre).Shrinking().Into(out menu.EndOfEventTimerText),
            },
            new Seat("Tier", Rect.TopLeft(24, 402, 400, 108), Rect.TopCentre(286, 92, 188, -111))
            {
                new Picture { sprite = "card", takesPointers = false }, new ThemePart { inkier = .4f },
                new Seat("Figures", Rect.Top(38, 10, 16), Rect.Top(38, 3, 16))
                {
                    Title("", Rect.Part(0, 0, .5f, 1), 26, align: Align.Left).Into(out menu.currentTierText),
                    Title("", Rect.Part(.53f, 0, 1, 1), 24, Colours.Gold, Align.Right).Into(out menu.currencyValueText),
                },
                // It begins beside the star, so that the first ones are seen, too.
                new Box("Bar", Rect.Bottom(34, 16) with { Position = new(-4, 16), SizeDelta = new(-96, 34) })
                {
                    // The fill lies 4 inside its plate, which leaves a dark rim. The menu receives
                    // the BarFill itself, not the box around it.
                    Plate("bar", Colours.Dark), new Box("Fill", Rect.Fill(4)) { new BarFill { colour = Colours.Reward }.As(out menu.tierProgressSmall) },
                },
                new Box("Next tier", Rect.BottomRight(8, 12, 42, 42))
                {
                    new Picture { sprite = "disc", colour = SeasonalPassMenu.Ahead, takesPointers = false },
                    Title("", Rect.Fill(), 20).Into(out menu.nextTierText),
                },
                new Box("Star", Rect.BottomLeft(2, 6, 54, 54)) { new Picture { sprite = "star", takesPointers = false }, new RewardGoal { kind = "star" } },
            },
            new Seat("Gold pass", Rect.TopLeft(24, 530, 400, 108), Rect.TopCentre(212, 92, 188, 148))
            {
                Breath.Of(GoldPass(menu)),
                new Box("Owned", active: false)
                {
                    Plate("card", gold), new Seat("Tick", Rect.Left(44, 56, 56, 3), Rect.Left(12, 44, 44, 3)) { Icon("check", Rect.Fill()) },
                    new Seat("Name", Rect.Fill(108, 8, 44, 14), Rect.Fill(60, 8, 12, 14))
                    {
                        Title("", Rect.Fill(), 32, Colours.Prize).Wrapped().Shrinking(.5f).Into(out menu.seasonPassText),
                    },
                }.As(out menu.premiumPassTick),
            },
            new Seat("Behind tabs", Rect.Fill(448, 92, 96, 0), Rect.MiddleColumn(516, 298))
            {
                new Box("Panel", Rect.Fill(0, TabHeight - 4, 0, -8))
                {
                    // Shows as a frame 4 wide around the cream ground. The panel reaches 8 beyond
                    // the lower edge, so there the frame falls outside the seat.
                    new Picture { colour = Colours.Ink },
                    new Box("Ground", Rect.Fill(4, 4, 4, 4)) { new Picture { colour = Colours.Cream, takesPointers = false } },
                },
                new Box("Inside", Rect.Fill(6, TabHeight + 2, 6, 0))
                {
                    Rewards(menu),
                    Orders(out menu.dailiesSection, out menu.dailiesContentParent, out menu.dailyDescription),
                    Orders(out menu.seasonalSection, out menu.seasonalsContentParent, out menu.seasonalDescription),
                },
                new Box("Tabs", Rect.Top(TabHeight))
                {
                    Tab(0, menu, out menu.rewardsTabButton, out menu.rewardsTabText, out menu.RewardsBadge, out menu.RewardsNotifications),
                    Tab(1, menu, out menu.dailyTabButton, out menu.dailyTabText, out menu.DailyBadge, out menu.DailyNotifications),
                    Tab(2, menu, out menu.seasonalTabButton, out menu.seasonalTabText, out menu.SeasonalBadge, out menu.SeasonalNotifications),
                },
            });
        // MenuFrame has to return a Box here; with anything else the cast throws while the menu is
        // being built.
        menu.panelsRect = (Box)tree;
        // Added after the tree, since the sign comes into being inside it. The colours and the
        // picture are set whenever the menu is enabled, not here, so this tree fits any season.
        tree.Add(new SeasonDress { menu = menu, sign = sign });
        tree.Add(new SeasonMoments { menu = menu });
        tree.Add(new MusicWish { clip = MusicWish.Season });
        return tree;
    }

    private static Box GoldPass(SeasonalPassMenu menu)
    {
        // The button and its price come out separately and go to the menu, while the box around
        // them is what the caller places.
        var buy = Button("0", Colours.Buy, Rect.Fill(), new HalvikButton().As(out var press), out var price, "crown", 36);
        // Hangs below the button: 36 high with its lower edge at -50, it leaves a gap of 14. The
        // narrow place has no room for it.
        buy.Add(new Box("Why", Rect.Bottom(36, up: -50)) { new WideOnly(), Title("loc_idle_season_pass_unlock_button", Rect.Fill(), 26, Colours.Gold) });
        (menu.unlockButtonPremium, menu.premiumPassPrice) = (press, price);
        return buy;
    }

    // ---- Tabs ----

    private static Box Tab(int index, SeasonalPassMenu menu, out PressButton? button, out TextGraphic? words, out SceneObject? badge, out TextGraphic? number)
    {
        // The index decides the place among three and tells SeasonTab which tab it is. The calls
        // in Build must therefore keep their numbers in step with the fields they fill: 0 rewards,
        // 1 daily, 2 seasonal. The badge comes last of what is seen, so that it lies over the
        // plate.
        var box = new Box("Tab", Bound.TabPlace(index, 3))
        {
            new PointerArea(), new PressButton().As(out button),
            new Box("Plate") { new Picture { sprite = "tab", takesPointers = false }.As(out var plate) },
            Text("", Rect.Fill(10, 4, 10, 4), out var label, 26, align: Align.Centre),
            Badge("", Rect.TopRight(-6, -8, 34, 34), out var count).As(out badge),
            new SeasonTab { menu = menu, index = index, plate = plate, words = label },
        };
        (words, number) = (label, count);
        return box.Heard("ui-tab");
    }

    // ---- The track ----

    private static Box Rewards(SeasonalPassMenu menu)
    {
        // Free rewards take the left 45 hundredths and gold ones the right; the tenth between them
        // belongs to the line and the discs. The cards in Tier use the same shares, and both must
        // change together. The names are 36 high and the climb starts at 40, so the tiers scroll
        // beneath them without touching.
        menu.TierCheckPointBase = Tier();
        var section = new Box("Rewards")
        {
            Track("loc_idle_season_pass_free_pass", free, 0, .45f), Track("loc_idle_season_pass_dialog_title", gold, .55f, 1),
            new Box("Climb", Rect.Fill(0, 40, 0, 0))
            {
                new BoxMask(), new PointerArea(),
                new Box("Track", new Rect(default, new(1, 0), new(.5f, 0), default, new(0, 600)))
                {
                    // The track is tied to the lower edge and grows upwards, as one climbs it. Its
                    // height of 600 is just a start: the fitter replaces it with what the tiers
                    // need together, and these report their height through their LayoutElement.
                    new VerticalGroup { controlsWidth = true, controlsHeight = true, expandsWidth = true }.As(out var tiers),
                    new SizeFitter { height = FitSize.Preferred }, new TiersForWindow { tiers = tiers },
                }.As(out var track),
                new ScrollView { content = track },
            },
        };
        (menu.rewardsSection, menu.tierCheckpointsParent) = (section, track);
        return section;
    }

    /// <summary>The name above one side of the way up.</summary>
    private static Box Track(string name, Colour colour, float from, float to) =>
        new("Name", Rect.Part(from, 1, to, 1) with { Pivot = new(.5f, 1), SizeDelta = new(-14, 36) })
        {
            new Picture { sprite = "round-8", colour = colour, takesPointers = false }, Text(name, Rect.Fill(8, 0, 8, 0), 22, align: Align.Centre).Shrinking(),
        };

    /// <summary>
    /// Makes the one tier that the menu keeps as its base. The press and the step come first,
    /// because the skip button and the tree both refer to them.
    /// </summary>
    private static SceneObject Tier()
    {
        // Above its cards, where the next tier makes room for it.
        var press = new PressButton();
        // The distance from the top is negative, so the button stands outside its own tier, in the
        // room of the one above.
        var skip = Button("0", Colours.Gems, Rect.TopCentre(270, 52, 2 - SeasonalPassMenu.RoomForSkip), press, out var price, size: 26);
        // These three are known already; the remaining fields are filled while the tree below is
        // built. The step itself joins the box at the end.
        var step = new SeasonalPassTierCheckPoint { skip = skip, skipTierButton = press, skipTierText = price };
        // Two heights that must be kept apart: the LayoutElement goes to the step as its room and
        // can grow, while the cards hang from the top with a fixed height. Extra room thus opens
        // below the cards, just where the skip button of the tier beneath stands. The line comes
        // before the cards, so the discs cover its ends.
        var box = new Box("Tier", Rect.Top(SeasonalPassMenu.TierHeight))
        {
            new LayoutElement { preferredHeight = SeasonalPassMenu.TierHeight }.As(out step.room),
            // From the disc below to its own, also where tiers stand further apart.
            new Box("Line", Rect.MiddleColumn(36, SeasonalPassMenu.TierHeight / 2, SeasonalPassMenu.TierHeight / -2 - 8))
            {
                new Picture { colour = Colours.Ink, takesPointers = false },
                new Box("Inside", Rect.Fill(4, 0, 4, 0)) { new Picture { colour = Colours.Dark, takesPointers = false } },
                new Box("Fill", Rect.Fill(4, 0, 4, 0))
                {
                    new Picture
                    {
                        // Fills from below, so that progress climbs from the previous disc towards
                        // this one. It has the same inset as the dark groove behind it and covers
                        // that exactly when full.
                        sprite = "white", colour = Colours.Reward, takesPointers = false, style = PictureStyle.Filled, fillDirection = FillDirection.FromBottom,
                    }.As(out step.Fillbar),
                },
            },
            new Box("Cards", Rect.Top(SeasonalPassMenu.TierHeight))
            {
                new Box("Disc", Rect.Centre(64, 64))
                {
                    // The picture goes to the step, the box around it to TierHop together with the
                    // burst.
                    new Picture { sprite = "disc", takesPointers = false }.As(out step.disc),
                    Title("", Rect.Fill(), 26).Into(out step.NumberText),
                    new Box("Burst") { new SpriteBurst { sprites = ["star", "coin"], size = 24, speed = 240 }.As(out var burst) },
                }.As(out var disc),
                Reward(free, 0, .45f, step.freeReward = new()), Reward(gold, .55f, 1, step.vipReward = new()),
                new CanvasGroup().As(out var cards),
            },
            new TierFade { cards = cards }, skip, step, new TierHop { step = step, disc = disc, burst = burst },
        };
        return box;
    }

    /// <summary>
    /// The caller makes the cell and keeps it in the step; here its fields are filled and it is
    /// added to the card. The shade comes before the tick and the button, which therefore stay
    /// bright. In wide windows the words end 58 from the right, and RoomForClaim adds 68 while the
    /// button shows: 126, which clears the button's left edge at 10 + 112 = 122. Whoever moves one
    /// of them has to check the other class, too.
    /// </summary>
    private static Box Reward(Colour colour, float from, float to, SeasonalPassCell cell) => new("Reward", Rect.Part(from, 0, to, 1, 5))
    {
        new Picture { sprite = "card", colour = colour, takesPointers = false },
        new Seat("Art", Rect.Left(12, 66, 66, 3), Rect.Left(8, 48, 48, 3))
        {
            new Box("Picture") { new Picture { takesPointers = false, keepsProportions = true }.As(out cell.rewardIcon) }.As(out var art),
        },
        new Seat("Words", Rect.Fill(84, 8, 58, 12), Rect.Fill(58, 8, 38, 12))
        {
            new VerticalGroup { align = Align.Left, controlsWidth = true, controlsHeight = true, expandsWidth = true }.As(out var lines),
            Text("", Rect.Top(34), 28).Shrinking(.5f).Into(out cell.rewardTitle),
            Text("", Rect.Top(22), 18, Colours.Soft, weight: Weight.Medium).Wrapped().Shrinking(.7f).Into(out cell.rewardValue).As(out var kind),
        },
        new Box("Shade", Rect.Fill(3, 3, 3, 8))
        {
            new Picture { sprite = "round-16", colour = Colours.Ink.WithAlpha(.13f), takesPointers = false }.As(out cell.dim),
            new Seat("Lock", Rect.Right(12, 40, 40), Rect.Right(6, 30, 30)) { Icon("lock", Rect.Fill()) },
        }.As(out cell.lockedShadow),
        new Box("Gold only", Rect.Fill()).As(out cell.lockIconForVip),
        new Box("Claimed", Rect.Fill())
        {
            new Seat("Tick", Rect.Right(12, 50, 50, 3), Rect.Right(5, 34, 34, 3)) { Icon("check", Rect.Fill()) },
        }.As(out cell.claimedParent),
        new Seat("Claim", Rect.Right(10, 112, 64, 2), Rect.Bottom(44, 7, 8))
        {
            Button("loc_idle_claim", Colours.Buy, Rect.Fill(), new PressButton().As(out cell.button), size: 24),
        }.As(out var claim).As(out cell.ReadyToClaim),
        cell, new RoomForClaim { cell = cell, lines = lines, art = art, kind = kind, button = claim },
    };

    // ---- Orders ----

    private static Box Orders(out SceneObject? section, out SceneObject? rows, out TextGraphic? words)
    {
        // Starts hidden, unlike the rewards, so that these are the first to be seen. The rows hang
        // from the top and grow downwards, the other way round from the track; here, too, 600
        // gives way to the height the rows need. The 12 at the end keep the last one off the lower
        // edge.
        var box = new Box("Orders", active: false)
        {
            Text("loc_idle_season_pass_info_title", Rect.Top(36, 6, 16), 28, align: Align.Centre),
            Text("", Rect.Top(28, 42, 16), 20, Colours.Soft, Align.Centre).Into(out words),
            new Box("List", Rect.Fill(0, 76, 0, 0))
            {
                new BoxMask(), new PointerArea(),
                new Box("Rows", Rect.Top(600))
                {
                    new VerticalGroup { padding = new Padding(0, 0, 0, 12), controlsWidth = true, controlsHeight = true, expandsWidth = true },
                    new SizeFitter { height = FitSize.Preferred },
                }.As(out var list),
                new ScrollView { content = list },
            },
        };
        (section, rows) = (box, list);
        // The same method serves daily and seasonal orders; what differs is where the caller keeps
        // the section, the rows and the line of description.
        return box;
    }

    /// <summary>
    /// Makes a single order without any contents; Build gives it to the menu as the base of its
    /// quest cells.
    /// </summary>
    public static SceneObject Order()
    {
        // Made first, because the tree writes its parts into it, and added to the box last.
        var cell = new SeasonalPassQuestCell();
        // The height of 124 stands here and in the LayoutElement, and the two must agree, as the
        // list goes by the latter. Pending, Claim and Claimed share the right end of the card, and
        // the cell gets all three to choose from. The words leave 176 free there, while the widest
        // of them takes 14 + 150 = 164; in narrow windows it is 148 against 140.
        var box = new Box("Order", Rect.Top(124))
        {
            new LayoutElement { preferredHeight = 124 },
            new Box("Card", Rect.Fill(4, 4, 4, 8))
            {
                Plate("card", Colour.Hex("#DDEAF4")),
                new Seat("Art", Rect.Left(14, 76, 76, 3), Rect.Left(8, 60, 60, 3))
                {
                    new Picture { takesPointers = false, keepsProportions = true }.As(out cell.icon),
                },
                new Seat("Words", Rect.Fill(104, 0, 176, 0), Rect.Fill(76, 0, 148, 0))
                {
                    Text("", Rect.Top(32, 9), 26).Into(out cell.titleText),
                    Text("", Rect.Top(26, 41), 20, Colours.Soft, weight: Weight.Medium).Shrinking(.5f).Into(out cell.descriptionText),
                    new Box("Bar", Rect.Top(28, 72))
                    {
                        Plate("bar", Colours.Dark), new Box("Fill", Rect.Fill(4)) { new BarFill { colour = Colours.Reward }.As(out cell.progressSliderImage) },
                        Title("", Rect.Fill(), 20).Into(out cell.progressText),
                    },
                },
                new Seat("Pending", Rect.Right(14, 150, 60, 3), Rect.Right(0, 140, 60, 3))
                {
                    Icon("star", Rect.Left(16, 48, 48)), Text("", Rect.Fill(70, 0, 0, 0), 28).Into(out cell.costText),
                }.As(out cell.pending),
                new Seat("Claim", Rect.Right(14, 150, 76, 3), Rect.Right(8, 132, 76, 3))
                {
                    Button("0", Colours.Buy, Rect.Fill(), new PressButton().As(out cell.buyButton), out var claim, size: 26),
                }.As(out cell.claimable),
                new Seat("Claimed", Rect.Right(60, 56, 56, 3), Rect.Right(46, 56, 56, 3)) { Icon("check", Rect.Fill()) }.As(out cell.claimed),
            },
            cell,
        };
        // The label comes out of Button in the tree above, so it can't be set any earlier.
        cell.claimText = claim;
        return box;
    }

    // ---- The farewell ----

    public static SceneObject Farewell()
    {
        // Not full screen, unlike the season's menu: it is a popup of 660 by 490 in the same
        // violet theme.
        var menu = new SeasonPassEventEndMenu { fullScreen = false };
        // Built ahead of the frame, which takes it as its last child. It is 92 high, and the
        // account above it leaves 96 free.
        var button = Button("0", Colours.Buy, Rect.BottomCentre(340, 92), new HalvikButton().As(out var press), out var words, size: 34);
        // It closes the menu; so does the cross.
        button.Add(new ClosesFarewell { menu = menu, button = press });
        menu.buttonText = words;
        // The sign shows a ticket until the menu announces which season has ended. The row for the
        // presents is 104 high, which holds the cards of 96 that FarewellPresents puts there; it
        // stays empty here.
        var tree = MenuPopups.Frame("Season over", menu, theme, new(660, 490),
            new Box("Picture", Rect.Top(132))
            {
                Festive(Colour.Hex("#FF9326"), 10),
                new Box("Sign", Rect.Centre(122, 122)) { new Picture { sprite = "ticket", takesPointers = false, keepsProportions = true }.As(out var sign) },
            },
            new Box("Account", Rect.Fill(0, 136, 0, 96))
            {
                new VerticalGroup { align = Align.Centre, controlsWidth = true, expandsWidth = true },
                Text("", Rect.Top(44), 28, align: Align.Centre).Shrinking().Into(out menu.eventCompleteText),
                Text("", Rect.Top(28), 22, Colours.Soft, Align.Centre).Into(out menu.claimedRewardsText),
                Text("", Rect.Top(38), 26, align: Align.Centre).Into(out menu.unclaimedRewardsText),
                new Box("Presents", Rect.Top(104)) { new HorizontalGroup { align = Align.Centre, spacing = 10 } }.As(out var presents),
            },
            button);
        // Comes last because it needs the sign and the row, both of which are made inside the
        // frame's tree. From then on it acts on the menu's events alone.
        tree.Add(new FarewellPresents { menu = menu, sign = sign, row = presents });
        return tree;
    }
}
