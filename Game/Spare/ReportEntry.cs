/*
 * Fills a row with a colour, an icon, a text and a callback, and passes clicks to that callback.
 * Both Init overloads prepare an icon and end in Show, which writes to the parts. Parts that are
 * not assigned are skipped, so a row may lack an icon or a label.
 */
using Engine;
using Halvik;

namespace Template;

/// <summary>A row of the console or of the profile report.</summary>
public class ReportEntry : Component, IPointerClick
{
    public Picture? m_BGImage, m_IconImage;
    public Label? m_LabelTMP;
    public SizeFitter? m_ContentSizeFitter;
    public bool m_FitToMin;
    public int m_SpriteIndex;

    /// <summary>The log type, or whatever kind the row is of.</summary>
    [NotStored] public object? type;
    [NotStored] public Action<ReportEntry>? m_ClickedCallback;

    public int SpriteIndex => m_SpriteIndex;
    public string Text => m_LabelTMP.Live?.text ?? "";

    /// <summary>
    /// Wraps the whole texture in a sprite, from 0, 0 to its full width and height. SpriteIndex
    /// keeps its earlier value, since only the other overload sets it.
    /// </summary>
    public void Init(object? logType, Texture? texture, string label, Colour backgroundColour, Action<ReportEntry>? triggerCallback) =>
        Show(logType, texture is null ? null : new Sprite(texture.Name, new SpritePage(texture.Name, texture), new RectArea(0, 0, texture.Width, texture.Height)), label, backgroundColour, triggerCallback);

    public void Init(LogType logType, Sprite? sprite, int spriteIndex, string label, Colour backgroundColour, Action<ReportEntry>? triggerCallback)
    {
        m_SpriteIndex = spriteIndex;
        Show(logType, sprite, label, backgroundColour, triggerCallback);
    }

    /// <summary>
    /// The row hands over itself, so one callback can serve many rows and tell them apart.
    /// </summary>
    public void OnPointerClick(Pointer pointer) => m_ClickedCallback?.Invoke(this);

    private void Show(object? logType, Sprite? icon, string label, Colour backgroundColour, Action<ReportEntry>? triggerCallback)
    {
        type = logType;
        m_BGImage.Live?.colour = backgroundColour;
        m_IconImage.Live?.sprite = icon;
        // Without an icon the picture's object is switched off, rather than left as an empty
        // picture; a later Show with an icon brings it back.
        m_IconImage.Live?.Object.Active = icon is not null;
        m_LabelTMP.Live?.text = label;
        m_ClickedCallback = triggerCallback;
    }
}
