/*
 * Builds the final string of a text node: placeholders in braces are replaced by the texts of
 * other nodes, then prefix and suffix are added. Format is the entry that respects
 * bypassFormatting; FormatText does the work through a private FormattedText, which cuts a text
 * into pieces once and joins them again only after a change. Derived nodes supply Assigned and
 * AssignedText from a localised key, a raw string, the product name or the version. Nodes may
 * refer to each other, and the formatting flag ends such circles.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>What every text of a panel has in common: placeholders, a prefix, a suffix and its looks.</summary>
public abstract class UiDataStorageNodeTextCommon : UiDataStorageNode, IUiDataStorageTextSubstitution
{
    public StringValue prefix = new();
    public StringValue suffix = new();
    public ColourValue colour = new();
    public FontValue font = new();
    public TextMeshProFontValue proFont = new();
    public FontStyleValue fontStyle = new();
    public TextMeshProFontStyleValue proFontStyle = new();
    public FloatValue fontSize = new();
    public FloatValue fontScale = new();

    /// <summary>Whose texts replace {identifier}, in the order of looking.</summary>
    [UiDataStorageNodeFilter(typeof(IUiDataStorageTextSubstitution))]
    public UiDataStorageNode?[] substitutionList = [];

    /// <summary>Shows the text as it is.</summary>
    public bool bypassFormatting;

    private readonly FormattedText formatted = new();

    // Two texts that contain each other would never end.
    private bool formatting;

    public virtual string SubstitutionIdentifier => identifier;
    public abstract bool Assigned { get; }
    public abstract string AssignedText { get; }

    /// <summary>
    /// Only this entry looks at bypassFormatting; a direct call to FormatText still replaces
    /// placeholders and adds prefix and suffix.
    /// </summary>
    public virtual string Format(string originalText) => bypassFormatting ? originalText : FormatText(originalText);

    public virtual string FormatText(string originalText)
    {
        // While this is set, a node that contains this one leaves its placeholder standing instead
        // of calling back. If A holds {B} and B holds {A}, the text of A shows B's text with {A}
        // still in it.
        formatting = true;
        try
        {
            return formatted.Get(originalText, prefix.Assigned ? prefix.Value : null, suffix.Assigned ? suffix.Value : null, substitutionList);
        }
        finally
        {
            // Reset even after an exception, or the node would count as busy for good and its
            // placeholder would never be filled again.
            formatting = false;
        }
    }

    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        for (var i = 0; i < substitutionList.Length; i++)
            substitutionList[i] = referenceMap.Remap(substitutionList[i]);
        // The entries were changed inside the same array, which Get compares only by reference, so
        // the old pieces must be dropped by hand.
        formatted.Forget();
    }

    /// <summary>
    /// The last text together with what it was made of. Texts are formatted in every frame, and nearly always nothing has changed:
    /// then the same string comes back.
    /// </summary>
    private sealed class FormattedText
    {
        /// <summary>
        /// Empty when the text has no complete placeholder; Get then uses the text directly.
        /// </summary>
        private readonly List<Piece> pieces = [];
        private string? original, prefix, suffix;
        private UiDataStorageNode?[]? substitutions;
        private string result = "";

        /// <summary>
        /// A stretch of plain text, or a placeholder with the node found for it. Text keeps the
        /// braces, so it can be shown when the node has nothing to give.
        /// </summary>
        private sealed class Piece(string text, IUiDataStorageTextSubstitution? node)
        {
            public readonly string Text = text;
            public readonly IUiDataStorageTextSubstitution? Node = node;
            public string Shown = text;
        }

        public string Get(string? text, string? newPrefix, string? newSuffix, UiDataStorageNode?[] newSubstitutions)
        {
            text ??= "";
            var same = text == original && newPrefix == prefix && newSuffix == suffix && newSubstitutions == substitutions;
            // Cutting depends on the text and the list alone; a new prefix or suffix needs only
            // the joining below.
            if (text != original || newSubstitutions != substitutions)
                Cut(text, substitutions = newSubstitutions);
            foreach (var piece in pieces)
            {
                // Plain text and unknown identifiers have no node and keep showing their own text.
                if (piece.Node.Live is not { } node)
                    continue;
                // Already formatted by the node it comes from, and never searched again.
                var inserted = (IsFormatting(node) ? null : node.Replacement) ?? piece.Text;
                // The loop goes on after a difference, because each piece must hold its new text
                // before they are joined.
                same &= inserted == piece.Shown;
                piece.Shown = inserted;
            }
            if (same)
                return result;
            (original, prefix, suffix) = (text, newPrefix, newSuffix);
            // The inserted texts are joined as they are, so braces inside them are not taken for
            // placeholders.
            var inner = pieces.Count == 0 ? text : string.Concat(pieces.Select(piece => piece.Shown));
            return result = newPrefix is null && newSuffix is null ? inner : newPrefix + inner + newSuffix;
        }

        public void Forget()
        {
            // Get never compares with a null text, as it turns null into an empty string, so this
            // forces a new cut.
            original = null;
            pieces.Clear();
        }

        private void Cut(string text, UiDataStorageNode?[] substitutions)
        {
            pieces.Clear();
            if (substitutions.Length == 0)
                return;
            var copied = 0;
            // For "Hi {name}!" this yields "Hi " and "{name}", and the step after the loop adds
            // "!". The variable copied marks the end of what is already in pieces, and each search
            // resumes there.
            for (var open = text.IndexOf('{'); open >= 0; open = text.IndexOf('{', copied))
            {
                // An opening brace without a closing one ends the search, and the rest stays plain
                // text.
                var close = text.IndexOf('}', open);
                if (close < 0)
                    break;
                if (open > copied)
                    pieces.Add(new Piece(text[copied..open], null));
                copied = close + 1;
                pieces.Add(new Piece(text[open..copied], Find(text[(open + 1)..close], substitutions)));
            }
            // With no piece so far the list stays empty, which tells Get to use the text whole.
            if (pieces.Count > 0 && copied < text.Length)
                pieces.Add(new Piece(text[copied..], null));
        }

        private static bool IsFormatting(IUiDataStorageTextSubstitution node) => node.Live is UiDataStorageNodeTextCommon { formatting: true };

        private static IUiDataStorageTextSubstitution? Find(string identifier, UiDataStorageNode?[] substitutions)
        {
            foreach (var entry in substitutions)
            {
                // The first live match in list order wins, and case matters. A live entry has to
                // implement the interface, or the cast throws.
                if (entry.Live is { } node && (IUiDataStorageTextSubstitution)node is var substitution && substitution.SubstitutionIdentifier == identifier)
                    return substitution;
            }
            return null;
        }
    }
}

public abstract class UiDataStorageNodeTextCommon<TValue> : UiDataStorageNodeTextCommon where TValue : UiDataStorageNode.IDataValue, new()
{
    public TValue text = new();

    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        // The value can hold a reference of its own, which has to follow the remapping along with
        // the node's.
        text.RemapReference(referenceMap);
    }
}

/// <summary>A text by its key. It follows the language.</summary>
public class UiDataStorageNodeText : UiDataStorageNodeTextCommon<UiDataStorageNode.LocalisationValue>
{
    /// <summary>
    /// Remembers the manager that was subscribed to, so OnShutdown leaves that same one.
    /// </summary>
    private UiManager? listensTo;

    public override bool Assigned => text.Assigned;
    public override string AssignedText => text.Value.Value;

    public override void OnInitialise(UiDataStorageNode? original)
    {
        base.OnInitialise(original);
        text.Initialise(LocalisationConverter);
        listensTo = Manager;
        // The handler belongs to the object that text holds now, so text must not be replaced
        // before OnShutdown removes it.
        listensTo!.LanguageHasChanged += text.Refresh;
    }

    public override void OnShutdown()
    {
        // The manager may be gone before the node, and then there is nothing to leave.
        if (listensTo.Live is { } manager)
            manager.LanguageHasChanged -= text.Refresh;
        listensTo = null;
        base.OnShutdown();
    }
}

/// <summary>A text as it is: names, numbers, times.</summary>
public class UiDataStorageNodeRawText : UiDataStorageNodeTextCommon<UiDataStorageNode.StringValue>
{
    public override bool Assigned => text.Assigned;
    public override string AssignedText => text.Value;
}

public class UiDataStorageNodeApplicationNameText : UiDataStorageNodeRawText
{
    public override bool Assigned => true;
    public override string AssignedText => bypassFormatting ? text.Value : Host.Device.Product;
    /// <summary>
    /// The given text is ignored; the product name takes its place, with prefix and suffix still
    /// added.
    /// </summary>
    public override string FormatText(string originalText) => base.FormatText(AssignedText);
}

public class UiDataStorageNodeVersionText : UiDataStorageNodeRawText
{
    /// <summary>
    /// The version text is built again only when Suffix returns something else.
    /// </summary>
    private (string? Suffix, string Text)? last;

    public override bool Assigned => true;
    public override string AssignedText => bypassFormatting ? text.Value : VersionText;

    /// <summary>Asked each time: what it names may begin while the text is shown.</summary>
    protected virtual string? Suffix => null;

    private string VersionText
    {
        get
        {
            var suffix = Suffix;
            // A suffix is joined by a dot: "beta" ends the text in ".beta", while null or an empty
            // one adds nothing.
            if (last is not { } made || made.Suffix != suffix)
                last = made = (suffix, Host.Device.Version + ApplicationInfo.BuildNumberSuffix + (string.IsNullOrEmpty(suffix) ? "" : "." + suffix));
            return made.Text;
        }
    }

    public override string FormatText(string originalText) => base.FormatText(AssignedText);
}
