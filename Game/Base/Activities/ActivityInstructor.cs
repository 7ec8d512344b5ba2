using System.Collections;
using Engine;

namespace Game;

/// <summary>Shows moves that the trainees of a station copy, each a moment later.</summary>
public class ActivityInstructor : Component
{
    /// <summary>Until everybody has finished the move before.</summary>
    private const float PauseSeconds = .1f;

    [Needed] public AnimatorActivity? activity;

    /// <summary>Moves have the numbers from 1 to this.</summary>
    public int maxInstructions = 2;
    public string instructionAnimatorString = "MMA_Movement";
    public float maxDelayTime = .3f;

    private Animator animator = null!;
    private int nextInstruction;
    private bool activityInProgress;

    protected override void CreateHook() => animator = Object.Get<Animator>().Live ?? throw new InvalidOperationException($"'{Object.Path}' shows moves. Place its Animator on the same object.");

    protected override void StartHook()
    {
        activity!.ActivityStarted += Begin;
        activity.ActivityEnded += End;
    }

    protected override void DestroyHook()
    {
        if (activity.Live is not { } station)
            return;
        station.ActivityStarted -= Begin;
        station.ActivityEnded -= End;
    }

    private void Begin() => CallLater(BeginLesson, maxDelayTime);

    private void BeginLesson()
    {
        activityInProgress = true;
        PerformInstruction();
        activity!.Spawn();
    }

    private void End()
    {
        StopRoutines();
        CancelCalls(nameof(BeginLesson));
        CancelCalls(nameof(PerformInstruction));
        activityInProgress = false;
        // Whoever was about to begin a move would show it in the next queue.
        foreach (var trainee in activity!.CurrentCharacters)
            trainee.Live?.SetInteger(instructionAnimatorString, 0);
    }

    public void PerformInstruction()
    {
        if (!activityInProgress)
            return;
        nextInstruction = Draw();
        animator.SetInteger(instructionAnimatorString, nextInstruction);
        foreach (var trainee in activity!.CurrentCharacters)
            Run(Copy(trainee, nextInstruction));
    }

    /// <summary>Never the same twice in a row, unless there is only one.</summary>
    private int Draw()
    {
        if (maxInstructions < 2)
            return 1;
        if (nextInstruction == 0)
            return Chance.Range(1, maxInstructions + 1);
        var other = Chance.Range(1, maxInstructions);
        return other < nextInstruction ? other : other + 1;
    }

    private IEnumerator Copy(Character trainee, int move)
    {
        yield return (double)Chance.Range(0, maxDelayTime);
        if (activityInProgress && trainee.Live is not null)
            trainee.SetInteger(instructionAnimatorString, move);
    }

    /// <summary>Called by the end of a move.</summary>
    public void FinishedMMAMove()
    {
        animator.SetInteger(instructionAnimatorString, 0);
        if (activityInProgress)
            CallLater(PerformInstruction, maxDelayTime + PauseSeconds);
    }
}
