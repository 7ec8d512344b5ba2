#if DEVELOPMENT
using Halvik;

namespace Game;

/// <summary>Hurries missions and raids from the debug menu.</summary>
internal sealed class WarDebug(IdleGameManager game)
{
    [DebugManager.Option("Boats sail faster", order: 0)]
    public bool HurriesBoats { get => game.DebugHurryBoats; set => game.DebugHurryBoats = value; }

    [DebugManager.Option("Fill the boats", order: 1)]
    public void FillBoats() => game.DebugFillBoats = true;

    [DebugManager.Option("Win the mission", order: 2)]
    public void WinMission() => game.DebugWinMission = true;

    [DebugManager.Option("Lose the mission", order: 3)]
    public void LoseMission() => game.DebugLoseMission = true;
}

/// <summary>The same for raids, where there are any.</summary>
internal sealed class RaidDebug(IdleGameManager game)
{
    [DebugManager.Option("Win the next battle", order: 0)]
    public void WinBattle() => game.DebugWinNextBattle = true;

    [DebugManager.Option("Lose the next battle", order: 1)]
    public void LoseBattle() => game.DebugLoseNextBattle = true;

    [DebugManager.Option("Be raided", order: 2)]
    public void BeRaided() => game.DebugBeRaided = true;

    [DebugManager.Option("New rivals", order: 3)]
    public void CallRivals() => game.DebugNewRivals = true;

    [DebugManager.Option("10 special troops", order: 4)]
    public void AddTroops() => game.DebugTenSpecialTroops = true;
}
#endif
