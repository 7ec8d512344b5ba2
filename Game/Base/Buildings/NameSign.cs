using Engine;

namespace Game;

/// <summary>Boards with the name of the whole base, which may be the player's own.</summary>
public class NameSign : Component
{
    public void SetName(string name)
    {
        foreach (var label in Object.GetAllBelow<Label>())
        {
            label.rich = false;
            label.text = name;
        }
    }
}
