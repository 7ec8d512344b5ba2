using System.Numerics;
using Engine;

namespace Content;

/// <summary>The queue and the stations of one lot.</summary>
public sealed class LotLife : IDestination
{
    private readonly Crowd crowd;
    private readonly SceneObject built;
    private readonly List<Training> stations = [];
    private readonly Place exit;

    public LotLife(Crowd crowd, SceneObject lot)
    {
        this.crowd = crowd;
        built = lot.ChildNamed("Built")!;
        exit = crowd.Plan[$"{lot.Name}/Exit"];
        Queue = new Line([.. crowd.Plan.Row($"{lot.Name}/Queue")], crowd.Chance);
        foreach (var child in built.Children)
        {
            if (child.Name.StartsWith("Station ", StringComparison.Ordinal))
                stations.Add(new Training(crowd, this, child, Exercise.Of(lot.Name)));
        }
        foreach (var station in stations)
            station.Fill();
        for (var waiting = crowd.Chance.Next(2, 5); waiting > 0 && crowd.HasSomebodyOutside; waiting--)
            Queue.Put(crowd.Enter(asSoldier: true));
    }

    public Line Queue { get; }
    public Vector3 Place => exit.Position;
    public bool IsOpen => built.Active;

    public void Live()
    {
        for (var i = 0; i < stations.Count; i++)
        {
            stations[i].Live();
            if (stations[i].HasRoom && Queue.IsReady && IsOpen)
                stations[i].Call(Queue.CallFirst());
        }
    }

    public void SendOut(Extra person, float afterSeconds) => person.Send(exit.Position, exit.Yaw, this, afterSeconds);

    /// <summary>At the exit, with something learned.</summary>
    public void HasArrived(Extra person) => crowd.Lead(person);
}
