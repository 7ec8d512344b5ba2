using Engine;

namespace Halvik.AudioManagement;

public partial class AudioManager
{
    private Dictionary<string, List<AudioSourceHandle>> cachedAudioHandles = [];
    private SceneObject? cachedAudioParent;

    /// <summary>Keeps sounds ready that must start at once. They play through the group that their properties name.</summary>
    public void CacheClip(AudioClipProperties properties, int numberOfInstances)
    {
        if (!cachedAudioHandles.TryGetValue(properties.clipName, out var pool))
            cachedAudioHandles[properties.clipName] = pool = [];
        for (var i = 0; i < numberOfInstances; i++)
        {
            var place = HierarchyHelper.CreateGameObject($"CachedAudio_{properties.clipName}_{i}", cachedAudioParent!);
            pool.Add(AudioSourceHandle.Create(assetManager, properties, place, playOnLoad: false));
        }
    }

    /// <summary>None if all of its sounds are busy.</summary>
    public AudioSourceHandle? PlayCachedClip(string clipName, float delay = 0)
    {
        foreach (var handle in cachedAudioHandles[clipName])
        {
            if (handle.IsPlaying)
                continue;
            handle.Play(delay);
            // The engine lets only so many equal sounds through. Before its clip has come, the handle plays on arrival.
            return handle.IsPlaying || handle.IsWaiting ? handle : null;
        }
        return null;
    }

    public void WipeCache()
    {
        cachedAudioHandles = [];
        HierarchyHelper.Destroy(cachedAudioParent);
        cachedAudioParent = HierarchyHelper.CreateGameObject("CachedAudio", Object);
    }
}
