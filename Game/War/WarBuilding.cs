using Engine;

namespace Game;

/// <summary>The war office. Its arrow invites to the map until the player has seen it.</summary>
public class WarBuilding : Component
{
    public const string ArrowHiddenKey = "WarBuilding_ArrowHidden";

    [Needed] public SceneObject? arrow;

    public IdleGameManager? Manager { get; set; }

    public bool ArrowHidden
    {
        get => Manager!.SaveGameManager.GetBoolean(ArrowHiddenKey);
        set => Manager!.SaveGameManager.SetBoolean(ArrowHiddenKey, value);
    }

    public void Setup(IdleGameManager manager)
    {
        Manager = manager;
        arrow!.Active = !ArrowHidden;
    }

    public void HideArrow()
    {
        ArrowHidden = true;
        arrow!.Active = false;
    }
}
