/*
 * Setup takes the designed text, colour and weight and makes them the defaults of each entry's
 * values. Refresh finds the entry for the selector's state and writes all three, with Shown as the
 * last step for the text and FontOf deciding in Setup whether entries have a font of their own.
 * The values are built from textData as it stands in Setup, so a copied row has to register its
 * nodes before that. Shutdown lets the words go again.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Shows another text for each state of a selector, in the colour of its node. A state without an entry brings back the designed text.</summary>
public abstract class UiSelectorPopulatorTextCommon<TNodeText, TText> : UiSelectorPopulator
    where TNodeText : UiDataStorageNodeTextCommon
    where TText : TextGraphic
{
    [Needed] public TText? text;
    public State[] stateList = [];

    private Colour defaultColour;

    public class State : StateEntry
    {
        [Needed] public TNodeText? textData;

        /// <summary>
        /// These three are filled in Setup and stay null for an entry without a live textData;
        /// Refresh then uses the designed values.
        /// </summary>
        internal NodeWords? Words;
        internal ColourValue? Colour;
        internal FontValue? Font;
    }

    public string[] StateNameList => [.. stateList.Select(entry => entry.state)];

    protected string DefaultText { get; private set; } = "";
    protected Weight DefaultFont { get; private set; }

    /// <summary>A copied row brings its own text nodes, which are known by their identifiers.</summary>
    public override void Register(UiDataStorageNode node)
    {
        // The base call goes first, as selectorData is read right after it.
        base.Register(node);
        if (selectorData.Live is not { } selector)
            return;
        foreach (var entry in stateList)
        {
            foreach (var reference in selector.referenceList)
            {
                // Both the type and the identifier have to fit. If several references do, the last
                // one in the list stays.
                if (reference.Live is TNodeText copy && copy.identifier == entry.textData.Live?.identifier)
                    entry.textData = copy;
            }
        }
    }

    public override void Refresh()
    {
        if (text.Live is not { } shown)
            return;
        var entry = Find(stateList, selectorData!.CurrentStateString);
        shown.colour = entry?.Colour?.Value ?? defaultColour;
        // Words exist only if Setup found textData, so it can be used here without a check. The
        // designed text passes through Shown, too, and so changes its case like the others.
        shown.text = Shown(entry is { Words: { } words } ? entry.textData!.Format(words.Text) : DefaultText);
        if (entry?.Font is { } font)
            shown.weight = font.Value;
        else
            shown.weight = DefaultFont;
    }

    protected override bool Setup()
    {
        if (!base.Setup() || text == null)
            return false;
        (DefaultText, defaultColour, DefaultFont) = (text.text, text.colour, text.weight);
        foreach (var entry in stateList)
        {
            if (entry.textData.Live is not { } data)
                continue;
            entry.Words = NodeWords.Of(data, DefaultText);
            entry.Colour = new ColourValue(data.colour, defaultColour);
            entry.Font = FontOf(data);
        }
        return true;
    }

    protected override void Shutdown()
    {
        // Localised words listen to the manager's language event. Without this call the manager
        // would go on holding and calling them.
        foreach (var entry in stateList)
            entry.Words?.Forget();
        base.Shutdown();
    }

    /// <summary>
    /// Called at each refresh with the finished text, so an override should be cheap when the text
    /// is the same.
    /// </summary>
    protected virtual string Shown(string formatted) => formatted;

    /// <summary>None keeps the designed font in all states.</summary>
    protected virtual FontValue? FontOf(TNodeText data) => null;
}

/// <summary>For plain texts.</summary>
public abstract class UiHostSelectorPopulatorTextCommon<TNodeText> : UiSelectorPopulatorTextCommon<TNodeText, PlainLabel> where TNodeText : UiDataStorageNodeTextCommon;

/// <summary>For the usual texts of panels.</summary>
public abstract class UiSelectorPopulatorTextMeshProCommon<TNodeText> : UiSelectorPopulatorTextCommon<TNodeText, Label> where TNodeText : UiDataStorageNodeTextCommon
{
    public DisplayMode mode;

    private string? lastFormatted, lastShown;

    public enum DisplayMode
    {
        AsIs = 0,
        UpperCase = 1,
        LowerCase = 2,
    }

    /// <summary>
    /// DefaultFont is already set here, because the base Setup reads the designed weight before it
    /// asks for fonts.
    /// </summary>
    protected override FontValue FontOf(TNodeText data) => new(data.proFont, DefaultFont);

    protected override string Shown(string formatted)
    {
        if (mode == DisplayMode.AsIs)
            return formatted;
        // Keeps one converted text. In UpperCase "Start" becomes "START" once, and later refreshes
        // get the same string back until the input differs.
        if (lastShown is not null && lastFormatted == formatted)
            return lastShown;
        lastFormatted = formatted;
        return lastShown = mode switch
        {
            DisplayMode.UpperCase => formatted.ToUpperInvariant(),
            DisplayMode.LowerCase => formatted.ToLowerInvariant(),
            _ => throw new InvalidOperationException("Unsupported display mode: " + mode),
        };
    }
}

/// <summary>
/// PlainLabel with words that are looked up by key.
/// </summary>
public class UiSelectorPopulatorText : UiHostSelectorPopulatorTextCommon<UiDataStorageNodeText>;

/// <summary>
/// PlainLabel with the node's words as they stand.
/// </summary>
public class UiSelectorPopulatorRawText : UiHostSelectorPopulatorTextCommon<UiDataStorageNodeRawText>;

/// <summary>
/// Label with words that are looked up by key.
/// </summary>
public class UiSelectorPopulatorTextMeshPro : UiSelectorPopulatorTextMeshProCommon<UiDataStorageNodeText>;

/// <summary>
/// Label with the node's words as they stand.
/// </summary>
public class UiSelectorPopulatorRawTextMeshPro : UiSelectorPopulatorTextMeshProCommon<UiDataStorageNodeRawText>;
