/*
 * Gives tests a scene with an initialiser in it, through which they acquire the managers they
 * need. Start places the initialiser, steps the host so that OnInitialise runs the test's Acquire
 * action, and then hands out the manager. StepUntil serves work that is answered at no fixed
 * frame.
 */
using Halvik;

namespace Tests;

/// <summary>A scene whose initialiser holds just the managers that a test asks for.</summary>
public abstract class ServiceTest : HostTest
{
    protected static TManager Start<TManager>(Action<TManager>? begin = null) where TManager : BaseManager
    {
        var initialiser = new ServiceInitialiser { Acquire = self => self.AcquireManager<TManager>() };
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { initialiser });
        Host.Step(0);
        var manager = initialiser.GetManager<TManager>()!;
        begin?.Invoke(manager);
        return manager;
    }

    /// <summary>Steps frames until workers have answered.</summary>
    protected static void StepUntil(Func<bool> done)
    {
        // Real time is measured, because steps of zero length add no game time that could run out.
        var patience = System.Diagnostics.Stopwatch.StartNew();
        while (!done())
        {
            Assert.That(patience.Elapsed.TotalSeconds, Is.LessThan(20), "No answer came.");
            Host.Step(0);
            Thread.Yield();
        }
    }

    protected sealed class ServiceInitialiser : Initialiser
    {
        [NotStored] public required Action<Initialiser> Acquire;

        /// <summary>
        /// The base goes first, so Acquire works on an initialiser that has done its own part.
        /// </summary>
        protected override void OnInitialise()
        {
            base.OnInitialise();
            Acquire(this);
        }
    }
}
