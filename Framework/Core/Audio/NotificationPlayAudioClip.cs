using Engine;

namespace Halvik.AudioManagement;

/// <summary>Asks for a sound, for example that of a button.</summary>
public class NotificationPlayAudioClip(AudioClipProperties properties, SceneObject? parent = null, float delay = 0) : BaseNotification
{
    public readonly AudioClipProperties properties = properties;
    public readonly SceneObject? parent = parent;
    public readonly float delay = delay;
}
