using System.Numerics;
using Engine;

namespace Content.ProvingGround;

/// <summary>A crew and its bus wait outside the gate. Once they may enter they march in, and paper flies.</summary>
public sealed class Parade : Component
{
    private const float Way = 13.4f, SecondsBetweenCheers = 1.3f;
    private const int People = 6, Cheers = 4;
    private const string Stand = "Stand", March = "March", Cheer = "Cheer";

    [Needed] public Animator[] crew = [];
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
        var crew = Enumerable.Range(0, People).Select(i => Yard.Person($"Soldier {i + 1}", manners, At.Ground(i % 2 * 2 - 1, i / 2 * -1.9f))).ToArray();
        parade = new Parade { crew = [.. crew.Select(static person => person.Get<Animator>()!)] };
        return new("Parade", at)
        {
            crew, parade, Celebration.Build(out parade.celebration), parade.celebration,
            new SceneObject("Bus", At.Ground(0, -11.6f)) { yard.Workshop.Machine("Parade bus", Machines.Bus()) },
        };
    }

    public void LetIn()
    {
        (mayEnter, cheers, sinceCheer) = (true, 0, SecondsBetweenCheers);
        All(March);
    }

    public void SendBack()
    {
        Move(-gone);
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
            Move(Math.Min(seconds * Clips.MarchSpeed, Way - gone));
            if (gone >= Way)
                All(Cheer);
        }
        sinceCheer += seconds;
        if (sinceCheer < SecondsBetweenCheers || cheers == Cheers || gone < Way / 2)
            return;
        (sinceCheer, cheers) = (0, cheers + 1);
        celebration.Cheer(Transform.Position);
        Host.Audio.PlayOneOf("cheer", SoundGroups.Effects, .8, Transform.Position);
    }

    private void Move(float way)
    {
        gone += way;
        Transform.LocalPosition += new Vector3(0, 0, way);
    }

    private void All(string manner)
    {
        for (var i = 0; i < crew.Length; i++)
            crew[i].Play(manner, i % 2 * (manner == Cheer ? .5 : 0));
    }
}
