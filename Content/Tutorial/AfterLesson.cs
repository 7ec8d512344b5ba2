using Engine;
using Game;

namespace Content;

/// <summary>A new player meets the tiles a few at a time. This one comes when he has had one of these lessons; whoever gets no lessons has it at once.</summary>
public sealed class AfterLesson : Component
{
    [Needed] public string[] lessons = null!;

    private readonly CanvasGroup group = new();
    private readonly LayoutElement place = new();
    private IdleGameManager? game;

    protected override void CreateHook()
    {
        Object.Add(group);
        Object.Add(place);
        Look();
    }

    protected override void LateFrameHook()
    {
        var waited = place.ignoresLayout;
        Look();
        if (waited && !place.ignoresLayout)
            Run(TilesArrive.OneByOne(Object));
    }

    private void Look()
    {
        game = game.Live ?? Host.Scenes.Find<IdleGameManager>();
        var waits = game.Live?.TutorialController.Live?.HasGiven(lessons) == false;
        (group.alpha, group.blocksPointers, place.ignoresLayout) = (waits ? 0 : 1, !waits, waits);
    }
}
