using Engine;

namespace Content;

/// <summary>The ring round something that lasts only a while. It empties with the time, and turns red and pulses at the end.</summary>
public abstract class TimeRing : Component
{
    private const float Hurries = 5, Swells = .08f;

    [Needed] public Picture ring = null!;

    /// <summary>Swells in the last seconds.</summary>
    [Needed] public Box offer = null!;

    private Colour calm;

    protected override void StartHook() => calm = ring.colour;

    /// <returns>True in the last seconds.</returns>
    protected bool Show(float left, float whole)
    {
        ring.fillAmount = whole > 0 ? left / whole : 0;
        var isLate = left < Hurries;
        ring.colour = isLate ? Colours.Stop : calm;
        var size = isLate ? 1 + Swells * MathF.Abs(MathF.Sin(left * MathF.PI)) : 1;
        offer.Transform.LocalScale = new(size, size, 1);
        return isLate;
    }
}
