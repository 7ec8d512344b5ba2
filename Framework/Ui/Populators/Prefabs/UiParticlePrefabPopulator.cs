/*
 * Adds a play cycle to the prefab copy that the base class makes and replaces. Spawn collects the
 * particles of each fresh copy, and Refresh compares the node's value with isActive to start them,
 * stop them or notice that they have run out.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Plays the particles of its copy whenever the node is triggered.</summary>
public class UiParticlePrefabPopulator : UiPrefabPopulator<UiDataStorageNodeParticlePrefab>
{
    /// <summary>The copy is placed by its parent but lives here, so that it is drawn over others and outlives them.</summary>
    public Transform? reattachTransform;

    private readonly List<IParticles> particleSystemList = [];
    private BooleanValue activeValue = null!;
    private bool isActive;

    public override void Refresh()
    {
        base.Refresh();
        var wanted = activeValue.Value;
        if (!isActive && wanted)
        {
            // Attached anew before each start: the base puts the copy into its place below the
            // parent, then it moves to reattachTransform, so it starts from where the parent is
            // now.
            if (prefabInstance.Live is { } copy)
                Attach(copy);
            foreach (var particles in particleSystemList)
                particles.Live?.Play();
            isActive = true;
        }
        else if (isActive && !wanted)
        {
            StopEmitting();
        }
        else if (isActive && !IsPlaying)
        {
            // With the value still true, the next Refresh finds isActive false and plays again.
            isActive = false;
        }
    }

    protected override void Initialise(UiDataStorageNodeParticlePrefab data)
    {
        base.Initialise(data);
        activeValue = new BooleanValue(data.active, false);
    }

    protected override void Spawn(SceneObject copy)
    {
        base.Spawn(copy);
        // The entries so far belong to the copy that was replaced.
        particleSystemList.Clear();
        copy.GetAllBelow(particleSystemList);
    }

    protected override void Attach(SceneObject copy)
    {
        base.Attach(copy);
        if (reattachTransform.Live is { } home)
            copy.MoveTo(home.Object);
    }

    protected override void OnDisabled()
    {
        // Clears isActive too, so a value that is still true starts the particles again on the
        // first Refresh after enabling.
        StopEmitting();
        base.OnDisabled();
    }

    protected override void Shutdown()
    {
        // A copy that was moved to reattachTransform is no longer below this object and would stay
        // behind when it goes.
        if (reattachTransform != null && prefabInstance.Live is { } copy)
            Destroy(copy);
        base.Shutdown();
    }

    private bool IsPlaying
    {
        get
        {
            foreach (var particles in particleSystemList)
            {
                if (particles.Live is { IsPlaying: true })
                    return true;
            }
            return false;
        }
    }

    private void StopEmitting()
    {
        foreach (var particles in particleSystemList)
            particles.Live?.StopEmitting();
        isActive = false;
    }
}
