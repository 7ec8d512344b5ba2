using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// About 250 people who make the base look alive until the game's own recruits move in. They come by bus and ferry, queue at
/// the gates, train on the lots and leave by boat or as a marching block. Only their tests know of them: to remove
/// them, delete this folder, ExtrasTests and the line that adds them.
/// </summary>
public sealed class Crowd : Component, IDestination
{
    public int number = 250;
    [Needed] public ParticleSystem? confetti;
    [Needed] public Earnings? earnings;

    private static readonly string[] sums = ["+8", "+12", "+15", "+24"];

    private readonly List<Extra> people = [];
    private readonly Stack<Extra> outside = [];
    private readonly List<Figure> uniforms = [], clothes = [];
    private readonly List<Field> avenues = [];
    private readonly WayOut exit;
    private Sound? jingle;

    public Crowd() => exit = new WayOut(this);

    /// <summary>Only for things that look nice.</summary>
    public Random Chance { get; } = new(11);

    public GroundPlan Plan => GroundPlan.Base;
    public IReadOnlyList<Extra> People => people;
    public List<LotLife> Lots { get; } = [];
    public GateLife Gates { get; private set; } = null!;
    public PierLife Piers { get; private set; } = null!;
    public Regiment Regiment { get; private set; } = null!;
    public Traffic Traffic { get; private set; } = null!;

    public static SceneObject Build() => new("Extras")
    {
        new SceneObject("Confetti")
        {
            new ParticleSystem
            {
                playsAtOnce = false, limit = 160, shortestLife = 1, longestLife = 2.2f, slowest = 5, fastest = 12, spreadDegrees = 32, gravity = 9, drag = .8f, box = new(14, .2f, 7),
                startSize = .34f, endSize = .2f, startColour = Palette.Yellow, endColour = Palette.Red,
            }.As(out var confetti),
        },
        new SceneObject("Earnings") { new Earnings().As(out var earnings) },
        new Crowd { confetti = confetti, earnings = earnings },
    };

    protected override void StartHook()
    {
        for (var row = 1; row <= 4; row++)
            avenues.Add(Plan.Field($"Avenue {row}"));
        avenues.Add(Plan.Field("Gate yard"));
        var lots = Find("Lots")!;
        for (var i = 0; i < number; i++)
            people.Add(Engage(i, lots));
        foreach (var person in people)
            outside.Push(person);

        Piers = new PierLife(this);
        Regiment = new Regiment(this);
        Traffic = new Traffic(this);
        Gates = new GateLife(this);
        foreach (var name in GroundPlan.Lots)
            Lots.Add(new LotLife(this, Find(name)!));
        while (outside.Count > number / 12)
        {
            var walker = Enter(asSoldier: true);
            walker.Put(Somewhere(), Chance.Next(360));
            Lead(walker);
        }
        Object.Add(new BusService { crowd = this });
        Object.Add(new Visits { crowd = this });
        Object.Add(new LotHand { crowd = this });
        Object.Add(new OffDuty { crowd = this });
        Object.Add(new Gulls());
        Object.Add(new Meters { people = people, widestView = 20 });
        // Some have nearly done their time when the player first looks.
        foreach (var person in people)
            person.TrainingsLeft = Chance.Next(0, 10);
    }

    /// <summary>Anything in this world, even what is hidden now.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var root in Object.Scene!.Roots)
        {
            if (root.FindNamed(name).Live is { } found)
                return found;
        }
        return null;
    }

    private Extra Engage(int number, SceneObject lots)
    {
        var isSoldier = number % 2 == 0;
        var path = isSoldier ? $"People/Soldier {number / 2 % PeopleBook.Soldiers + 1}" : $"People/Civilian {number / 2 % PeopleBook.Civilians + 1}";
        var template = Host.Resources.Get<SceneObject>(path)!;
        var person = template.Copy(Object);
        var extra = new Extra();
        person.Add(extra);
        person.Add(new Arms { effects = lots.Get<GroundEffects>(), grenades = lots.Get<Grenades>() });
        person.Active = false;
        extra.Agent.speed = 2.7f + Chance.NextSingle() * .6f;
        if (number < 2 * PeopleBook.Civilians)
            (isSoldier ? uniforms : clothes).Add(template.Get<Figure>()!);
        return extra;
    }

    public bool HasSomebodyOutside => outside.Count > 0;

    /// <summary>Somebody from outside comes into the picture.</summary>
    public Extra Enter(bool asSoldier)
    {
        var person = outside.Pop();
        Dress(person, asSoldier);
        person.TrainingsLeft = Chance.Next(5, 11);
        person.Object.Active = true;
        person.Animator.SetFloat(PersonAnimator.IdleBlend, Chance.Next(6));
        // Nobody moves in step by chance.
        person.Animator.Advance(Chance.NextDouble() * 3);
        return person;
    }

    /// <summary>A civilian has just got off, and looks for a queue at the gates. If all are full, there is always another day.</summary>
    public Extra Welcome(Place at)
    {
        var recruit = Enter(asSoldier: false);
        recruit.Put(at.Position, at.Yaw);
        if (!Gates.Invite(recruit, .3f))
            TurnAway(recruit);
        return recruit;
    }

    public void Celebrate(Vector3 place)
    {
        confetti!.Transform.Position = place + new Vector3(0, .5f, 0);
        confetti.Emit(150);
    }

    /// <summary>Somebody has learned something. The coin is only a promise: nothing is earned here.</summary>
    public void Reward(Extra person)
    {
        if (person.Figure.IsSeen)
            earnings!.Show(person.Figure.Above, sums[Chance.Next(sums.Length)]);
        jingle = Host.Audio.PlayOneOf("graduate", SoundGroups.Effects, .2, person.Transform.Position, 0, jingle) ?? jingle;
    }

    private void TurnAway(Extra person)
    {
        var way = Plan[$"Turning away {Chance.Next(1, 4)}"];
        person.Send(way.Position, way.Yaw, exit, 1);
    }

    public void Dress(Extra person, bool asSoldier)
    {
        var looks = asSoldier ? uniforms : clothes;
        person.Wear(looks[Chance.Next(looks.Count)]);
    }

    /// <summary>Who goes in this order walks through nobody.</summary>
    public static void NearestFirst(List<Extra> people, Vector3 place)
    {
        for (var i = 1; i < people.Count; i++)
        {
            for (var k = i; k > 0 && Way(people[k]) < Way(people[k - 1]); k--)
                (people[k], people[k - 1]) = (people[k - 1], people[k]);
        }

        float Way(Extra person) => Vector3.DistanceSquared(person.Transform.Position, place);
    }

    /// <summary>Out of everybody's sight, until somebody is needed again.</summary>
    public void Leave(Extra person)
    {
        person.Object.Active = false;
        person.Land(Object);
        outside.Push(person);
    }

    /// <summary>Finds the next thing to do for somebody who is free.</summary>
    public void Lead(Extra person, float afterSeconds = 0)
    {
        if (person.TrainingsLeft > 0 && FindLot(person.Transform.Position) is { } lot)
        {
            person.TrainingsLeft--;
            lot.Queue.Invite(person, afterSeconds);
            return;
        }
        if (person.TrainingsLeft == 0 && (Regiment.Invite(person, afterSeconds) || Piers.Invite(person, afterSeconds)))
            return;
        person.Send(Somewhere(), Chance.Next(360), this, afterSeconds);
    }

    /// <summary>The end of a stroll: a look round, and on.</summary>
    public void HasArrived(Extra person) => Lead(person, 1 + Chance.NextSingle() * 4);

    private LotLife? FindLot(Vector3 from)
    {
        LotLife? best = null;
        var least = float.MaxValue;
        for (var i = 0; i < 5; i++)
        {
            var lot = Lots[Chance.Next(Lots.Count)];
            var way = Vector3.Distance(lot.Place, from) + lot.Crowding * 8;
            if (!lot.IsOpen || !lot.Queue.HasRoom || way > least)
                continue;
            best = lot;
            least = way;
        }
        return best;
    }

    private Vector3 Somewhere()
    {
        var field = avenues[Chance.Next(avenues.Count)];
        return new(field.Left + Chance.NextSingle() * field.Width, 0, field.Front + Chance.NextSingle() * field.Depth);
    }

    protected override void FrameHook()
    {
        Traffic.Live();
        Gates.Live();
        Piers.Live();
        Regiment.Live();
        for (var i = 0; i < Lots.Count; i++)
            Lots[i].Live();
    }

    /// <summary>Where nobody sees people go.</summary>
    private sealed class WayOut(Crowd crowd) : IDestination
    {
        public void HasArrived(Extra person) => crowd.Leave(person);
    }
}
