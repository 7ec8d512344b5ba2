using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// People who walk step aside for one another, and pass those who stand. Only the drawn figures do: their objects keep to
/// their ways, so that nobody arrives late, gets stuck or pushes a queue apart.
/// </summary>
public sealed class ElbowRoom : Component
{
    /// <summary>From middle to middle. Somebody who makes way goes no farther than the most.</summary>
    private const float Room = 1.1f, Most = .85f, Sight = 2.4f, Beside = 2.2f;

    /// <summary>Steps aside and back, in units a second.</summary>
    private const float Quick = 1.5f, Slow = .7f;

    private const float Cell = Sight;
    private const int Cells = 1024;

    private struct Person
    {
        public Figure Figure;
        public NavAgent? Agent;
        public Vector2 Place, Ahead;
        public float Left;
        public int Next;
        public readonly bool Walks => Ahead != default;
    }

    /// <summary>Below it are the stations whose trainees all wait on one spot.</summary>
    public SceneObject? stations;

    private readonly List<NavMeshActivity> groups = [];
    private readonly Dictionary<Figure, Seat> seats = [];
    /// <summary>Where somebody stands beside a spot that he shares with others.</summary>
    private readonly record struct Seat(Vector2 Spot, Vector2 Aside, bool IsTraining);

    /// <summary>Looking for everybody's agent anew would cost more than all the rest.</summary>
    private readonly List<(Figure Figure, NavAgent? Agent)> known = [];

    private readonly int[] firstIn = new int[Cells];
    private Person[] people = new Person[256];
    private int count;

    protected override void StartHook() => stations.Live?.GetAllBelow(groups, inactive: true);

    protected override void LateFrameHook()
    {
        LookRound();
        TakeSeats();
        var seconds = Host.Clock.DeltaF;
        for (var i = 0; i < count; i++)
        {
            ref var person = ref people[i];
            var isSeated = seats.TryGetValue(person.Figure, out var seat) && (seat.IsTraining ? IsFree(person.Place + seat.Aside) : IsNear(person, seat.Spot));
            if (!person.Walks && !isSeated && person.Figure.aside == default)
                continue;
            var goal = isSeated ? seat.Aside : person.Walks ? MakeWay(i) : default;
            var step = goal - person.Figure.aside;
            var most = (goal == default ? Slow : Quick) * seconds;
            person.Figure.aside = step.LengthSquared() <= most * most ? goal : person.Figure.aside + Vector2.Normalize(step) * most;
        }
    }

    /// <summary>In two rows, in the order in which they have come. A group that sets out keeps its distances.</summary>
    private void TakeSeats()
    {
        seats.Clear();
        for (var i = 0; i < groups.Count; i++)
        {
            var trainees = groups[i].CurrentCharacters;
            var spot = groups[i].Transform.Position;
            for (var k = 0; k < trainees.Count; k++)
            {
                if (trainees[k].Live is { } trainee)
                    seats[trainee.toHide[0]] = new(new(spot.X, spot.Z), new Vector2(k % 3 - 1, k / 3) * Beside, groups[i].Started);
            }
        }
    }

    /// <summary>There, or about to arrive: who finds his place with his last steps need not slide to it.</summary>
    private static bool IsNear(in Person person, Vector2 spot)
    {
        if (!person.Walks)
            return Vector2.DistanceSquared(person.Place, spot) < .4f;
        var goal = person.Agent!.Destination;
        return person.Left < Sight && Vector2.DistanceSquared(new(goal.X, goal.Z), spot) < .01f;
    }

    private void LookRound()
    {
        Array.Fill(firstIn, -1);
        count = 0;
        var figures = Host.Drawing.Figures.All;
        if (people.Length < figures.Count)
            people = new Person[figures.Count * 2];
        for (var i = 0; i < figures.Count; i++)
        {
            var figure = figures[i];
            if (i == known.Count)
                known.Add((figure, figure.Object.Get<NavAgent>()));
            else if (known[i].Figure != figure)
                known[i] = (figure, figure.Object.Get<NavAgent>());
            if (!figure.visible)
                continue;
            var position = figure.Transform.Position;
            // Whoever swims, climbs or flies is in nobody's way.
            if (MathF.Abs(position.Y) > .3f)
                continue;
            ref var person = ref people[count];
            person.Figure = figure;
            person.Agent = known[i].Agent;
            person.Place = new(position.X, position.Z);
            person.Ahead = default;
            if (person.Agent.Live is { Pace: > .1f } agent)
            {
                person.Ahead = new Vector2(agent.Velocity.X, agent.Velocity.Z) / agent.Pace;
                person.Left = agent.RemainingDistance;
            }
            ref var first = ref firstIn[CellOf((int)MathF.Floor(person.Place.X / Cell), (int)MathF.Floor(person.Place.Y / Cell))];
            person.Next = first;
            first = count++;
        }
        // Whoever has gone is let go.
        Array.Clear(people, count, people.Length - count);
        known.RemoveRange(figures.Count, known.Count - figures.Count);
    }

    private static int CellOf(int x, int z) => (x * 31 + z * 197) & (Cells - 1);

    /// <summary>Where one of them goes, seen from its way: to the side, or a little behind where the way is narrow.</summary>
    private Vector2 MakeWay(int number)
    {
        ref readonly var me = ref people[number];
        var right = new Vector2(me.Ahead.Y, -me.Ahead.X);
        float push = 0, lag = 0;
        int column = (int)MathF.Floor(me.Place.X / Cell), row = (int)MathF.Floor(me.Place.Y / Cell);
        for (var x = column - 1; x <= column + 1; x++)
        {
            for (var z = row - 1; z <= row + 1; z++)
            {
                for (var i = firstIn[CellOf(x, z)]; i >= 0; i = people[i].Next)
                {
                    if (i == number)
                        continue;
                    var way = people[i].Place - me.Place;
                    // Nobody so far away is in the way, and in a crowd nearly all are.
                    if (way.LengthSquared() > Sight * Sight)
                        continue;
                    push += PushFrom(me, people[i], way, right, number < i);
                    lag = MathF.Max(lag, LagBehind(me, people[i], way, number < i));
                }
            }
        }
        if (push == 0)
            return default;
        // Back in line for the last steps: a place is a place.
        var part = Math.Clamp(me.Left - .3f, 0, 1);
        var aside = right * Math.Clamp(push, -Most, Most) * part;
        return IsFree(me.Place + aside) ? aside : IsFree(me.Place + aside / 2) ? aside / 2 : me.Ahead * (-lag * part);
    }

    private static bool IsFree(Vector2 place) => Host.Navigation.Mesh?.IsFree(place) ?? true;

    /// <summary>Who goes the same way, a step before me.</summary>
    private static float LagBehind(in Person me, in Person other, Vector2 way, bool isFirst)
    {
        var ahead = Vector2.Dot(way, me.Ahead);
        return Vector2.Dot(me.Ahead, other.Ahead) > .5f && (ahead > .02f || ahead > -.02f && isFirst) ? MathF.Max(0, Room - ahead) : 0;
    }

    private static float PushFrom(in Person me, in Person other, Vector2 way, Vector2 right, bool isFirst)
    {
        float ahead = Vector2.Dot(way, me.Ahead), aside = Vector2.Dot(way, right);
        var together = Vector2.Dot(me.Ahead, other.Ahead);
        // Those behind look out for themselves, those in front who go the same way are soon gone, and I may stop before the rest.
        if (ahead < -Room || ahead > (together > .5f ? Room : MathF.Min(Sight, me.Left)) || MathF.Abs(aside) >= Room)
            return 0;
        var isLeft = MathF.Abs(aside) > .06f ? aside < 0 : together <= .5f || isFirst;
        var need = (Room - MathF.Abs(aside)) * (other.Walks ? .55f : 1);
        return (isLeft ? need : -need) * Math.Clamp((Sight - MathF.Abs(ahead)) / (Sight - Room), 0, 1);
    }
}
