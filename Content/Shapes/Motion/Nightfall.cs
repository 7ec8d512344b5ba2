using Engine;

namespace Content;

/// <summary>A dark ground over the whole base, below the wheel or a popup. Whatever is <see cref="HiddenBy"/> the night gives way to it.</summary>
public sealed class Nightfall : Component
{
    [Needed] public CanvasGroup ground = null!;

    private static List<Nightfall> Grounds => Host.Own<List<Nightfall>>();

    /// <summary>1 by day, 0 in full night.</summary>
    public static float Light
    {
        get
        {
            var light = 1f;
            foreach (var one in Grounds)
                light = Math.Min(light, 1 - one.ground.alpha);
            return light;
        }
    }

    protected override void EnableHook() => Grounds.Add(this);
    protected override void DisableHook() => Grounds.Remove(this);
}
