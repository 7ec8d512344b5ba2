#if DEVELOPMENT
using Engine;
using Halvik;

namespace Game;

/// <summary>Begins any lesson from the debug menu, or ends them all.</summary>
internal sealed class LessonDebug(TutorialController lessons)
{
    private readonly TutorialController lessons = lessons;

    [DebugManager.Option("Now", order: 0)] public string Now => lessons.CurrentPhase.Live is { CurrentState: var step } phase ? $"{phase.name}: {step.Live?.id}" : "-";

    [DebugManager.Option("Lesson", order: 1), DebugManager.Values(nameof(Names))]
    public string Lesson { get; set; } = "recruit";

    private IEnumerable<string> Names => lessons.Phases.Select(phase => phase.name);

    [DebugManager.Option("Begin it", order: 2)]
    public void Begin() => lessons.Begin(lessons.Phases.First(phase => phase.name == Lesson));

    [DebugManager.Option("Skip them all", order: 3)]
    public void Skip() => lessons.Skip();
}
#endif
