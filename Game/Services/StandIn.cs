namespace Game.Services;

/// <summary>One service of the world outside, played on this machine.</summary>
public abstract class StandIn(string name)
{
    private readonly List<ServiceControl> operations = [];

    public string Name => name;

    /// <summary>One control for each thing the game can ask.</summary>
    public IReadOnlyList<ServiceControl> Operations => operations;

    /// <summary>Makes the control of an operation. Scripts name it after the service: "store buy".</summary>
    protected ServiceControl Operation(string operation, Func<Outcome>? usual = null)
    {
        var control = new ServiceControl($"{name} {operation}", usual);
        operations.Add(control);
        return control;
    }
}
