/*
 * Shows a text node's words, found by key, on a PlainLabel.
 */
namespace Halvik.Ui;

public class UiTextPopulator : UiHostTextPopulatorCommon<UiDataStorageNodeText>;
