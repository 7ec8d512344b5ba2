using Engine;

namespace Game;

/// <summary>Stands beside a set's animator and hands its events on to the station.</summary>
public class AnimatorActivityEventListener : Component
{
    public Animator? characterController;

    public AnimatorActivity? Activity { get; set; }

    // Called by clips.
    private void OnEnableTracking() => Activity.Live?.SetTracking(true);
    private void OnDisableTracking() => Activity.Live?.SetTracking(false);
    private void OnDisableNextTracking() => Activity.Live?.DisableNextTracking();
    private void OnGotoExit() => Activity.Live?.GotoExit();
    private void OnSpawn() => Activity.Live?.Spawn();
    private void OnSetTrigger(string name) => characterController.Live?.SetTrigger(name);
    private void OnPauseAgent() => Activity.Live?.SetAgentsPaused(true);
    private void OnEnableAgent() => Activity.Live?.SetAgentsPaused(false);
}
