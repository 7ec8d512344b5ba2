/*
 * Puts a text node's words, colour, weight and size onto a label component. Setup pairs each node
 * value with the component's own look as its default, and Refresh then reads those pairs and
 * writes the component. Refresh passes the size through ShowSize and the words through SetText,
 * which subclasses override for self-scaling labels, gradual display and typing. The words come
 * from a NodeWords picked by the node's type; for localised text it listens for language changes
 * until Shutdown calls Forget. Refresh and Shutdown use what Setup made, so Setup has to succeed
 * first.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Shows a text node on a text: its words, colour, font and size.</summary>
public abstract class UiTextPopulatorCommon<TNodeText, TText> : UiPopulator
    where TNodeText : UiDataStorageNodeTextCommon
    where TText : TextGraphic
{
    [Needed] public TText? text;

    [NullPrefabSerialisation, Needed] public TNodeText? textData;
    public DisplayMode mode;

    private ColourValue colourValue = null!;
    private FloatValue fontSize = null!, fontScale = null!;
    private FontValue fontValue = null!;
    private EnumerationValue<UiDataStorageNode.TextStyle> fontStyle = null!;
    private NodeWords words = null!;
    /// <summary>
    /// Last input and output of ModeFormat. Both stay null while the mode is AsIs, which returns
    /// before touching them.
    /// </summary>
    private string? lastFormatted, lastShown;

    public enum DisplayMode
    {
        AsIs = 0,
        UpperCase = 1,
        LowerCase = 2,
    }

    public override UiDataStorageNode? Node => textData;

    public override void Register(UiDataStorageNode node) => textData = (TNodeText)node;

    /// <summary>
    /// Reads the component's text, size, colour and weight as defaults before the first Refresh
    /// writes over them; read later, a shown value would pass for the designed one. Without a
    /// component or a node it returns false and leaves the wrappers null.
    /// </summary>
    protected override bool Setup()
    {
        if (text == null || textData == null)
            return false;
        words = NodeWords.Of(textData, text.text);
        fontScale = new FloatValue(textData.fontScale, 1);
        fontSize = new FloatValue(textData.fontSize, DesignedSize);
        colourValue = new ColourValue(textData.colour, text.colour);
        fontValue = new FontValue(Font, text.weight);
        fontStyle = new EnumerationValue<UiDataStorageNode.TextStyle>(Style, UiDataStorageNode.TextStyle.Normal);
        return true;
    }

    protected override void Shutdown() => words.Forget();

    protected abstract UiDataStorageNode.DataValue<Weight> Font { get; }
    protected abstract UiDataStorageNode.FontStyleValue Style { get; }
    protected virtual float DesignedSize => text!.size;

    public override void Refresh()
    {
        var shown = text!;
        shown.colour = colourValue.Value;
        // The style is tested by its bit, so Bold also counts when combined with other flags, and
        // it then wins over the node's own weight.
        shown.weight = (fontStyle.Value & UiDataStorageNode.TextStyle.Bold) != 0 ? Weight.Bold : fontValue.Value;
        // The cast drops the fraction: size 15 at scale 1.5 gives 22.5 and is shown as 22. The
        // scale defaults to 1.
        ShowSize((int)(fontSize.Value * fontScale.Value));
        SetText(textData!.Format(words.Text));
    }

    protected virtual void ShowSize(int size) => text!.size = size;

    protected virtual void SetText(string newText) => text!.text = ModeFormat(newText);

    /// <summary>Turns the letters to upper or lower case. The same text again costs nothing.</summary>
    protected string ModeFormat(string formatted)
    {
        if (mode == DisplayMode.AsIs)
            return formatted;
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

/// <summary>For plain texts.</summary>
public abstract class UiHostTextPopulatorCommon<TNodeText> : UiTextPopulatorCommon<TNodeText, PlainLabel> where TNodeText : UiDataStorageNodeTextCommon
{
    protected override UiDataStorageNode.DataValue<Weight> Font => textData!.font;
    protected override UiDataStorageNode.FontStyleValue Style => textData!.fontStyle;
    /// <summary>
    /// A scaled label has its wanted size in targetFontSize, which serves as the default when above
    /// zero; otherwise the label's present size does.
    /// </summary>
    protected override float DesignedSize => text.Live is ScaledText { targetFontSize: > 0 } scaled ? scaled.targetFontSize : base.DesignedSize;

    protected override void ShowSize(int size)
    {
        // Layout scales these: writing the size here, too, would never let it rest.
        if (text.Live is ScaledText scaled)
            scaled.targetFontSize = size;
        else
            base.ShowSize(size);
    }
}

/// <summary>For the usual texts of panels, which can also appear letter by letter.</summary>
public abstract class UiTextMeshProPopulatorCommon<TNodeText> : UiTextPopulatorCommon<TNodeText, Label> where TNodeText : UiDataStorageNodeTextCommon
{
    /// <summary>
    /// Once displayCount reaches this, RefreshDisplay stops writing to the label. At 20 units a
    /// second that takes about 5000 seconds.
    /// </summary>
    private const float AllShown = 99999;

    public ProgressiveDisplay displayMode;

    /// <summary>Letters, words or steps of the dots each second.</summary>
    public float displayRate = 20;
    public float displayDelay;

    /// <summary>
    /// Seconds of delay still to run, and units revealed so far. The count keeps its fractions, so
    /// that small steps add up over several refreshes.
    /// </summary>
    private float displayTimer, displayCount;

    public enum ProgressiveDisplay
    {
        None = 0,
        Characters = 1,
        Words = 2,
        Ellipses = 3,
    }

    protected override UiDataStorageNode.DataValue<Weight> Font => textData!.proFont;
    protected override UiDataStorageNode.FontStyleValue Style => textData!.proFontStyle;
    protected override float DesignedSize => text.Live is ScaledTextMeshPro { targetFontSize: > 0 } scaled ? scaled.targetFontSize : base.DesignedSize;

    protected override void ShowSize(int size)
    {
        if (text.Live is ScaledTextMeshPro scaled)
            scaled.targetFontSize = size;
        else
            base.ShowSize(size);
    }

    public override void Refresh()
    {
        // Time moves on before the words are set: a new text then resets the count last and starts
        // from zero, instead of losing part of its delay at once.
        if (displayMode != ProgressiveDisplay.None)
            RefreshDisplay();
        base.Refresh();
    }

    protected override void SetText(string newText)
    {
        var next = ModeFormat(newText);
        if (displayMode == ProgressiveDisplay.None)
        {
            text!.text = next;
            return;
        }
        if (displayMode == ProgressiveDisplay.Ellipses)
            next += "...";
        // The same text must not restart the display. The dots are added before this test because
        // the label's text already holds them.
        if (next == text!.text)
            return;
        text.text = next;
        displayCount = 0;
        displayTimer = displayDelay;
        // Applies the zero count at once; otherwise the new text would appear with the limit left
        // over from the old one until the next refresh.
        RefreshDisplayCount();
    }

    private void RefreshDisplay()
    {
        var passed = PassedTime;
        // A refresh either shortens the delay or reveals, not both, so time beyond the end of the
        // delay isn't carried into the count.
        if (displayTimer > Numbers.Epsilon)
            displayTimer -= passed;
        else
            displayCount += passed * displayRate;
        if (displayCount < AllShown)
            RefreshDisplayCount();
    }

    private void RefreshDisplayCount()
    {
        // Rounding up shows a unit as soon as it has begun: 0 gives 0, 0.1 gives 1.
        var count = (int)MathF.Ceiling(displayCount);
        switch (displayMode)
        {
            case ProgressiveDisplay.Characters:
                text!.visibleLetters = count;
                break;
            case ProgressiveDisplay.Words:
                text!.visibleWords = count;
                break;
            case ProgressiveDisplay.Ellipses:
                // The length includes the three added dots, and the remainder cycles through one,
                // two and three visible ones. "Wait..." has 7 letters, so counts 0, 1 and 2 show
                // 5, 6 and 7.
                text!.visibleLetters = text.text.Length + count % 3 - 2;
                break;
        }
    }
}

public class UiTextPopulator : UiHostTextPopulatorCommon<UiDataStorageNodeText>;

public class UiRawTextPopulator : UiHostTextPopulatorCommon<UiDataStorageNodeRawText>;

public class UiTextMeshProPopulator : UiTextMeshProPopulatorCommon<UiDataStorageNodeText>;

public class UiRawTextMeshProPopulator : UiTextMeshProPopulatorCommon<UiDataStorageNodeRawText>;

/// <summary>Types its text letter by letter, anew whenever it changes.</summary>
public class UiTypewriteTextPopulator : UiTextPopulator
{
    public float letterPause;

    private AnimationTypewrite? typewrite;
    private string? typed;

    protected override void SetText(string newText)
    {
        var next = ModeFormat(newText);
        // Compares with the full text kept in typed, since the label itself may hold only the part
        // typed so far. As typed starts out null, the first text creates the typewriter.
        if (next != typed)
        {
            typed = next;
            typewrite = new AnimationTypewrite(next, letterPause);
            typewrite.Play();
        }
        // Typing advances only here, so it needs repeated calls of Refresh until it is complete.
        if (!typewrite!.Complete)
            typewrite.Update(Host.Clock.DeltaF);
        text!.text = typewrite.Text;
    }
}

/// <summary>The node's own words, or what stands on the component.</summary>
internal abstract class NodeWords
{
    public abstract string Text { get; }

    /// <summary>
    /// A node that is neither of the two kinds, or no longer live, ends in the exception, so a new
    /// kind of text node needs a case here.
    /// </summary>
    public static NodeWords Of(UiDataStorageNodeTextCommon node, string designed) => node.Live switch
    {
        UiDataStorageNodeText localised => new LocalisedWords(localised, designed),
        UiDataStorageNodeRawText raw => new RawWords(raw, designed),
        _ => throw new NotSupportedException($"{node.GetType().Name} has no words to show."),
    };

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
    /// Kept from construction, so that Forget leaves the same manager that was joined.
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

    /// <summary>
    /// Must run when the populator shuts down, or the manager's event would go on holding and
    /// calling this object. The manager may be gone by then, or may never have existed.
    /// </summary>
    public override void Forget()
    {
        if (manager.Live is { } known)
            known.LanguageHasChanged -= Refresh;
    }

    /// <summary>
    /// Only the default is looked up again here, the one made from the component's text as a key.
    /// </summary>
    private void Refresh() => value.Default.Refresh();
}
