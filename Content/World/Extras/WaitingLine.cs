using System.Numerics;

namespace Content;

/// <summary>People one behind the other. Whoever comes joins at the end; when the first is called, the others step up.</summary>
/// <param name="beside">From a place to where people come along who want to join, so that they don't walk through the others.</param>
public sealed class WaitingLine(Place[] places, Crowd crowd, Vector3 beside = default) : IDestination
{
    private readonly List<Extra> people = [], coming = [];

    public int Count => people.Count;

    /// <summary>Nobody queues before a lot that is not there.</summary>
    public bool IsOpen { get; private set; } = true;

    public bool HasRoom => IsOpen && people.Count + coming.Count < places.Length;

    /// <summary>The first stands in front and waits.</summary>
    public bool IsReady => people.Count > 0 && people[0].IsThere;

    public void Invite(Extra person, float afterSeconds = 0)
    {
        var place = places[people.Count + coming.Count];
        coming.Add(person);
        person.Send(place.Position + beside, place.Yaw, this, afterSeconds);
    }

    /// <summary>Has been standing here all the time.</summary>
    public void Put(Extra person)
    {
        var place = places[people.Count];
        people.Add(person);
        person.Put(place.Position, place.Yaw + crowd.Chance.Next(-12, 13));
    }

    public Extra CallFirst()
    {
        var first = people[0];
        people.RemoveAt(0);
        // Each waits for the one in front to move.
        for (var i = 0; i < people.Count; i++)
            people[i].Send(places[i].Position, places[i].Yaw, this, .25f + i * .2f + crowd.Chance.NextSingle() * .15f);
        ShareTheEnd();
        return first;
    }

    public void Open() => IsOpen = true;

    public void Close()
    {
        IsOpen = false;
        for (var i = 0; i < people.Count; i++)
            crowd.Lead(people[i], i * .3f);
        people.Clear();
        for (var i = 0; i < coming.Count; i++)
            crowd.Lead(coming[i], i * .3f);
        coming.Clear();
    }

    public void HasArrived(Extra person)
    {
        // Others have only stepped up.
        if (!coming.Remove(person))
            return;
        people.Add(person);
        var place = places[people.Count - 1];
        if (place.Position != person.Goal)
            person.Send(place.Position, place.Yaw, this);
        ShareTheEnd();
    }

    /// <summary>Whoever is still on the way heads for a place behind the last; the nearest comes first.</summary>
    private void ShareTheEnd()
    {
        Crowd.NearestFirst(coming, places[0].Position);
        for (var i = 0; i < coming.Count; i++)
        {
            var place = places[people.Count + i];
            coming[i].Redirect(place.Position + beside, place.Yaw);
        }
    }
}
