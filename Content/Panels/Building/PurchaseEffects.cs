using Engine;

namespace Content.Panels;

/// <summary>What a row does when something was bought in it, or could not be.</summary>
public class PurchaseEffects : Component
{
    [Needed] public SpriteBurst burst = null!;
    [Needed] public Box level = null!;
    [Needed] public Box button = null!;

    public void Bought()
    {
        burst.Play();
        level.Transform.LocalScale = new(1.2f, 1.2f, 1);
        Tween.Scale(level.Transform, 1, .12).InRealTime();
    }

    /// <summary>Shakes the price: three times to and fro.</summary>
    public void Refused() => Run(Shake());

    private System.Collections.IEnumerator Shake()
    {
        var box = button.BoxTransform;
        var rest = box.LocalRotation;
        for (var passed = 0.0; passed < .25; passed += Host.Clock.UnscaledDelta)
        {
            box.LocalRotation = Angles.Turn(0, 0, MathF.Sin((float)passed / .25f * 3 * MathF.Tau) * 3);
            yield return null;
        }
        box.LocalRotation = rest;
    }
}
