/*
 * Lays out a full-screen advert once and hands its moving parts to FilmMotion. Build catches the
 * sign, shadow, bar, countdown and buttons in variables while it nests the boxes, connects the
 * presses to the film, and then adds the component that moves and switches those parts. The film
 * holds the state; the look reads it and reports presses.
 */
using Engine;
using Game.Services;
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
        // Read once, so the bar is there or not for the whole film. FilmMotion asks again in each
        // frame for the buttons.
        way.Active = film.Pays;
        // The ground lies behind all the rest, so a press beside the buttons counts as a click on
        // the advert.
        anywhere.Clicked += film.Click;
        // The three share one place and one handler. Which of them was pressed is not passed on,
        // so the film must tell an early exit from a finished one by its own state.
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
