using System.Numerics;
using Engine;

namespace Content;

/// <summary>One station: people are called, train together for a while, and leave.</summary>
public sealed class Training : IDestination
{
    private readonly Crowd crowd;
    private readonly LotLife lot;
    private readonly SceneObject station;
    private readonly Exercise exercise;
    private readonly BoxCollider? walk;
    private readonly List<SceneObject> places = [];
    private readonly List<Extra> trainees = [];
    private float left, patience;
    private bool isRunning;

    public Training(Crowd crowd, LotLife lot, SceneObject station, Exercise exercise)
    {
        this.crowd = crowd;
        this.lot = lot;
        this.station = station;
        this.exercise = exercise;
        walk = station.ChildNamed("Walk").Live?.Get<BoxCollider>();
        foreach (var child in station.Children)
        {
            if (child.Name.StartsWith("Place ", StringComparison.Ordinal))
                places.Add(child);
        }
    }

    public bool HasRoom => !isRunning && trainees.Count < exercise.Group && station.ActiveInHierarchy;

    /// <summary>In the middle of a run, as when somebody looks at a base that has worked all day.</summary>
    public void Fill()
    {
        while (trainees.Count < exercise.Group && crowd.HasSomebodyOutside)
        {
            var person = crowd.Enter(asSoldier: true);
            var (place, yaw) = PlaceOf(trainees.Count);
            trainees.Add(person);
            person.Put(place, yaw);
        }
        Begin();
        left *= .1f + .9f * crowd.Chance.NextSingle();
    }

    public void Call(Extra person)
    {
        var (place, yaw) = PlaceOf(trainees.Count);
        trainees.Add(person);
        person.Send(place, yaw, this);
        patience = 14;
    }

    public void HasArrived(Extra person)
    {
        if (isRunning && exercise.WalksAbout)
            Stop(person);
    }

    public void Live()
    {
        if (isRunning)
        {
            left -= Host.Clock.DeltaF;
            if (left <= 0)
                End();
            return;
        }
        if (trainees.Count == 0)
            return;
        patience -= Host.Clock.DeltaF;
        if ((trainees.Count == exercise.Group || patience < 0) && AllAreThere())
            Begin();
    }

    private bool AllAreThere()
    {
        for (var i = 0; i < trainees.Count; i++)
        {
            if (!trainees[i].IsThere)
                return false;
        }
        return true;
    }

    private (Vector3 Place, float Yaw) PlaceOf(int number)
    {
        if (number < places.Count)
            return (places[number].Transform.Position, places[number].Transform.EulerAngles.Y);
        if (walk.Live is not null)
            return (SomewhereInside(), crowd.Chance.Next(360));
        return (station.Transform.Position + station.Transform.Right * (number * .9f), station.Transform.EulerAngles.Y);
    }

    private Vector3 SomewhereInside()
    {
        var bounds = walk!.Bounds;
        return new(bounds.Centre.X + (crowd.Chance.NextSingle() - .5f) * bounds.Size.X, 0, bounds.Centre.Z + (crowd.Chance.NextSingle() - .5f) * bounds.Size.Z);
    }

    private void Begin()
    {
        isRunning = true;
        left = 22 + crowd.Chance.NextSingle() * 9;
        for (var i = 0; i < trainees.Count; i++)
        {
            var person = trainees[i];
            if (exercise.Gait is { } gait)
                person.Animator.SetBool(gait, true);
            if (exercise.WalksAbout)
                WalkOn(person, crowd.Chance.NextSingle() * 2);
            else
                Exert(person);
        }
    }

    private void Exert(Extra person)
    {
        if (exercise.Triggers.Length == 0)
            return;
        var trigger = exercise.Triggers[crowd.Chance.Next(exercise.Triggers.Length)];
        if (trigger == PersonAnimator.Movement)
            person.Animator.SetInteger(trigger, crowd.Chance.Next(1, 4));
        else
            person.Animator.SetTrigger(trigger);
    }

    private void Stop(Extra person)
    {
        Exert(person);
        WalkOn(person, 1.5f + crowd.Chance.NextSingle() * 3);
    }

    private void WalkOn(Extra person, float afterSeconds) => person.Send(SomewhereInside(), crowd.Chance.Next(360), this, afterSeconds);

    private void End()
    {
        isRunning = false;
        for (var i = 0; i < trainees.Count; i++)
        {
            var person = trainees[i];
            person.Animator.SetTrigger(PersonAnimator.Idle);
            person.Animator.SetInteger(PersonAnimator.Movement, 0);
            if (exercise.Gait is { } gait)
                person.Animator.SetBool(gait, false);
            lot.SendOut(person, .6f + i * .5f);
        }
        trainees.Clear();
    }
}
