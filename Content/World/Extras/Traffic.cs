using System.Numerics;
using Engine;

namespace Content;

/// <summary>Where tanks and buggies drive, people look before they cross: they wait until the track before them is clear.</summary>
public sealed class Traffic(Crowd crowd)
{
    /// <summary>Beside, behind and before a vehicle, in its own measures.</summary>
    private const float Side = 1.5f, Behind = -2.4f, Before = 3.6f;

    /// <summary>How far people look.</summary>
    private const float Step = 1.1f, Near = 7;

    private readonly List<PathCart> vehicles = [.. Host.Scenes.FindAll<PathCart>()];
    private readonly List<Extra> waiting = [];

    public void Live()
    {
        for (var i = 0; i < waiting.Count; i++)
            waiting[i].Agent.Stopped = false;
        waiting.Clear();
        for (var i = 0; i < vehicles.Count; i++)
        {
            if (vehicles[i].Live is { ActiveAndEnabled: true, speed: > .1f } vehicle)
                Pass(vehicle.Transform);
        }
    }

    private void Pass(Transform vehicle)
    {
        Vector3 place = vehicle.Position, ahead = vehicle.Forward, right = vehicle.Right;
        for (var i = 0; i < crowd.People.Count; i++)
        {
            var person = crowd.People[i];
            if (person.IsThere || !person.Object.Active)
                continue;
            var here = person.Transform.Position - place;
            if (MathF.Abs(here.X) > Near || MathF.Abs(here.Z) > Near || IsInTheWay(here) || !IsInTheWay(here + person.Transform.Forward * Step))
                continue;
            person.Agent.Stopped = true;
            waiting.Add(person);
        }

        bool IsInTheWay(Vector3 from) => MathF.Abs(Vector3.Dot(from, right)) < Side && Vector3.Dot(from, ahead) is > Behind and < Before;
    }
}
