using Engine;

namespace Content;

/// <summary>Four war boats at their jetties. Whoever has trained enough goes aboard.</summary>
public sealed class PierLife(Crowd crowd) : IDestination
{
    public void Invite(Extra person, float afterSeconds)
    {
        var boarding = crowd.Plan[$"Jetty {crowd.Chance.Next(GroundPlan.Jetties) + 1}/Boarding"];
        person.Send(boarding.Position, boarding.Yaw, this, afterSeconds);
    }

    public void HasArrived(Extra person) => crowd.Leave(person);
}
