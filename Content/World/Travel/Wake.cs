using Engine;

namespace Content;

/// <summary>What a boat under way leaves in the water: two lines that part behind its bow, and foam at its stern.</summary>
public static class Wake
{
    private const float Slowest = .8f;

    /// <summary>Below the hull, whose measures these are.</summary>
    public static SceneObject Build(float width, float length) => new("Wake", At.Point(0, Coast.SeaLevel + .14f, 0))
    {
        Wave(-1, width, length), Wave(1, width, length),
        new SceneObject("Foam", At.Point(0, 0, -length * .42f))
        {
            new Trail { seconds = 1.7f, width = width * .55f, colour = Colour.White.WithAlpha(.55f), slowest = Slowest },
        },
    };

    private static SceneObject Wave(int side, float width, float length) => new(side < 0 ? "Left wave" : "Right wave", At.Point(side * width * .46f, 0, length * .12f))
    {
        new Trail { seconds = 3.2f, width = .42f, colour = Colour.White.WithAlpha(.8f), slowest = Slowest, drift = new(side * 1.3f, 0, 0) },
    };
}
