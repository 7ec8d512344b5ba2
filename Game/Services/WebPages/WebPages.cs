using Engine;
using Halvik;

namespace Game.Services;

/// <summary>
/// Plays the phone's view of web pages: a sheet with the title and the address, and a button that opens the page in the system's browser.
/// </summary>
public sealed class WebPages : StandIn, IJavaObject
{
    public const string JavaClass = "com.halvik.webviewplugin.WebView";

    private const string Listener = "WebView";
    private WebPage? page;

    public WebPages() : base("web")
    {
        Show = Operation("page");
        JavaBridge.Here.Register(JavaClass, this);
    }

    /// <summary>The link by which a page sends the player back into the game when he is done there; none for most pages.</summary>
    public Func<string, string?>? WayBack { get; set; }

    /// <summary>Succeed shows the page; without anybody to see it, it closes by itself.</summary>
    public ServiceControl Show { get; }

    public object? Call(string method, params object?[] arguments)
    {
        switch (method)
        {
            // The phone's activity, address, title, close text, style of the title bar, orientation, whether mail links are taken, deep-link scheme.
            case "show" when arguments is [_, string url, string title, string close, string style, int, bool, string]:
                Show.Ask(url, answer =>
                {
                    if (!answer.Succeeds)
                        return;
                    Host.Scenes.Send(Listener, "OnOpen", url);
                    if (Outside.Here.Look is null)
                        Close(url);
                    else
                        Outside.Here.Open(page = new WebPage(url, title, close, style == "default", () => Close(url), WayBack?.Invoke(url)));
                });
                break;
            case "close":
                page?.Leave();
                break;
        }
        return null;
    }

    private static void Close(string url) => Host.Scenes.Send(Listener, "OnClose", url);
}

/// <summary>What stands on the sheet of a web page.</summary>
public sealed class WebPage(string url, string title, string closeText, bool hasTitleBar, Action closed, string? wayBack = null) : Overlay
{
    public string Url => url;
    public string Title => title;
    public string CloseText => closeText;
    public bool HasTitleBar => hasTitleBar;

    public bool LeadsBack => wayBack is not null;

    public void OpenInBrowser() => Host.Device.Links.Open(url);

    /// <summary>The player has done on the page what it was for.</summary>
    public void GoBack() => Host.Device.OpenWith(wayBack!);

    public override void Leave()
    {
        if (!IsOpen)
            return;
        Close();
        closed();
    }
}
