using Engine;
using Halvik;
using Halvik.Extensions;

namespace Template;

/// <summary>Shows a web page inside the game. It lives until the page is closed.</summary>
public class WebView : HostBehaviour
{
    private const string ObjectName = "WebView";
    private const string JavaClass = "com.halvik.webviewplugin.WebView";

    /// <summary>The page is to be seen.</summary>
    public event Action<string>? HasOpened;
    public event Action<string>? HasClosed;

    /// <summary>A link on the page led to the store.</summary>
    public event Action<string>? StoreHasOpened;

    /// <summary>A mail link was pressed, and the page left it to the game.</summary>
    public event Action<string>? MailToHasOpened;

    /// <summary>Whether a page scrolls is its own matter.</summary>
    public static WebView OpenWebView(
        string url, string title, string closeButtonText, bool displayTitleBar = true, bool allowScroll = true, int orientation = -1,
        bool interceptMailTo = false, string deepLinkScheme = "")
    {
        var view = new WebView();
        Host.Scenes.Active.Place(new SceneObject(ObjectName) { view });
        JavaBridge.Here.CallStatic(
            JavaClass, "show", null, url, title, closeButtonText, displayTitleBar ? "default" : "notitle", orientation, interceptMailTo, deepLinkScheme);
        return view;
    }

    public void Close() => JavaBridge.Here.CallStatic(JavaClass, "close");

    // ---- What the page tells, by name ----

    public void OnOpen(string parameter) => HasOpened.SafeInvoke(parameter);

    public void OnClose(string parameter)
    {
        HasClosed.SafeInvoke(parameter);
        Object.Destroy();
    }

    public void OnStore(string parameter) => StoreHasOpened.SafeInvoke(parameter);
    public void OnMailTo(string parameter) => MailToHasOpened.SafeInvoke(parameter);
}
