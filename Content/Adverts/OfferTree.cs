/*
 * Builds two sheets: Build makes the offers of videos and the running boosts, and Buffs makes the
 * boosts of crates and the season. Build makes one offer and one boost for each row of Looks and
 * files them in an AdsController, which the buttons call when clicked. Offers, boosts and crate
 * pills have an Animator at their root, and the four states from Slide move the content below it.
 * Register has to run before Buffs, which gets DailyRVData from the resources.
 */
using System.Numerics;
using Engine;
using Game;
using Halvik.ScriptableObjects;
using Halvik.Ui;
using static Content.Shapes;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Content;

/// <summary>The offers of videos, and the boosts that run.</summary>
public static class OfferTree
{
    /// <summary>
    /// The clips find their targets by these paths below the object with the Animator, so the boxes
    /// in Offer and Pill must keep the same names and nesting.
    /// </summary>
    private const string Middle = "Middle", Slides = "Middle/Slides";

    /// <summary>The icon of each kind, and the ground its popup gives it.</summary>
    internal static readonly (Kind Kind, string Icon, Colour Colour)[] Looks =
    [
        (Kind.RecruitsCargo, "crowd", Colour.Hex("#2E9BF2")), (Kind.ActivitySpeedup, "bolt", Colour.Hex("#F2763A")),
        (Kind.ExpressCheckIn, "gate", Colour.Hex("#58C02E")), (Kind.Helicopter, "helicopter", Colour.Hex("#FFBB14")),
        (Kind.DeploymentSpeedup, "boat", Colour.Hex("#159BB0")), (Kind.CrateSoft, "crate", Colour.Hex("#93A81C")),
    ];

    /// <summary>Entries come in from their edge.</summary>
    private static readonly AnimatorController fromLeft = Slide(-220), fromRight = Slide(220);

    public static SceneObject Build(SceneObject helicopter, SceneObject ferry)
    {
        // The two objects must carry an RVHelicopter and an RVVehicle, since the controller takes
        // those components from them.
        var controller = new AdsController { helicopter = helicopter.Get<RVHelicopter>()!, extraVisitorsCarrier = ferry.Get<RVVehicle>()! };
        // Both lists are filled in the order of Looks, so the same index means the same kind in
        // each. This has to happen before the sheet is made, which takes its children from the
        // lists.
        foreach (var (kind, icon, _) in Looks)
        {
            controller.powerupButtons.Add(Offer(kind, icon, controller));
            controller.activePowerups.Add(Boost(kind, icon));
        }
        var sheet = Sheet("Offers",
            new Seat("Running", ScreenPlan.VideoBoosts) { controller.activePowerups.Select(static boost => boost.Object) },
            new Seat("Offered", ScreenPlan.Offers) { controller.powerupButtons.Select(static offer => offer.Object), new HiddenBy { firstLesson = true } },
            LongerPay(controller));
        sheet.Add(controller);
        return sheet;
    }

    /// <summary>What crates boost, and the season.</summary>
    public static SceneObject Buffs()
    {
        BuffPowerUp first = Buff("First"), second = Buff("Second");
        var season = Pill("Season's boost", "coin", out var coin, out var strength);
        var sheet = Sheet("Boosts",
            new Seat("Crates", ScreenPlan.CrateBoosts) { first.Object, second.Object }, new Seat("Season", ScreenPlan.SeasonBoost) { season.Hidden() });
        // The season's pill gets no Animator, unlike the crates' pills: it starts hidden, and the
        // controller receives the object itself with its sign and label.
        sheet.Add(new BuffUIController
        {
            buff1 = first, buff2 = second, data = Host.Resources.Get<DailyRVData>(DailyRVData.ResourcePath)!,
            eventBuff = season, eventBuffAmount = strength, eventBuffCoin = coin, coinTypes = ["coin"],
        });
        return sheet;
    }

    public static void Register() => Host.Resources.Register(DailyRVData.ResourcePath, static () => DataAsset.Make<DailyRVData>(static data =>
    {
        (data.Earnings, data.AreaSpeedUp, data.BoatSeats, data.WalkSpeedUp) = ("coins", "clock", "bus", "boot");
        (data.RaidEarnings, data.WarEarnings, data.WarBoatSpeed, data.WarBoatCapacity) = ("target", "chest", "boat", "crowd");
    }));

    private static Box Sheet(string name, params SceneObject[] content) => new(name)
    {
        new Canvas { order = ScreenOrder.Tiles + 1 }, new WindowScaler(), new CanvasRayCaster(),
        new HiddenBy { fullMenus = true, night = true },
        content,
    };

    /// <summary>An hour more of pay while the player is away, for a video.</summary>
    private static Seat LongerPay(AdsController controller)
    {
        var tile = TileTree.SmallPlate("clock", "loc_idle_campaign_hour", out var button);
        button.Clicked += controller.OnOfflineCampaign;
        controller.campaignButtonGameObject = tile.Heard();
        return new Seat("Longer pay", ScreenPlan.LongerPay)
        {
            new Canvas { ownOrder = true, order = ScreenOrder.Strip + 1 }, new HiddenBy { menus = true, firstLesson = true }, tile,
        };
    }

    private static AdPowerUp Offer(Kind kind, string icon, AdsController controller)
    {
        // Each box is 72 high for a disc of 64, which leaves 8 free below it.
        const float size = 64, step = 72;
        var box = new Box($"Offer {kind}", Rect.TopLeft(0, 0, size, step))
        {
            new Box(Middle, Rect.TopLeft(0, 0, size, size).Around(.5f, .5f))
            {
                // It sits on Middle, which the Away clip hides and the slide-in shows, so the
                // sound belongs to each new appearance.
                new SoundOnShow { clip = "ui-notice" },
                new Box("Slides")
                {
                    new PointerArea(),
                    Ring(Rect.Fill(), Colours.Reward, Colours.Cream, out var ring, out var face, Icon(icon, Rect.Centre(size * .6f, size * .6f))),
                    Icon("video", Rect.TopRight(-10, -4, 30, 30)).As(out var video),
                    new HalvikButton { target = face }.As(out var button),
                }.As(out var disc),
            },
            new Animator { controller = fromLeft, ignoresTimeScale = true },
            new AdPowerUp { type = kind }.As(out var entry),
            new OfferDisc { entry = entry, ring = ring, disc = disc, video = video },
        };
        // The lambda passes its own entry, so one method of the controller serves the offers of
        // every kind.
        button.Clicked += () => controller.OnButtonPressed(entry);
        return entry;
    }

    private static AdPowerUp Boost(Kind kind, string icon)
    {
        var pill = Pill($"Boost {kind}", icon, out _, out _);
        // The sound is added here and not in Pill, because crates and the season use Pill too and
        // stay without it.
        pill.ChildNamed(Middle)!.Add(new SoundOnShow { clip = "ui-boost" });
        pill.Add(new Animator { controller = fromLeft, ignoresTimeScale = true });
        pill.Add(new AdPowerUp { type = kind }.As(out var entry));
        pill.Add(new LastSeconds { boost = entry });
        return entry;
    }

    private static BuffPowerUp Buff(string name)
    {
        var pill = Pill(name + " crate", "chest", out var icon, out _);
        pill.Add(new Animator { controller = fromRight, ignoresTimeScale = true });
        pill.Add(new BuffPowerUp { icon = icon }.As(out var buff));
        return buff;
    }

    /// <summary>A running boost: an icon and the time left. It takes no press.</summary>
    private static Box Pill(string name, string icon, out Picture sign, out Label words) => new(name, Rect.TopLeft(0, 0, 96, 40))
    {
        new Box(Middle)
        {
            new Box("Slides")
            {
                new Box("Ground", Rect.Fill(8, 4, 0, 4)) { Plate("counter", Colours.Dark) },
                new Box("Sign", Rect.Left(0, 36, 36)) { new Picture { sprite = icon, takesPointers = false, keepsProportions = true }.As(out sign) },
                Title("", Rect.Fill(37, 0, 7, 0), out words, 19).Shrinking(.5f),
            },
        },
    };

    /// <summary>Slides in and out. The entry waits for the end of both.</summary>
    private static AnimatorController Slide(float from)
    {
        // Both slides last .3 seconds and end by calling OnFullyShown or OnFullyHidden. Those
        // names are plain text, so renaming the methods means changing them here as well.
        const float slides = .3f;
        Vector3 outside = new(from, 0, 0);
        var controller = new AnimatorController("Slide").Bool("appear").Bool("timer");
        // Middle is switched on at time 0, when Slides already stands outside, so nothing flashes
        // up at its place of rest.
        var slideIn = new AnimationClip("Slide in", slides, loops: false).Show(Middle, (0, true))
            .Move(Slides, (0, outside), (slides, default)).Call(slides, "OnFullyShown");
        var slideOut = new AnimationClip("Slide out", slides, loops: false).Move(Slides, (0, default), (slides, outside)).Call(slides, "OnFullyHidden");
        // Only Middle is hidden, not the root, whose Animator must go on running to notice that
        // appear changes.
        var away = controller.State("Away", new AnimationClip("Away", 1).Show(Middle, (0, false)));
        var coming = controller.State("Coming", slideIn);
        var here = controller.State("Here", new AnimationClip("Here", 1).Move(Slides, (0, default)));
        var leaving = controller.State("Leaving", slideOut);
        // Coming and Leaving can be left only at their end, so a change of appear halfway has to
        // wait. If it turns false .1 seconds into Coming, the slide still takes its other .2
        // seconds, reaches Here and only then leaves.
        away.To(coming, 0).When("appear");
        coming.To(here, 0).AtEnd();
        here.To(leaving, 0).Unless("appear");
        leaving.To(away, 0).AtEnd();
        return controller;
    }
}
