using Engine;

namespace Content;

/// <summary>The base as it may look after months: everything built and bought, and as many soldiers as it holds.</summary>
public static class FullScene
{
    public const string Name = "full", Plain = "full-plain";

    public static void Register()
    {
        Host.Scenes.Register(Name, "The base with everything built and bought, and five hundred soldiers", () => Build(new FullBase()));
        Host.Scenes.Register(Plain, "Every area with its first station only", () => Build(new FullBase { buysUpgrades = false }));
        foreach (var lot in GroundPlan.Lots)
            Host.Scenes.Register($"{Name}-{lot["Area_".Length..].ToLowerInvariant()}", "", () => Build(new FullBase { lot = lot }));
    }

    private static SceneObject Build(FullBase full)
    {
        full.hidesInterface = true;
        var start = StartBook.Build();
        start.Add(full);
        return start;
    }
}
