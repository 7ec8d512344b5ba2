/*
 * Shows the address of a page with two ways on, in the frame that sheets use too, and does not
 * draw the page itself.
 */
using Engine;
using Game.Services;
using static Content.Shapes;

namespace Content;

/// <summary>Says where a link leads, and opens it in the browser for those who want to go there.</summary>
internal static class WebPageLook
{
    public static SceneObject Build(WebPage page, Box screen)
    {
        // Without a title bar the bar stays but is empty, so nothing below it moves. Wide windows
        // set the buttons side by side; tall ones stack them, with the one that closes at the
        // bottom.
        ServiceOverlays.Frame(screen, Rect.Centre(640, 330), Rect.Centre(508, 414),
            new Box("Bar", Rect.Top(64, 6, 6)) { Plate("popup-header", Colours.Slate), Text(page.HasTitleBar ? page.Title : "", Rect.Fill(24, 4, 24, 4), 26, Colour.White, Align.Centre) },
            Icon("globe", Rect.TopCentre(64, 64, 88)),
            Text(page.Url, Rect.Top(36, 160, 30), 22, Colours.Soft, Align.Centre, Weight.Medium),
            new Seat("Close place", Half(0, 222, 76, 24, 12), Rect.Top(76, 304, 24)) { Button(page.CloseText, Colours.Off, Rect.Fill(), out var close, size: 26) },
            new Seat("Open place", Half(1, 222, 76, 24, 12), Rect.Top(76, 216, 24)) { Button(page.LeadsBack ? "loc_shared_continue" : "loc_shared_open_browser", Colours.Neutral, Rect.Fill(), out var open, size: 26) });
        close.Clicked += page.Leave;
        // LeadsBack chooses the word on the button as well, so both must change together.
        open.Clicked += page.LeadsBack ? page.GoBack : page.OpenInBrowser;
        return screen;
    }
}
