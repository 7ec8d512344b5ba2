using Engine;
using Game;

namespace Content;

/// <summary>While a lesson wants another button of the menu pressed, its cross isn't there: one that refuses would feel like a trap.</summary>
public sealed class CrossInLessons : Component
{
    [Needed] public GameMenu menu = null!;
    [Needed] public Box cross = null!;

    private readonly CanvasGroup group = new();

    protected override void CreateHook() => Object.Add(group);

    protected override void EnableHook() => Show(menu.GameManager.Live?.TutorialController.Live is not { IsFirstPhase: true });

    protected override void LateFrameHook()
    {
        if (menu.GameManager.Live is { GameMenuController.Live: { MenuFullyOpened: true } } game)
            Show(game.TutorialController.Live?.Withholds(cross.Transform) != true);
    }

    private void Show(bool isShown) => (group.alpha, group.blocksPointers) = (isShown ? 1 : 0, isShown);
}
