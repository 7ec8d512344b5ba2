namespace Content;

/// <summary>People one behind the other. Whoever comes joins at the end; when the first is called, the others step up.</summary>
public sealed class WaitingLine(Place[] places, Crowd crowd) : IDestination
{
    private readonly List<Extra> people = [];
    private int coming;

    public int Count => people.Count;
    /// <summary>Nobody queues before a lot that is not there.</summary>
    public bool IsOpen { get; private set; } = true;

    public bool HasRoom => IsOpen && people.Count + coming < places.Length;

    /// <summary>The first stands in front and waits.</summary>
    public bool IsReady => people.Count > 0 && people[0].IsThere;

    public void Invite(Extra person, float afterSeconds = 0)
    {
        var last = places[Math.Min(people.Count + coming++, places.Length - 1)];
        person.Send(last.Position, last.Yaw, this, afterSeconds);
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
        return first;
    }

    public void Open() => IsOpen = true;

    public void Close()
    {
        IsOpen = false;
        for (var i = 0; i < people.Count; i++)
            crowd.Lead(people[i], i * .3f);
        people.Clear();
    }

    public void HasArrived(Extra person)
    {
        if (people.Contains(person))
            return;
        coming--;
        if (!IsOpen)
        {
            crowd.Lead(person, .5f);
            return;
        }
        people.Add(person);
        var place = places[people.Count - 1];
        person.Send(place.Position, place.Yaw, this);
    }
}
