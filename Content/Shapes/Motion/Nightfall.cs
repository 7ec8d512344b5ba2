using Engine;

namespace Content;

/// <summary>A dark ground over the whole base. Whatever is <see cref="HiddenBy"/> the night gives way to it.</summary>
public sealed class Nightfall : Component
{
    [Needed] public CanvasGroup ground = null!;

    /// <summary>How much of the day is left.</summary>
    public static float Light => 1 - Host.Own<Sky>().Darkness;

    protected override void LateFrameHook() => Host.Own<Sky>().Darkness = ground.alpha;

    protected override void DisableHook() => Host.Own<Sky>().Darkness = 0;

    private sealed class Sky
    {
        public float Darkness { get; set; }
    }
}
