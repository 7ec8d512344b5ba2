using Engine;
using Game;

namespace Content;

/// <summary>One place of a lot where people train. The trainee stands at its own position; props are built around it.</summary>
public sealed record StationDesign(float X, float Z, float Yaw = 0)
{
    public Action<Spot, Dress>? Props { get; init; }

    /// <summary>How people train here, where neither a set nor a field to walk in says it. The number tells stations apart.</summary>
    public Func<int, Activity>? Activity { get; init; }

    /// <summary>For groups that walk about: the box they stay in, in the lot's own measures.</summary>
    public Field? Walk { get; init; }

    /// <summary>For groups whose people each have a place of their own, in the lot's measures.</summary>
    public Place[] Places { get; init; } = [];

    /// <summary>What the group shoots at, in the lot's measures, looking at those who should.</summary>
    public Place[] Targets { get; init; } = [];

    /// <summary>What moves here by itself, with its own actors; the number tells stations apart.</summary>
    public Func<Workshop, int, SceneObject>? Set { get; init; }
}

/// <summary>
/// How a training area looks, in its own measures: x to the right, z to the back, the queue in front at -z.
/// Tall things stand at the back, people in front. The title stands on the name board until the game fills it.
/// </summary>
public sealed record LotDesign(string Name, string Title, Colour Surface)
{
    /// <summary>How high the island lies: props stand on it.</summary>
    public const float Ground = .15f;

    /// <summary>Stands for the lot on its menu, its emblem and in texts.</summary>
    public required string Icon { get; init; }

    /// <summary>How far to the right of its name board the emblem stands that is seen from afar.</summary>
    public float EmblemRight { get; init; }

    /// <summary>The colour of its menu.</summary>
    public required Colour Theme { get; init; }

    /// <summary>What hangs over it while people train.</summary>
    public LotAir.Look Air { get; init; } = LotAir.Dust;

    /// <summary>The bool of a person's animator that holds while they train here: a mask worn, a pack, a rifle ready.</summary>
    public string? Gait { get; init; }

    /// <summary>What is heard while people train here; none where engines and shots are loud enough.</summary>
    public LotVoice? Voice { get; init; }

    /// <summary>What stands there whatever the number of stations.</summary>
    public required Action<Spot, Dress> Scenery { get; init; }

    public required StationDesign[] Stations { get; init; }

    /// <summary>Somebody who belongs to the lot and never leaves it.</summary>
    public Func<SceneObject>? Staff { get; init; }

    /// <summary>Boxes that nobody can walk through.</summary>
    public Field[] Solid { get; init; } = [];

    /// <summary>The rounded island with its cream kerb.</summary>
    public static void Island(Spot spot, Dress dress, Colour surface)
    {
        spot.Loft(Modeller.Rounded(GroundPlan.LotWidth, GroundPlan.LotDepth, 1.3f), [new(0), new(.14f, .16f, dress.kerb.Times(.97f))], dress.kerb);
        spot.Paint(Modeller.Rounded(GroundPlan.LotWidth - .9f, GroundPlan.LotDepth - .9f, .95f), .152f, surface);
    }

    /// <summary>Paint on a lot's surface: layer 1 lies lowest.</summary>
    public static float Layer(int layer) => .152f + layer * .006f;
}
