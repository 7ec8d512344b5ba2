/*
 * Builds the soldiers' animator once and keeps it in a static field. Standing and walking follow
 * the Walk flag; an exercise is entered from any state by a trigger of its own name, and left by
 * Idle or Walk.
 */
using Engine;

namespace Content;

/// <summary>What the soldiers of the yard can do, and when.</summary>
public static class Drill
{
    public static readonly AnimatorController Soldier = Build();

    private static AnimatorController Build()
    {
        var soldier = new AnimatorController("Yard soldier").Float("Pose").Bool("Walk").Trigger("Idle", "Push-up", "Star jump", "Shoot", "March", "Salute", "Throw", "Wave");
        var stand = soldier.State("Stand", Clips.Stand, Clips.Look).BlendBy("Pose");
        var walk = soldier.State("Walk", Clips.Walk).Stride(Clips.WalkStride);
        stand.To(walk, .12f).When("Walk");
        walk.To(stand, .18f).Unless("Walk");
        // Each exercise loops until the soldier is told to stop, or walks off.
        foreach (var exercise in new[] { Clips.PushUp, Clips.StarJump, Clips.Shoot, Clips.March, Clips.Throw, Clips.Wave })
        {
            // The clip's name doubles as the trigger, so it must be one of those declared at the
            // top.
            var state = soldier.State(exercise.Name, exercise);
            soldier.FromAny(state, .3f).When(exercise.Name);
            state.To(stand, .3f).When("Idle");
            state.To(walk, .25f).When("Walk");
        }
        var salute = soldier.State("Salute", Clips.Salute);
        soldier.FromAny(salute, .15f).When("Salute");
        // Unlike the exercises, a salute goes back to standing by itself.
        salute.To(stand, .2f).AtEnd();
        return soldier;
    }
}
