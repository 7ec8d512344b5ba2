/*
 * Reads the current world at each opening and writes its name and its bonus, so that a multiplier
 * of 1.5 reads as 50 percent.
 */
using System.Globalization;
using Engine;

namespace Game;

/// <summary>Tells where the player is posted now, and what it brings.</summary>
public class PrestigeToast : GameMenu
{
    public TextGraphic? baseName;

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        var world = GameManager.GetWorld(GameManager.World)!;
        // Rounded first, because the cast alone would cut 14.9 to 14.
        var bonus = (int)MathF.Round((float)(world.productValueMultiplier * 100 - 100));
        Write(titleText, Localise("loc_worlds_popup_title"));
        Write(baseName, Localise(world.id, "worlds"));
        Write(descriptionText, string.Format(CultureInfo.InvariantCulture, Localise("loc_worlds_popup_description"), bonus));
    }
}
