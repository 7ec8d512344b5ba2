using Engine;

namespace Content;

/// <summary>The base as it may look after months: everything built and bought, and as many soldiers as it holds.</summary>
public static class FullScene
{
    public const string Name = "full";

    public static void Register()
    {
        Host.Scenes.Register(Name, "The base with everything built and bought, and five hundred soldiers", () => Build(null));
        foreach (var lot in GroundPlan.Lots)
            Host.Scenes.Register($"{Name}-{lot["Area_".Length..].ToLowerInvariant()}", "", () => Build(lot));
    }

    /// <param name="lot">The one to look at from close by; none for the whole base.</param>
    private static SceneObject Build(string? lot)
    {
        var start = StartBook.Build();
        start.Add(new FullBase { hidesInterface = true, lot = lot });
        return start;
    }
}
