using Engine;
using Halvik.Ui;
using Template;

namespace Content;

/// <summary>How the wheel writes its numbers, and how it slows down.</summary>
public class WheelNodes : UiDataPanelIdleMainMenuSpin
{
    private const float StarsFlyFor = .6f;

    /// <summary>The multiplier as a sentence.</summary>
    public UiDataStorageNodeText multiplyLine = new() { text = new() { Constant = new("loc_idle_spin_multiply_button") } };

    public WheelNodes()
    {
        // Strong at first, and then line by line. Small differences keep it exciting.
        curveList = [SlowingDown(4), SlowingDown(3.5f), SlowingDown(4.6f)];
        rewardedMultiplier.identifier = "0";
        multiplyLine.substitutionList = [rewardedMultiplier];
        reward.displayShortText = true;
        value.prefix = reward.prefix = new() { Constant = "+" };
        duration.unitLimit = 1;
        transform.identifier = "disc";
        rewardPrefab.textList = [new() { id = "reward", data = reward }, new() { id = "value", data = value }, new() { id = "duration", data = duration }];
        button.pressedSound = collectButton.pressedSound = UiSoundManager.ButtonSound.None;
        collectEffectDelay.value = StarsFlyFor;
    }

    private static Curve SlowingDown(float power)
    {
        const int steps = 8;
        var keys = new CurveKey[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            var left = 1 - (float)i / steps;
            var slope = power * MathF.Pow(left, power - 1);
            keys[i] = new CurveKey(1 - left, 1 - MathF.Pow(left, power), slope, slope);
        }
        return new Curve(keys);
    }
}
