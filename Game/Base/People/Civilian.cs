using Engine;
using Template;

namespace Game;

/// <summary>A recruit in his own clothes. At the gate he becomes a soldier.</summary>
public class Civilian : Character
{
    public SceneObject[] characterPrefabs = [];

    protected override bool IsSoldier => false;

    /// <summary>Returns the soldier, who stands where the recruit stood.</summary>
    public Character BecomeCharacter()
    {
        var template = characterPrefabs[Chance.Range(0, characterPrefabs.Length)];
        var soldier = Pool.GetObject<Character>(template, charactersRoot, Transform.Position, Transform.Rotation);
        soldier.ResetAgentPosition();
        soldier.AgentActive = true;
        soldier.BuildingsController = BuildingsController;
        soldier.WorldExitControllers = WorldExitControllers;
        if (Manager.Live is { } manager && manager.FirstCharacter == this)
            manager.FirstCharacter = soldier;
        Object.Destroy();
        return soldier;
    }
}
