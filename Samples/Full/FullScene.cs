using Engine;

namespace Content;

/// <summary>The base as it may look after months: everything built and bought, and as many soldiers as it holds.</summary>
public static class FullScene
{
    public static void Register() => Host.Scenes.Register("full", "The base with everything built and bought, and five hundred soldiers", () =>
    {
        var start = StartBook.Build();
        start.Add(new FullBase { hidesInterface = true });
        return start;
    });
}
