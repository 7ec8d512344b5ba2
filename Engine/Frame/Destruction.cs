namespace Engine;

/// <summary>Things that vanish at the end of the frame.</summary>
internal sealed class Destruction
{
    private readonly List<EngineObject> doomed = [];

    public void Later(EngineObject thing) => doomed.Add(thing);

    public void Run()
    {
        // Destroy hooks may doom more: the list grows while it is walked.
        for (var i = 0; i < doomed.Count; i++)
        {
            if (doomed[i] is SceneObject thing)
                thing.DestroyNow();
            else if (doomed[i] is Component part)
                part.DestroyNow();
            else if (doomed[i] is DataAsset asset)
                asset.DestroyNow();
        }
        doomed.Clear();
    }
}
