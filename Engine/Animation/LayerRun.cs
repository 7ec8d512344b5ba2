namespace Engine;

/// <summary>What one layer of an animator plays: a state, and during a fade the one that follows it.</summary>
internal struct LayerRun
{
    public StateRun Now, Next;
    public double Fade, FadeLength;

    /// <summary>Seconds in which nothing can happen but time passing.</summary>
    public double Quiet;

    public readonly bool IsFading => Next.State is not null;

    /// <summary>How much of the following state shows, from 0 to 1.</summary>
    public readonly float FadePart
    {
        get
        {
            var t = (float)Math.Clamp(Fade / FadeLength, 0, 1);
            return t * t * (3 - 2 * t);
        }
    }

    /// <summary>Seconds until the next event, end of a fade, or time at which the state may be left.</summary>
    public readonly double UntilNextMoment(AnimatorLayer layer)
    {
        var seconds = Now.UntilEvent;
        if (IsFading)
            return Math.Min(Math.Min(seconds, FadeLength - Fade), Next.UntilEvent);
        seconds = Math.Min(seconds, Now.UntilExits(layer.FromAny));
        return Now.State is null ? seconds : Math.Min(seconds, Now.UntilExits(Now.State.Transitions));
    }
}

/// <summary>A state while it plays. Phases count the length of its clip as 1.</summary>
internal struct StateRun
{
    /// <summary>Two moments nearer than this, in parts of a clip, are the same one.</summary>
    public const double Same = 1e-7;

    public AnimatorState? State;
    public AnimationClip? Lead;
    public double Phase, Rate;
    public long Loop;
    public int NextEvent;

    /// <summary>Infinite when nothing follows.</summary>
    private readonly double EventPhase =>
        Lead == null || Lead.Events.Count == 0 || (Loop > 0 && !Lead.Loops) ? double.PositiveInfinity : Loop + (double)Lead.Events[NextEvent].Time / Lead.Length;

    public readonly bool HasEventNow => EventPhase <= Phase + Same;

    public readonly double UntilEvent => Until(EventPhase - Phase);

    public void PassEvent()
    {
        if (++NextEvent < Lead!.Events.Count)
            return;
        NextEvent = 0;
        Loop++;
    }

    public void FindNextEvent()
    {
        NextEvent = 0;
        Loop = (long)Math.Floor(Phase + Same);
        while (EventPhase < Phase - Same)
            PassEvent();
    }

    /// <summary>In parts of the clip: 0 when the state may be left now.</summary>
    public readonly double UntilExit(double exit)
    {
        if (exit > 1 || Lead is not { Loops: true })
            return Math.Max(0, exit - Phase);
        var ahead = exit - Phase;
        return ahead > -Same ? Math.Max(0, ahead) : ahead + Math.Ceiling(-ahead - Same);
    }

    public readonly double UntilExits(List<AnimatorTransition> ways)
    {
        var seconds = double.PositiveInfinity;
        foreach (var way in ways)
        {
            if (way.ExitPhase < 0)
                continue;
            var until = UntilExit(way.ExitPhase);
            // This moment has just been tried in vain: look for the one in the next loop.
            if (until <= Same)
                until = way.ExitPhase <= 1 && Lead is { Loops: true } ? (this with { Phase = Phase + 2 * Same }).UntilExit(way.ExitPhase) : double.PositiveInfinity;
            seconds = Math.Min(seconds, Until(until));
        }
        return seconds;
    }

    /// <summary>Seconds until a moment counts as reached. The hair more makes sure that it then does.</summary>
    private readonly double Until(double phase) => Rate <= 0 || double.IsPositiveInfinity(phase) ? double.PositiveInfinity : Math.Max(0, (phase - Same) / Rate) + 1e-12;
}
