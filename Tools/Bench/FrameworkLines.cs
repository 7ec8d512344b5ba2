/*
 * Fills a scene with 60 managers and 1500 behaviours that do nothing, then times whole host steps.
 * Start acquires the managers when the scene loads, and each Office adds its share of clerks when
 * it is activated.
 */
using Engine;
using Halvik;

namespace Bench;

/// <summary>What the framework costs when nothing happens.</summary>
internal static class FrameworkLines
{
    /// <summary>
    /// At most 64, the number of pairs that kinds can form. Updates should be a multiple of it:
    /// 1500 / 60 gives each manager 25 clerks, and a remainder would be dropped.
    /// </summary>
    private const int Managers = 60;
    private const int Updates = 1500;

    /// <summary>Managers are told apart by type, so these two make 64 kinds.</summary>
    private static readonly Type[] kinds = [typeof(bool), typeof(byte), typeof(char), typeof(short), typeof(int), typeof(long), typeof(float), typeof(double)];

    [Line("framework_frame_ms", "ms", Limit = .2)]
    private static double SteadyFrame()
    {
        Host.Scenes.Register("office", "", () => new SceneObject("Start") { new Start() });
        Host.Scenes.Active = Host.Scenes.Load("office");
        // Loading, activating and registering should be over before the measurement starts.
        for (var i = 0; i < 10; i++)
            Host.Step(1 / 60.0);
        return Measure.Milliseconds(() => Host.Step(1 / 60.0), runs: 1000);
    }

    private class Start : SceneInitialiser
    {
        public override SaveGameManager? SaveGameManager => null;

        protected override void OnInitialise()
        {
            base.OnInitialise();
            // The types are put together at run time, so the generic method has to be called by
            // reflection. GetMethod finds it only while it is public, and fails if it gets an
            // overload.
            var acquire = typeof(Initialiser).GetMethod(nameof(AcquireManager))!;
            for (var i = 0; i < Managers; i++)
            {
                // Counts through the pairs like two digits in base 8: 59 gives 7 and 3, which is
                // Office of double and short.
                var kind = typeof(Office<,>).MakeGenericType(kinds[i / kinds.Length], kinds[i % kinds.Length]);
                acquire.MakeGenericMethod(kind).Invoke(this, null);
            }
        }
    }

    private class Office<TFloor, TRoom> : Manager
    {
        protected override void OnActivate(bool firstActivation)
        {
            base.OnActivate(firstActivation);
            for (var i = 0; i < Updates / Managers; i++)
            {
                var clerk = Object.Add<Clerk>();
                RegisterManagedBehaviour<Manager, Clerk>(clerk);
                clerk.RegisterForUpdate(UpdateType.Update);
            }
        }
    }

    private class Clerk : ManagedBehaviour<Manager>
    {
        protected override UpdateState OnUpdate() => UpdateState.Updating;
    }
}
