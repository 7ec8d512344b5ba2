namespace Template;

/// <summary>The game manager of a game that is no idle game.</summary>
public abstract class StandaloneTemplateGameManager : BasicTemplateGameManager
{
    public override string GameManagerKey => "StandaloneGameManager";

    public new StandaloneTemplateInitialiser TemplateInitialiser => (StandaloneTemplateInitialiser)base.TemplateInitialiser;
}
