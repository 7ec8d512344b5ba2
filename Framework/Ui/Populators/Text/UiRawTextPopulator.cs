/*
 * Shows the words of a raw text node on a PlainLabel.
 */
namespace Halvik.Ui;

public class UiRawTextPopulator : UiHostTextPopulatorCommon<UiDataStorageNodeRawText>;
