/*
 * Presents the pay for the time away and hands it out when the page is left. Begin starts the
 * amount counting up and ties both buttons to Tour.Back; the doubling button first raises the
 * multiplier. The payout itself sits in OnLeave, so the buttons don't pay and the multiplier must
 * be set before Back is called.
 */
using Engine;
using Halvik;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

public class OfflineNodes : PopupNodes
{
    public readonly UiDataStorageNodeAnimate clock = new();
    public readonly UiDataStorageNodeNumberCountText pay;
    public readonly UiDataStorageNodeRawText away = new(), limit = new();
    public readonly UiDataStorageNodeProgress part = new();
    /// <summary>
    /// The buttons are silent because OnLeave plays the coin sound; a click of their own would
    /// sound together with it.
    /// </summary>
    public readonly UiDataStorageNodeButton collect = new() { pressedSound = UiSoundManager.ButtonSound.None }, collectTwice = new() { pressedSound = UiSoundManager.ButtonSound.None };

    public OfflineNodes()
    {
        // The amount needs the clock that drives its counting, so it is made in the constructor,
        // where the clock field is already filled.
        pay = new() { animateCountDataStorage = clock, linearDuration = .5f, displayShortText = true };
        pay.prefix.Value = "+";
    }
}

/// <summary>What the troops earned while the player was away.</summary>
public static class OfflinePanel
{
    private static readonly Colour ground = Colour.Hex("#FFF0C9"), rays = Colour.Hex("#FFDF8B");

    public static void Register() => PanelTour.Page<OfflinePage, OfflineNodes>("offline", "Pay for the time away; coins fly to the counter", Build);

    /// <summary>
    /// In wide windows the two buttons share the lower edge: 240 and 304 with margins of 28 leave
    /// 20 of the 620 between them. In tall ones the doubling button stands above the other, from
    /// 122 up, clear of the 76 high button that starts at 28.
    /// </summary>
    private static SceneObject Build(OfflineNodes offline) => Popup(
        offline, "loc_idle_offline_title", Colours.Hud, Rect.Centre(620, 548, y: -10), Rect.Centre(508, 640, y: -8), canBeLeft: false,
        new Box("Treasure", Rect.Top(208, 77, 5))
        {
            new Picture { colour = ground, takesPointers = false },
            new Box("Rays") { new Rays { colour = rays, turn = 15, takesPointers = false } },
            new Box("Line", Rect.Bottom(4, -2)) { new Picture { colour = Colours.Ink, takesPointers = false } },
            Icon("coins", Rect.Centre(76, 76, -76, 14)), Icon("coins", Rect.Centre(76, 76, 76, 14)),
            Icon("coins", Rect.Centre(92, 92, -116, 0)), Icon("coins", Rect.Centre(92, 92, 116, 0)),
            Icon("bag", Rect.Centre(168, 168, y: 12)),
        },
        Title(offline.pay, Rect.Top(110, 226), 84, Colours.Prize),
        new Box("Time away", Rect.Top(40, 338, 24))
        {
            Icon("clock", Rect.Left(0, 48, 48)),
            Bar(offline.part, Colours.Buy, Rect.Fill(58, 2, 58, 2), offline.away),
            Text(offline.limit, Rect.Right(0, 50, 40), 24, align: Align.Right),
        },
        new Seat("Collect", Rect.BottomLeft(28, 32, 240, 92), Rect.BottomCentre(340, 76, 28)) { Button(offline.collect, "loc_idle_collect", Colours.Buy, Rect.Fill(), size: 34) },
        new Seat("Twice", Rect.BottomRight(28, 30, 304, 106), Rect.BottomCentre(460, 106, 122))
        {
            Breath.Of(Button(offline.collectTwice, "loc_idle_collect_double", Colours.Reward, Rect.Fill(), "video", 36)),
        });
}

public class OfflinePage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : PopupPage<OfflineNodes>(scene, data, secondaryDataList)
{
    private const double Pay = 4_820_000;

    /// <summary>
    /// Multiplies the pay in OnLeave; it stays 1 unless the doubling button is pressed.
    /// </summary>
    private int times = 1;

    public override void Begin()
    {
        base.Begin();
        // The count's ends are set before the clock starts forward, so the animation runs from 0
        // to the pay and not over unset values.
        Nodes.pay.SetCountValues(0, Pay);
        Nodes.clock.AnimateState = UiDataStorageNodeAnimate.State.Forward;
        Nodes.away.text.Value = "3h 12m";
        Nodes.limit.text.Value = "8h";
        // The bar agrees with the two texts: 3h 12m is 192 minutes, 8h is 480, and 192 / 480 = .4.
        // Change them together.
        Nodes.part.Progress = .4f;
        Nodes.collect.pressedAction += () => Tour.Back();
        Nodes.collectTwice.pressedAction += () =>
        {
            times = 2;
            Tour.Back();
        };
    }

    /// <summary>Whichever way the player leaves, the pay is earned.</summary>
    protected override void OnLeave()
    {
        Host.Audio.Play("ui-coins");
        // The coins start from the box named Treasure in Build, so the two names must match. After
        // doubling, 9,640,000 coins are sent, and the callback credits the amounts it is handed.
        Tour.Rewards.Send("coin", (Box)Scene.RootGameObjectList[0].FindNamed("Treasure")!, Pay * times, coins => Tour.Earn("coin", coins));
    }
}
