/*
 * Chooses the activity of a station from its design and from the tree built for it. Activity asks
 * in a fixed order: the design's own factory, then walking over the lot, then a set with a path
 * for a vehicle, and last a set with a spot for an animated actor. Both kinds of set get a
 * SetLook, which looks for the activity on the set's parent when it starts, so the returned
 * component has to be there by then.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Gives each station of a lot the activity that fits what stands there.</summary>
public static class Stations
{
    public const int GroupSize = 6;

    /// <summary>Calm enough to be watched, quick enough to look like training.</summary>
    private const float WalkingPace = .45f;

    public static Activity Activity(LotDesign lot, StationDesign station, SceneObject tree, int number)
    {
        if (station.Activity is { } own)
            return own(number);
        if (station.Walk is not null)
            return Walking(lot, tree);
        var set = tree.ChildNamed("Set").Live ?? throw new InvalidOperationException($"Nobody could train at {lot.Name}'s station {number}. Give its design an activity, a set or a field to walk in.");
        if (set.ChildNamed("Path").Live is { } path)
        {
            set.Add(new SetLook());
            // The activity lasts as long as the clip's run, so dust, shot and exit calls keep time
            // with the drive.
            return new VehicleActivity
            {
                activityDuration = SetPiece.RunSeconds, progressMeterExtraOffset = .6f, path = path.Get<WaypointPath>(),
                vehicle = (set.ChildNamed("Hull").Live ?? set.ChildNamed("Frame").Live ?? throw new InvalidOperationException($"The set of {lot.Name} has a path, but no vehicle.")).Transform,
            };
        }
        var spot = set.ChildNamed(SetPiece.Spot)!;
        // A spot with five children still trains one person. From six on, exactly six are needed,
        // and they walk to places of their own.
        var isGroup = spot.Children.Count >= GroupSize;
        set.Add(new SetLook());
        var activity = new AnimatorActivity
        {
            activityDuration = SetPiece.RunSeconds, animator = set.Get<Animator>(), characterPosition = spot.Transform,
            numberOfCharactersRequired = isGroup ? GroupSize : 1, walkToIndividualActivityPositions = isGroup, exitMovementDelay = isGroup ? .4f : 0,
        };
        if (set.ChildNamed(RingSet.Instructor).Live is { } instructor)
            instructor.Add(new ActivityInstructor { activity = activity, maxInstructions = PersonAnimator.Moves, instructionAnimatorString = PersonAnimator.Movement });
        return activity;
    }

    public static Activity Shooting() => new ShootingActivity
    {
        activityDuration = 10, animationTrigger = PersonAnimator.Shoot, FireTrigger = PersonAnimator.Fire, weaponPrefab = Held("Rifle"), shootFrequency = 1.4f,
    };

    /// <summary>
    /// A throw goes through the same activity as a shot. Only the triggers, the thing in the hand
    /// and the frequency differ.
    /// </summary>
    public static Activity Throwing() => new ShootingActivity
    {
        activityDuration = 10, animationTrigger = PersonAnimator.Idle, FireTrigger = PersonAnimator.Throw, weaponPrefab = Held("Grenade"), shootFrequency = 4.5f,
    };

    private static Activity Walking(LotDesign lot, SceneObject tree)
    {
        // Only the armed gait names a trigger for the stops. A lot without a gait reaches the last
        // case below and its walkers carry nothing.
        var isArmed = lot.Gait == PersonAnimator.Armed;
        return new NavMeshActivity
        {
            activityDuration = 10, numberOfCharactersRequired = GroupSize, walkToIndividualActivityPositions = true,
            animatorState = lot.Gait ?? "", stopTrigger = isArmed ? PersonAnimator.Fire : "", minStopDelay = .4f, stopDelay = 1.2f, walkSpeedMultiplier = WalkingPace,
            movementArea = tree.ChildNamed("Walk")!.Get<BoxCollider>(),
            targets = [.. tree.Children.Where(child => child.Name.StartsWith("Target ", StringComparison.Ordinal)).Select(target => target.Transform)],
            equipment = lot.Gait switch
            {
                PersonAnimator.Armed => [new() { itemPrefab = Held("Rifle"), parentTransform = FigurePart.RightForearm, childTransformName = BoneHolder.Grip }],
                PersonAnimator.Masked => [new() { itemPrefab = Held("Mask"), parentTransform = FigurePart.Head }],
                PersonAnimator.Packed => [new() { itemPrefab = Held("Pack"), parentTransform = FigurePart.Chest }],
                _ => [],
            },
        };
    }

    private static SceneObject Held(string thing) => Host.Resources.Get<SceneObject>($"Held/{thing}")!;
}
