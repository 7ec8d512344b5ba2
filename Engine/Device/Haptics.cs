namespace Engine;

/// <summary>A desktop cannot shake: patterns are accepted and remembered, nothing more.</summary>
public sealed class Haptics
{
    public bool Enabled { get; set; } = true;
    public string LastPattern { get; private set; } = "";
    public int Count { get; private set; }

    public void Play(string pattern)
    {
        if (!Enabled)
            return;
        LastPattern = pattern;
        Count++;
    }
}
