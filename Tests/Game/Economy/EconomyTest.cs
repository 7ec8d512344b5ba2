using Content;
using Game;
using Template;

namespace Tests;

/// <summary>The real game manager over the game's real tables, with an empty world.</summary>
public abstract class EconomyTest : HostTest
{
    private const string main = "Economy test";

    protected IdleGameManager Base { get; private set; } = null!;

    protected void StartGame()
    {
        if (!Host.Scenes.Has(main))
            Register();
        Host.Scenes.Active = Host.Scenes.Load(main);
        StepUntil(() => Host.Scenes.FindAll<IdleGameManager>().FirstOrDefault().Live is { LoadingComplete: true });
        Base = Host.Scenes.FindAll<IdleGameManager>().Single();
    }

    /// <summary>The game is closed properly and started again with what it saved.</summary>
    protected void Restart()
    {
        Host.End();
        Begin();
    }

    /// <summary>The process dies; what was not written is gone.</summary>
    protected void KillAndStart()
    {
        // Nobody hears of the end: only what lies on the disk goes on.
        Begin();
    }

    private void Begin()
    {
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        StartGame();
    }

    private static void Register()
    {
        GameData.Register();
        Host.Scenes.Register("Economy test assets", "", () => new SceneObject("Nothing"));
        Host.Scenes.Register("IdleGame_03", "", () => new SceneObject("World"));
        Host.Scenes.Register(main, "", () => new SceneObject("Initialiser")
        {
            new GameIdleTemplateInitialiser { embeddedData = PlayerGroups.Make(), assetSceneName = "Economy test assets" },
        });
    }
}
