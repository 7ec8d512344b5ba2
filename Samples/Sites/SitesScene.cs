using Engine;

namespace Content;

/// <summary>How lots open: locked, a site that grows, and the finished lot.</summary>
public static class SitesScene
{
    public static void Register() => Host.Scenes.Register("sites", "Lots that are bought one after the other, built and opened", () =>
    {
        var start = StartBook.Build();
        start.Add(new SiteShow());
        return start;
    });
}
