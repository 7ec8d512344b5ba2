/*
 * Copies the trainees' looks onto the actors of a moving set when the parent's activity starts,
 * and sets off the clip itself when the activity drives a vehicle. StartHook subscribes Dress to
 * the activity, and DestroyHook takes it off again.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Dresses a set's actors like the trainees whose places they take, and starts what only decorates a vehicle.</summary>
public sealed class SetLook : Component
{
    private Activity? activity;
    private Animator animator = null!;
    private SetPiece piece = null!;

    protected override void StartHook()
    {
        animator = Object.Get<Animator>()!;
        piece = Object.Get<SetPiece>()!;
        activity = Object.Parent!.Get<Activity>();
        if (activity.Live is { } station)
            station.ActivityStarted += Dress;
    }

    protected override void DestroyHook()
    {
        if (activity.Live is { } station)
            station.ActivityStarted -= Dress;
    }

    private void Dress()
    {
        var trainees = activity!.CurrentCharacters;
        for (var i = 0; i < trainees.Count; i++)
            piece.Cast(i, trainees[i].toHide[0]);
        if (activity.Live is not VehicleActivity)
            return;
        // SetPiece.Controller declares the trigger before the other parameters, so index 0 finds
        // it whatever its name.
        animator.SetTrigger(animator.Parameters[0].Name);
        animator.SetInteger(SetPiece.Characters, trainees.Count);
        animator.SetFloat(SetPiece.Speed, activity.SpeedMultiplier);
    }
}
