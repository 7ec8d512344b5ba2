/*
 * Holds the crowd near soldiersWanted and offers the soldiers what they share: stations, places to
 * stroll, shots and throws. StartHook fills three quarters of the yard at once, and FrameHook then
 * adds or sends home one soldier per step. A soldier sent home stays in the list until it arrives
 * and calls Dismiss. Open has to hand over the stations before StartHook, or the first soldiers
 * find no work and are scattered about.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Keeps as many soldiers in the yard as wanted, and finds work for each.</summary>
public sealed class Yard : Component
{
    public const int MostSoldiers = 500;

    public static readonly Mesh Rifle = YardModels.Make(YardModels.Rifle);

    private static readonly FigureDress[] dresses =
    [
        FigureDress.Soldier,
        new() { shirt = Colour.Hex("7D9B45") },
        new() { headgear = Colour.Hex("4F6E2C"), trousers = Colour.Hex("D8BC80") },
    ];

    /// <summary>Where soldiers come from and go to.</summary>
    [Needed] public SceneObject? home;
    [Needed] public SceneObject? people;
    [Needed] public Grenades? pit;
    [Needed] public GroundEffects? effects;

    /// <summary>
    /// Written from outside by the keys and the buttons, which keep it between 0 and MostSoldiers;
    /// nothing here checks it.
    /// </summary>
    public int soldiersWanted = 90;

    private readonly List<Recruit> soldiers = [];
    private Station[] stations = [];
    private float sinceArrival;

    /// <summary>Only for things that look nice.</summary>
    public Random Chance { get; } = new(4);

    public Vector3 Home => home!.Transform.Position;

    public IReadOnlyList<Recruit> Soldiers => soldiers;

    public void Open(Station[] places) => stations = places;

    /// <summary>
    /// With 90 wanted, 67 stand here at once, as the division drops the half, and FrameHook brings
    /// the other 23.
    /// </summary>
    protected override void StartHook()
    {
        // The others are still on their way.
        for (var i = 0; i < soldiersWanted * 3 / 4; i++)
            Recruit(isThereAlready: true);
    }

    protected override void FrameHook()
    {
        // The more are missing, the closer they follow each other.
        var pause = MathF.Min(.22f, 6f / Math.Max(1, Math.Abs(soldiersWanted - soldiers.Count)));
        // The pause is .22 seconds up to a difference of 27, and shorter beyond: .1 at 60. What
        // remains of sinceArrival carries over, so a slow frame can take several steps.
        for (sinceArrival += (float)Host.Clock.Delta; sinceArrival >= pause; sinceArrival -= pause)
        {
            // Newcomers are measured against everyone present, departures against those who stay.
            // With 90 here and 65 wanted, 25 are sent off and then no more, though the list still
            // holds the ones walking home.
            if (soldiers.Count < soldiersWanted)
                Recruit(isThereAlready: false);
            else if (Staying() > soldiersWanted)
                soldiers.Find(one => !one.IsLeaving)!.GoHome();
        }
    }

    private int Staying()
    {
        var staying = 0;
        foreach (var soldier in soldiers)
            staying += soldier.IsLeaving ? 0 : 1;
        return staying;
    }

    private void Recruit(bool isThereAlready)
    {
        var soldier = new SceneObject("Soldier", At.Point(Home, 0))
        {
            new NavAgent { speed = 2.6f + Chance.NextSingle() * .5f }.As(out var agent),
            new Animator { controller = Drill.Soldier, keepsState = true }.As(out var animator),
            new Figure { dress = dresses[Chance.Next(dresses.Length)], skin = Figure.Skins[Chance.Next(Figure.Skins.Length)] }.As(out var figure),
            new SphereCollider { centre = new Vector3(0, 1.2f, 0), radius = 1 },
            new Recruit { yard = this, agent = agent, animator = animator, figure = figure }.As(out var recruit),
        };
        soldier.Layer = Layers.People;
        people!.Add(soldier);
        animator.SetFloat("Pose", Chance.Next(2));
        // Nobody marches in step by chance.
        animator.Advance(Chance.NextDouble() * 2);
        soldiers.Add(recruit);
        // Comes last, since it uses the agent, the animator and the figure, and may move the
        // soldier away from Home.
        recruit.Begin(isThereAlready);
    }

    public void Dismiss(Recruit soldier)
    {
        soldiers.Remove(soldier);
        soldier.Object.Destroy();
    }

    /// <summary>A free station, rather a near one.</summary>
    public Station? FindWork(Vector3 from)
    {
        Station? best = null;
        var bestWay = float.MaxValue;
        // Six random draws cost the same for any number of stations, but can miss a free one and
        // return null. Distances are squared, so 9 rules out stations nearer than 3, such as the
        // one just left. The caller has to set IsTaken.
        for (var i = 0; i < 6 && stations.Length > 0; i++)
        {
            var station = stations[Chance.Next(stations.Length)];
            var way = Vector3.DistanceSquared(station.Place, from);
            if (station.IsTaken || way < 9 || way > bestWay)
                continue;
            best = station;
            bestWay = way;
        }
        return best;
    }

    public Vector3 SomewhereOnTheWay()
    {
        var place = new Vector3(Chance.NextSingle() * 58 - 29, 0, Chance.NextSingle() * 40 - 20);
        return Host.Navigation.Nearest(place, 10, out var free) ? free : Home;
    }

    public void Fire(Figure shooter)
    {
        // The point lies .95 along the hand's +z, the direction in which the Rifle mesh points,
        // and is carried into the world by the bone.
        var muzzle = Vector3.Transform(new Vector3(0, 0, .95f), shooter.Bone(FigurePart.Grip));
        effects!.Shot(muzzle, shooter.Transform.Forward);
        Host.Audio.PlayOneOf("rifle", SoundGroups.Effects, .35, muzzle);
    }

    public void Throw(Figure thrower) => pit!.Throw(thrower.Bone(FigurePart.Grip).Translation, thrower.Transform.Forward);
}
