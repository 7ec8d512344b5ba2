/*
 * Shows a line of speech over the house of the special troops when the game reports a tap on
 * resting ones, and clears it after a while.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Special troops without raids say that they rest.</summary>
public sealed class RestingTroops : Component
{
    private const double Reading = 3.5;

    private static readonly Vector3 overRoof = new(0, 8, 0);

    [Needed] public SpeechBoard board = null!;

    private IdleGameManager? manager;

    public static SceneObject Build()
    {
        var speech = SpeechBoard.Build(out var board);
        speech.Add(new RestingTroops { board = board });
        return speech;
    }

    protected override void StartHook()
    {
        manager = Host.Scenes.Find<IdleGameManager>();
        if (manager.Live is { } game)
            game.RestingTroopsHaveBeenTapped += Rest;
    }

    /// <summary>
    /// Undoes the subscription of StartHook, so that the game does not call a destroyed component.
    /// </summary>
    protected override void DestroyHook()
    {
        if (manager.Live is { } game)
            game.RestingTroopsHaveBeenTapped -= Rest;
    }

    private void Rest()
    {
        if (Host.Scenes.Find<SpecOpsRecruitment>().Live is not { } house)
            return;
        // The routine of an earlier tap would otherwise clear the board too soon: with taps at 0
        // and 2, the words would go at 3.5 instead of 5.5.
        StopRoutines();
        Run(SayOver(house.Transform.Position + overRoof));
    }

    private IEnumerator SayOver(Vector3 place)
    {
        board.Show(place, manager!.Localise("loc_buildings_no_raids"));
        yield return Reading;
        board.Show(null, "");
    }
}
