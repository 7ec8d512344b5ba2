namespace Engine;

/// <summary>Stands in for a phone's vibrator: a desktop cannot shake, so patterns are remembered, nothing more.</summary>
public sealed class Haptics
{
    /// <summary>The player wants it.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>The device has a vibrator. No desktop has.</summary>
    public bool Available { get; set; }

    /// <summary>Milliseconds: one number, or pause and vibration in turn.</summary>
    public string LastPattern { get; private set; } = "";
    public int Count { get; private set; }

    public void Play(string pattern)
    {
        LastPattern = pattern;
        Count++;
    }
}
