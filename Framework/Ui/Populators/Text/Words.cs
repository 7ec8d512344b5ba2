/*
 * Gives the text populators one Text to read, whatever type of node they show. Of picks the class
 * by the node's type and passes on the designed text as the default. Localised words subscribe to
 * the manager's language event, so whoever calls Of has to call Forget when done.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>The node's own words, or what stands on the component.</summary>
internal abstract class NodeWords
{
    public abstract string Text { get; }

    /// <summary>
    /// A node that is no longer live also ends in the exception.
    /// </summary>
    public static NodeWords Of(UiDataStorageNodeTextCommon node, string designed) => node.Live switch
    {
        UiDataStorageNodeText localised => new LocalisedWords(localised, designed),
        UiDataStorageNodeRawText raw => new RawWords(raw, designed),
        _ => throw new NotSupportedException($"{node.GetType().Name} has no words to show."),
    };

    /// <summary>
    /// Raw words have no subscription to give up, so the base does nothing.
    /// </summary>
    public virtual void Forget()
    {
    }
}

internal sealed class RawWords(UiDataStorageNodeRawText node, string designed) : NodeWords
{
    private readonly UiPopulator.StringValue value = new(node.text, designed);

    public override string Text => value.Value;
}

/// <summary>Words by their key. The component's own text counts as a key, too, and follows the language.</summary>
internal sealed class LocalisedWords : NodeWords
{
    private readonly UiPopulator.LocalisationValue value;
    /// <summary>
    /// Kept from the constructor, so that Forget unsubscribes from the same manager without asking
    /// the node.
    /// </summary>
    private readonly UiManager? manager;

    public LocalisedWords(UiDataStorageNodeText node, string designed)
    {
        value = new UiPopulator.LocalisationValue(node.text, designed);
        manager = node.Manager;
        if (manager != null)
            manager.LanguageHasChanged += Refresh;
    }

    public override string Text => value.Value.Value;

    public override void Forget()
    {
        if (manager.Live is { } known)
            known.LanguageHasChanged -= Refresh;
    }

    private void Refresh() => value.Default.Refresh();
}
