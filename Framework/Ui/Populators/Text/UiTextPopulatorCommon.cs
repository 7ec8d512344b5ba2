/*
 * Setup joins each setting of the node to what the text component was designed with, which serves
 * as the default. Refresh writes colour, style, weight and size and then hands the formatted words
 * to SetText. Subclasses name the node's font and style fields and can replace how size and text
 * are read or written. Refresh and Shutdown need a Setup that has succeeded, since it creates the
 * values they use.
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
    private string? lastFormatted, lastShown;

    public enum DisplayMode
    {
        AsIs = 0,
        UpperCase = 1,
        LowerCase = 2,
    }

    public override UiDataStorageNode? Node => textData;

    /// <summary>
    /// The node has to be a TNodeText, or the cast throws. Setup reads it, so it has to be
    /// registered before.
    /// </summary>
    public override void Register(UiDataStorageNode node) => textData = (TNodeText)node;

    protected override bool Setup()
    {
        if (text == null || textData == null)
            return false;
        // The designed text, size and look are read here, before the first Refresh writes over
        // them.
        words = NodeWords.Of(textData, text.text);
        // The default of 1 leaves the size as it is.
        fontScale = new FloatValue(textData.fontScale, 1);
        fontSize = new FloatValue(textData.fontSize, DesignedSize);
        colourValue = new ColourValue(textData.colour, text.colour);
        fontValue = new FontValue(Font, text.weight);
        // Only italic is taken over from the design, as a designed bold is already in the default
        // of fontValue.
        fontStyle = new EnumerationValue<UiDataStorageNode.TextStyle>(Style, text.italic ? UiDataStorageNode.TextStyle.Italic : UiDataStorageNode.TextStyle.Normal);
        return true;
    }

    protected override void Shutdown() => words.Forget();

    /// <summary>
    /// Label populators answer with the node's proFont, PlainLabel ones with its font.
    /// </summary>
    protected abstract UiDataStorageNode.DataValue<Weight> Font { get; }
    protected abstract UiDataStorageNode.EnumerationValue<UiDataStorageNode.TextStyle> Style { get; }
    protected virtual float DesignedSize => text!.size;

    public override void Refresh()
    {
        var shown = text!;
        shown.colour = colourValue.Value;
        // The style is tested bit by bit, so a text can be italic and bold at once.
        shown.italic = (fontStyle.Value & UiDataStorageNode.TextStyle.Italic) != 0;
        // One that fits itself chooses its weight and size.
        if (shown.Live is not TextElement element || element.bestFitFontGroup == null)
        {
            // A bold style goes before the weight that the node names.
            shown.weight = (fontStyle.Value & UiDataStorageNode.TextStyle.Bold) != 0 ? Weight.Bold : fontValue.Value;
            // The product is cut, not rounded: 15 times 1.5 is 22.5 and gives 22.
            ShowSize((int)(fontSize.Value * fontScale.Value));
        }
        // Runs at each refresh, even for an unchanged text. Overrides that show a text gradually
        // have to tell a new text from the same one.
        SetText(textData!.Format(words.Text));
    }

    protected virtual void ShowSize(int size) => text!.size = size;

    protected virtual void SetText(string newText) => text!.text = ModeFormat(newText);

    /// <summary>Turns the letters to upper or lower case. The same text again costs nothing.</summary>
    protected string ModeFormat(string formatted)
    {
        if (mode == DisplayMode.AsIs)
            return formatted;
        // lastShown is null until the first conversion, so nothing is returned from here before
        // that.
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
