/*
 * Adds the main screen's tier, timers and buttons to the inherited nodes of the strip, so that the
 * same object can also be given to Bound.Strip.
 */
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Everything that the game tells its main screen, and hears from it.</summary>
public class HudNodes : StripNodes
{
    public readonly UiDataStorageNodeText tier = new();
    public readonly UiDataStorageNodeStringValue tierNumber = new() { identifier = "0" };
    public readonly UiDataStorageNodeTimer seasonTime = new() { unitLimit = 1 };
    public readonly UiDataStorageNodeTimer videoTime = new();
    public readonly UiDataStorageNodeTimer boostTime = new();
    public readonly UiDataStorageNodeTimer offerTime = new() { unitLimit = 2 };

    public readonly UiDataStorageNodeButton season = new(), video = new(), boost = new(), offer = new(), spin = new(), daily = new();
    public readonly UiDataStorageNodeButton missions = new(), raid = new(), awards = new(), upgrades = new(), store = new();

    /// <summary>
    /// Done here because a field initialiser in C# cannot read another instance field; by now both
    /// exist.
    /// </summary>
    public HudNodes() => tier.substitutionList = [tierNumber];
}
