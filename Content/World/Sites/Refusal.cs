using System.Collections;
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>A locked lot shakes its board when it is tapped, and says where areas are built.</summary>
public sealed class Refusal : Component
{
    private const double Reading = 3.5;
    private static readonly Vector3 overBoard = new(0, 4.2f, .4f);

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
            game.LockedBuildingHasBeenTapped += Refuse;
    }

    protected override void DestroyHook()
    {
        if (manager.Live is { } game)
            game.LockedBuildingHasBeenTapped -= Refuse;
    }

    private void Refuse(Building building)
    {
        building.Object.Get<LockedLook>().Live?.Shake();
        StopRoutines();
        Run(Speak(building.Transform.Position + overBoard));
    }

    private IEnumerator Speak(Vector3 place)
    {
        board.Show(place, manager!.Localise("lot_hint", "buildings"));
        yield return Reading;
        board.Show(null, "");
    }
}
