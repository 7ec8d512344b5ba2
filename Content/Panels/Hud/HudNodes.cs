using Halvik.Ui;

namespace Content.Panels;

/// <summary>Everything that the game tells its main screen, and hears from it.</summary>
public class HudNodes : StripNodes
{
    public readonly UiDataStorageNodeRawText tier = new();
    public readonly UiDataStorageNodeTimer seasonTime = new() { unitLimit = 1 };
    public readonly UiDataStorageNodeTimer videoTime = new();
    public readonly UiDataStorageNodeTimer boostTime = new();
    public readonly UiDataStorageNodeTimer offerTime = new() { unitLimit = 2 };

    public readonly UiDataStorageNodeButton season = new(), video = new(), boost = new(), offer = new(), spin = new(), daily = new();
    public readonly UiDataStorageNodeButton missions = new(), raid = new(), awards = new(), upgrades = new(), store = new();
}
