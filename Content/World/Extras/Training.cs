/*
 * Runs one training station from the first call to the way out. Call gathers trainees, Live waits
 * until the group is complete or patience is out and all stand ready, then Begin starts the run
 * and Live counts it down to Finish, which sends them to the lot's exit. With a set piece, actors
 * play the exercise while the trainees are hidden until Appear or Release; without one, the
 * trainees do it themselves, on the spot or walking about. Whatever a run changes on a person,
 * Release has to undo, since Finish and Close both hand people on through it.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// One station: people are called, train together for a while, and leave. Where a set piece stands, its actors do the work
/// in the trainees' place and say when these appear again.
/// </summary>
public sealed class Training : IDestination
{
    /// <summary>A set piece needs so long for a run.</summary>
    private const float RunSeconds = 30;

    private readonly Crowd crowd;
    private readonly LotLife lot;
    private readonly SceneObject station;
    private readonly Exercise exercise;
    private readonly string? gait;
    private readonly BoxCollider? walk;
    private readonly Animator? set;
    /// <summary>
    /// Places are where trainees stand, spots where they appear again after a set piece, and
    /// targets what they aim at.
    /// </summary>
    private readonly List<SceneObject> places = [], spots = [], targets = [];
    /// <summary>
    /// Also holds those still on their way, so Room counts them and a person's index stays their
    /// place number.
    /// </summary>
    private readonly List<Extra> trainees = [];
    /// <summary>
    /// All in seconds: the whole run, what is left of it, and how long to wait for a group to fill
    /// up.
    /// </summary>
    private float length, left, patience;

    public Training(Crowd crowd, LotLife lot, SceneObject station, Exercise exercise)
    {
        this.crowd = crowd;
        this.lot = lot;
        this.station = station;
        this.exercise = exercise;
        gait = TrainingLots.Of(lot.Name).Gait;
        walk = station.ChildNamed("Walk").Live?.Get<BoxCollider>();
        foreach (var child in station.Children)
        {
            if (child.Name.StartsWith("Place ", StringComparison.Ordinal))
                places.Add(child);
            else if (child.Name.StartsWith("Target ", StringComparison.Ordinal))
                targets.Add(child);
        }
        set = station.GetBelow<Animator>(inactive: true);
        if (set.Live is not { } piece)
            return;
        piece.Object.Add(new Cues { training = this });
        if (piece.Object.ChildNamed("Instructor").Live is not null)
            piece.Object.Add(new Lessons());
        // Without a spot, Appear only makes the trainees visible and leaves them where they are.
        if (piece.Object.ChildNamed("Spot").Live is not { } spot)
            return;
        // A spot that is no actor itself has one for each trainee below it.
        spots.AddRange(spot.Children.Count > 1 && spot.Get<Figure>().Live is null ? spot.Children : [spot]);
        // Where there are no actors, people walk to their spots and train themselves.
        if (places.Count == 0 && spots.Count > 1 && spots[0].Get<Figure>().Live is null)
            places.AddRange(spots);
    }

    public bool IsRunning { get; private set; }

    /// <summary>How many more can train here.</summary>
    public int Room => IsRunning || !station.ActiveInHierarchy ? 0 : exercise.Group - trainees.Count;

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
        var done = crowd.Chance.NextSingle() * .85f;
        // Only left is shortened, while length stays whole, so the progress shown fits. With a
        // length of 30.5 and done at .4, 18.3 seconds remain and the trainees show .4.
        left *= 1 - done;
        if (set.Live is not { } piece)
            return;
        // An advance of no time lets the animator take up the trigger from Begin, so that Moment
        // gives the state of the run and Play can jump into the middle of it.
        piece.Advance(0);
        piece.Play(piece.Moment().State, done);
    }

    public Vector3 Place => station.Transform.Position;

    public void Call(Extra person, float afterSeconds)
    {
        var (place, yaw) = PlaceOf(trainees.Count);
        trainees.Add(person);
        person.Send(place, yaw, this, afterSeconds);
        // Starts again with each call, so an incomplete group begins only when nobody has been
        // called for 6 seconds.
        patience = 6;
    }

    public void HasArrived(Extra person)
    {
        // Before a run nothing is needed here, because Live asks each trainee through AllAreThere.
        // During one, arrival is what keeps people going: Stop sends them on to the next place,
        // which ends here again.
        if (IsRunning && exercise.WalksAbout)
            Stop(person);
    }

    public void Live()
    {
        if (IsRunning)
        {
            left -= Host.Clock.DeltaF;
            for (var i = 0; i < trainees.Count; i++)
            {
                trainees[i].Training = Math.Clamp(1 - left / length, 0, 1);
                Shoot(trainees[i]);
            }
            if (left > 0)
                return;
            Finish();
            // Finish leaves IsRunning alone. If it is called before the time is up, the station
            // stays empty and takes nobody until left has run out.
            IsRunning = false;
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
        // Marked places come first, then a random point in the walk area, and only without either
        // the rows behind the station.
        if (number < places.Count)
            return (places[number].Transform.Position, places[number].Transform.EulerAngles.Y);
        if (walk.Live is not null)
            return (SomewhereInside(), crowd.Chance.Next(360));
        // Groups wait in two rows.
        var aside = exercise.Group == 1 ? 0 : (number % 3 - 1) * 1.1f;
        // Whole division gives the row and the remainder the column: in a group, number 4 stands
        // in the middle column, .9 behind the first row.
        return (station.Transform.Position + station.Transform.Right * aside - station.Transform.Forward * (number / 3 * .9f), station.Transform.EulerAngles.Y);
    }

    /// <summary>The roomiest of a few places, so that a group does not bunch and whoever goes on gets somewhere.</summary>
    private Vector3 SomewhereInside()
    {
        var bounds = walk!.Bounds;
        Vector3 best = default;
        var most = float.MinValue;
        for (var i = 0; i < 8; i++)
        {
            var place = new Vector3(bounds.Centre.X + (crowd.Chance.NextSingle() - .5f) * bounds.Size.X, 0, bounds.Centre.Z + (crowd.Chance.NextSingle() - .5f) * bounds.Size.Z);
            // Room beyond 4 counts no more, so the first draw that far from everybody wins.
            var room = 4f;
            // Measured to where people are heading, not where they are. The goal of the one who is
            // about to walk counts too, which pushes the new place away from the old one.
            for (var k = 0; k < trainees.Count; k++)
                room = MathF.Min(room, Vector3.Distance(trainees[k].Goal, place));
            if (room <= most)
                continue;
            most = room;
            best = place;
        }
        return best;
    }

    private void Begin()
    {
        IsRunning = true;
        // From 22 to 31 seconds without a set piece; with one, half a second more than its run.
        left = length = set.Live is null ? 22 + crowd.Chance.NextSingle() * 9 : RunSeconds + .5f;
        if (set.Live is { } piece)
        {
            for (var i = 0; i < trainees.Count; i++)
            {
                // The actor, if the set piece casts one, stands in as the person's double while
                // their own figure is hidden.
                trainees[i].Double = piece.Object.Get<SetPiece>().Live?.Cast(i, trainees[i].Figure);
                trainees[i].Figure.visible = false;
            }
            // The order of the parameters in the set piece's animator matters: the first must be
            // the trigger that starts the run, the second the number of trainees.
            var parameters = piece.Parameters;
            piece.SetTrigger(parameters[0].Name);
            piece.SetInteger(parameters[1].Name, trainees.Count);
            return;
        }
        for (var i = 0; i < trainees.Count; i++)
        {
            var person = trainees[i];
            if (gait is not null)
                person.Animator.SetBool(gait, true);
            // The first walk starts within 2 seconds, at a different moment for each. From then on
            // HasArrived and Stop keep it going.
            if (exercise.WalksAbout)
                WalkOn(person, crowd.Chance.NextSingle() * 2);
            else
                Exert(person);
        }
    }

    private void Exert(Extra person)
    {
        person.Animator.SetTrigger(exercise.Triggers[crowd.Chance.Next(exercise.Triggers.Length)]);
        if (exercise.Shot is not null)
            person.UntilShot = 1 + crowd.Chance.NextSingle();
    }

    private void Stop(Extra person)
    {
        if (exercise.Shot is not null)
        {
            Aim(person);
            person.UntilShot = .5f;
        }
        // At least 1.8 seconds, so that the shot due after .5 is fired before the person walks on.
        WalkOn(person, 1.8f + crowd.Chance.NextSingle() * 2.5f);
    }

    /// <summary>At the target that takes the least turning.</summary>
    private void Aim(Extra person)
    {
        var least = 360f;
        var yaw = person.Transform.EulerAngles.Y;
        // Without targets the person keeps the way they face.
        var best = yaw;
        for (var i = 0; i < targets.Count; i++)
        {
            var way = targets[i].Transform.Position - person.Transform.Position;
            // X comes before Z because yaw is counted from the Z axis: a target 1 to the right and
            // 1 ahead in the world lies at 45 degrees.
            var towards = MathF.Atan2(way.X, way.Z) * Angles.ToDegrees;
            var turn = MathF.Abs(Angles.Difference(yaw, towards));
            if (turn > least)
                continue;
            least = turn;
            best = towards;
        }
        person.Face(best);
    }

    private void Shoot(Extra person)
    {
        // Zero or less means that no shot is due. The countdown passes zero once, and only that
        // frame fires.
        if (person.UntilShot <= 0 || (person.UntilShot -= Host.Clock.DeltaF) > 0)
            return;
        // Exert and Stop set the countdown only where the exercise has a shot, so Shot is not null
        // here.
        person.Animator.SetTrigger(exercise.Shot!);
        // Those on the spot go on shooting every 1.2 to 2.8 seconds; walkers wait until Stop sets
        // their next shot.
        if (!exercise.WalksAbout)
            person.UntilShot = 1.2f + crowd.Chance.NextSingle() * 1.6f;
    }

    private void WalkOn(Extra person, float afterSeconds) => person.Send(SomewhereInside(), crowd.Chance.Next(360), this, afterSeconds);

    /// <summary>The actors step back, the trainees stand where they have just been.</summary>
    public void Appear()
    {
        for (var i = 0; i < trainees.Count; i++)
        {
            if (spots.Count > 0)
            {
                // With fewer spots than trainees, the rest share the last one.
                var spot = spots[Math.Min(i, spots.Count - 1)].Transform;
                trainees[i].Put(spot.Position with { Y = 0 }, spot.EulerAngles.Y);
            }
            trainees[i].Figure.visible = true;
        }
    }

    /// <summary>In the ring, all do what the instructor shows.</summary>
    public void Copy(int move)
    {
        for (var i = 0; i < trainees.Count; i++)
            trainees[i].Animator.SetInteger(PersonAnimator.Movement, move);
    }

    /// <summary>Sends everybody to the exit.</summary>
    public void Finish()
    {
        // Whoever is nearest to the exit goes first, so that people do not walk through each
        // other.
        Crowd.NearestFirst(trainees, lot.Place);
        // They leave .8 seconds apart: without a set piece the third sets off after 2.2 seconds,
        // with one after 1.7.
        for (var i = 0; i < trainees.Count; i++)
            lot.SendOut(Release(trainees[i]), (set.Live is null ? .6f : .1f) + i * .8f);
        trainees.Clear();
    }

    /// <summary>The lot is no longer there: people look for another.</summary>
    public void Close()
    {
        // Takes in those still on their way here too, as they are in the list from the moment they
        // are called.
        for (var i = 0; i < trainees.Count; i++)
            crowd.Lead(Release(trainees[i]), i * .3f);
        trainees.Clear();
        IsRunning = false;
    }

    private Extra Release(Extra person)
    {
        person.Figure.visible = true;
        person.Double = null;
        // Live keeps this between 0 and 1 during a run, so -1 stands for no training.
        person.Training = -1;
        person.Animator.SetTrigger(PersonAnimator.Idle);
        person.Animator.SetInteger(PersonAnimator.Movement, 0);
        person.UntilShot = 0;
        // A trigger that no transition has used yet stays set, and the shot would go off later, on
        // the way out.
        if (exercise.Shot is { } shot)
            person.Animator.ResetTrigger(shot);
        if (gait is not null)
            person.Animator.SetBool(gait, false);
        return person;
    }
}
