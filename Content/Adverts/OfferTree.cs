using System.Numerics;
using Engine;
using Game;
using Halvik.ScriptableObjects;
using Halvik.Ui;
using static Content.Shapes;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Content;

/// <summary>Offers of videos below the season's place, and all that runs beside it.</summary>
public static class OfferTree
{
    private const float OfferSize = 88, Hangs = 12;
    private const string Middle = "Middle", Slides = "Middle/Slides";

    private static readonly Colour boost = Colour.Hex("#8FDB6E");

    /// <summary>The first of those that run.</summary>
    private static readonly Rect wideBoosts = Rect.TopLeft(256, 80, BoostPlace.Size, BoostPlace.Size);
    private static readonly Rect tallBoosts = Rect.TopLeft(116, 262, BoostPlace.Size, BoostPlace.Size);

    private static readonly Rect videoSign = Rect.TopRight(-10, -4, 40, 40);

    /// <summary>The icon of each kind, and the ground its popup gives it.</summary>
    internal static readonly (Kind Kind, string Icon, Colour Colour)[] Looks =
    [
        (Kind.RecruitsCargo, "crowd", Colour.Hex("#2E9BF2")), (Kind.ActivitySpeedup, "bolt", Colour.Hex("#F2763A")),
        (Kind.ExpressCheckIn, "gate", Colour.Hex("#58C02E")), (Kind.Helicopter, "helicopter", Colour.Hex("#FFBB14")),
        (Kind.DeploymentSpeedup, "boat", Colour.Hex("#159BB0")), (Kind.CrateSoft, "crate", Colour.Hex("#93A81C")),
    ];

    private static readonly AnimatorController disc = Disc();

    public static SceneObject Build(SceneObject helicopter, SceneObject ferry)
    {
        var controller = new AdsController { helicopter = helicopter.Get<RVHelicopter>()!, extraVisitorsCarrier = ferry.Get<RVVehicle>()! };
        foreach (var (kind, icon, _) in Looks)
        {
            controller.powerupButtons.Add(Offer(kind, icon, controller));
            controller.activePowerups.Add(Boost(kind, icon));
        }
        var sheet = Sheet("Offers",
            // Behind all of them, so that whoever is still there takes his presses himself.
            new Box("Just gone") { new JustGone().As(out var places) },
            new Seat("Offered", Rect.TopLeft(16, 176, OfferSize, 318), Rect.TopLeft(12, 262, OfferSize, 330))
            {
                controller.powerupButtons.Select(static offer => offer.Object),
                new OfferColumn { entries = controller.powerupButtons, sound = "ui-notice", pause = 10 },
                new FewOffersAtFirst { offers = controller }, new HiddenBy { lessons = true },
            },
            new Seat("Running", wideBoosts, tallBoosts)
            {
                controller.activePowerups.Select(static boost => boost.Object), new OfferColumn { entries = controller.activePowerups, sound = "ui-boost" },
            },
            // The lowest place of their column, below three offers, so that it never moves.
            new Seat("Campaign", Rect.TopLeft(16, 476, OfferSize, OfferSize + Hangs), Rect.TopLeft(12, 562, OfferSize, OfferSize + Hangs))
            {
                Campaign(controller), new TilePlaces(), new HiddenBy { lessons = true },
            });
        places.offers = [.. controller.powerupButtons.Select(static offer => offer.Object), controller.campaignButtonGameObject];
        sheet.Add(controller);
        return sheet;
    }

    /// <summary>What crates boost, and the season.</summary>
    public static SceneObject Buffs()
    {
        BuffPowerUp first = Buff("First"), second = Buff("Second");
        var season = Round("Season's coins", "coin", BoostPlace.Size, boost, Colours.Buy, out var parts);
        season.Add(new BoostPlace { middle = parts.Middle, group = parts.Group });
        var sheet = Sheet("Boosts", new Seat("Crates", wideBoosts, tallBoosts) { first.Object, second.Object, season.Hidden() });
        sheet.Add(new BuffUIController
        {
            buff1 = first, buff2 = second, data = Rewards(),
            eventBuff = season, eventBuffAmount = parts.Words, eventBuffCoin = parts.Sign, coinTypes = ["coin"],
        });
        return sheet;
    }

    public static DailyRVData Rewards()
    {
        var data = DataAsset.Make<DailyRVData>();
        (data.Earnings, data.AreaSpeedUp, data.BoatSeats, data.WalkSpeedUp) = ("coins", "clock", "bus", "boot");
        (data.RaidEarnings, data.WarEarnings, data.WarBoatSpeed, data.WarBoatCapacity) = ("target", "chest", "boat", "crowd");
        return data;
    }

    private static Box Sheet(string name, params SceneObject[] content) => new(name)
    {
        new Canvas { order = ScreenOrder.Tiles + 1 }, new WindowScaler(), new CanvasRayCaster(),
        new HiddenBy { fullMenus = true, night = true },
        content,
    };

    /// <summary>An hour more of pay while the player is away, for a video.</summary>
    private static Box Campaign(AdsController controller)
    {
        var box = Round("Longer pay", "clock", OfferSize, Colours.Cream, Colours.Reward, out var parts, "loc_idle_campaign_hour");
        parts.Slides.Add(Icon("video", videoSign));
        parts.Slides.Add(new HalvikButton { target = parts.Face }.As(out var button));
        box.Add(new NewTile { lesson = TileLessons.LongerPay });
        button.Clicked += () =>
        {
            Host.Own<NewTiles>().WasPressed(box);
            controller.OnOfflineCampaign();
        };
        controller.campaignButtonGameObject = box;
        return box;
    }

    private static AdPowerUp Offer(Kind kind, string icon, AdsController controller)
    {
        var box = Round($"Offer {kind}", icon, OfferSize, Colours.Cream, Colours.Reward, out var parts);
        var video = Icon("video", videoSign);
        parts.Slides.Add(video);
        parts.Slides.Add(new HalvikButton { target = parts.Face }.As(out var button));
        box.Add(Slide());
        box.Add(new AdPowerUp { type = kind }.As(out var entry));
        box.Add(new OfferDisc { entry = entry, ring = parts.Ring, offer = parts.Slides, pill = parts.Pill, video = video });
        button.Clicked += () => controller.OnButtonPressed(entry);
        return entry;
    }

    private static AdPowerUp Boost(Kind kind, string icon)
    {
        var box = Round($"Boost {kind}", icon, BoostPlace.Size, boost, Colours.Buy, out var parts);
        Label? strength = null;
        if (kind is Kind.ActivitySpeedup or Kind.DeploymentSpeedup)
            parts.Slides.Add(Title("", Rect.TopRight(-10, -6, 48, 30), out strength, 24, Colours.Gold));
        box.Add(Slide());
        box.Add(new AdPowerUp { type = kind }.As(out var entry));
        box.Add(new OfferDisc { entry = entry, ring = parts.Ring, offer = parts.Slides, pill = parts.Pill, strength = strength, ticks = true });
        box.Add(new BoostPlace { middle = parts.Middle, group = parts.Group });
        return entry;
    }

    private static BuffPowerUp Buff(string name)
    {
        var box = Round(name + " crate", "chest", BoostPlace.Size, boost, Colours.Buy, out var parts);
        box.Add(Slide());
        box.Add(new BuffPowerUp { icon = parts.Sign }.As(out var buff));
        box.Add(new BuffClock { buff = buff, ring = parts.Ring, offer = parts.Slides });
        box.Add(new BoostPlace { middle = parts.Middle, group = parts.Group });
        return buff;
    }

    private static Animator Slide() => new() { controller = disc, ignoresTimeScale = true };

    private readonly record struct Parts(CanvasGroup Group, Box Middle, Box Slides, Picture Ring, Picture Face, Picture Sign, Box Pill, Label Words);

    private static Box Round(string name, string icon, float size, Colour ground, Colour colour, out Parts parts, string text = "")
    {
        var box = new Box(name, Rect.TopLeft(0, 0, size, size + Hangs))
        {
            new Box(Middle, Rect.TopLeft(0, 0, size, size + Hangs).Around(.5f, .5f))
            {
                new Box("Slides")
                {
                    new PointerArea(),
                    Ring(Rect.TopCentre(size, size), colour, ground, out var ring, out var face, new Box("Sign", Rect.Centre(size * .6f, size * .6f))
                    {
                        new Picture { sprite = icon, takesPointers = false, keepsProportions = true }.As(out var sign),
                    }),
                    new Box("Time", Rect.BottomCentre(Math.Max(size * .8f, 76), 28))
                    {
                        new Picture { sprite = "timer", borderScale = 2, colour = Colours.Slate, takesPointers = false },
                        Text(text, Rect.Fill(5, 0, 5, 0), out var words, 20, Colour.White, Align.Centre).Shrinking(.5f),
                    }.As(out var pill),
                }.As(out var slides),
            }.As(out var middle),
            new CanvasGroup().As(out var group),
        };
        face.takesPointers = true;
        parts = new Parts(group, middle, slides, ring, face, sign, pill, words);
        return box;
    }

    /// <summary>In from the edge, and out the same way. The entry waits for both ends.</summary>
    private static AnimatorController Disc()
    {
        const float slides = .3f;
        Vector3 outside = new(-220, 0, 0);
        var controller = new AnimatorController("Disc").Bool("appear").Bool("timer");
        var slideIn = new AnimationClip("Slide in", slides, loops: false).Show(Middle, (0, true))
            .Move(Slides, (0, outside), (slides, default)).Call(slides, "OnFullyShown");
        var slideOut = new AnimationClip("Slide out", slides, loops: false).Move(Slides, (0, default), (slides, outside)).Call(slides, "OnFullyHidden");
        var away = controller.State("Away", new AnimationClip("Away", 1).Show(Middle, (0, false)));
        var coming = controller.State("Coming", slideIn);
        var here = controller.State("Here", new AnimationClip("Here", 1).Move(Slides, (0, default)));
        var leaving = controller.State("Leaving", slideOut);
        away.To(coming, 0).When("appear");
        coming.To(here, 0).AtEnd();
        here.To(leaving, 0).Unless("appear");
        leaving.To(away, 0).AtEnd();
        return controller;
    }

    /// <summary>Where an offer stood a moment ago, a press was meant for it, and not for what lies behind.</summary>
    private sealed class JustGone : Component, IPointerTarget
    {
        private const double Seconds = .5;

        [Needed] public SceneObject[] offers = null!;

        private (RectArea Place, double SeenAt)[] seen = [];

        public bool TakesPointers => true;

        public bool IsAt(Vector2 screenPoint, Camera? camera)
        {
            foreach (var (place, seenAt) in seen)
            {
                if (Host.Clock.UnscaledTime - seenAt < Seconds && place.Contains(screenPoint))
                    return true;
            }
            return false;
        }

        protected override void CreateHook()
        {
            seen = new (RectArea, double)[offers.Length];
            Array.Fill(seen, (default, double.NegativeInfinity));
        }

        protected override void LateFrameHook()
        {
            for (var i = 0; i < offers.Length; i++)
            {
                // Switched on while its disc is here, slides in or slides out.
                var middle = offers[i].Children[0];
                if (middle.ActiveInHierarchy && CanvasGroup.AlphaOf(middle) > 0)
                    seen[i] = (((BoxTransform)middle.Transform).GetScreenRectangle(Canvas.Of(middle)), Host.Clock.UnscaledTime);
            }
        }
    }

    /// <summary>The ring round a crate's boost.</summary>
    private sealed class BuffClock : TimeRing
    {
        [Needed] public BuffPowerUp buff = null!;

        protected override void FrameHook()
        {
            if (buff.Active)
                Show(buff.SecondsLeft, buff.Duration);
        }
    }
}
