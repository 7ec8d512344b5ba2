using System.Collections;
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// A locked lot shakes its board when it is tapped, and says where areas are built. The arrow at the window's edge shows the way there.
/// Special troops without raids say that they rest.
/// </summary>
public sealed class Refusal : Component
{
    private const double Reading = 3.5;

    private static readonly Vector3 overBoard = new(0, 4, 0), overRoof = new(0, 8, 0);

    [Needed] public SpeechBoard board = null!;

    private IdleGameManager? manager;

    public static SceneObject Build()
    {
        var refusal = SpeechBoard.Build(out var board);
        refusal.Add(new Refusal { board = board });
        return refusal;
    }

    protected override void StartHook()
    {
        manager = Host.Scenes.Find<IdleGameManager>();
        if (manager.Live is { } game)
        {
            game.LockedBuildingHasBeenTapped += Refuse;
            game.RestingTroopsHaveBeenTapped += Rest;
        }
    }

    protected override void DestroyHook()
    {
        if (manager.Live is { } game)
        {
            game.LockedBuildingHasBeenTapped -= Refuse;
            game.RestingTroopsHaveBeenTapped -= Rest;
        }
    }

    private void Refuse(Building building)
    {
        building.Object.Get<LockedLook>().Live?.Shake();
        // The first minute leads him somewhere else.
        if (manager!.TutorialController.Live is not { IsFirstPhase: true })
            Say("loc_buildings_lot_hint", building.Transform.Position + overBoard);
    }

    private void Rest()
    {
        if (Host.Scenes.Find<SpecOpsRecruitment>().Live is { } house)
            Say("loc_buildings_no_raids", house.Transform.Position + overRoof);
    }

    private void Say(string words, Vector3 place)
    {
        StopRoutines();
        Run(Speak(words, place));
    }

    private IEnumerator Speak(string words, Vector3 place)
    {
        board.Show(place, manager!.Localise(words));
        yield return Reading;
        board.Show(null, "");
    }
}
