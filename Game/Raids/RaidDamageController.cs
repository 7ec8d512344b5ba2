/*
 * Shows big or small damage through two animator flags and clears both after 15 seconds.
 */
using Engine;

namespace Game;

/// <summary>What a raid leaves behind, for a while.</summary>
public class RaidDamageController : Component
{
    private const string Big = "big", Small = "small";
    private const double SmokesFor = 15;

    public Animator? damageAnimator;

    protected override void StartHook() => damageAnimator = Object.Get<Animator>();

    public void DisplayDamage(bool bigDamage)
    {
        Show(bigDamage, !bigDamage);
        // Drops the call still pending from an earlier raid. Without this, damage shown 10 seconds
        // after the first would vanish after only 5.
        CancelCalls(nameof(TurnOffDamage));
        CallLater(nameof(TurnOffDamage), SmokesFor);
    }

    public void TurnOffDamage() => Show(false, false);

    private void Show(bool big, bool small)
    {
        damageAnimator.Live?.SetBool(Big, big);
        damageAnimator.Live?.SetBool(Small, small);
    }
}
