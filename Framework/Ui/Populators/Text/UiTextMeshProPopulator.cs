/*
 * Shows a text node's words, found by key, on a Label.
 */
namespace Halvik.Ui;

public class UiTextMeshProPopulator : UiTextMeshProPopulatorCommon<UiDataStorageNodeText>;
