/*
 * Registers two scenes of one harbour in the middle of a mission, one at the home zoom and one at
 * a set width. Build adds a FullBase and a Harbourmaster to the normal start. The Harbourmaster
 * waits until the game is running, then brings missions and boats into their places in one go.
 */
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>A rich base in the middle of a mission: one boat boards, one is full, one is at sea and one comes home.</summary>
public static class MissionsScene
{
    public static void Register()
    {
        Host.Scenes.Register("missions", "A rich base in the middle of a mission, with all four boats", () => Build(null));
        Host.Scenes.Register("missions-close", "The same harbour from close by", () => Build(17));
    }

    private static SceneObject Build(float? width)
    {
        var start = StartBook.Build();
        start.Add(new FullBase { buysSpecialArea = false });
        start.Add(new Harbourmaster { width = width });
        return start;
    }

    private sealed class Harbourmaster : Component
    {
        private const string Mission = "region_04";

        /// <summary>Units across the view, or the home view.</summary>
        public float? width;

        protected override void FrameHook()
        {
            // Returning here leaves the component enabled, so the question is asked again next
            // frame until game, war and harbour are all there.
            if (!Play.Here.HasBegun || Object.Get<GameIdleTemplateInitialiser>()!.GameManager.Live is not IdleGameManager { WarController: { } war } game || game.WarBoatsController.Live is not { } harbour)
                return;
            // From here on nothing waits, so the setup runs once.
            enabled = false;
            foreach (var boat in harbour.Boats)
                game.UnlockBoatFree(boat.id);
            // Wins region_01, region_02 and so on, and stops as soon as region_04 may be started.
            for (var number = 1; !war.GetAreDependenciesMet(war.GetMission(Mission)); number++)
                Win(war, game, war.GetMission($"region_{number:00}"));
            war.GetMission(Mission).Start(game);
            // The first boat is skipped and goes on boarding. The other three are filled, the last
            // two of them launched, and the fourth is sent home at once.
            foreach (var boat in harbour.Boats.Skip(1))
                boat.ReadyToLaunch();
            harbour.Boats[2].hud!.OnLaunch();
            harbour.Boats[3].hud!.OnLaunch();
            harbour.Boats[3].Return();
            game.GoToHarbour();
            if (width is { } units)
                game.CameraController!.SetZoomLevel(units);
        }

        private static void Win(WarController war, IdleGameManager game, WarMission mission)
        {
            mission.Start(game);
            war.MissionCompleted(mission);
            war.AcknowledgeMissionComplete(mission.ID, mission.RewardType, mission.RewardAmount, false);
        }
    }
}
