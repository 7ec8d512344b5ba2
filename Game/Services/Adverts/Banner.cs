using Halvik.Utilities.Adverts;

namespace Game.Services;

/// <summary>A strip with an advert, at one place of the screen. Once made, it stays for the whole run.</summary>
public sealed class Banner(string unit, MaxBannerPosition position) : Overlay
{
    public event Action? HasBeenClicked;

    public string Unit => unit;
    public MaxBannerPosition Position => position;
    public string Placement { get; set; } = "";

    /// <summary>Which of the invented advertisers it is for, from 1; 0 before the first.</summary>
    public int Advertiser { get; set; }

    /// <summary>The game wants it seen.</summary>
    public bool IsWanted { get; set; }

    public override bool CoversGame => false;

    public void Click() => HasBeenClicked?.Invoke();

    public override void Leave()
    {
        // The back key is not meant for it.
    }
}
