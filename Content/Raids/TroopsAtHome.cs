using Engine;
using Game;
using Halvik.Ui;

namespace Content;

/// <summary>How many are ready for a raid. Most raids cost somebody, so beside the rivals it leads to new ones.</summary>
public sealed class TroopsAtHome : Component
{
    [Needed] public Label number = null!;
    public HalvikButton? button;

    /// <summary>Only while there is room for somebody.</summary>
    public Box? plus;

    private IdleGameManager? game;
    private (int Troops, int Places) shown = (-1, -1);

    protected override void CreateHook()
    {
        if (button.Live is { } recruits)
            recruits.Clicked += () => game.Live?.OpenRecruitSpecOps();
    }

    protected override void FrameHook()
    {
        game = game.Live ?? Host.Scenes.Find<IdleGameManager>();
        if (game.Live is not { PVPManager: { } raids } running || running.SpecOpsRecruitmentBuilding.Live is not { } house || shown == (raids.PlayerPower, house.Capacity))
            return;
        shown = (raids.PlayerPower, house.Capacity);
        // A season may have sent more than there are beds for.
        number.text = shown.Troops > shown.Places ? $"{shown.Troops}" : $"{shown.Troops}/{shown.Places}";
        if (plus.Live is { } sign)
            sign.Active = shown.Troops < shown.Places;
    }
}
