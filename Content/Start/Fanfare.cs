using Engine;

namespace Content;

/// <summary>Plays once whenever its object appears.</summary>
public class Fanfare : Component
{
    public string clip = "";

    /// <summary>Appearing again within so many seconds is silent: a start with a log-in shows the splash twice, and it should seem one.</summary>
    public double rests;

    protected override void EnableHook()
    {
        var last = Host.Own<Last>();
        if (last.Clip == clip && Host.Clock.Real - last.At < rests)
            return;
        (last.Clip, last.At) = (clip, Host.Clock.Real);
        Host.Audio.Play(clip);
    }

    private sealed class Last
    {
        public string Clip { get; set; } = "";
        public double At { get; set; }
    }
}
