/*
 * Turns a length in seconds into an animator parameter and fires the trigger that starts the pan.
 */
using Engine;

namespace Game;

/// <summary>Plays an animated pan in any number of seconds.</summary>
public class PanCamera : Component
{
    private const string Rate = "Duration", Play = "Play";

    private Animator? animator;

    private Animator Animator => animator.Live ?? (animator = Object.Get<Animator>())!;

    public float Duration
    {
        get => 1 / Animator.GetFloat(Rate);
        set
        {
            // The parameter holds the reciprocal: 4 seconds are stored as 0.25.
            Animator.SetFloat(Rate, 1 / value);
            Animator.SetTrigger(Play);
        }
    }
}
