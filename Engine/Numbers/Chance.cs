namespace Engine;

/// <summary>Random numbers. The game's own source can be given a seed; what only looks nice draws from the other one.</summary>
public static class Chance
{
    // A new game draws new luck, whatever the last one was seeded with.
    private static Luck Own => Host.Own<Luck>();

    public static void Seed(int seed) => (Own.Game, Own.Looks) = (new Random(seed), new Random(seed));

    /// <summary>A whole number below the top.</summary>
    public static int Range(int from, int below) => below <= from ? from : Own.Game.Next(from, below);

    /// <summary>A number up to and including the top.</summary>
    public static float Range(float from, float to) => from + (to - from) * (float)(Own.Game.Next(0, 0x1000001) / (double)0x1000000);

    /// <summary>For things that nobody counts on: a wobble, a colour, a pause.</summary>
    public static float Look(float from, float to) => from + (to - from) * Own.Looks.NextSingle();
    public static int Look(int from, int below) => below <= from ? from : Own.Looks.Next(from, below);

    private sealed class Luck
    {
        public Random Game { get; set; } = new();
        public Random Looks { get; set; } = new();
    }
}
