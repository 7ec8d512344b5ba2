using Engine;
using Game.Services;
using static Content.Shapes;

namespace Content;

/// <summary>Draws what outside services show over the game: small sheets, adverts, banners.</summary>
public sealed class ServiceOverlays : IOverlayLook
{
    /// <summary>Above everything of the game's own.</summary>
    private const int Banners = 800, Sheets = 900;

    public SceneObject Build(Overlay overlay) => overlay switch
    {
        Sheet sheet => SheetLook.Build(sheet, Screen("Sheet", Sheets, overlay)),
        WebPage page => WebPageLook.Build(page, Screen("Web page", Sheets, overlay)),
        Film film => FilmLook.Build(film, Screen("Advert", Sheets, overlay)),
        Banner banner => BannerLook.Build(banner, Screen("Banner", Banners, overlay)),
        PhoneMessage message => PhoneMessageLook.Build(message, Screen("Phone", Sheets, overlay)),
        _ => throw new ArgumentException($"Nobody has drawn a {overlay.GetType().Name} yet. Add it to {nameof(ServiceOverlays)}."),
    };

    /// <summary>The frame that all sheets of outside services have in common: slate, unlike the game's own popups.</summary>
    internal static Box Frame(Box screen, Rect wide, Rect tall, params SceneObject[] inside)
    {
        var frame = new Seat("Frame", wide, tall) { Plate("popup", Colour.White), inside };
        screen.Add(new Box("Content")
        {
            Dim(),
            frame, new PopupMotion { frame = frame },
        });
        return frame;
    }

    private static Box Screen(string name, int order, Overlay overlay)
    {
        var screen = new Box(name) { new Canvas { order = order }, new WindowScaler(), new CanvasRayCaster() };
        if (overlay.CoversGame)
            screen.Add(new OverlayBackKey { overlay = overlay });
        return screen;
    }
}
