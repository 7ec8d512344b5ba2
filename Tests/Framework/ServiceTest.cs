/*
 * Runs a test against one manager: Start places an initialiser in the active scene, steps the host
 * so that OnInitialise acquires the manager, and hands that manager to the test.
 */
using Halvik;

namespace Tests.Framework;

/// <summary>A scene whose initialiser holds just the managers that a test asks for.</summary>
public abstract class ServiceTest : HostTest
{
    protected static TManager Start<TManager>(Action<TManager>? begin = null) where TManager : BaseManager
    {
        var initialiser = new ServiceInitialiser { Acquire = self => self.AcquireManager<TManager>() };
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { initialiser });
        Host.Step(0);
        // The step has to come first, because this initialiser acquires its manager in
        // OnInitialise.
        var manager = initialiser.GetManager<TManager>()!;
        begin?.Invoke(manager);
        return manager;
    }

    protected sealed class ServiceInitialiser : Initialiser
    {
        [NotStored] public required Action<Initialiser> Acquire;

        protected override void OnInitialise()
        {
            base.OnInitialise();
            Acquire(this);
        }
    }
}
