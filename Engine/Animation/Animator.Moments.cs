/*
 * Carries one layer through a stretch of time that may hold many moments. LiveThrough first calls
 * a due event through CallNextEvent, then tries the ways out through Leave and Take, and only then
 * lets the phases grow up to the next moment. Take starts the target in Next for a fade, or in Now
 * without one. An event may restart or remove the animator, so the loop checks for that after
 * each.
 */
namespace Engine;

// What happens to an animator while time passes: events, ways to other states, ends of fades.
public sealed partial class Animator
{
    /// <summary>More changes than this without any time passing mean that states lead back and forth for ever.</summary>
    private const int MostChangesAtOnce = 20;

    /// <summary>Goes from moment to moment: events, ends of fades, and times at which a state may be left. False when an event ended the animator.</summary>
    private bool LiveThrough(int layer, double left)
    {
        var changes = 0;
        // Start counts life up, so a restart within a call shows even if the animator is running
        // again by then.
        var ownLife = life;
        ref var run = ref RunOf(layer);
        Follow(ref run.Now);
        Follow(ref run.Next);
        while (true)
        {
            if (CallNextEvent(ref run))
            {
                // Whatever was called may have switched, restarted or removed this animator.
                if (Destroyed || !isStarted || life != ownLife)
                    return false;
                Follow(ref run.Now);
                Follow(ref run.Next);
                continue;
            }
            // A fade blocks further ways until it has ended. At the limit the state stays put
            // until time passes, which keeps the loop finite.
            if (!run.IsFading && changes < MostChangesAtOnce && Leave(ref run, controller!.Layers[layer]))
            {
                changes++;
                continue;
            }
            if (changes == MostChangesAtOnce)
                Host.Log.Once($"The animator '{controller!.Name}' goes round in circles at '{run.Now.State!.Name}'. One of the ways needs a condition that ends it.");
            var quiet = run.UntilNextMoment(controller!.Layers[layer]);
            if (left <= 0)
            {
                // 0 brings the next frame back here: the short path in Advance moves only Now,
                // which is too little for a fade, and calls no Updated.
                run.Quiet = run.IsFading || run.Now.State is { IsWatched: true } ? 0 : quiet;
                break;
            }
            // With .5 left and .2 until the next moment, this steps .2, handles what is due, and
            // has .3 still to spend.
            var step = Math.Min(left, quiet);
            left -= step;
            if (step > 0)
                changes = 0;
            run.Now.Phase += step * run.Now.Rate;
            if (!run.IsFading)
                continue;
            run.Next.Phase += step * run.Next.Rate;
            run.Fade += step;
            if (run.Fade < run.FadeLength - 1e-9)
                continue;
            var before = run.Now.State;
            run.Now = run.Next;
            run.Next = default;
            Tell(before, static (behaviour, animator) => behaviour.Left(animator));
        }
        Tell(run.Now.State, static (behaviour, animator) => behaviour.Updated(animator));
        return true;
    }

    private bool CallNextEvent(ref LayerRun run)
    {
        ref var playing = ref run.Now;
        if (!playing.HasEventNow)
        {
            playing = ref run.Next;
            if (!playing.HasEventNow)
                return false;
        }
        var call = playing.Lead!.Events[playing.NextEvent];
        // Passed before the call, since a called method may put another state into this run, whose
        // own first event would then be skipped.
        playing.PassEvent();
        Call(call);
        return true;
    }

    /// <summary>To everybody beside the animator who has such a method. Nobody need have one.</summary>
    private void Call(in ClipEvent call)
    {
        var parts = Object.ComponentList;
        for (var i = 0; i < parts.Count; i++)
            Messages.Send(parts[i], call.Method, call.Value);
    }

    private bool Leave(ref LayerRun run, AnimatorLayer layer)
    {
        if (run.Now.State is not { } state)
            return false;
        foreach (var way in layer.FromAny)
        {
            // Otherwise a condition that stays true would start the same state again and again.
            if (!ReferenceEquals(way.Target, state) && Take(ref run, way))
                return true;
        }
        foreach (var way in state.Transitions)
        {
            if (Take(ref run, way))
                return true;
        }
        return false;
    }

    private bool Take(ref LayerRun run, AnimatorTransition way)
    {
        foreach (var condition in way.Conditions)
        {
            var value = values[condition.Parameter];
            var holds = condition.Test switch
            {
                AnimatorTransition.Test.Above => value > condition.Value,
                AnimatorTransition.Test.Below => value < condition.Value,
                AnimatorTransition.Test.Equal => value == condition.Value,
                _ => value != condition.Value,
            };
            if (!holds)
                return false;
        }
        if (way.ExitPhase >= 0 && run.Now.UntilExit(way.ExitPhase) > StateRun.Same)
            return false;

        // Triggers are used up only once all conditions and the exit phase hold, so one set early
        // waits for its way to open.
        foreach (var condition in way.Conditions)
        {
            if (controller!.Parameters[condition.Parameter].Kind == ParameterKind.Trigger)
                values[condition.Parameter] = 0;
        }
        var before = run.Now.State;
        if (way.Fade > 0)
        {
            // The old state plays on in Now and hears Left from LiveThrough when the fade ends, so
            // Entered comes before Left here; without a fade, Left comes first.
            Begin(ref run.Next, way.Target, 0);
            run.Fade = 0;
            run.FadeLength = way.Fade;
        }
        else
        {
            Begin(ref run.Now, way.Target, 0);
            Tell(before, static (behaviour, animator) => behaviour.Left(animator));
        }
        Tell(way.Target, static (behaviour, animator) => behaviour.Entered(animator));
        return true;
    }
}
