/*
 * Moves a character through the base by setting CurrentState, which Act in the other half of the
 * class reads each frame. The usual round runs from SearchNextBuilding to JoinQueue, then
 * QueueJoined, FinishedWaiting, EngageInActivity, StartActivity and FinishedActivity, whose
 * routine GoOn searches again or calls JoinWorldExit. AreasToVisit and AreasVisited steer the
 * choice of the next building. A call to the special forces only sets a flag, and Act then tries
 * ReportForSpecOps each frame until his state allows it.
 */
using System.Collections;
using Engine;
using Template;

namespace Game;

/// <summary>Where somebody goes: from queue to queue, into a station, and in the end out of the base.</summary>
public partial class Character
{
    private const float ActivityZoom = 7, WalkZoom = 15, ZoomDamping = 10;

    private Activity? targetActivity;
    private int searchRetries;
    /// <summary>
    /// The camera's own damping, kept by StartActivity while he trains and given back by
    /// FinishedActivity.
    /// </summary>
    private float oldZoomDamping;

    public string ClassId { get; set; } = "";

    /// <summary>What his class still asks of him.</summary>
    public List<AreaId> AreasToVisit { get; } = [];

    /// <summary>The areas in which a training of his has begun.</summary>
    public List<AreaId> AreasVisited { get; } = [];

    public int AreasCompleted => AreasVisited.Count;

    /// <summary>Without the one in which he trains right now: he is paid at its end.</summary>
    internal int AreasFinished => AreasCompleted - (CurrentState == State.Training && targetActivity.Live is { Started: true } ? 1 : 0);

    /// <summary>
    /// An area is crossed off in QueueJoined, so this turns true once he stands in the last queue,
    /// before that training begins.
    /// </summary>
    public bool FullyTrained => AreasToVisit.Count == 0;
    public List<WorldExitController> WorldExitControllers { get; set; } = [];
    public Queue? TargetQueue { get; private set; }
    public WorldExitController? TargetExit { get; set; }

    /// <summary>He has been here for a while, and in so many of the areas that stand.</summary>
    public void Remember(int areas)
    {
        // Shuffled first, so the areas differ from one soldier to the next. Fewer buildings than
        // asked for simply give fewer areas.
        foreach (var building in buildingsController!.BuiltBuildings.Shuffled().Take(areas))
        {
            AreasVisited.Add(building.AreaId);
            AreasToVisit.Remove(building.AreaId);
        }
    }

    // ---- Queues ----

    public void JoinQueue(Queue queue)
    {
        TargetQueue = queue;
        queue.Enqueue(this);
        CurrentState = State.ReachingQueue;
    }

    public void QueueJoined(Queue queue)
    {
        // Crossed off on getting a place, not on finishing, while AreasVisited grows only in
        // StartActivity.
        if (queue.Building.Live is { } building)
            AreasToVisit.Remove(building.AreaId);
        CurrentState = State.Queueing;
    }

    public void QueueNotJoined(Queue queue)
    {
        TargetQueue = null;
        // Only a queue below an Entrance sends him off for good; refused at any other, he looks
        // for another building.
        if (queue.Object.GetAbove<Entrance>().Live is not { } gates)
        {
            SearchNextBuilding();
            return;
        }
        var way = gates.GetFuckOffPoint();
        SetDestination(way.Position, way.Rotation);
        CurrentState = State.FuckingOff;
        // Called last, so that an override finds the state and the way already set. Act destroys
        // him once he arrives or is no longer seen.
        WasTurnedAway();
    }

    /// <summary>There was no room at the gates.</summary>
    protected virtual void WasTurnedAway()
    {
    }

    public void FinishedWaiting(Building? building)
    {
        // The gates have nothing to train at, so he goes on from there to his first building. A
        // building that is gone or has no free activity leads to a new search as well.
        if (building.Live is not Entrance && building.Live?.GetNextAvailableActivity().Live is { } activity)
            EngageInActivity(activity);
        else
            SearchNextBuilding();
    }

    /// <summary>
    /// Tells neither queue nor exit that he has gone. Whoever calls it takes him out of them first,
    /// as ReportForSpecOps does.
    /// </summary>
    public void SetIdle()
    {
        AgentActive = false;
        targetActivity = null;
        TargetQueue = null;
        TargetExit = null;
        CurrentState = State.Idle;
    }

    // ---- Stations ----

    public void OverrideActivity(Activity activity)
    {
        if (CurrentState == State.Queueing)
            targetActivity = activity;
    }

    public void EngageInActivity(Activity activity)
    {
        TargetQueue = null;
        targetActivity = activity;
        var place = activity.CharacterEngaged(this);
        // On these stations he walks to his place, and Act turns Engaging into Training when he
        // arrives. On the others he is put there at once and counts as training immediately.
        if (activity.IsSolo || activity.walkToIndividualActivityPositions)
        {
            SetDestination(place.Position, place.Rotation);
            CurrentState = State.Engaging;
            return;
        }
        (Transform.Position, Transform.Rotation) = (place.Position, place.Rotation);
        CurrentState = State.Training;
    }

    public virtual void StartActivity(Activity activity)
    {
        CurrentState = State.Training;
        if (activity.Building.Live is { } building)
            AreasVisited.Add(building.AreaId);
        if (!IsWatched(out var zoom))
            return;
        // Only the damping is remembered; the width goes back to the fixed WalkZoom.
        oldZoomDamping = zoom.damping;
        (zoom.width, zoom.damping) = (ActivityZoom, ZoomDamping);
    }

    /// <summary>The moment in which he earns something.</summary>
    public virtual void FinishedActivity(Building? building, Activity activity)
    {
        // From here AreasFinished counts this area too: with three visited it was 2 during the
        // training and is now 3.
        targetActivity = null;
        SetTrigger(PTIdle);
        if (progressMeter.Live is { } meter)
            (meter.Progress, meter.Active) = (0, false);
        if (activity.Building.Live is { Initialised: true } place)
            place.GameManager.ProcessProduct(place.AreaId, this, 1, this, 0);
        Run(GoOn(building));
        if (IsWatched(out var zoom))
            (zoom.width, zoom.damping) = (WalkZoom, oldZoomDamping);
    }

    /// <summary>The tutorial leads the view with its first soldier.</summary>
    private bool IsWatched(out FollowZoom zoom)
    {
        // Means something only when the result is true; callers must not touch it otherwise.
        zoom = null!;
        if (!TutorialController.active || Manager.Live is not { } manager || manager.FirstCharacter != this || manager.CameraController.Live?.Object.Get<FollowZoom>().Live is not { } found)
            return false;
        zoom = found;
        return true;
    }

    private IEnumerator GoOn(Building? building)
    {
        if (!SpecOpsPending)
        {
            if (building.Live is { HasExit: true } place)
            {
                CurrentState = State.ExitingBuilding;
                while (agent.Stopped)
                    yield return null;
                // Act sets inPosition once he is near enough to his target. A building that
                // vanishes ends the wait too, or he would walk to its exit forever.
                while (!inPosition && place.Live is not null)
                {
                    // Also true while he has no way, so the same check sends him off at first and
                    // again if his way is lost.
                    if (GetHasReachedTheDestination())
                        SetDestination(place.exitPosition, Angles.Towards(place.exitPosition - Transform.Position));
                    yield return null;
                }
            }
            if (FullyTrained)
                JoinWorldExit();
            else
                SearchNextBuilding();
        }
        // Runs whichever way he went, and works the speed out anew from his base speed and the
        // current boosts.
        ApplyWalkSpeed();
    }

    // ---- The next building, or the way out ----

    public void SearchNextBuilding()
    {
        // Any missing link, be it the controller, a fitting building or a free queue, sends him
        // home, even with areas left to visit.
        if (buildingsController.Live?.GetNextAvailableBuilding(AreasVisited, AreasToVisit).Live?.GetAvaliableQueue().Live is { } queue)
            JoinQueue(queue);
        else
            JoinWorldExit();
    }

    public void RetryBuildingSearch()
    {
        // He may already be listed at an exit, and a search would put him in a queue as well.
        if (CurrentState == State.ExitingWorld)
            return;
        searchRetries++;
        SearchNextBuilding();
    }

    public void JoinWorldExit()
    {
        TargetQueue = null;
        targetActivity = null;
        CurrentState = State.ExitingWorld;
        for (var i = 0; i < WorldExitControllers.Count; i++)
        {
            // The first exit in the list that takes him wins. If none does, he stays in
            // ExitingWorld without a TargetExit.
            if (WorldExitControllers[i].Live is not { } exit || !exit.Add(this))
                continue;
            TargetExit = exit;
            return;
        }
    }

    /// <summary>The ways out have changed: everybody who may still choose does so again.</summary>
    public static void RecalculateExit()
    {
        foreach (var character in Population.Own.Root.GetAllBelow<Character>())
        {
            // An exit that will not let him go keeps him. He must be out of the old one before he
            // chooses, or he could be listed at two.
            if (character.CurrentState != State.ExitingWorld || character.TargetExit.Live is not { } exit || !exit.Remove(character))
                continue;
            character.TargetExit = null;
            character.JoinWorldExit();
        }
    }

    // ---- Special forces ----

    public void BecomeSpecOps() => SpecOpsPending = true;

    private void ReportForSpecOps()
    {
        // Often takes two frames: somebody queueing leaves the line and turns idle in the first,
        // and is replaced in the second. In states without a case the call stays pending.
        switch (CurrentState)
        {
            case State.Idle or State.FuckingOff:
                SpecOpsPending = false;
                CurrentState = State.SpecOps;
                SpawnSpecops();
                break;
            case State.ReachingQueue or State.Queueing:
                if ((TargetQueue.Live ?? targetActivity.Live?.Building.Live?.Queues.FirstOrDefault()).Live is { } queue)
                    queue.Abandon(this);
                SetIdle();
                break;
            case State.ExitingWorld:
                // If his exit will not release him, the call lapses and he leaves as planned.
                if (TargetExit.Live is { } exit && !exit.Remove(this))
                    SpecOpsPending = false;
                else
                    SetIdle();
                break;
        }
    }

    /// <summary>Somebody in another uniform takes his place.</summary>
    private void SpawnSpecops()
    {
        // Without a template nobody is made, and he stays himself, already in State.SpecOps.
        if (buildingsController.Live?.specOpsPrefab.Live is not { } template)
            return;
        var recruit = Pool.GetObject<Character>(template, charactersRoot, Transform.Position, Transform.Rotation);
        // Recycle does not clear the agent's way, so it is dropped here before GoToSpecOps sets a
        // new one.
        recruit.ResetAgentPosition();
        recruit.AgentActive = true;
        recruit.BuildingsController = buildingsController;
        recruit.WorldExitControllers = WorldExitControllers;
        recruit.CurrentState = State.SpecOps;
        // Paid when he enters their house, and owed to nobody else until then.
        (recruit.graduationMoney, graduationMoney) = (graduationMoney, 0);
        recruit.AddCollisionSphere();
        recruit.GoToSpecOps();
        Object.Destroy();
    }

    private void GoToSpecOps()
    {
        if (Manager.Live?.SpecOpsRecruitmentBuilding.Live?.entrance.Live is { } door)
            SetDestination(door.Position, door.Rotation);
    }
}
