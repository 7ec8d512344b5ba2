using Engine;

namespace Content.Panels;

/// <summary>What the made-up player has chosen and told about himself.</summary>
public sealed class TourPlayer
{
    public string Name { get; set; } = "";
    public string Mail { get; set; } = "";
    public bool Vibrates { get; set; } = true;
    public bool WantsNotifications { get; set; }

    public bool HearsSound
    {
        get => Host.Audio.Volume > 0;
        set => Host.Audio.Volume = value ? 1 : 0;
    }
}
