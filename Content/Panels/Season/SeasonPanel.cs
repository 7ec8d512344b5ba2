/*
 * Draws the season from its nodes and holds no state that changes. Register hands Build to
 * PanelTour together with the page and node types. Build lays out the whole screen, and Tier,
 * Reward and Order each describe one row or part of a row, bound to the template of a list.
 * SeasonPage later changes the look through the nodes alone, without touching these shapes.
 */
using Engine;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

/// <summary>The season: its prize and progress on the left, rewards and orders behind tabs on the right.</summary>
public static class SeasonPanel
{
    /// <summary>
    /// Colours the menu and the tabs, and in a darker shade the plate behind the tier.
    /// </summary>
    private static readonly Colour theme = Colour.Hex("#6B3FD0");

    public static void Register() => PanelTour.Page<SeasonPage, SeasonNodes>("season", "The season: tabs, tiers, and rewards that fly to their counters", Build);

    /// <summary>
    /// A Seat takes its place in wide windows first and in narrow ones second, so both need care
    /// when something moves. Boxes with WideOnly, such as the prize, have no narrow place. The tabs
    /// stand in the order rewards, daily, season, the same as the indices 0, 1 and 2 that
    /// SeasonPage gives their buttons.
    /// </summary>
    private static SceneObject Build(SeasonNodes season) => Menu("Season", season, theme,
        MenuTitle(season.title),
        new Box("Prize", Rect.TopLeft(24, 132, 400, 250))
        {
            new WideOnly(), Festive(Colour.Hex("#FF9326"), 10),
            Icon("star", Rect.Centre(84, 84, -112, 0)), Icon("star", Rect.Centre(84, 84, 112, 0)), Icon("ticket", Rect.Centre(164, 164, 0, 10)),
            TimePill(season.time, Rect.BottomCentre(140, 36, 18)),
        },
        new Seat("Tier", Rect.TopLeft(24, 402, 400, 108), Rect.TopCentre(286, 92, 152, -111))
        {
            Plate("card", theme.Inkier(.4f)),
            new Seat("Figures", Rect.Top(38, 10, 16), Rect.Top(38, 3, 16))
            {
                Title(season.tier, Rect.Part(0, 0, .5f, 1), 26, align: Align.Left), Title(season.stars, Rect.Part(.53f, 0, 1, 1), 24, Colours.Gold, Align.Right),
            },
            Bar(season.progress, Colours.Reward, Rect.Bottom(34, 16, 14)),
        },
        new Seat("Gold pass", Rect.TopLeft(24, 530, 400, 108), Rect.TopCentre(212, 92, 152, 148))
        {
            Breath.Of(Button(season.buyGold, season.price, Colours.Buy, Rect.Fill(), "crown", 36)),
        },
        new Box("Why", Rect.TopLeft(24, 650, 400, 36)) { new WideOnly(), Title("loc_idle_season_pass_unlock_button", Rect.Fill(), 26, Colours.Gold) },
        new Seat("Behind tabs", Rect.Fill(448, 92, 96, 0), Rect.MiddleColumn(516, 262))
        {
            Tabs(season.tab, theme, Rect.Fill(),
                new(season.rewardsTab, "loc_idle_season_pass_rewards_tab", season.rewardsBadge, ScrollingRows(season.tiers, Tier(season.tiers.Template))),
                new(season.dailyTab, "loc_idle_season_pass_daily_tab", season.dailyBadge, ScrollingRows(season.daily, Order(season.daily.Template))),
                new(season.seasonTab, "loc_idle_season_pass_seasonal_tab", season.seasonBadge, ScrollingRows(season.seasonal, Order(season.seasonal.Template)))),
        });

    /// <summary>
    /// The free reward takes the left 45% of the row and the gold one the right 45%, which leaves a
    /// tenth in the middle for the line and the disc. The height of 110 stands twice, for the box
    /// and for the list's layout, and both must change together.
    /// </summary>
    private static Box Tier(TierNodes tier) => Cell(tier, new Box("Tier", Rect.Top(110))
    {
        new LayoutElement { preferredHeight = 110 },
        new Box("Line", new Rect(new(.5f, 0), new(.5f, 1), new(.5f), default, new(36, 2)))
        {
            // Ink forms the line's dark edge. The coloured part above it is inset by 4 at the
            // sides and by 0 at the ends, so the lines of neighbouring rows run on without a dark
            // gap.
            new Picture { colour = Colours.Ink, takesPointers = false },
            new Box("Inside", Rect.Fill(4, 0, 4, 0)) { Image(tier.line, Rect.Fill(), keepsProportions: false) },
        },
        new Box("Disc", Rect.Centre(64, 64)) { Image(tier.disc, Rect.Fill(), "disc"), Title(tier.number, Rect.Fill(), 26) },
        Reward(tier.free, 0, .45f), Reward(tier.gold, .55f, 1),
    });

    /// <summary>
    /// From and to are shares of the row's width. The amount is drawn twice from one node, beside
    /// the art in wide windows and below it in narrow ones. Check, lock and claim button may share
    /// the right side because SeasonPage turns on one of the three at a time: a reward is locked,
    /// claimable or claimed.
    /// </summary>
    private static Box Reward(RewardNodes reward, float from, float to) => Cell(reward, new Box("Reward", Rect.Part(from, 0, to, 1, 7))
    {
        Image(reward.card, Rect.Fill(), "card", keepsProportions: false),
        new Seat("Art", Rect.Left(14, 72, 72, 3), Rect.TopLeft(10, 8, 48, 48)) { Image(reward.art, Rect.Fill()) },
        new Box("Amount", Rect.Left(96, 110, 40, 3)) { new WideOnly(), Text(reward.amount, Rect.Fill(), 30) },
        new Box("Short amount", Rect.BottomLeft(4, 12, 62, 26)) { new TallOnly(), Text(reward.amount, Rect.Fill(), 22, align: Align.Centre) },
        Shown(reward.claimed, Rect.Right(14, 52, 52, 3), Icon("check", Rect.Fill())),
        Shown(reward.locked, Rect.Right(14, 48, 48, 3), Icon("lock", Rect.Fill())),
        Shown(reward.claimable, Rect.Fill(), new Seat("Claim", Rect.Right(12, 140, 70, 2), Rect.Fill(68, 12, 8, 15)) { Button(reward.claim, "loc_idle_claim", Colours.Buy, Rect.Fill(), size: 26) }),
    });

    /// <summary>
    /// The words keep 176 free on the right: 14 for the margin, 150 for the button and 12 for a
    /// gap. The star with its worth and the claim button share that place, since an order is never
    /// pending and claimable at once. As with a tier, box and layout element must agree on the
    /// height, here 122.
    /// </summary>
    private static Box Order(OrderNodes order) => Cell(order, new Box("Order", Rect.Top(122))
    {
        new LayoutElement { preferredHeight = 122 },
        new Box("Card", Rect.Fill(4, 4, 4, 8))
        {
            Plate("card", Colour.Hex("#DDEAF4")),
            Image(order.art, Rect.Left(14, 76, 76, 3)),
            new Box("Words", Rect.Fill(104, 8, 176, 12))
            {
                Text(order.title, Rect.Top(34), 26), Text(order.task, Rect.Top(26, 32), 20, Colours.Soft, weight: Weight.Medium),
                Bar(order.progress, Colours.Reward, Rect.Bottom(30, 2), order.done, 20),
            },
            Shown(order.pending, Rect.Right(14, 150, 60, 3), Icon("star", Rect.Left(16, 48, 48)), Text(order.worth, Rect.Fill(70, 0, 0, 0), 28)),
            Shown(order.claimable, Rect.Right(14, 150, 76, 3), Button(order.claim, "loc_idle_claim", Colours.Buy, Rect.Fill(), size: 26)),
        },
    });
}
