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
        // Small differences keep it exciting.
        curveList = [Spin(2.6f), Spin(3), Spin(3.4f)];
        rewardedMultiplier.identifier = "0";
        multiplyLine.substitutionList = [rewardedMultiplier];
        reward.displayShortText = true;
        value.prefix = reward.prefix = new() { Constant = "+" };
        duration.unitLimit = 1;
        transform.identifier = "disc";
        rewardPrefab.textList = [new() { id = "reward", data = reward }, new() { id = "value", data = value }, new() { id = "duration", data = duration }];
        collectButton.pressedSound = UiSoundManager.ButtonSound.None;
        collectEffectDelay.value = StarsFlyFor;
    }

    /// <summary>Somebody draws the wheel back a little and lets go: strong at first, then line by line until the very end.</summary>
    private static Curve Spin(float power)
    {
        const int steps = 8;
        const float drawn = .08f, back = .012f;
        var keys = new CurveKey[steps + 2];
        for (var i = 0; i <= steps; i++)
        {
            var left = 1 - (float)i / steps;
            var slope = (1 + back) * power * MathF.Pow(left, power - 1) / (1 - drawn);
            keys[i + 1] = new CurveKey(1 - left * (1 - drawn), 1 - (1 + back) * MathF.Pow(left, power), i == 0 ? 0 : slope, slope);
        }
        return new Curve(keys);
    }
}
