using System.Numerics;
using Engine;
using Halvik.NotificationManagement;
using Halvik.Timeline;

namespace Content.ProvingGround;

/// <summary>Nine seconds of film: bars, a fade, a typed title, a guard who wakes up, and a tarpaulin that is gone. A tap hurries it to its end.</summary>
public sealed class Opening : Component, INotificationListener
{
    private const float Seconds = 9, Hurry = 30;
    private const string TitleKey = "loc_proving_ground_title";

    [Needed] public Engine.Timeline timeline = null!;
    [Needed] public FadeTypewritePlayableAsset title = null!;
    [Needed] public ProvingGroundInitialiser initialiser = null!;
    [Needed] public SceneObject flag = null!;
    [Needed] public Switchboard board = null!;

    private double left;
    private bool isHurried;

    public static SceneObject Build(Yard yard, ProvingGroundInitialiser initialiser, Switchboard board, LampGate gate)
    {
        var screen = new Box("Film")
        {
            new Canvas { order = 40 }, new WindowScaler(),
            new Box("Bars", active: false)
            {
                new Box("Upper bar", Rect.Top(84)) { new Picture { colour = Colour.Black } }, new Box("Lower bar", Rect.Bottom(84)) { new Picture { colour = Colour.Black } },
            }.As(out var bars),
            new Box("Fade", active: false) { new Box("Black", Rect.Fill()) { new Picture { colour = Colour.Black }.As(out var black) } },
            new Box("Title", Rect.Centre(900, 120, y: 40)) { new Label { text = "", size = 64, swollen = true, align = Align.Centre, colour = Colour.White.WithAlpha(0) }.As(out var words) },
        };
        foreach (var box in bars.Children.Prepend(bars).Append(screen.ChildNamed("Fade")!))
            ((BoxTransform)box.Transform).Place(box == bars || box.Name == "Fade" ? Rect.Fill() : box.Name == "Upper bar" ? Rect.Top(84) : Rect.Bottom(84));
        var typed = new FadeTypewritePlayableAsset
        {
            start = 1.6, length = 5.4, textUi = words, parameters = new() { letterPause = .06f, fadeInTime = .3f, readDelay = 1.4f, fadeOutTime = .8f, targetAlpha = 1 },
        };
        var guard = gate.Guard;
        return new("Opening")
        {
            screen,
            yard.Thing("Tarpaulin", At.Point(0, 0, 2.4f), static spot => spot.Loft(Modeller.Rounded(8.4f, 2.4f, .8f), [new(0), new(3.6f, .25f), new(4.9f, .9f)], Palette.Khaki)).As(out var tarpaulin),
            new SceneObject("Signal", At.Point(-26, 0, 20)) { yard.Workshop.Moving("Signal mast", static (spot, _) => Signs.Flagpole(spot, 6)) },
            new SceneObject("Signal flag", At.Point(-25.9f, 1.8f, 20)) { new MeshRenderer { moves = true }.As(out var cloth), new Flag { column = 1, cloth = cloth } }.As(out var flag),
            new Engine.Timeline
            {
                playsAtStart = false,
                clips =
                [
                    new NotificationTriggerPlayableAsset { initialiser = initialiser },
                    new CutsceneBarsPlayableAsset { length = Seconds, barsRoot = bars.BoxTransform },
                    new FadeToBlackPlayableAsset { length = 2, fadeUi = black, fadeType = FadeToBlackPlayableAsset.FadeType.FadeFromBlack, sourceColor = Colour.Clear, resetColor = Colour.Clear },
                    typed,
                    new SetAnimatorStatePlayableAsset { animatorStates = [new(guard, "Stand", setAndDisable: true)] },
                    new AnimatorEnablePlayableAsset { animatorBehaviour = guard, toEnable = true, start = 5 },
                    new LegacyAnimationPlayableAsset { legacyAnimation = Rising(flag), animationName = "Rise", start = 5 },
                    new DestroyObjectsPlayableAsset { objectsToDestroy = [tarpaulin], start = 6.4 },
                    new NotificationTriggerPlayableAsset { initialiser = initialiser, notification = NotificationTriggerPlayableAsset.NotificationType.TimelineEnd, start = 8 },
                ],
            }.As(out var timeline),
            new Opening { timeline = timeline, title = typed, initialiser = initialiser, flag = flag, board = board },
        };
    }

    protected override void StartHook()
    {
        board.Object.Active = false;
        initialiser.NotificationManager.Listen<NotificationTimelineEnd>(this, _ => Host.Audio.Play("whistle-1"));
        title.SetLocalisedText(initialiser.Ui.LocalisationConverter.ConvertLocalisationText(TitleKey));
        timeline.Play();
        left = Seconds;
    }

    /// <summary>Hurried, not cut: a jump would leave out what lies between.</summary>
    protected override void FrameHook()
    {
        if (left <= 0)
            return;
        left -= Host.Clock.Delta;
        if (!isHurried && Host.Input.PrimaryDown)
            (isHurried, Host.Clock.Scale) = (true, Hurry);
        if (left > 0)
            return;
        board.Object.Active = true;
        if (isHurried)
            Host.Clock.Scale = 1;
    }

    private static ClipPlayer Rising(SceneObject flag)
    {
        var player = new ClipPlayer { playsAutomatically = false, clips = [new AnimationClip("Rise", 2, loops: false).Move("", (0, new Vector3(-25.9f, 1.8f, 20)), (2, new Vector3(-25.9f, 5.8f, 20)))] };
        flag.Add(player);
        return player;
    }
}
