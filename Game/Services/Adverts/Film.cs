using Engine;

namespace Game.Services;

/// <summary>An advert over the whole screen. One that pays does so only after its countdown.</summary>
public sealed class Film(int advertiser, bool pays) : Overlay
{
    private const double LengthSeconds = 5;

    private readonly double began = Host.Clock.UnscaledTime;

    public event Action? HasBeenClicked;

    /// <summary>Whether it was watched to its end.</summary>
    public event Action<bool>? HasEnded;

    /// <summary>Which of the invented advertisers it is for, from 1.</summary>
    public int Advertiser => advertiser;

    public bool Pays => pays;

    public double SecondsLeft => Math.Max(0, LengthSeconds - (Host.Clock.UnscaledTime - began));

    /// <summary>From 0 to 1.</summary>
    public float Progress => (float)(1 - SecondsLeft / LengthSeconds);

    public bool IsOver => SecondsLeft == 0;

    public void Click() => HasBeenClicked?.Invoke();

    public override void Leave()
    {
        if (!IsOpen)
            return;
        var watched = IsOver;
        Close();
        HasEnded?.Invoke(watched);
    }
}
