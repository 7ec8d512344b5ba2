/*
 * Brings the film's screen in line with the film, frame by frame. StartHook fetches the translated
 * countdown once; FrameHook then moves the sign and shadow, fills the bar, picks the button, and
 * rewrites the countdown only when the whole second changes.
 */
using Engine;
using Game.Services;
using Halvik.Ui;

namespace Content;

/// <summary>Lets the sign jump, counts down, and changes the button when the reward is due.</summary>
public class FilmMotion : Component
{
    private const float Jumps = 1.1f, Height = 46;

    [Needed, NotStored] public Film film = null!;
    [Needed] public Box sign = null!;
    [Needed] public Box shadow = null!;
    [Needed] public ProgressBarScaler bar = null!;
    [Needed] public Label countdown = null!;
    [Needed] public SceneObject early = null!;
    [Needed] public SceneObject done = null!;
    [Needed] public SceneObject close = null!;

    /// <summary>
    /// Below 0, so that a first count of 0 still writes the label.
    /// </summary>
    private int said = -1;
    private string wording = "{0}";

    protected override void StartHook()
    {
        if (Host.Scenes.Find<UiManager>().Live is { } ui)
            wording = ui.LocalisationConverter.ConvertLocalisationText("loc_shared_advert_close_in");
    }

    protected override void FrameHook()
    {
        var beat = (float)(Host.Clock.UnscaledTime % Jumps / Jumps);
        // Half a sine: 0 on the ground, 1 at the top. On landing the sign is 1.05 wide and .93
        // high; at the top it has its true shape and the shadow shrinks to .65.
        var up = MathF.Sin(beat * MathF.PI);
        sign.BoxTransform.AnchoredPosition = new(0, up * Height);
        sign.Transform.LocalScale = new(1 + (1 - up) * .05f, 1 - (1 - up) * .07f, 1);
        shadow.Transform.LocalScale = new(1 - up * .35f, 1, 1);

        bar.progress = film.Progress;
        // Exactly one of the three is active: Pays decides between close and the other two, IsOver
        // between those.
        early.Active = film.Pays && !film.IsOver;
        done.Active = film.Pays && film.IsOver;
        close.Active = !film.Pays;
        // Rounded up, so 4.2 seconds read as 5 and the words go only when no time is left.
        var seconds = film.Pays ? (int)Math.Ceiling(film.SecondsLeft) : 0;
        if (seconds == said)
            return;
        said = seconds;
        countdown.text = seconds > 0 ? wording.Replace("{0}", $"{seconds}") : "";
    }
}
