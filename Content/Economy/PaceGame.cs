using Engine;
using Game;
using Template;

namespace Content;

/// <summary>The game's own start, manager and tables without a world: days pass in seconds, and no window is needed.</summary>
public static class PaceGame
{
    /// <summary>Only here the next world can be reached.</summary>
    private const string Group = nameof(GameIdleTemplateInitialiser.ExperimentMode.PrestigeMap1);

    /// <summary>Registers what the game asks for, with nothing to see.</summary>
    public static void Register()
    {
        // Where the law asks for it, the start waits for a player's consent, and nobody is here.
        Host.Device.Region = "US";
        GameData.Register();
        StartBook.Register();
        Host.Scenes.Register(SharedScene.Name, "", () => new SceneObject("Nothing to see"));
        Host.Resources.Register("Managers/Economy alone", () => new SceneObject("Economy alone") { new IdleGameManager { hasWorld = false } });
    }

    /// <summary>Starts the registered game and steps it until play begins.</summary>
    public static IdleGameManager Start()
    {
        // Read now, so that the game's clocks don't run while a worker reads.
        Host.Resources.Get<MetaDataStorageIdle>(PlayerGroups.DesignData);
        Host.Resources.Get<MetaDataStorageChangelog>("metadata_changelog");
        Host.Resources.Get<MetaDataStorageSale>("metadata_sale");
        Host.Scenes.Load(StartBook.Scene);
        // Whatever answers in another thread gets its time; a start that never ends must not hang, though.
        for (var frames = 0; !Play.Here.HasBegun; frames++)
        {
            if (frames > 100_000)
                throw new InvalidOperationException("The game did not start.");
            Host.Step(1 / 60.0);
            Thread.Yield();
        }
        return Host.Scenes.FindAll<IdleGameManager>().Single();
    }

    /// <summary>Plays each kind of player in a game of his own.</summary>
    public static PaceTable Compare(int days, string folder)
    {
        var diaries = PlayerHabits.All.Select(habits => InNewGame(habits, days, Path.Combine(folder, habits.Name))).ToList();
        diaries[0].WithoutGifts = InNewGame(PlayerHabits.Keen with { Gifts = 0 }, 1, Path.Combine(folder, "Without gifts"));
        return new(diaries);
    }

    private static PlayerDiary InNewGame(PlayerHabits habits, int days, string folder)
    {
        Host.Begin(new HostOptions { DataFolder = Directory.CreateDirectory(folder).FullName });
        try
        {
            Register();
            IdleTemplateInitialiser.WantedGroup = Group;
            return Of(Start(), habits, days);
        }
        finally
        {
            Host.End();
        }
    }

    public static PlayerDiary Of(IdleGameManager game, PlayerHabits habits, int days, int seed = 1)
    {
        // The same moment on all clocks, however many frames the start took: days repeat to the last coin.
        (Host.Clock.Wall, Host.Clock.Steady) = (new DateTime(2026, 1, 6, 7, 0, 0, DateTimeKind.Utc), 1000);
        Chance.Seed(seed);
        // A season runs on that day, and begins with the next second.
        Host.Step(1.1);
        var player = new SimulatedPlayer(game, habits, seed);
        player.Play(days);
        return player.Diary;
    }
}
