/*
 * Three managers that differ in when they set themselves up. TideGauge does it once in
 * OnInitialise and counts on through both shifts, while IceCreamStand and Lighthouse, each asked
 * for by one shift only, do it in OnActivate.
 */
using Engine;
using Halvik;

namespace Content.Managers;

/// <summary>Counts waves, day and night.</summary>
public class TideGauge : Manager
{
    private const double WavesPerSecond = 7;

    /// <summary>
    /// Kept as a fraction, since one frame adds far less than a whole wave. After half a second it
    /// holds 3.5, and Waves cuts that to 3.
    /// </summary>
    private double waves;

    public long Waves => (long)waves;

    protected override void OnInitialise()
    {
        // Buoys are made once and persisted; the cones below are not, and are made anew.
        for (var i = 0; i < 3; i++)
            PersistManagedObject(CreateManagedObject<TideGauge, Buoy>());
        RegisterForUpdate(UpdateType.Update);
    }

    protected override UpdateState OnUpdate()
    {
        waves += Host.Clock.Delta * WavesPerSecond;
        return UpdateState.Updating;
    }

    /// <summary>Bobs up and down.</summary>
    private sealed class Buoy : ManagedObject<TideGauge>
    {
        public override void OnInitialise(TideGauge ownerManager)
        {
            base.OnInitialise(ownerManager);
            RegisterForUpdate(UpdateType.Update);
        }

        protected override UpdateState OnUpdate() => UpdateState.Updating;
    }
}

/// <summary>Open by day only. Everything it owns goes with it.</summary>
public class IceCreamStand : Manager
{
    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        // Ignores firstActivation, so each activation makes five cones.
        for (var i = 0; i < 5; i++)
            CreateManagedObject<IceCreamStand, Cone>();
    }

    private sealed class Cone : ManagedObject<IceCreamStand>
    {
        public override void OnInitialise(IceCreamStand ownerManager)
        {
            base.OnInitialise(ownerManager);
            // The type must match the override: LateUpdate goes with OnLateUpdate, as Update does
            // with OnUpdate in Buoy.
            RegisterForUpdate(UpdateType.LateUpdate);
        }

        // Nothing to do.
        protected override UpdateState OnLateUpdate() => UpdateState.Updating;
    }
}

/// <summary>Shines by night only.</summary>
public class Lighthouse : Manager
{
    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        RegisterForUpdate(UpdateType.Update);
    }

    protected override UpdateState OnUpdate() => UpdateState.Updating;
}
