using Engine;

namespace Game;

/// <summary>Lets the animator beside it go on where it stopped when its object shows again.</summary>
public class KeepAnimatorControllerStateOnDisable : Component
{
    protected override void StartHook()
    {
        if (Object.Get<Animator>().Live is { } animator)
            animator.keepsState = true;
    }
}
