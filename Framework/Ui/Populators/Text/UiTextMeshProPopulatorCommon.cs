/*
 * Adds a gradual display to the common text populator. SetText puts the whole text on the label
 * and, if it is new, sets the count back to 0 and starts the delay. Each Refresh first moves the
 * count on, and RefreshDisplayCount turns it into the number of visible letters or words.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>For the usual texts of panels, which can also appear letter by letter.</summary>
public abstract class UiTextMeshProPopulatorCommon<TNodeText> : UiTextPopulatorCommon<TNodeText, Label> where TNodeText : UiDataStorageNodeTextCommon
{
    /// <summary>
    /// Once displayCount has reached this, RefreshDisplay no longer touches the label.
    /// </summary>
    private const float AllShown = 99999;

    public ProgressiveDisplay displayMode;

    /// <summary>Letters, words or steps of the dots each second.</summary>
    public float displayRate = 20;
    public float displayDelay;

    private float displayTimer, displayCount;

    public enum ProgressiveDisplay
    {
        None = 0,
        Characters = 1,
        Words = 2,
        Ellipses = 3,
    }

    protected override UiDataStorageNode.DataValue<Weight> Font => textData!.proFont;
    protected override UiDataStorageNode.EnumerationValue<UiDataStorageNode.TextStyle> Style => textData!.proFontStyle;
    protected override float DesignedSize => text.Live is ScaledTextMeshPro { targetFontSize: > 0 } scaled ? scaled.targetFontSize : base.DesignedSize;

    protected override void ShowSize(int size)
    {
        // A label with an automatic size that is not a ScaledTextMeshPro gets no size at all, so
        // its own choice is not overwritten.
        if (text.Live is ScaledTextMeshPro scaled)
            scaled.targetFontSize = size;
        else if (text!.automaticSize is null)
            base.ShowSize(size);
    }

    public override void Refresh()
    {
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
        // The dots are added before the comparison, because the text on the label has them, too.
        if (displayMode == ProgressiveDisplay.Ellipses)
            next += "...";
        // The base Refresh comes here each time. Without this return the count would fall back to
        // 0 at each refresh and nothing would ever appear.
        if (next == text!.text)
            return;
        text.text = next;
        displayCount = 0;
        displayTimer = displayDelay;
        RefreshDisplayCount();
    }

    private void RefreshDisplay()
    {
        var passed = PassedTime;
        // The count stands still until the delay has run out.
        if (displayTimer > Numbers.Epsilon)
            displayTimer -= passed;
        else
            displayCount += passed * displayRate;
        if (displayCount < AllShown)
            RefreshDisplayCount();
    }

    private void RefreshDisplayCount()
    {
        // Rounded up, so the first letter shows as soon as the count leaves 0: at a rate of 20,
        // 0.06 seconds give 1.2 and so 2 letters.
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
                // Goes round between one, two and three dots. "Load..." has 7 letters: counts 0, 1
                // and 2 show 5, 6 and 7 of them, and 3 shows 5 again.
                text!.visibleLetters = text.text.Length + count % 3 - 2;
                break;
        }
    }
}
