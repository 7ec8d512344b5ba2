using Engine;

namespace Content;

/// <summary>People one behind the other. Whoever comes joins at the end; when the first is called, the others step up.</summary>
public sealed class Line(Place[] places, Random chance) : IDestination
{
    private readonly List<Extra> people = [];
    private int coming;

    public int Count => people.Count;
    public bool HasRoom => people.Count + coming < places.Length;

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
        person.Put(place.Position, place.Yaw + chance.Next(-12, 13));
    }

    public Extra CallFirst()
    {
        var first = people[0];
        people.RemoveAt(0);
        // Each waits for the one in front to move.
        for (var i = 0; i < people.Count; i++)
            people[i].Send(places[i].Position, places[i].Yaw, this, .25f + i * .2f + chance.NextSingle() * .15f);
        return first;
    }

    public void HasArrived(Extra person)
    {
        if (people.Contains(person))
            return;
        coming--;
        people.Add(person);
        var place = places[people.Count - 1];
        person.Send(place.Position, place.Yaw, this);
    }
}
