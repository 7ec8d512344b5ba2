/*
 * Plays the opening of a crate when the menu's "Popup" switch turns on, and sends the popup away
 * when it turns off. LateFrameHook compares the switch with isOpen and acts on a change. Open then
 * runs over many frames, from the shaking to the burst and the prize, and shows the collect button
 * last.
 */
using System.Collections;
using Engine;
using Game;
using Halvik.ScriptableObjects;

namespace Content;

/// <summary>Opens a crate of the ladder: it shakes, bursts, and what was in it takes its place.</summary>
public class CrateFeast : Component
{
    private const float ShakeSeconds = .9f, Sways = 9, PerSecond = 9;

    [Needed] public DailyRVMenu menu = null!;
    [Needed] public Box popup = null!, shakes = null!, words = null!, collect = null!;
    [Needed] public Picture prize = null!;
    [Needed] public DailyRVData boosts = null!;
    [Needed] public SpriteBurst burst = null!;

    private bool isOpen;

    protected override void LateFrameHook()
    {
        var shall = menu.anim.GetBool("Popup");
        if (shall == isOpen)
            return;
        isOpen = shall;
        if (shall)
            Run(Open());
        else
            popup.Get<PopupMotion>()!.Leave();
    }

    /// <summary>
    /// Hides the popup at once, without its leaving motion. If the switch is still on after
    /// enabling, Open runs again from the start.
    /// </summary>
    protected override void DisableHook() => isOpen = popup.Active = false;

    private IEnumerator Open()
    {
        popup.Active = shakes.Active = true;
        prize.Object.Active = words.Active = collect.Active = false;
        // Read now: midnight resets the ladder.
        prize.sprite = PictureOf(menu.Steps[menu.Progress - 1].RewardId);
        for (var time = 0f; time < ShakeSeconds; time += (float)Host.Clock.UnscaledDelta)
        {
            // Grows from 0 towards 1, so the crate swings harder and harder: after .45 seconds it
            // reaches up to half of Sways, 4.5.
            var force = time / ShakeSeconds;
            shakes.Transform.LocalRotation = Angles.Turn(0, 0, MathF.Sin(time * PerSecond * MathF.Tau) * Sways * force);
            shakes.Transform.LocalScale = new(1 + force * .12f, 1 - force * .06f, 1);
            yield return null;
        }
        shakes.Active = false;
        Host.Audio.Play("crate-open", SoundGroups.Interface);
        burst.Play(26);
        Rise(prize.Object);
        Rise(words);
        Host.Audio.Play("ui-reward", SoundGroups.Interface, delay: .15);
        yield return Wait.Real(.5);
        Rise(collect);
    }

    /// <summary>
    /// Coins are looked for before gems, so an id with both words gets coins. Other rewards are
    /// left to boosts.
    /// </summary>
    private Sprite? PictureOf(string reward) =>
        reward.Contains("coins", StringComparison.Ordinal) ? "coins" : reward.Contains("gems", StringComparison.Ordinal) ? "gems" : boosts.GetRewardSprite(reward);

    private static void Rise(SceneObject box)
    {
        box.Active = true;
        box.Transform.LocalScale = new(.3f, .3f, 1);
        Tween.Scale(box.Transform, 1, .35).With(Ease.BackOut).InRealTime();
    }
}
