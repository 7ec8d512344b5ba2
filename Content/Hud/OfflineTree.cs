/*
 * Builds the popups about pay for time away: Welcome on return, Reward after the video, and
 * Campaign, which only shows and extends the paid hours. Welcome and Reward share Treasure and
 * Sum, and since Sum binds the same reward node, both show the same amount. Welcome and Campaign
 * share Safe, the bar of paid hours with its video button. Amounts, times and the visibility of
 * the optional buttons come from nodes of HudNodes, so the trees are built once and follow the
 * data.
 */
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content;

/// <summary>What the troops earned while the player was away, and how an absence can be paid for longer.</summary>
public static class OfflineTree
{
    private static readonly Colour ground = Colour.Hex("#FFF0C9"), rays = Colour.Hex("#FFDF8B");

    public static Box Welcome(HudNodes hud)
    {
        // Kept in a variable because it is used twice: as the last of the lines, and as what the
        // selector below switches.
        var hint = new Box("Manager")
        {
            new LayoutElement { preferredHeight = 58 },
            Button(hud.offlinePrefabButton, "loc_idle_offline_manager_hint", Colours.Gems, Rect.Fill(), "manager", 22),
        };
        // The last two numbers keep the lines above the buttons. In one layout the higher button
        // ends at 20 + 100 = 120, under 132; in the other, where they are stacked, at 122 + 106 =
        // 228, under 252.
        var lines = PopupTree.Lines(312, 132, 252,
            new Box("Times")
            {
                new LayoutElement { preferredHeight = 38 },
                Time("loc_idle_offline_time_away", hud.realTimeOfflineText, Rect.Part(0, 0, .485f, 1)),
                Time("loc_idle_offline_time_paid", hud.timeOfflineText, Rect.Part(.515f, 0, 1, 1)),
            },
            Safe(hud, "loc_idle_offline_time_next"), hint);
        // Only the state On lists the hint. Off needs an entry of its own without a list, so that
        // the selector has a state in which nothing is enabled.
        lines.Add(new UiSelectorPopulatorEnable
        {
            selectorData = hud.managerOver2HoursSelector, stateList = [new() { state = "On", enableList = [hint] }, new() { state = "Off" }],
        });
        // Null stands for the close button: the player leaves this page by collecting, with or
        // without the video.
        return PopupTree.Page(
            Popup.OfflineRewards1, PopupTree.Heading("loc_idle_offline_title"), Rect.Centre(620, 600, y: -34), Rect.Centre(508, 700, y: -8), null,
            Treasure(), Sum(hud), lines,
            new Seat("Collect", Rect.BottomLeft(28, 22, 240, 88), Rect.BottomCentre(340, 76, 28))
            {
                Button(hud.offlineReward.collectButton, "loc_idle_collect", Colours.Buy, Rect.Fill(), size: 34),
            },
            new Seat("Twice", Rect.BottomRight(28, 20, 304, 100), Rect.BottomCentre(460, 106, 122))
            {
                Breath.Of(Button(hud.offlineReward.multiplierButton, hud.multiplierLine, Colours.Reward, Rect.Fill(), "video", 36)),
            });
    }

    /// <summary>After the video.</summary>
    public static Box Reward(HudNodes hud) => PopupTree.Page(
        Popup.OfflineRewards2, PopupTree.Heading("loc_idle_offline_title"), Rect.Centre(620, 470), Rect.Centre(508, 470), null,
        Treasure(new PopIn()), Sum(hud),
        Button(hud.offlineReward.collectButton, "loc_idle_collect", Colours.Buy, Rect.BottomCentre(340, 96, 32), size: 38));

    /// <summary>The same hours without a reward to collect.</summary>
    public static Box Campaign(HudNodes hud) => PopupTree.Page(
        Popup.Campaign, PopupTree.Heading("loc_idle_campaign_title"), Rect.Centre(620, 520), Rect.Centre(508, 540), hud.closeMenuButton,
        PopupTree.Band(ground, rays,
            Icon("coins", Rect.Centre(96, 96, -132, -6)), Icon("coins", Rect.Centre(96, 96, 132, -6)), Icon("clock", Rect.Centre(130, 130, y: 4))),
        PopupTree.Lines(288, 32, 32,
            new Box("Words")
            {
                new LayoutElement { preferredHeight = 72 },
                Text("loc_idle_campaign_body", Rect.Fill(12, 0, 12, 0), 24, align: Align.Centre).Wrapped().Shrinking(),
            },
            Safe(hud)));

    private static Box Sum(HudNodes hud)
    {
        // Title returns the box, while the sound needs the text inside it, which Into hands out.
        var sum = Title(hud.offlineReward.rewardText, Rect.Top(110, 206), 84, Colours.Prize).Into(out var number);
        sum.Add(new CountSound { number = number! });
        return sum;
    }

    /// <summary>
    /// Motion goes to the bag alone and the coins stay still. Welcome passes none; Reward lets the
    /// bag pop in.
    /// </summary>
    private static Box Treasure(params Component[] motion)
    {
        var bag = Icon("bag", Rect.Centre(160, 160, y: 12));
        foreach (var one in motion)
            bag.Add(one);
        // The inner coins reach to 38 from the middle and the bag to 80, so they overlap. The bag
        // comes last to lie in front.
        return PopupTree.Band(ground, rays,
            Icon("coins", Rect.Centre(76, 76, -76, 14)), Icon("coins", Rect.Centre(76, 76, 76, 14)),
            Icon("coins", Rect.Centre(92, 92, -116, 0)), Icon("coins", Rect.Centre(92, 92, 116, 0)), bag);
    }

    /// <summary>
    /// The name is a key of a text and also gives the box its name. Two of these share a row, with
    /// 3 percent of its width between them.
    /// </summary>
    private static Box Time(string name, UiDataStorageNodeText time, Rect place) => new(NameOf(name), place)
    {
        new HorizontalGroup { align = Align.Centre, spacing = 8, controlsWidth = true },
        Text(name, Rect.Centre(100, 40), 22, Colours.Soft, weight: Weight.Medium).Shrinking(), Text(time, Rect.Centre(60, 40), 26),
    };

    /// <summary>How long an absence is paid, of the longest that can be had, and the video that adds an hour.</summary>
    /// <param name="title">Says which absence is meant, where another one is paid on the same page.</param>
    private static Box Safe(HudNodes hud, string? title = null)
    {
        // The populator that switches this button sits on the safe around it. On the button itself
        // it would be switched off too and could not bring it back.
        var watch = Button(hud.campaignButton, "loc_idle_campaign_hour", Colours.Reward, Rect.Right(0, 168, 60), "video", 24);
        var safe = new Box("Safe")
        {
            new LayoutElement { preferredHeight = 64 }, Icon("safe", Rect.Left(0, 52, 52)),
            Bar(hud.offlineHoursProgress, Colours.Buy, Beside(title is null ? 0 : -14, 36), hud.offlineHoursText),
            watch, new UiEnablePopulator { enableData = hud.campaignAdvertEnable, enableGameObject = watch },
        };
        // With a title the bar sits 14 lower, from -32 to 4 around the middle, and the title takes
        // 9 to 33 above it. Without one the bar is centred.
        if (title is not null)
            safe.Add(Text(title, Beside(21, 24), 20, Colours.Soft, Align.Centre, Weight.Medium).Shrinking());
        // Beside makes the bar 244 narrower than the row and moves it 58 to the left, which leaves
        // 122 - 58 = 64 on the left and 180 on the right. That is the safe's 52 and the button's
        // 168, with 12 of air each.
        return safe;

        // Between the safe and the button.
        static Rect Beside(float y, float height) => new(new(0, .5f), new(1, .5f), new(.5f), new(-58, y), new(-244, height));
    }
}
