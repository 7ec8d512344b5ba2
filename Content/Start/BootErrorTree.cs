/*
 * Builds the hidden error dialog of the splash and returns it as a LogoSplash.BootError holding
 * the parts and translations it needs. The box itself also comes back through the out parameter,
 * for the caller to place.
 */
using Engine;
using Template;
using static Content.Shapes;

namespace Content;

/// <summary>The game cannot start: what has happened, and one button that does something about it.</summary>
public static class BootErrorTree
{
    public static LogoSplash.BootError Build(out Box error)
    {
        // The button gets a space because Button places no label for an empty text, and buttonText
        // would then never be seen.
        var frame = new Seat("Frame", Rect.Centre(600, 300), Rect.Centre(500, 340))
        {
            new Picture { sprite = "popup", colour = Colours.Cream },
            Text("", Rect.Fill(36, 36, 36, 136), out var text, 28, align: Align.Centre).Wrapped().Shrinking(.7f),
            Shapes.Button(" ", Colours.Buy, Rect.BottomCentre(400, 88, 30), new PressButton().As(out var button), out var words, size: 32),
        };
        // Starts inactive, with the dimming first so that it lies behind the frame.
        error = new Box("Boot error", active: false)
        {
            Dim(), frame, new PopupMotion { frame = frame }, new Fanfare { clip = "ui-notice" },
        };
        return new LogoSplash.BootError
        {
            gameObject = error, text = text, button = button, buttonText = words,
            localisation = SplashTree.Translations("loc_loading_error_text"),
            lostSaveLocalisation = SplashTree.Translations("loc_loading_error_lost"),
            buttonLocalisation = SplashTree.Translations("loc_loading_error_button"),
        };
    }
}
