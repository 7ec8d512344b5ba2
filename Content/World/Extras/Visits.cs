/*
 * Runs three endless routines side by side, all started by StartHook and paced by the waits they
 * yield. Ferry and helicopter are looked up by name again and again until the scene has them; the
 * crate is fetched once from the crowd. Each routine steers its object through the Go flag of its
 * Animator. The ferry also reports back through its News, and that decides when people walk
 * ashore.
 */
using Engine;

namespace Content;

/// <summary>The ferry with more recruits, the helicopter on its rounds, and now and then a crate from the sky.</summary>
public sealed class Visits : Component
{
    [Needed] public Crowd? crowd;

    protected override void StartHook()
    {
        Run(SailFerry());
        Run(FlyHelicopter());
        Run(DropCrates());
    }

    private System.Collections.IEnumerator SailFerry()
    {
        SceneObject? ferry;
        while ((ferry = Host.Scenes.FindNamed("Ferry")) == null)
            yield return null;
        var animator = ferry.Get<Animator>()!;
        var isHere = false;
        // Subscribed before Go is first set, so that the first arrival can't be missed. The
        // handlers only flip isHere, which the loop below polls.
        var news = News.Of(ferry);
        news.HasArrived += () => isHere = true;
        news.HasLeft += () => isHere = false;
        var landing = crowd!.Plan["Ferry/Landing"];
        var cabin = landing with { X = landing.X + 10, Yaw = -90 };
        yield return 6.0;
        while (true)
        {
            animator.SetBool(VisitAnimator.Go, true);
            while (!isHere)
                yield return null;
            // At most ten come per call, fewer when nobody is left outside. Each walks in a
            // routine of their own, so the next steps out while others are still on the ramp.
            for (var seat = 0; seat < 10 && crowd.HasSomebodyOutside; seat++)
            {
                Run(ComeAshore(crowd.Welcome(cabin), landing.X + 1.2f));
                yield return .75;
            }
            yield return 5.0;
            animator.SetBool(VisitAnimator.Go, false);
            while (isHere)
                yield return null;
            yield return 20.0;
        }
    }

    /// <summary>Over the deck and down the ramp, which ends at x. Only the figure is lifted: people's ways lie on the ground.</summary>
    private static System.Collections.IEnumerator ComeAshore(Extra person, float x)
    {
        // Distances count back from the ramp's end. With more than 7.1 to go the figure is hidden;
        // down to 2.4 it is lifted by .5, then sinks evenly: at 1.2 the lift is .5 * .5 = .25.
        const float deck = .5f, ramp = 2.4f, cabin = 7.1f;
        float way;
        while ((way = person.Transform.Position.X - x) > 0)
        {
            // The door is lower than some heads.
            person.Figure.visible = way < cabin;
            person.Figure.lift = deck * MathF.Min(way / ramp, 1);
            yield return null;
        }
        person.Figure.visible = true;
        person.Figure.lift = 0;
    }

    private System.Collections.IEnumerator FlyHelicopter()
    {
        SceneObject? helicopter;
        while ((helicopter = Host.Scenes.FindNamed("Helicopter")) == null)
            yield return null;
        var animator = helicopter.Get<Animator>()!;
        // It has landed long before anybody looks.
        animator.SetBool(VisitAnimator.Go, true);
        // Skips the landing, which would otherwise play at the start.
        animator.Advance(20);
        yield return 24.0;
        while (true)
        {
            animator.SetBool(VisitAnimator.Go, false);
            yield return 30.0;
            animator.SetBool(VisitAnimator.Go, true);
            yield return 45.0;
        }
    }

    private System.Collections.IEnumerator DropCrates()
    {
        var crate = crowd!.Find("Crate")!;
        var animator = crate.Get<Animator>()!;
        var field = crowd.Plan.Field("Crate");
        yield return 9.0;
        while (true)
        {
            // One crate serves every drop. It is moved before it is switched on, so that it
            // doesn't show at its last place; a round takes 8 + 8 + 4 + 38 = 58.
            crate.Transform.Position = new(field.Left + crowd.Chance.NextSingle() * field.Width, 0, field.Front + crowd.Chance.NextSingle() * field.Depth);
            crate.Active = true;
            animator.SetBool(VisitAnimator.Go, true);
            yield return 8.0;
            Host.Audio.Play("crate-land", SoundGroups.Effects, .6, position: crate.Transform.Position);
            yield return 8.0;
            animator.SetTrigger(VisitAnimator.Opened);
            animator.SetBool(VisitAnimator.Go, false);
            Host.Audio.Play("crate-open", SoundGroups.Effects, .6, position: crate.Transform.Position);
            yield return 4.0;
            crate.Active = false;
            yield return 38.0;
        }
    }
}
