/*
 * Builds the piggy bank's popup and the gems that burst from it. The fill level travels from the
 * HUD's animator node through a UiAnimatorPopulator into the parameter "fill" of an Animator.
 * PiggyLife reads it there in each frame, smooths it, and sets the bar and the size of the pig
 * from it. Gems is separate: it puts a burst into a particle node, aimed at a given counter.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content.Store;

/// <summary>The piggy bank. It swells with its gems, and can hardly stand still when it is full.</summary>
public static class PiggyTree
{
    /// <summary>
    /// Serves as a holder for one number. The parameter's name has to match the one that PiggyLife
    /// reads.
    /// </summary>
    private static readonly AnimatorController fill = new AnimatorController("Piggy").Float("fill");

    /// <summary>
    /// The arguments are evaluated in order, and pig, star, times, bar and animator are set on the
    /// way, so the box with PiggyLife has to stay last. It is a box of its own, so PiggyLife goes
    /// on running while it has the star switched off. The pig turns and grows around a point near
    /// its feet, at .06 of its height.
    /// </summary>
    public static Box Build(HudNodes hud) =>
        PopupTree.Page(
            Popup.PiggyBank, PopupTree.Heading("loc_idle_piggy_bank_title"), theme: Colour.Hex("#F0588E"),
            wide: Rect.Centre(620, 604, y: -32), tall: Rect.Centre(508, 640, y: -8), close: hud.closeMenuButton,
            PopupTree.Band(
                Colour.Hex("#FFDCE8"), Colour.Hex("#FFBDD3"),
                new Box("Pig", Rect.BottomCentre(190, 190, -4).Around(.5f, .06f)) { Icon("piggy-bank", Rect.Fill()) }.As(out var pig),
                new Seat("Value", Rect.Centre(136, 136, 196, 16), Rect.Centre(124, 124, 174, 20))
                {
                    new Tilt { degrees = -8 }, Icon("star", Rect.Fill()),
                    Title(hud.piggyValue, Rect.Fill(14, 16, 14, 6), 32).Shrinking(.5f).Into(out var times),
                }.As(out var star)),
            new Box("Amount", Rect.Top(60, 280))
            {
                new HorizontalGroup { align = Align.Centre, spacing = 6, controlsWidth = true },
                new Box("Gem", Rect.Centre(52, 52))
                {
                    new LayoutElement { minimumWidth = 52, preferredWidth = 52 }, new Picture { sprite = "gem", takesPointers = false },
                },
                Title(hud.piggyCurrentAmount, Rect.Centre(60, 58), 48, Colours.Prize),
            },
            new Box("Room", Rect.Top(34, 350, 40))
            {
                Text(hud.piggyMin, Rect.Left(0, 64, 34), 22, Colours.Soft, Align.Left),
                Shapes.Bar(Rect.Fill(68, 2, 84, 2), Colours.Gems, out var bar),
                Text(hud.piggyMax, Rect.Right(0, 80, 34), 22, Colours.Soft, Align.Right),
            },
            Text(hud.piggyDescription, Rect.Top(76, 396, 40), 22, align: Align.Centre, weight: Weight.Medium).Wrapped().Shrinking(),
            OfferPopups.Price(hud.piggyBankButtonPurchase, hud.piggyPrice),
            new Box("Belly")
            {
                new Animator { controller = fill, ignoresTimeScale = true }.As(out var animator),
                new UiAnimatorPopulator { animatorData = hud.piggyFillAnimator, animator = animator },
            },
            new Box("Life") { new PiggyLife { animator = animator, pig = pig, bar = bar, isFull = hud.piggyFull, star = star, value = times! } });

    /// <summary>They shower out of the pig and fly to their counter.</summary>
    public static UiDataStorageNodeParticlePrefab Gems(UiDataStorageNodeParticlePrefab effect, Box counter)
    {
        // Fills the node that was passed in and returns the same one, so a second call replaces
        // the earlier box. Arrivals tells the "gem" counter of each piece, whichever box is given
        // as the target.
        effect.prefab.Value = new Box("Gems", Rect.Centre(170, 130, y: 110))
        {
            new Shower { sprites = ["gem"], size = 50, seconds = 4, speed = 560, startsAt = .3f, target = counter.BoxTransform }.As(out var burst),
            new Arrivals { burst = burst, kind = "gem", clips = ["ui-gem"] }, new SoundWithBurst { clip = "ui-gems" },
        };
        return effect;
    }

    /// <summary>Makes the pig as fat as its bank is full, and lets it tremble when nothing more fits in.</summary>
    private sealed class PiggyLife : Component
    {
        /// <summary>
        /// Thin and Fat are the scales at fill 0 and 1, so a half full pig has .89. Trembles is in
        /// degrees, and Quickly in radians per second, about four swings a second.
        /// </summary>
        private const float Thin = .72f, Fat = 1.06f, Trembles = 4, Quickly = 26;

        [Needed] public Animator animator = null!;
        [Needed] public Box pig = null!, star = null!;
        [Needed] public ProgressBarScaler bar = null!;
        [Needed] public UiDataStorageNodeEnable isFull = null!;
        [Needed] public TextGraphic value = null!;

        /// <summary>
        /// Below 0 means that no level has been read since the pig was switched on; real levels run
        /// from 0 to 1.
        /// </summary>
        private float shown = -1;

        /// <summary>
        /// Without this, a pig opened again would grow from the level it last showed instead of
        /// starting at the present one.
        /// </summary>
        protected override void EnableHook() => shown = -1;

        protected override void FrameHook()
        {
            // The gap to the true level shrinks to .01 to the power of the seconds passed,
            // whatever the frame rate. From .2 towards .7, half a second leaves a tenth of the
            // gap, so shown is .65.
            var fill = animator.GetFloat("fill");
            // The first look finds it as it is; afterwards it can be seen growing.
            shown = shown < 0 ? fill : float.Lerp(shown, fill, 1 - MathF.Pow(.01f, (float)Host.Clock.UnscaledDelta));
            bar.progress = shown;
            // The remainder is taken before the cast to float, so the sines below stay smooth
            // however long the clock has run.
            var time = (float)(Host.Clock.Real % 1000);
            var size = float.Lerp(Thin, Fat, shown);
            // Breathes, and stays on its feet.
            pig.Transform.LocalScale = new Vector3(size * (1 + .012f * MathF.Sin(time * 3)), size * (1 - .012f * MathF.Sin(time * 3)), 1);
            // Trembling needs a node that is assigned as well as true, and then lasts .6 of every
            // 2 seconds.
            var trembles = isFull.enabledSelf is { Assigned: true, Value: true } && time % 2 < .6f;
            // The angle is turned from degrees into radians, and the 0 sets the pig upright again
            // between the fits.
            pig.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, trembles ? MathF.Sin(time * Quickly) * Trembles * MathF.PI / 180 : 0);
            // The star is hidden while there is no value to print on it.
            var isGood = value.text.Length > 0;
            if (star.Active != isGood)
                star.Active = isGood;
        }
    }
}
