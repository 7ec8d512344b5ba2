namespace Engine;

public sealed class HostOptions
{
    /// <summary>Where saves, preferences, caches and logs lie. Tests get a folder of their own.</summary>
    public string DataFolder { get; init; } = "";

    /// <summary>The machine's clocks; without them time passes with the frames only.</summary>
    public IDeviceClock? DeviceClock { get; init; }

    public bool Development { get; init; } =
#if DEVELOPMENT
        true;
#else
        false;
#endif
}
