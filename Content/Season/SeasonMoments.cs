/*
 * Answers four events of the season menu with sound and motion. CreateHook joins the handlers and
 * DestroyHook takes the same ones off, so the two lists must be kept alike. Soft and hard currency
 * and stars send a flight through Fly, other rewards jump where they are, a new order slides in,
 * and buying the gold pass drops a lock from each step. FallingLock then runs by itself, frame by
 * frame, until it destroys its own object.
 */
using System.Numerics;
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>What claims and purchases in the season's menu look and sound like.</summary>
public sealed class SeasonMoments : Component
{
    private const double SecondsBetweenLocks = .05, Slides = .35;

    [Needed] public SeasonalPassMenu menu = null!;

    protected override void CreateHook()
    {
        menu.RewardIsPaid += Pay;
        menu.StarsArePaid += SendStars;
        menu.OrderHasArrived += SlideIn;
        menu.GoldPassIsBought += DropLocks;
    }

    protected override void DestroyHook()
    {
        menu.RewardIsPaid -= Pay;
        menu.StarsArePaid -= SendStars;
        menu.OrderHasArrived -= SlideIn;
        menu.GoldPassIsBought -= DropLocks;
    }

    private void Pay(SeasonalPassCell cell)
    {
        Host.Audio.Play("ui-claim");
        var art = (Box)cell.rewardIcon!.Object;
        switch (cell.Kind)
        {
            case SeasonPassRewardType.SoftCurrency:
                Fly("coin", art);
                Host.Audio.Play("ui-coins");
                break;
            case SeasonPassRewardType.HardCurrency:
                Fly("gem", art);
                Host.Audio.Play("ui-gems");
                break;
            // Kinds without a flight land here, so a new reward type still gets a jump and a
            // sound.
            default:
                Jump(art);
                Host.Audio.Play("ui-boost");
                break;
        }
    }

    private static void Jump(Box art)
    {
        art.Transform.LocalScale = new(1.7f, 1.7f, 1);
        Tween.Scale(art.Transform, 1, .5).With(Ease.BackOut).InRealTime();
    }

    /// <summary>Only for show: the amount has been paid already.</summary>
    internal static void Fly(string kind, Box from)
    {
        // Without a live RewardFlights the flight is skipped silently. The amount sent is 0 and
        // the callback does nothing.
        if (Host.Scenes.Find<RewardFlights>().Live is { } flights)
            flights.Send(kind, from, 0, static _ => { }, seconds: .9f);
    }

    private static void SendStars(SeasonalPassQuestCell cell)
    {
        Host.Audio.Play("ui-claim");
        Fly("star", (Box)cell.icon!.Object);
    }

    private static void SlideIn(SeasonalPassQuestCell cell)
    {
        var card = ((Box)cell.Object.ChildNamed("Card")!).BoxTransform;
        var place = card.AnchoredPosition;
        // The card starts one full width to the right of its resting place: with X 10 and width
        // 300 it begins at 310 and slides back to 10.
        card.AnchoredPosition = place with { X = place.X + card.Width };
        Tween.AnchoredPosition(card, place, Slides).With(Ease.BackOut).InRealTime();
        Host.Audio.Play("ui-next");
    }

    private void DropLocks()
    {
        // While this object is inactive, neither the sound nor the locks are made.
        if (!Object.ActiveInHierarchy)
            return;
        Host.Audio.Play("ui-promotion");
        // Each lock waits .05 seconds longer than the one before, so step 10 starts after half a
        // second. Picture and FallingLock must share one box, because FrameHook looks the picture
        // up there.
        foreach (var (i, step) in menu.Steps.Index())
            step.vipReward!.Object.Add(new Box("Falling lock", Rect.Right(12, 40, 40)) { new Picture { sprite = "lock", takesPointers = false }, new FallingLock { waits = i * SecondsBetweenLocks } });
    }

    /// <summary>A lock that has been opened for good: it shakes, falls, and is gone.</summary>
    private sealed class FallingLock : Component
    {
        private const double ShakeSeconds = .2, FallSeconds = .6;
        private const float Speed = 160, Gravity = 1600;

        public double waits;

        private double passed;
        private Vector2 place;

        protected override void StartHook() => place = ((BoxTransform)Transform).AnchoredPosition;

        protected override void FrameHook()
        {
            passed += Host.Clock.UnscaledDelta;
            // Negative until this lock's turn comes. After that it covers .2 seconds of shaking
            // and .6 of falling.
            var time = (float)(passed - waits);
            if (time < 0)
                return;
            if (time > ShakeSeconds + FallSeconds)
            {
                Object.Destroy();
                return;
            }
            // Zero during the shake, which keeps place and alpha unchanged. The fall begins with a
            // small rise of 8 units at .1 seconds (160 * .1 - 1600 * .01 / 2), and by .6 the lock
            // is 192 below its start.
            var falling = MathF.Max(time - (float)ShakeSeconds, 0);
            ((BoxTransform)Transform).AnchoredPosition = place + new Vector2(falling * -70, falling * Speed - falling * falling * Gravity / 2);
            Transform.LocalRotation = Angles.Turn(0, 0, falling > 0 ? -falling * 300 : MathF.Sin(time * 60) * 12);
            Object.Get<Picture>()!.colour = Colour.White.WithAlpha(1 - falling / (float)FallSeconds);
        }
    }
}
