using Engine;
using Game;
using Template;

namespace Content;

/// <summary>The first second of a new player, fresh each time.</summary>
public static class TutorialScene
{
    public const string Name = "tutorial";

    public static void Register() => Host.Scenes.Register(Name, "The first minute of a new game, fresh each time", () =>
    {
        IdleTemplateInitialiser.WantedGroup = nameof(GameIdleTemplateInitialiser.ExperimentMode.Tutorial2);
        return StartBook.Build();
    });
}
