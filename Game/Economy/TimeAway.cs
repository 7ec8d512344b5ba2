using Engine;
using Halvik;

namespace Template;

/// <summary>
/// Knows when the player left and how long that is ago. In play the moment moves along with every save, so that a game that
/// is killed does not pay the same night twice.
/// </summary>
internal sealed class TimeAway(IdleTemplateGameManager game)
{
    public const string BootKey = "IdleGameManager_OfflineBoot";
    private const string WallKey = "IdleGameManager_OfflineRealTime";
    private const string LegacyWallKey = "IdleGameManager_OfflineTime";
    private const string SteadyKey = "IdleGameManager_OfflineUptime";

    private Moment? departure;

    /// <summary>A moment on both clocks, and in which run of the machine it was; 0 if nobody knows.</summary>
    private readonly record struct Moment(double Wall, double Steady, int Boot);

    /// <summary>
    /// The player plays. Before the start has come this far, and while paused, the saved times belong to the last absence:
    /// whoever closes the game at the splash keeps the night's pay.
    /// </summary>
    public bool IsPlaying { get; private set; }

    public double Wall
    {
        get => Save.GetDouble(WallKey, Save.HasKey(LegacyWallKey) ? Save.GetInt(LegacyWallKey) : game.RealEpochSeconds);
        set => Save.SetDouble(WallKey, value);
    }

    public double Steady
    {
        get => Save.GetDouble(SteadyKey, SteadyTime.Now);
        set
        {
            Save.SetDouble(SteadyKey, value);
            Save.SetInt(BootKey, ThisBoot);
        }
    }

    /// <summary>Seconds since the player last left, also while he is back.</summary>
    public int SinceDeparture => Between(Departure, Now);

    /// <summary>How long the last absence was.</summary>
    public int Last => Between(Departure, new Moment(game.OnlineTime, game.OnlineUptime, ThisBoot));

    public double DepartureWall => Departure.Wall;
    public double DepartureSteady => Departure.Steady;

    private SaveGameManager Save => game.SaveGameManager;
    private Moment Now => new(game.RealEpochSeconds, SteadyTime.Now, ThisBoot);
    private Moment Stored => new(Wall, Steady, Save.GetInt(BootKey));
    private Moment Departure => departure ?? Stored;

    // Only a hash, for saves leave the machine.
    private static int ThisBoot => Host.Clock.Boot.Length > 0 ? Numbers.StableHash(Host.Clock.Boot) : 0;

    public void Leave()
    {
        Stamp();
        departure = null;
        IsPlaying = false;
    }

    /// <summary>Whole seconds away. From now on, time counts as played.</summary>
    public int Return()
    {
        departure = Stored;
        IsPlaying = true;
        return Last;
    }

    public void Stamp()
    {
        game.OfflineTime = game.RealEpochSeconds;
        game.OfflineUptime = SteadyTime.Now;
    }

    private static int Between(Moment from, Moment to)
    {
        var steady = Numbers.ToInt(to.Steady - from.Steady);
        var wall = Numbers.ToInt(to.Wall - from.Wall);
        var isKnown = from.Boot != 0 && to.Boot != 0;
        // The steady clock ignores changes of the date. It only goes back if two starts of the machine have one name.
        if (isKnown && from.Boot == to.Boot && steady >= 0)
            return steady;
        // The steady clock began anew in between, and may by now stand above its old value.
        return Math.Max(!isKnown && steady > 0 ? steady : wall, 0);
    }
}
