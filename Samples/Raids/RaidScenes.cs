/*
 * Registers one scene for each popup around raids. Each of them builds the start of the game and
 * adds an Opener, which waits until play has begun, switches itself off and runs the action from
 * popups on the game manager. The raids go through Attack, which picks a rival and sets both
 * powers, and some then go on through Launch, which presses the dialog's button later.
 */
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>The popups around raids, over a base with eight special troops.</summary>
public static class RaidScenes
{
    private const int Troops = 8;

    private static readonly (string Scene, string Shows, Action<IdleGameManager> Open)[] popups =
    [
        ("battle", "A raid before the attack", game => Attack(game, Troops)),
        ("battle-running", "A raid, soldier by soldier", game =>
        {
            Attack(game, Troops);
            Launch();
        }),
        ("battle-won", "A raid that was won", game =>
        {
            Attack(game, Troops);
            // Set before Launch, so that it is in place when the delayed press starts the battle.
            game.DebugWinNextBattle = true;
            Launch();
        }),
        ("battle-lost", "A raid that was lost", game =>
        {
            Attack(game, 3);
            game.DebugLoseNextBattle = true;
            Launch();
        }),
        ("battle-empty", "A raid for which nobody is there", game => Attack(game, 0)),
        ("raided", "A rival at the gates", game => game.OpenBeingRaided()),
        ("shielded", "A rival who can't be raided yet", game =>
        {
            var rival = Rival(game);
            game.PVPManager!.PVPPlayerDefeated(rival);
            game.OpenShieldedMenu(rival);
        }),
        ("recruit", "The quick way to one more special soldier", game => game.OpenRecruitSpecOps()),
    ];

    public static void Register()
    {
        foreach (var (name, shows, open) in popups)
        {
            Host.Scenes.Register($"menus-{name}", shows, () =>
            {
                // Built only when the scene is opened, so every opening gets a fresh start and a
                // fresh Opener.
                var start = StartBook.Build();
                start.Add(new Opener { open = open });
                return start;
            });
        }
    }

    private static PVPManager.PVPPlayer Rival(IdleGameManager game)
    {
        game.PVPManager!.Update();
        // First throws if there are no players, so Update has its turn before.
        return game.PVPManager.Players.Values.First();
    }

    private static void Attack(IdleGameManager game, int troops)
    {
        // The number of troops is also the player's power, against 6 for the rival: 8 is more, 3
        // is less.
        game.PVPManager!.PlayerPower = troops;
        var rival = Rival(game);
        rival.power = 6;
        game.OpenBattleDialog(rival, troops, true);
    }

    /// <summary>Once the popup has come in.</summary>
    private static void Launch() => Host.Scenes.Find<IdleGameManager>()!.CallLater(() => Host.Scenes.Find<BattleField>()!.battle.launchMission.OnPressed(null), 1);

    private sealed class Opener : Component
    {
        public Action<IdleGameManager> open = null!;

        protected override void FrameHook()
        {
            if (!Play.Here.HasBegun)
                return;
            // Comes before the call, so that the popup is opened once and not in each frame.
            enabled = false;
            open((IdleGameManager)Object.Get<GameIdleTemplateInitialiser>()!.GameManager);
        }
    }
}
