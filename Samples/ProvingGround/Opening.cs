/*
 * Plays a timed opening at the gate and holds back the board, the lamps and the view's input until
 * it is over. Build lays out the bars, fade, title, flag and timeline; StartHook then registers
 * for two notifications, fills in the title and starts the timeline. While the timeline runs its
 * clips, FrameHook counts left down beside it to time the look upwards, to speed up the clock
 * after a press and to hand control back. SetFilm is the switch used at both ends.
 */
using System.Numerics;
using Engine;
using Halvik.NotificationManagement;
using Halvik.Timeline;

namespace Content.ProvingGround;

/// <summary>Nine seconds of film at the gate: a guard wakes up and lets the visitor through, who then sees the whole field. A tap hurries it to its end.</summary>
public sealed class Opening : Component, INotificationListener
{
    /// <summary>
    /// The clip times in Build are written against Seconds: the last clip starts at 7.8, so a much
    /// shorter film would end before it. The look up is over at 5.6 + 2.4 = 8 and fits as well.
    /// </summary>
    private const float Seconds = 9, Hurry = 30, GateSize = 6.5f, NarrowestView = 16, LooksUpAt = 5.6f, SecondsToLookUp = 2.4f;
    private const string TitleKey = "loc_proving_ground_title", HalfMast = "Half mast", Masthead = "Masthead";
    private static readonly Vector3 gate = new(5, 0, -28.5f), mast = new(11, 0, -28.9f);

    [Needed] public Engine.Timeline timeline = null!;
    [Needed] public FadeTypewritePlayableAsset title = null!;
    [Needed] public ProvingGroundInitialiser initialiser = null!;
    [Needed] public ClipPlayer flag = null!;
    [Needed] public Switchboard board = null!;
    [Needed] public LampGate lamps = null!;

    /// <summary>
    /// Seconds of film still to run. It is zero before StartHook and no longer positive after the
    /// end, and FrameHook does nothing in either case.
    /// </summary>
    private double left;
    private bool isHurried, hasLookedUp;

    public static SceneObject Build(Yard yard, ProvingGroundInitialiser initialiser, Switchboard board, LampGate lamps)
    {
        var screen = new Box("Film")
        {
            new Canvas { order = 40 }, new WindowScaler(),
            new Box("Bars", active: false)
            {
                new Box("Upper bar", Rect.Top(84)) { new Picture { colour = Colour.Black } }, new Box("Lower bar", Rect.Bottom(84)) { new Picture { colour = Colour.Black } },
            }.As(out var bars),
            new Box("Fade", active: false) { new Box("Black", Rect.Fill()) { new Picture { colour = Colour.Black }.As(out var black) } }.As(out var fade),
            new Box("Title", Rect.Top(90, 90, 16)) { new Label { text = "", size = 64, smallest = .6f, swollen = true, align = Align.Centre, colour = Colour.White.WithAlpha(0) }.As(out var words) },
        };
        // What a clip switches off and on again keeps no place of its own.
        bars.BoxTransform.Place(Rect.Fill());
        fade.BoxTransform.Place(Rect.Fill());
        // The timeline and the title field share this one object, so the text that StartHook sets
        // is what the film types. It runs from 1.2 to 6.6 seconds.
        var typed = new FadeTypewritePlayableAsset
        {
            start = 1.2, length = 5.4, textUi = words, parameters = new() { letterPause = .06f, fadeInTime = .3f, readDelay = 1.4f, fadeOutTime = .8f, targetAlpha = 1 },
        };
        var guard = lamps.Guard;
        // The stations get ready when somebody can see it.
        lamps.enabled = false;
        // The clips depend on each other's times: the guard is held still, his animator is enabled
        // at 2.6, and the bar moves only at 3.8. The tarpaulin is gone at 7.4, shortly before the
        // closing notification at 7.8.
        return new("Opening")
        {
            screen,
            yard.Thing("Tarpaulin", At.Point(0, 0, 2.4f), static spot => spot.Loft(Modeller.Rounded(8.4f, 2.4f, .8f), [new(0), new(3.6f, .25f), new(4.9f, .9f)], Palette.Khaki)).As(out var tarpaulin),
            new SceneObject("Signal mast", At.Point(mast)) { yard.Workshop.Moving("Signal mast", static (spot, _) => Signs.Flagpole(spot, 6)) },
            new SceneObject("Signal flag", At.Point(mast + new Vector3(.08f, 1.8f, 0)))
            {
                new MeshRenderer { moves = true }.As(out var cloth), new Flag { column = 1, cloth = cloth },
                new ClipPlayer { playsAutomatically = false, clips = [Hoist(HalfMast, 1.8f, 3.8f), Hoist(Masthead, 3.8f, 5.8f)] }.As(out var flag),
            },
            new Engine.Timeline
            {
                playsAtStart = false,
                clips =
                [
                    new NotificationTriggerPlayableAsset { initialiser = initialiser, start = .8 },
                    new CutsceneBarsPlayableAsset { length = Seconds, barsRoot = bars.BoxTransform },
                    new FadeToBlackPlayableAsset { length = 2, fadeUi = black, fadeType = FadeToBlackPlayableAsset.FadeType.FadeFromBlack, sourceColor = Colour.Clear, resetColor = Colour.Clear },
                    typed,
                    new SetAnimatorStatePlayableAsset { animatorStates = [new(guard, "Stand", setAndDisable: true)] },
                    new AnimatorEnablePlayableAsset { animatorBehaviour = guard, toEnable = true, start = 2.6 },
                    new LegacyAnimationPlayableAsset { legacyAnimation = lamps.bar, animationName = LampGate.LetThrough, start = 3.8 },
                    new DestroyObjectsPlayableAsset { objectsToDestroy = [tarpaulin], start = 7.4 },
                    new NotificationTriggerPlayableAsset { initialiser = initialiser, notification = NotificationTriggerPlayableAsset.NotificationType.TimelineEnd, start = 7.8 },
                ],
            }.As(out var timeline),
            new Opening { timeline = timeline, title = typed, initialiser = initialiser, flag = flag, board = board, lamps = lamps },
        };
    }

    protected override void StartHook()
    {
        SetFilm(true);
        // Both listeners are in place before the timeline plays, so that neither notification
        // comes too early to be heard.
        initialiser.NotificationManager.Listen<NotificationTimelineStart>(this, _ =>
        {
            flag.Play(HalfMast);
            // He sleeps on his feet, and salutes as soon as he is awake.
            lamps.Guard.SetTrigger(PersonAnimator.Salute);
        });
        initialiser.NotificationManager.Listen<NotificationTimelineEnd>(this, _ =>
        {
            flag.Play(Masthead);
            Host.Audio.Play("whistle-1");
        });
        title.SetLocalisedText(initialiser.Ui.LocalisationConverter.ConvertLocalisationText(TitleKey));
        timeline.Play();
        left = Seconds;
        var screen = Host.Drawing.ScreenSize;
        // A screen of 1600 by 800 gives 8 * .5 = 4, so 6.5 is used; one of 800 by 1600 gives 16,
        // so a tall, narrow screen gets the larger view.
        board.guide.Lead(gate, MathF.Max(GateSize, NarrowestView / 2 * screen.Y / screen.X), 0);
    }

    /// <summary>Hurried, not cut: a jump would leave out what lies between.</summary>
    protected override void FrameHook()
    {
        if (left <= 0)
            return;
        left -= Host.Clock.Delta;
        // At thirty times the speed the whole nine seconds would pass in .3. isHurried lets only
        // the first press do this and tells the end of the film to put the scale back.
        if (!isHurried && Host.Input.PrimaryDown)
            (isHurried, Host.Clock.Scale) = (true, Hurry);
        // True from 5.6 seconds on, when left falls under 3.4. The comparison together with the
        // flag catches that moment once, even if a hurried frame leaps past it.
        if (!hasLookedUp && left < Seconds - LooksUpAt)
        {
            hasLookedUp = true;
            board.guide.ShowStation(null, SecondsToLookUp);
        }
        if (left > 0)
            return;
        // Reached in the single frame that takes left to zero or below; after that the first test
        // returns early.
        SetFilm(false);
        // Without a press the scale was not changed here, so it is left as it is.
        if (isHurried)
            Host.Clock.Scale = 1;
    }

    /// <summary>
    /// The three are off exactly while the film runs, which also undoes the disabling of the lamps
    /// in Build.
    /// </summary>
    private void SetFilm(bool runs) => board.Object.Active = lamps.enabled = board.guide.view.InputEnabled = !runs;

    /// <summary>
    /// The first hoist starts at 1.8, where Build hangs the flag, and the second at 3.8, where the
    /// first ends, so the cloth does not jump when a clip begins. The keys hold the mast's place
    /// too, because they set the whole position.
    /// </summary>
    private static AnimationClip Hoist(string name, float from, float to) =>
        new AnimationClip(name, .9f, loops: false).Move("", (0, mast + new Vector3(.08f, from, 0)), (.9f, mast + new Vector3(.08f, to, 0)));
}
