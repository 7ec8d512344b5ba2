namespace Game;

/// <summary>A row that only shows a gate; its button answers nobody.</summary>
public class GateCell : UpgradeCell
{
    public override void OnInstantiate()
    {
    }

    public override void OnCleared()
    {
    }
}
