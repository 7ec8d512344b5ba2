using Engine;

namespace Content;

/// <summary>Plays what an animation calls for, at the place of its object.</summary>
public sealed class Voice : Component
{
    private void Say(string sound) => Host.Audio.Play(sound, SoundGroups.Effects, position: Transform.Position);
}
