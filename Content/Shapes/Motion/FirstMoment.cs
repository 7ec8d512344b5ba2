using System.Numerics;
using Engine;

namespace Content;

/// <summary>Lies over a popup that has just come. A press that was meant for what stood there before would close it unread.</summary>
public sealed class FirstMoment : Component, IPointerTarget
{
    private const double Seconds = .7;

    private double shownSince;

    public bool TakesPointers => Host.Clock.UnscaledTime - shownSince < Seconds;

    /// <summary>The last part of a popup, so that it covers all others.</summary>
    public static Box Build() => new("First moment") { new FirstMoment() };

    /// <summary>Everywhere, also while the popup is still sliding in.</summary>
    public bool IsAt(Vector2 screenPoint, Camera? camera) => true;

    protected override void EnableHook() => shownSince = Host.Clock.UnscaledTime;
}
