using Template;

namespace Game;

/// <summary>Starts this game. It stands on a root object of the main scene.</summary>
public partial class GameIdleTemplateInitialiser : IdleTemplateInitialiser
{
    protected override void OnInitialise()
    {
        TorvexInitialiser.Create();
        base.OnInitialise();
    }
}
