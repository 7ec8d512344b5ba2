/*
 * When its clip starts, destroys a list of scene objects, then unloads unused resources and
 * collects garbage. The asset supplies the list once, when the base class first creates the
 * playable.
 */
using Engine;

namespace Halvik.Timeline;

public sealed class DestroyObjectsPlayableAsset : PlayableAsset<DestroyObjectsPlayable>
{
    public List<SceneObject?> objectsToDestroy = [];

    protected override DestroyObjectsPlayable CreatePlayable(Engine.Timeline timeline)
    {
        var playable = new DestroyObjectsPlayable();
        // Playback nulls the array's entries, so it gets a copy and the asset's list stays as set.
        playable.Setup([.. objectsToDestroy]);
        return playable;
    }
}

/// <summary>Clears away what the story needs no longer, and the memory with it.</summary>
public sealed class DestroyObjectsPlayable : PlayableBehaviour
{
    private SceneObject?[] objectsToDestroy = [];

    public void Setup(SceneObject?[] objectsToDestroy) => this.objectsToDestroy = objectsToDestroy;

    protected internal override void OnBehaviourPlay(Engine.Timeline timeline)
    {
        for (var i = 0; i < objectsToDestroy.Length; i++)
        {
            HierarchyHelper.Destroy(objectsToDestroy[i]);
            objectsToDestroy[i] = null;
        }
        Host.Resources.UnloadUnused();
        GC.Collect();
    }
}
