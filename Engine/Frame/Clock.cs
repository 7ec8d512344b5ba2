namespace Engine;

/// <summary>
/// All times of the game. The frame advances them, tests may set them, and nothing else reads the system's time.
/// Game time stays the same through a whole frame.
/// </summary>
public sealed class Clock
{
    /// <summary>Seconds between two physics steps.</summary>
    public const double StepDelta = .02;

    private const double ShortestSleep = 2, LongestFrame = 60;

    private double scale = 1, ahead;

    /// <summary>Counts frames, from 1.</summary>
    public int Frame { get; set; } = 1;

    /// <summary>Game time in scaled seconds; may stand still.</summary>
    public double Time { get; set; }
    public double Delta { get; set; }

    public double UnscaledTime { get; set; }
    public double UnscaledDelta { get; set; }

    /// <summary>Seconds since the process started. May be read from other threads.</summary>
    public double Real { get; set; }

    /// <summary>Seconds since the device started, sleep included. Offline earnings rest on it.</summary>
    public double Steady { get; set; }

    /// <summary>Names this start of the device; the steady clock means something only within one. Empty where nobody can tell.</summary>
    public string Boot { get; set; } = "";

    /// <summary>The wall clock, in UTC.</summary>
    public DateTime Wall { get; set; } = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>The calendar's time zone.</summary>
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public DateTime Local => TimeZoneInfo.ConvertTimeFromUtc(Wall, Zone);

    /// <summary>How fast game time runs; 0 stops it.</summary>
    public double Scale
    {
        get => scale;
        set => scale = double.IsFinite(value) ? Math.Max(value, 0) : scale;
    }

    /// <summary>Delta in single precision, for movement.</summary>
    public float DeltaF => (float)Delta;

    /// <summary>Where the window's host takes real, steady and wall time from. Without one, they advance with the frames.</summary>
    public IDeviceClock? Device { get; set; }

    internal void Advance(double delta)
    {
        UnscaledDelta = delta;
        UnscaledTime += delta;
        Delta = delta * Scale;
        Time += Delta;
        if (Device is null)
            Pass(delta);
        else
            ReadDevice();
    }

    internal void ReadDevice()
    {
        if (Device is not { } device)
            return;
        Real = device.Real + ahead;
        Steady = device.Steady + ahead;
        Wall = device.Wall.AddSeconds(ahead);
    }

    /// <summary>Only the steady clock goes on while the machine sleeps. On Windows both do, but no frame lasts a minute.</summary>
    internal bool DeviceHasSlept => Device is { } device
        && (device.Steady - Steady - (device.Real - Real) > ShortestSleep || device.Steady + ahead - Steady > LongestFrame);

    /// <summary>Time that passes without frames, as while asleep. Beside a machine's clocks the game's stay ahead from then on.</summary>
    public void Pass(double seconds)
    {
        if (Device is not null)
            ahead += seconds;
        Real += seconds;
        Steady += seconds;
        Wall = Wall.AddSeconds(seconds);
    }
}

/// <summary>The clocks of the machine that the game runs on.</summary>
public interface IDeviceClock
{
    double Real { get; }
    double Steady { get; }
    DateTime Wall { get; }

    /// <summary>Another text after each start of the machine, or none where nothing can tell.</summary>
    string Boot { get; }
}
