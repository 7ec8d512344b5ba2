using Engine;
using Game.Services;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>An advert that fills the screen: rays, a jumping sign, a slogan, and a countdown to what it pays.</summary>
internal static class FilmLook
{
    public static SceneObject Build(Film film, Box screen)
    {
        var colour = Advertisers.ColourOf(film.Advertiser);
        screen.Add(new Box("Film")
        {
            new Picture { colour = colour }.As(out var ground), new PressButton { target = ground }.As(out var anywhere),
            new Box("Rays") { new Rays { colour = Colour.White.WithAlpha(.2f), takesPointers = false }.As(out var rays), new TurningRays { rays = rays } },
            new Box("Stage", Rect.Centre(520, 420, y: 24))
            {
                new Box("Sign", Rect.TopCentre(230, 230)) { Advertisers.Sign(film.Advertiser, Rect.Fill()).As(out var sign) },
                new Box("Shadow", Rect.TopCentre(190, 30, 232)) { Plate("circle", Colours.Ink.WithAlpha(.22f)) }.As(out var shadow),
                new Seat("Words", Rect.Top(112, 276, -80), Rect.Top(140, 276, 8))
                {
                    Title(Advertisers.Title(film.Advertiser), Rect.Top(64), 52).Shrinking(), Title(Advertisers.Slogan(film.Advertiser), Rect.Fill(0, 66, 0, 0), 28, Colours.Gold).Wrapped().Shrinking(),
                },
            },
            Bar(Rect.Bottom(32, 96, 40), Colours.Reward, out var bar).As(out var way),
            new Seat("Close place", Rect.BottomCentre(420, 76, 14), Rect.BottomCentre(440, 76, 14))
            {
                Button("loc_shared_advert_close_early", Colours.Off, Rect.Fill(), out var early, size: 28),
                Button("loc_shared_advert_done", Colours.Buy, Rect.Fill(), out var done, size: 28),
                Button("loc_shared_close", Colours.Neutral, Rect.Fill(), out var close, size: 28),
            },
            Text("", Rect.BottomCentre(500, 32, 132), out var countdown, 24, Colour.White, Align.Centre),
        });
        way.Active = film.Pays;
        anywhere.Clicked += film.Click;
        foreach (var button in (PressButton[])[early, done, close])
            button.Clicked += film.Leave;
        screen.Add(new FilmMotion
        {
            film = film, sign = sign, shadow = shadow, bar = bar, countdown = countdown,
            early = early.Object, done = done.Object, close = close.Object,
        });
        return screen;
    }
}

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
        var up = MathF.Sin(beat * MathF.PI);
        sign.BoxTransform.AnchoredPosition = new(0, up * Height);
        sign.Transform.LocalScale = new(1 + (1 - up) * .05f, 1 - (1 - up) * .07f, 1);
        shadow.Transform.LocalScale = new(1 - up * .35f, 1, 1);

        bar.progress = film.Progress;
        early.Active = film.Pays && !film.IsOver;
        done.Active = film.Pays && film.IsOver;
        close.Active = !film.Pays;
        var seconds = film.Pays ? (int)Math.Ceiling(film.SecondsLeft) : 0;
        if (seconds == said)
            return;
        said = seconds;
        countdown.text = seconds > 0 ? wording.Replace("{0}", $"{seconds}") : "";
    }
}
