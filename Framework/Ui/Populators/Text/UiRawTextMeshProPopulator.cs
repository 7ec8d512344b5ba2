/*
 * Shows the words of a raw text node on a Label.
 */
namespace Halvik.Ui;

public class UiRawTextMeshProPopulator : UiTextMeshProPopulatorCommon<UiDataStorageNodeRawText>;
