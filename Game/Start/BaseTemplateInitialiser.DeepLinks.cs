using Engine;

namespace Template;

/// <summary>The addresses that lead into the game.</summary>
public abstract partial class BaseTemplateInitialiser
{
    private DeepLinks deepLinks = null!;

    /// <summary>An address has been opened; the flag tells whether it is the player's first session.</summary>
    public event Action<Uri, bool> OnDeepLink
    {
        add => deepLinks.HaveArrived += value;
        remove => deepLinks.HaveArrived -= value;
    }

    public string DeepLinkIdentifier => RuntimeConfiguration.Live?.deepLinkIdentifier ?? "";

    public virtual void RegisterDeepLink(string url) => deepLinks.Register(url);

    public virtual void RegisterDeviceDeepLink(string url)
    {
        if (!string.IsNullOrEmpty(url))
            RegisterDeepLink(url);
    }

    /// <summary>The action hears of every address of this run, also of those that came before.</summary>
    public void RegisterDeepLinkAction(Action<Uri, bool> action) => deepLinks.Listen(action);

    public void UnregisterDeepLinkAction(Action<Uri, bool> action) => deepLinks.HaveArrived -= action;

    private void BeginDeepLinks()
    {
        deepLinks = new DeepLinks(RuntimeConfiguration.Live?.DeepLinkScheme ?? "", FirstSession);
        RegisterDeviceDeepLink(Host.Device.OpenedWith);
        Host.Device.WasOpenedWith += RegisterDeviceDeepLink;
    }

    private void EndDeepLinks() => Host.Device.WasOpenedWith -= RegisterDeviceDeepLink;

    partial void ReadInstallReferrer();
}
