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
        var news = News.Of(ferry);
        news.HasArrived += () => isHere = true;
        news.HasLeft += () => isHere = false;
        var places = crowd!.Plan.Row("Ferry/Getting off").Reverse().ToArray();
        yield return 6.0;
        while (true)
        {
            animator.SetBool(VisitAnimator.Go, true);
            while (!isHere)
                yield return null;
            for (var seat = 0; seat < 10 && crowd.HasSomebodyOutside; seat++)
            {
                crowd.Welcome(places[seat % places.Length]);
                yield return .6;
            }
            yield return 3.0;
            animator.SetBool(VisitAnimator.Go, false);
            while (isHere)
                yield return null;
            yield return 20.0;
        }
    }

    private System.Collections.IEnumerator FlyHelicopter()
    {
        SceneObject? helicopter;
        while ((helicopter = Host.Scenes.FindNamed("Helicopter")) == null)
            yield return null;
        var animator = helicopter.Get<Animator>()!;
        // It has landed long before anybody looks.
        animator.SetBool(VisitAnimator.Go, true);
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
