/*
 * Marches a crew and its bus in, turns two files into one line and sets off four cheers on the
 * way. Place works out all positions from one number, the metres marched, which FrameHook raises
 * while mayEnter is set and SendBack returns to zero. LetIn and SendBack also switch the crew's
 * animation through All, so that it fits the movement.
 */
using System.Numerics;
using Engine;

namespace Content.ProvingGround;

/// <summary>A crew and its bus wait outside the gate. Once they may enter they march in, line up before the lamps, and paper flies.</summary>
public sealed class Parade : Component
{
    private const float Way = 11.6f, WayToGate = 5.5f, Pace = 3, SecondsBetweenCheers = 1.3f;
    private const int People = 6, Cheers = 4;
    private const float BusBehind = -11.6f;
    private const string Stand = "Stand", March = "March", Cheer = "Cheer";

    [Needed] public Animator[] crew = [];
    [Needed] public SceneObject bus = null!;
    [Needed] public Celebration celebration = null!;

    private float gone, sinceCheer;
    private int cheers;
    private bool mayEnter;

    public static SceneObject Build(Yard yard, At at, out Parade parade)
    {
        var manners = new AnimatorController("Parade");
        manners.State(Stand, Clips.Stand);
        manners.State(March, Clips.MarchOn);
        manners.State(Cheer, Clips.Cheer);
        var crew = Enumerable.Range(0, People).Select(i => Yard.Person($"Soldier {i + 1}", manners, At.Ground(0, 0))).ToArray();
        parade = new Parade { crew = [.. crew.Select(static person => person.Get<Animator>()!)] };
        // The entries are evaluated in order: Celebration.Build must fill parade.celebration
        // before the next entry reads it.
        return new("Parade", at)
        {
            crew, parade, Celebration.Build(out parade.celebration), parade.celebration,
            new SceneObject("Bus", At.Ground(0, BusBehind)) { yard.Workshop.Machine("Parade bus", Machines.Bus()) }.As(out parade.bus),
        };
    }

    protected override void StartHook() => Place(0);

    /// <summary>
    /// sinceCheer starts full, so the first cheer waits only for the crew to get half way.
    /// </summary>
    public void LetIn()
    {
        (mayEnter, cheers, sinceCheer) = (true, 0, SecondsBetweenCheers);
        All(March);
    }

    public void SendBack()
    {
        Place(0);
        mayEnter = false;
        All(Stand);
    }

    protected override void FrameHook()
    {
        if (!mayEnter)
            return;
        var seconds = (float)Host.Clock.Delta;
        if (gone < Way)
        {
            // Stops exactly at Way, so the crew starts cheering once and this branch is not
            // entered again.
            Place(Math.Min(gone + seconds * Pace, Way));
            if (gone >= Way)
                All(Cheer);
        }
        sinceCheer += seconds;
        // The first cheer comes at 5.8 m, about 1.9 seconds in, and the others at least 1.3
        // seconds apart, even after the march has ended.
        if (sinceCheer < SecondsBetweenCheers || cheers == Cheers || gone < Way / 2)
            return;
        (sinceCheer, cheers) = (0, cheers + 1);
        celebration.Cheer(crew[People / 2].Transform.Position);
        Host.Audio.PlayOneOf("cheer", SoundGroups.Effects, .8, Transform.Position);
    }

    /// <summary>In two files up to the gate, and from there each to his place in the line.</summary>
    private void Place(float way)
    {
        gone = way;
        var part = Math.Clamp((way - WayToGate) / (Way - WayToGate), 0, 1);
        for (var i = 0; i < People; i++)
        {
            var person = crew[i].Transform;
            // Person 0 walks at X -1 and ends at -6.6, person 1 goes from 1 to -1.2. The six end
            // 1.8 apart between -10.2 and -1.2, clear of the bus at 0.
            var (inFile, inLine) = (new Vector3(i % 2 * 2 - 1, 0, way - i / 2 * 1.9f), new Vector3(i % 2 * 5.4f - i / 2 * 1.8f - 6.6f, 0, Way));
            var ahead = Vector3.Lerp(inFile, inLine, part * part * (3 - 2 * part)) - person.LocalPosition;
            person.LocalPosition += ahead;
            // Faces the step just taken, as a step of no length has no direction, and turns round
            // on arrival.
            person.LocalRotation = way >= Way ? Angles.Turn(0, 180) : way > 0 && ahead.LengthSquared() > 0 ? Angles.Towards(ahead) : Quaternion.Identity;
        }
        bus.Transform.LocalPosition = new(0, 0, way + BusBehind);
    }

    private void All(string manner)
    {
        // Every other person gets .5 when cheering, so neighbours are out of step; marching and
        // standing stay together.
        for (var i = 0; i < crew.Length; i++)
            crew[i].Play(manner, i % 2 * (manner == Cheer ? .5 : 0));
    }
}
