/*
 * Sends trained people to sea. PierLife spreads them over the jetties and limits how many boats
 * are away; each Pier runs its own queue, boarding and voyage. A boat sails from Pier.Live, which
 * clears IsHere; the clip's news that it has left calls Unload, which empties the deck and sets
 * the time until the return, and the news of its arrival sets IsHere again. Without those two
 * events from the animator a boat would stay away.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Four war boats. Whoever has trained enough waits on a jetty, goes aboard and sails off on deck.</summary>
public sealed class PierLife
{
    /// <summary>A harbour without boats looks deserted.</summary>
    private const int MostAtSea = 2;

    private readonly List<Pier> piers = [];
    private readonly Random chance;

    public PierLife(Crowd crowd)
    {
        chance = crowd.Chance;
        for (var jetty = 1; jetty <= GroundPlan.Jetties; jetty++)
            piers.Add(new Pier(crowd, jetty));
    }

    public bool Invite(Extra person, float afterSeconds)
    {
        // A random start spreads people over the jetties, and going round from there tries each
        // once, so false means that all queues are full.
        var first = chance.Next(piers.Count);
        for (var i = 0; i < piers.Count; i++)
        {
            var pier = piers[(first + i) % piers.Count];
            if (!pier.Queue.HasRoom)
                continue;
            pier.Queue.Invite(person, afterSeconds);
            return true;
        }
        return false;
    }

    public void Live()
    {
        var atSea = 0;
        for (var i = 0; i < piers.Count; i++)
            atSea += piers[i].IsHere ? 0 : 1;
        for (var i = 0; i < piers.Count; i++)
        {
            var wasHere = piers[i].IsHere;
            piers[i].Live(maySail: atSea < MostAtSea);
            // Counted on at once, so that two boats ready in the same frame keep to the limit:
            // with one at sea the first may go, and the second then sees 2 and stays.
            atSea += wasHere && !piers[i].IsHere ? 1 : 0;
        }
    }
}

/// <summary>One jetty with its queue and its boat.</summary>
public sealed class Pier : IDestination
{
    /// <summary>Free places on deck, in the measures of the boat.</summary>
    private static readonly Vector3[] deck =
    [
        new(.75f, .5f, 5), new(-.75f, .5f, 4.9f), new(1.35f, .5f, 3.6f), new(-1.35f, .5f, 3.4f), new(1.2f, .5f, 1.4f), new(-1.2f, .5f, 1.2f), new(0, .5f, .7f), new(.5f, .5f, -5), new(-.6f, .5f, -4.8f),
    ];

    private readonly Crowd crowd;
    private readonly Animator animator;
    private readonly SceneObject hull;
    private readonly Place boarding;
    private readonly List<Extra> aboard = [];
    private readonly int number;
    /// <summary>
    /// In port the least time until sailing, at sea the time until the return. It is 0 between
    /// sailing and Unload, which means that no return is due yet.
    /// </summary>
    private float wait;
    /// <summary>
    /// People called from the queue who have not yet reached the boat. They hold a seat, and the
    /// boat does not sail without them.
    /// </summary>
    private int boardingNow;

    public Pier(Crowd crowd, int number)
    {
        this.crowd = crowd;
        this.number = number;
        var boat = Host.Scenes.FindNamed($"Boat {number}")!;
        hull = boat.ChildNamed("Voyage")!;
        animator = boat.Get<Animator>()!;
        boarding = crowd.Plan[$"Jetty {number}/Boarding"];
        var places = new Place[6];
        for (var i = 0; i < places.Length; i++)
            places[i] = boarding with { X = boarding.X - i * 1.3f };
        Queue = new WaitingLine(places, crowd);
        // Staggers the first departures: boat 1 stays at least 13 seconds, boat 2 at least 22.
        wait = 4 + number * 9;
        var news = News.Of(boat);
        news.HasLeft += Unload;
        news.HasArrived += () => IsHere = true;
        // One of them is on its way home when the player first looks.
        if (number == 3)
        {
            IsHere = false;
            animator.SetTrigger(BoatAnimator.Teleport);
            animator.SetTrigger(BoatAnimator.Return);
            animator.Advance(6);
            return;
        }
        for (var seat = crowd.Chance.Next(2, 5); seat > 0 && crowd.HasSomebodyOutside; seat--)
        {
            var passenger = crowd.Enter(asSoldier: true);
            Seat(passenger);
            passenger.FinishLeap();
        }
        for (var waiting = crowd.Chance.Next(1, 4); waiting > 0 && crowd.HasSomebodyOutside; waiting--)
            Queue.Put(crowd.Enter(asSoldier: true));
    }

    public WaitingLine Queue { get; }
    public bool IsHere { get; private set; } = true;

    public void Live(bool maySail)
    {
        if (!IsHere)
        {
            // The test for a wait above 0 lets the trigger fire only in the frame in which the
            // time runs out, not in each one after it.
            if (wait > 0 && (wait -= Host.Clock.DeltaF) <= 0)
                animator.SetTrigger(BoatAnimator.Return);
            return;
        }
        wait -= Host.Clock.DeltaF;
        // Those on their way count as well, so Seat cannot run past the end of the deck.
        if (aboard.Count + boardingNow < deck.Length && Queue.IsReady)
        {
            boardingNow++;
            // The remainder spreads the targets along the boat: the first goes to 4.6, the second
            // to 5.8, the third to 3.4, and then round again.
            Queue.CallFirst().Send(boarding.Position + new Vector3(3.4f + boardingNow % 3 * 1.2f, 0, .6f), 0, this);
            wait = MathF.Max(wait, 4);
        }
        // At least four must be aboard and nobody still walking to the boat.
        if (!maySail || wait > 0 || boardingNow > 0 || aboard.Count < 4)
            return;
        IsHere = false;
        wait = 0;
        animator.SetTrigger(BoatAnimator.Go);
        Host.Audio.Play("boat-horn", SoundGroups.Effects, .5, position: hull.Transform.Position);
        for (var i = 0; i < aboard.Count; i += 2)
            aboard[i].Animator.SetTrigger(PersonAnimator.Wave);
    }

    public void HasArrived(Extra person)
    {
        boardingNow--;
        Seat(person);
    }

    private void Seat(Extra person)
    {
        // The count before the person is added is the number of the next free seat. The angle
        // below uses the count after it, so neighbours face different ways.
        var seat = deck[aboard.Count];
        aboard.Add(person);
        person.Board(hull, seat, number * 40 + aboard.Count * 75);
    }

    private void Unload()
    {
        foreach (var person in aboard)
            crowd.Leave(person);
        aboard.Clear();
        wait = 2 + crowd.Chance.NextSingle() * 7;
    }
}
