/*
 * Drives one soldier as a small state machine that advances once per frame. Yard creates the
 * soldier and calls Begin, which sets the number of searches and makes the first one. LookForWork
 * then leads to walking, training and a short rest, and back to LookForWork, until the searches
 * run out or Yard calls GoHome. The states share one clock, time against length, which Train and
 * Wait restart. A station is claimed when it is chosen and given back through Release.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>A soldier of the yard: walks to a station, trains there for a while, looks for the next, and goes home in the end.</summary>
public sealed class Recruit : Component, IMetered
{
    private enum Doing
    {
        Waiting,
        Walking,
        Training,
        Leaving,
    }

    [Needed] public Yard? yard;
    [Needed] public NavAgent? agent;
    [Needed] public Animator? animator;
    [Needed] public Figure? figure;

    private Doing doing;
    private Station? station;
    private float time, length;
    private int exercisesLeft;

    /// <summary>0 to 1 while training, otherwise below 0.</summary>
    public float Progress => doing == Doing.Training && !station!.IsDrill ? time / length : -1;

    public bool IsLeaving => doing == Doing.Leaving;

    public Vector3 MeterPlace => figure!.Above + new Vector3(0, station is { Exercise: "Push-up" } ? -1.1f : .2f, 0);

    /// <summary>Begins a day in the yard; who is there already stands at a station and is halfway through.</summary>
    public void Begin(bool isThereAlready)
    {
        // Gives 3 to 6, as the upper bound is exclusive. Every search uses one up, even a search
        // that finds nothing.
        exercisesLeft = yard!.Chance.Next(3, 7);
        LookForWork();
        if (!isThereAlready)
            return;
        if (station is null)
        {
            Transform.Position = yard.SomewhereOnTheWay();
            return;
        }
        // LookForWork has already claimed the station and set the destination, so the soldier is
        // simply put there. Train resets time to 0, so the random head start must come after it.
        Transform.Position = station.Place;
        Train();
        time = length * yard.Chance.NextSingle();
    }

    public void GoHome()
    {
        Release();
        animator!.SetTrigger("Idle");
        agent!.Destination = yard!.Home;
        doing = Doing.Leaving;
    }

    /// <summary>Called by the clip of a shot, or of a throw.</summary>
    private void OnFire()
    {
        if (station?.Exercise == Clips.Throw.Name)
            yard!.Throw(figure!);
        else
            yard!.Fire(figure!);
    }

    protected override void FrameHook()
    {
        animator!.SetBool("Walk", agent!.Velocity != default);
        time += (float)Host.Clock.Delta;
        switch (doing)
        {
            // A stroll also runs in this state, so the next search starts when the time is up,
            // wherever the soldier has got to.
            case Doing.Waiting when time > length:
                LookForWork();
                break;
            case Doing.Walking when agent.HasArrived:
                Train();
                break;
            case Doing.Training:
                Face(station!.Yaw);
                if (station.IsDrill)
                    MarchInStep();
                else if (time > 1 && animator.Moment().Is("Stand") && !animator.IsFading())
                    // Back to work after a salute.
                    animator.SetTrigger(station.Exercise);
                if (time > length)
                    Rest();
                break;
            case Doing.Leaving when agent.HasArrived:
                yard!.Dismiss(this);
                break;
        }
    }

    private void LookForWork()
    {
        // The count is compared before it is lowered: starting from 3, the calls at 3, 2 and 1
        // search, and the fourth, at 0, goes home.
        if (exercisesLeft-- <= 0)
        {
            GoHome();
            return;
        }
        Release();
        station = yard!.FindWork(Transform.Position);
        if (station is null)
        {
            // Nothing is free: a walk passes the time.
            agent!.Destination = yard.SomewhereOnTheWay();
            Wait(yard.Chance.Next(4, 12));
            return;
        }
        // Claimed on setting out, not on arrival, so that FindWork won't send a second soldier
        // here meanwhile.
        station.IsTaken = true;
        agent!.Destination = station.Place;
        doing = Doing.Walking;
    }

    private void Train()
    {
        doing = Doing.Training;
        time = 0;
        length = station!.IsDrill ? yard!.Chance.Next(30, 60) : yard!.Chance.Next(9, 20);
        // A drill gets no trigger here, because MarchInStep waits for the common beat.
        if (!station.IsDrill)
            animator!.SetTrigger(station.Exercise);
        figure!.held = station.Exercise == "Shoot" ? Yard.Rifle : null;
    }

    /// <summary>The whole square starts on the same beat, and all do the same.</summary>
    private void MarchInStep()
    {
        // With a frame of .02 and a beat of .01, before is -.01: the round has just wrapped and
        // the march begins. Someone who arrives at beat 3.4 joins at 4, the next whole second, if
        // still standing.
        const double round = 12;
        var beat = Host.Clock.Time % round;
        var before = beat - Host.Clock.Delta;
        if (before < 0 || (time < 1 && beat < 8 && Math.Floor(beat) > Math.Floor(before) && animator!.Moment().Is("Stand")))
            animator!.SetTrigger("March");
        else if (before < 8 && beat >= 8)
            animator!.SetTrigger("Idle");
        else if (before < 9 && beat >= 9)
            animator!.SetTrigger("Salute");
    }

    private void Rest()
    {
        animator!.SetTrigger("Idle");
        Release();
        Wait(.7f);
    }

    private void Wait(float seconds)
    {
        doing = Doing.Waiting;
        time = 0;
        length = seconds;
    }

    private void Release()
    {
        // Cleared ahead of the early return, so that the hand is emptied even without a station.
        figure!.held = null;
        if (station is null)
            return;
        station.IsTaken = false;
        station = null;
    }

    private void Face(float yaw)
    {
        var turn = Angles.Difference(Transform.EulerAngles.Y, yaw);
        // Turns by a share of what is left: at .02 seconds a frame that is a fifth, so 90 degrees
        // off becomes 72. The clamp stops a long frame from overshooting.
        if (MathF.Abs(turn) > .5f)
            Transform.EulerAngles = new Vector3(0, Transform.EulerAngles.Y + turn * Math.Clamp(10 * (float)Host.Clock.Delta, 0, 1), 0);
    }

    protected override void DestroyHook() => Release();
}
