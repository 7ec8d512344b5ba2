using Engine;

namespace Content.Store;

/// <summary>Each piece that arrives sounds, and lets the counter swell.</summary>
public class Arrivals : Component
{
    [Needed] public SpriteBurst burst = null!;

    /// <summary>What arrives, as counters call it.</summary>
    public string kind = "";

    /// <summary>Played in turn.</summary>
    public string[] clips = [];

    private int next;

    protected override void CreateHook() => burst.PieceHasArrived += () =>
    {
        RewardGoal.For(kind).Live?.Receive();
        if (clips.Length > 0)
            Host.Audio.Play(clips[next++ % clips.Length], SoundGroups.Interface);
    };
}
