/*
 * Makes whatever shares its object invisible and open to presses while TutorialController.active
 * is set, and brings both back when it falls.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Nobody is offered anything while he is being taught.</summary>
public sealed class HiddenByLessons : Component
{
    private CanvasGroup group = null!;

    protected override void CreateHook() => Object.Add(group = new CanvasGroup());

    protected override void LateFrameHook()
    {
        // Blocking and active are opposites once settled, so the group is written to only when the
        // two agree.
        if (group.blocksPointers != TutorialController.active)
            return;
        group.blocksPointers = !TutorialController.active;
        group.alpha = group.blocksPointers ? 1 : 0;
    }
}
