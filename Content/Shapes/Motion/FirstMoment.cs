using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Lies over a popup that has just come. A press that was meant for what stood there before would close it unread.</summary>
public sealed class FirstMoment : Component, IPointerTarget
{
    private const double Seconds = .7, LongestWay = 2;

    /// <summary>Opens this popup after a delay. Whoever pressed it expects the popup: time runs from then.</summary>
    public UiDataStorageNodeButton? wayHere;

    private double shownSince, askedForAt = double.NegativeInfinity;

    public bool TakesPointers => Host.Clock.UnscaledTime - shownSince < Seconds;

    /// <summary>The last part of a popup, so that it covers all others.</summary>
    public static Box Build(UiDataStorageNodeButton? wayHere = null) => new("First moment") { new FirstMoment { wayHere = wayHere } };

    /// <summary>Everywhere, also while the popup is still sliding in.</summary>
    public bool IsAt(Vector2 screenPoint, Camera? camera) => true;

    protected override void CreateHook() => wayHere.Live?.pressedAction += Ask;

    protected override void DestroyHook() => wayHere.Live?.pressedAction -= Ask;

    protected override void EnableHook() => shownSince = Host.Clock.UnscaledTime - askedForAt < LongestWay ? askedForAt : Host.Clock.UnscaledTime;

    private void Ask() => askedForAt = Host.Clock.UnscaledTime;
}
