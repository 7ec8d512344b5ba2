/*
 * Stops and restarts parts of the game during a lesson: bus, soldiers, entrance, training or the
 * whole clock. Each action switches its part and then or beforehand tells the controller's Leave,
 * under its own LessonTraces flag, whether the part is now held.
 */
using Engine;

namespace Game;

/// <summary>Sends the bus, half-way in already, or keeps it away.</summary>
public class TutorialActionEnableBus : TutorialAction
{
    public bool busEnabled = true;

    public override void Execute(TutorialController controller)
    {
        // The value is inverted, as the trace stands for a bus kept away. It comes before the
        // return, so it is reported even without a bus.
        controller.Leave(LessonTraces.Bus, !busEnabled);
        if (controller.GameManager.Bus.Live is not { } bus)
            return;
        bus.enabled = busEnabled;
        if (busEnabled)
            bus.TutorialArrive();
    }
}

/// <summary>Everybody stands still, and no bus comes.</summary>
public class TutorialActionPauseAgents : TutorialAction
{
    public bool pauseAgents;

    /// <summary>
    /// The flag lives in an object obtained from the host, not in a static field.
    /// </summary>
    private static Standstill Own => Host.Own<Standstill>();

    public static bool allAgentsPaused { get => Own.IsOn; set => Own.IsOn = value; }

    public override void Execute(TutorialController controller)
    {
        Pause(controller, pauseAgents);
        controller.Leave(LessonTraces.Agents, pauseAgents);
    }

    internal static void Pause(TutorialController controller, bool pause)
    {
        if (controller.GameManager.Bus.Live is { } bus)
            bus.enabled = !pause;
        // Reaches just the soldiers listed at this moment; allAgentsPaused keeps the state for
        // later readers. Leave is up to the caller.
        foreach (var soldier in Character.soldiers)
            soldier.AgentActive = !pause;
        allAgentsPaused = pause;
    }

    private sealed class Standstill
    {
        public bool IsOn { get; set; }
    }
}

public class TutorialActionPauseEntrance : TutorialAction
{
    public bool pauseEntrance;

    public override void Execute(TutorialController controller)
    {
        controller.GameManager.BuildingsController.Live?.Entrance.Live?.Pause(pauseEntrance);
        controller.Leave(LessonTraces.Entrance, pauseEntrance);
    }
}

public class TutorialActionPauseGame : TutorialAction
{
    public bool pauseGame;

    public override void Execute(TutorialController controller)
    {
        // Resuming sets the scale to 1, not to whatever it was before the pause.
        Host.Clock.Scale = pauseGame ? 0 : 1;
        controller.Leave(LessonTraces.Pause, pauseGame);
    }
}

public class TutorialActionPauseTraining : TutorialAction
{
    public bool pauseTraining;

    public override void Execute(TutorialController controller)
    {
        // Skipped without a buildings controller, though the trace is still reported.
        controller.GameManager.BuildingsController.Live?.PauseTraining(pauseTraining);
        controller.Leave(LessonTraces.Training, pauseTraining);
    }
}
