/*
 * Lets a set's animator drive a run while this class keeps the trainees in step with it.
 * StartActivity pins the trainees to their spots and fires the animator's trigger; from then on
 * the clip's events arrive through AnimatorActivityEventListener and show, pause, release or send
 * out the trainees. The tracking flags link the two sides: UpdateActivity puts trainees on their
 * spots every frame until no flag is left true. EndActivity shows the trainees and hands them back
 * to their agents.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>A station that moves by itself: its animator runs the show, and its events hide, place and release the trainees.</summary>
public class AnimatorActivity : Activity
{
    private const string Characters = "characters", Speed = "speed_multiplier";

    [Needed] public Animator? animator;

    /// <summary>Where trainees are put; its children are their own spots, if it has any.</summary>
    [Needed] public Transform? characterPosition;

    /// <summary>Seconds from one trainee's leaving to the next one's.</summary>
    public float exitMovementDelay;

    private bool[] tracking = [];

    public override void Reset()
    {
        base.Reset();
        // Clears the flags but keeps the array's length; StartActivity makes a new one only when
        // the number of trainees differs.
        Array.Clear(tracking);
    }

    public override Transform CharacterEngaged(Character character)
    {
        var place = base.CharacterEngaged(character);
        // The base call has already listed the newcomer, so Count - 1 is his own index.
        return walkToIndividualActivityPositions ? SpotOf(CurrentCharacters.Count - 1) : place;
    }

    private Transform SpotOf(int trainee)
    {
        var spots = characterPosition!.Object.Children;
        // Trainees beyond the last spot share it: with 3 spots, index 4 gets spots[2].
        return spots.Count == 0 ? characterPosition : spots[Math.Min(trainee, spots.Count - 1)].Transform;
    }

    public override void StartActivity()
    {
        base.StartActivity();
        animator!.keepsState = true;
        // The listener of an earlier run is used again, since a second one would pass on each
        // event twice.
        var listener = animator.Object.Get<AnimatorActivityEventListener>().Live ?? animator.Object.Add<AnimatorActivityEventListener>();
        listener.Activity = this;
        if (tracking.Length != CurrentCharacters.Count)
            tracking = new bool[CurrentCharacters.Count];
        Array.Fill(tracking, true);
        foreach (var character in CurrentCharacters)
        {
            character.ResetAgentPosition();
            if (!walkToIndividualActivityPositions)
                character.SetVisible(false);
            character.AgentActive = false;
            (character.Transform.Position, character.Transform.Rotation) = (characterPosition!.Position, characterPosition.Rotation);
            character.ProgressExtraOffset = progressMeterExtraOffset;
        }
        // The loop above put everybody on one point; this spreads them over their spots before the
        // first update.
        Follow();
        // The trigger is whichever parameter the animator lists first, so the order of its
        // parameters matters and it needs at least one.
        animator.SetTrigger(animator.Parameters[0].Name);
        animator.SetInteger(Characters, CurrentCharacters.Count);
        // Read after the base start, which takes the run's duration from the building. A set made
        // for 30 seconds in a run of 15 plays at 2.
        animator.SetFloat(Speed, SpeedMultiplier);
    }

    public override void RefreshSpeedMultiplier()
    {
        base.RefreshSpeedMultiplier();
        animator!.SetFloat(Speed, SpeedMultiplier);
    }

    public override void UpdateActivity()
    {
        base.UpdateActivity();
        if (Array.IndexOf(tracking, true) >= 0)
            Follow();
    }

    private void Follow()
    {
        for (var i = 0; i < CurrentCharacters.Count; i++)
        {
            var spot = SpotOf(i);
            (CurrentCharacters[i].Transform.Position, CurrentCharacters[i].Transform.Rotation) = (spot.Position, spot.Rotation);
        }
    }

    public override void EndActivity()
    {
        // The base leaves the trainees listed until BecomeAvailable, so the loop below still
        // reaches them.
        base.EndActivity();
        foreach (var character in CurrentCharacters)
        {
            character.SetVisible(true);
            character.ResetAgentPosition();
            character.AgentActive = true;
        }
        animator!.SetInteger(Characters, 0);
    }

    // ---- What the set's clip calls ----

    public void Spawn()
    {
        // ActivityInstructor calls this too, when its lesson begins.
        foreach (var character in CurrentCharacters)
        {
            character.ResetAgentPosition();
            character.SetVisible(true);
        }
    }

    public void SetAgentsPaused(bool paused)
    {
        foreach (var character in CurrentCharacters)
        {
            character.ResetAgentPosition();
            character.AgentActive = !paused;
        }
    }

    public void SetTracking(bool track) => Array.Fill(tracking, track);

    public void DisableNextTracking()
    {
        // Trainees are let go in the order in which they came: with two flags set, the first call
        // frees 0, the second 1, and a third does nothing.
        var next = Array.IndexOf(tracking, true);
        if (next < 0)
            return;
        tracking[next] = false;
        CurrentCharacters[next].SetVisible(true);
    }

    public void GotoExit()
    {
        if (Building.Live is not { HasExit: true })
            return;
        for (var i = 0; i < CurrentCharacters.Count; i++)
        {
            // With a delay of .5 the trainees leave after 0, .5 and 1 second.
            if (exitMovementDelay > 0)
                Run(MoveCharacterToExit(CurrentCharacters[i], i * exitMovementDelay));
            else
                SendOut(CurrentCharacters[i]);
        }
    }

    public IEnumerator MoveCharacterToExit(Character character, float delay)
    {
        for (var time = 0f; time < delay; time += Host.Clock.DeltaF)
        {
            // Repeated every frame, so that an agent switched on meanwhile, as by
            // SetAgentsPaused(false), still waits for its turn.
            character.AgentActive = false;
            yield return null;
            // He may have been destroyed during the wait.
            if (character.Live is null)
                yield break;
        }
        SendOut(character);
    }

    private void SendOut(Character character)
    {
        character.ResetAgentPosition();
        character.AgentActive = true;
        character.SetDestination(Building!.exitPosition, Building.exitRotation);
    }
}
