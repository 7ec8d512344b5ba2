using System.Collections;
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// A locked lot shakes its board when it is tapped. Then the view goes to the office where areas are built, which says so.
/// Special troops without raids say that they rest.
/// </summary>
public sealed class Refusal : Component
{
    private const double Reading = 3.5;

    /// <summary>Seen from the player, and clear of its arrow.</summary>
    private static readonly Vector3 beforeOffice = new(-10, 0, -10), overRoof = new(0, 8, 0);

    [Needed] public SpeechBoard board = null!;

    private IdleGameManager? manager;
    private Management? office;

    public static SceneObject Build()
    {
        var refusal = SpeechBoard.Build(out var board);
        refusal.Add(new Refusal { board = board });
        return refusal;
    }

    protected override void StartHook()
    {
        manager = Host.Scenes.Find<IdleGameManager>();
        office = Host.Scenes.Find<Management>();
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
        if (office.Live is not { } house || manager!.TutorialController.Live is { IsFirstPhase: true })
            return;
        manager.CameraController.Live?.PanToTarget(house.Transform, 1);
        Say("loc_buildings_lot_hint", house.Transform.Position + beforeOffice);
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
