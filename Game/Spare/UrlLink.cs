using Engine;

namespace Template;

/// <summary>Opens the web addresses among the links of a text. Whatever else a link may say is ignored.</summary>
public class UrlLink : Component, IPointerClick
{
    public bool useWebView = true;

    public void OnPointerClick(Pointer pointer)
    {
        if (Object.Get<TextGraphic>().Live is not { } text || text.LinkAt(pointer.Position, Canvas.Of(Object).Live?.ViewCamera) is not { } link)
            return;
        if (!Uri.TryCreate(link, UriKind.Absolute, out var address) || (address.Scheme != Uri.UriSchemeHttp && address.Scheme != Uri.UriSchemeHttps))
            return;
        if (useWebView && !Host.Device.RunsInEditor)
            WebView.OpenWebView(address.AbsoluteUri, Host.Device.Product, "Close");
        else
            Host.Device.Links.Open(address.AbsoluteUri);
    }
}
