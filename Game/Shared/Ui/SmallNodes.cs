/*
 * Small node types for the interface's data: two bind the generic selector to one enumeration
 * each, one adds a sprite name, and one only derives an asset type.
 */
using Halvik.Ui;

namespace Template;

public class UiConfigurationDataStorageAsset : UiDataStorageAsset;

/// <summary>A picture that is looked up by a name of its own.</summary>
public class UiDataStorageNodeNamedSpriteValue : UiDataStorageNodeSpriteValue
{
    public string spriteName = "";

    /// <summary>
    /// With the sprite name "coin", " (coin)" follows the inherited name.
    /// </summary>
    public override string GetDisplayName(int index, List<Halvik.DataManagement.DataStorageNode> nodeList) => base.GetDisplayName(index, nodeList) + " (" + spriteName + ")";
}

public class UiDataStorageNodeSelectorBannerSetting : UiDataStorageNodeSelectorEnumeration<RuntimeConfiguration.BannerSetting>;

public class UiDataStorageNodeSelectorDebugMenuMode : UiDataStorageNodeSelectorEnumeration<BaseTemplateGameManager.DebugMenuMode>;
