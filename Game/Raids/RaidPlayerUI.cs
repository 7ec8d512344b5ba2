/*
 * Writes a rival's name and trophies with icon tags in front, and keeps name and shield because a
 * change of either rebuilds the same text.
 */
using Engine;

namespace Game;

/// <summary>Name and trophies of a rival on the map.</summary>
public class RaidPlayerUI : Component
{
    public Animator? infoAnimator;
    [Needed] public TextGraphic? playerName, playerTrophy;

    /// <summary>
    /// Kept without the icon, so that repeated changes of the shield don't pile up tags.
    /// </summary>
    private string name = "";
    private bool shield;

    public string PlayerName
    {
        set
        {
            name = value;
            playerName!.text = shield ? $"<sprite=\"RaidTextIcons\" name=\"sprite_ui_icon_shield\"> {value}" : value;
        }
    }

    public bool Shield
    {
        set
        {
            shield = value;
            infoAnimator.Live?.SetBool("Shield", value);
            PlayerName = name;
        }
    }

    public int Trophies { set => playerTrophy!.text = $"<sprite=\"RaidTextIcons\" name=\"sprite_ui_icon_trophy_white\"> {Numbers.Text(value)}"; }
}
