/*
 * Fills a card with the icon, text and background colour its caller hands in; icon and text label
 * must be present, while a missing background is skipped.
 */
using Engine;

namespace Game;

/// <summary>One figure of a building, on a small card.</summary>
public class StatCell : Component
{
    [Needed] public Picture? icon;
    public Graphic? backgroundImage;
    [Needed] public TextGraphic? infoText;

    public void UpdateStatCell(string iconSprite, string textString, Colour backgroundColor)
    {
        icon!.sprite = iconSprite;
        infoText!.text = textString;
        if (backgroundImage.Live is { } background)
            background.colour = backgroundColor;
    }
}
