using Engine;
using Game;

namespace Content;

/// <summary>How many are ready for a raid.</summary>
public sealed class TroopsAtHome : Component
{
    [Needed] public Label number = null!;

    private IdleGameManager? game;
    private (int Troops, int Places) shown = (-1, -1);

    protected override void FrameHook()
    {
        game = game.Live ?? Host.Scenes.Find<IdleGameManager>();
        if (game.Live is not { PVPManager: { } raids } running || running.SpecOpsRecruitmentBuilding.Live is not { } house || shown == (raids.PlayerPower, house.Capacity))
            return;
        shown = (raids.PlayerPower, house.Capacity);
        // Troops from a season may exceed the places.
        number.text = shown.Troops > shown.Places ? $"{shown.Troops}" : $"{shown.Troops}/{shown.Places}";
    }
}
