/*
 * Switches particles when the selector's state string changes, and does nothing while it stays the
 * same. Systems that the new state doesn't list are stopped; then those it lists are played.
 * Without a matching entry, all listed systems are stopped and none starts.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Plays the particles of the current state.</summary>
public class UiParticleSelectorActivatePopulator : UiSelectorPopulator
{
    public State[] stateList = [];

    private string? previousState;

    public class State : StateEntry
    {
        public ParticleSystem[] activateParticleSystemList = [];

        /// <summary>The same for particles that fly within a canvas.</summary>
        public SpriteBurst[] burstList = [];
    }

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (state == previousState)
            return;
        previousState = state;
        var shown = Find(stateList, state);
        foreach (var entry in stateList)
        {
            foreach (var particles in entry.activateParticleSystemList)
            {
                // Shared systems are spared: going from a state with p and q to one with q and r
                // stops only p, then plays q and r.
                if (shown is null || !shown.activateParticleSystemList.Contains(particles))
                    particles.Live?.StopEmitting();
            }
        }
        if (shown is null)
            return;
        // A system listed twice is started once.
        foreach (var particles in shown.activateParticleSystemList.Distinct())
            particles.Live?.Play();
        foreach (var burst in shown.burstList)
            burst.Live?.Play();
    }
}
