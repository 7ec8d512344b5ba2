using Engine;

namespace Content;

/// <summary>Plays once whenever its object appears.</summary>
public class Fanfare : Component
{
    public string clip = "";

    protected override void EnableHook() => Host.Audio.Play(clip);
}
