using Engine;

namespace Content;

/// <summary>The base as it may look after months: everything built and bought, and as many soldiers as it holds.</summary>
public static class FullScene
{
    public const string Name = "full", Plain = "full-plain";

    public static void Register()
    {
        Host.Scenes.Register(Name, "The base with everything built and bought, and five hundred soldiers", () => FullBase.Start(new()));
        Host.Scenes.Register(Plain, "Every area with its first station only", () => FullBase.Start(new() { buysUpgrades = false }));
        foreach (var lot in GroundPlan.Lots)
            Host.Scenes.Register($"{Name}-{lot["Area_".Length..].ToLowerInvariant()}", "", () => FullBase.Start(new() { lot = lot }));
    }
}
