using Halvik.Extensions;

namespace Template;

/// <summary>The addresses this game was opened with. Whoever listens late hears of all the earlier ones.</summary>
internal sealed class DeepLinks(string scheme, bool firstSession)
{
    private readonly List<Uri> links = [];
    private Action<Uri, bool>? heard;

    public event Action<Uri, bool> HaveArrived
    {
        add => heard += value;
        remove => heard -= value;
    }

    public void Register(string url)
    {
        // Anybody can send an address; one that means nothing here is no fault.
        if (!Uri.TryCreate(url, UriKind.Absolute, out var uri) || !uri.Scheme.Equals(scheme, StringComparison.OrdinalIgnoreCase))
            return;
        links.Add(uri);
        heard.SafeInvoke(uri, firstSession);
    }

    public void Listen(Action<Uri, bool> action)
    {
        foreach (var uri in links.ToArray())
            action(uri, firstSession);
        heard += action;
    }
}
