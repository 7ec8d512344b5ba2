using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>
/// Somebody of the base. He walks from queue to queue, trains, earns, and leaves when he has learned enough. Where he goes
/// stands in Character.Route.cs, what he earns in Character.Money.cs.
/// </summary>
public partial class Character : Component, IPooledObject
{
    public enum State
    {
        Idle = 0,
        ReachingQueue = 1,
        Queueing = 2,
        Engaging = 3,
        Training = 4,
        ExitingBuilding = 5,
        ExitingWorld = 6,
        FuckingOff = 7,
        SpecOps = 8,
    }

    public const string PFIdleBlend = "IdleBlend", PFSpeed = "Speed", PBWalk = "Walk", PTIdle = "Idle", PTStep = "Step", PFSpeedMultiplier = "Speed Multiplier";

    private const string Movement = "MMA_Movement";

    /// <summary>East and north of here lies the parade ground, where everybody walks at the same pace.</summary>
    private const float ParadeX = 45, ParadeZ = 18;

    /// <summary>What is drawn of him, switched by <see cref="SetVisible"/>.</summary>
    public Figure[] toHide = [];

    private Animator controller = null!;
    private NavAgent agent = null!;
    private ProgressMeter? progressMeter;
    private BuildingsController? buildingsController;
    private Vector3 target;
    private float headingYRotation, baseWalkSpeed, pace;
    private bool walk, inPosition, isCounted, isOnScreen = true;

    // ---- Shared by all ----

    public static Transform charactersRoot => Population.Own.Root.Transform;
    public static List<Character> soldiers => Population.Own.Soldiers;
    public static int numberOfCharactersInBase => Population.Own.Number;

    /// <summary>The world is torn down, and everybody goes with it.</summary>
    public static void Shutdown() => Population.Own.Shutdown();

    /// <summary>Plain soldiers fill the base; others are only passing through.</summary>
    protected virtual bool IsSoldier => true;

    // ---- What others may know ----

    public virtual int PrefabKey { get; set; }
    public Transform GetTransform() => Transform;
    public State CurrentState { get; set; }

    /// <summary>Waits at a full gate, where others turn away.</summary>
    public bool IsPatient { get; set; }
    public bool InPosition => inPosition;
    public bool SelfDestroying { get; private set; }
    public bool SpecOpsPending { get; private set; }
    public ProgressMeter? ProgressMeter => progressMeter;
    public bool IsVisible => toHide.Length == 0 || toHide[0].visible;
    protected bool IsSeen => toHide.Length > 0 && toHide[0].IsSeen;

    /// <summary>Whoever gets a controller draws a class and copies its route.</summary>
    public BuildingsController? BuildingsController
    {
        get => buildingsController;
        set
        {
            buildingsController = value;
            if (value.Live is null)
                return;
            ClassId = value!.GetRandomClassId();
            AreasToVisit.Clear();
            AreasToVisit.AddRange(value.GetAreasToVisit(ClassId));
            AreasVisited.Clear();
        }
    }

    protected IdleGameManager? Manager => buildingsController.Live?.GameManager as IdleGameManager;

    // ---- Life ----

    protected override void CreateHook()
    {
        controller = Object.GetBelow<Animator>().Live ?? throw new InvalidOperationException($"'{Object.Path}' has no animator. Place one on its template.");
        agent = Object.Get<NavAgent>().Live ?? throw new InvalidOperationException($"'{Object.Path}' has no agent to walk with. Place a NavAgent on its template.");
        progressMeter = Object.GetBelow<ProgressMeter>(inactive: true);
        baseWalkSpeed = agent.speed;
        var root = Population.Own.Root;
        if (Object.Parent != root)
            Object.MoveTo(root);
        controller.SetFloat(PFIdleBlend, Chance.Range(0, 6));
        CurrentState = State.Idle;
        if (IsSoldier)
            soldiers.Add(this);
    }

    protected override void StartHook() => ApplyWalkSpeed();

    public virtual void Reuse(SceneObject template)
    {
        Object.Active = true;
        enabled = agent.enabled = controller.enabled = true;
        AgentActive = true;
        walk = false;
        controller.keepsState = true;
        controller.SetTrigger(PTIdle);
        if (!IsSoldier)
            return;
        if (!soldiers.Contains(this))
            soldiers.Add(this);
        Count(true);
    }

    public virtual void Recycle()
    {
        controller.keepsState = false;
        Object.Active = false;
        CurrentState = State.Idle;
        inPosition = SelfDestroying = SpecOpsPending = HasGraduated = IsPatient = false;
        targetActivity = null;
        TargetQueue = null;
        TargetExit = null;
        graduationMoney = 0;
        // The speed that he was made with, not the one that he last walked at.
        agent.speed = baseWalkSpeed;
        searchRetries = 0;
        if (progressMeter.Live is { } meter)
            (meter.Progress, meter.Active) = (0, false);
        soldiers.Remove(this);
        Count(false);
        // The pool reuses this object for somebody else.
        if (Manager.Live is { } manager && manager.FirstCharacter == this)
            manager.FirstCharacter = null;
    }

    protected override void DestroyHook()
    {
        soldiers.Remove(this);
        Count(false);
        TargetQueue.Live?.Forget(this);
    }

    private void Count(bool isHere)
    {
        if (isCounted == isHere)
            return;
        isCounted = isHere;
        Population.Own.Number += isHere ? 1 : -1;
    }

    public void SelfDestroy(float seconds)
    {
        SelfDestroying = true;
        CallLater(Object.Destroy, seconds);
    }

    // ---- Walking ----

    public float AgentSpeed { get => agent.speed; set => agent.speed = value; }

    public bool AgentActive
    {
        get => !agent.Stopped;
        set
        {
            agent.Stopped = !value;
            agent.movesObject = agent.turnsObject = value;
        }
    }

    /// <summary>Pauses him, whatever else stops or sends him.</summary>
    public bool GivesWay { get => agent.GivesWay; set => agent.GivesWay = value; }

    /// <summary>A chest's boost is added to the speed, not multiplied; without one it adds 1.</summary>
    public float AgentSpeedMultiplier
    {
        set => agent.speed = baseWalkSpeed * value + (float)(Manager.Live?.GetDailyRewardMultiplier("walkspeed") ?? 1);
    }

    private void ApplyWalkSpeed() => AgentSpeedMultiplier = (float)(Manager.Live?.GetHardCurrencyMultiplier("walkspeed") ?? 1);

    public void SetDestination(Vector3 position, Quaternion heading)
    {
        agent.Destination = position;
        target = position with { Y = Transform.Position.Y };
        var ahead = Vector3.Transform(Vector3.UnitZ, heading);
        headingYRotation = MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI;
        inPosition = false;
    }

    public void StepToDestination(Vector3 position, Quaternion heading)
    {
        SetTrigger(PTStep);
        SetDestination(position, heading);
    }

    /// <summary>True also when there is no way, or it is no longer valid: then it is time to be sent again.</summary>
    public bool GetHasReachedTheDestination() => agent.HasArrived;

    public void ResetAgentPosition()
    {
        agent.ClearPath();
        agent.WarpTo(Transform.Position);
    }

    // ---- Looks ----

    public void SetVisible(bool visible)
    {
        for (var i = 0; i < toHide.Length; i++)
            toHide[i].visible = visible;
    }

    public float ProgressExtraOffset
    {
        set
        {
            if (progressMeter.Live is { } meter)
                meter.ExtraOffset = value;
        }
    }

    public void UpdateActivityProgress(float progress)
    {
        if (progressMeter.Live is { } meter)
            meter.Progress = progress;
    }

    public void SetAnimationSpeedMultiplier(float value) => controller.SetFloat(PFSpeedMultiplier, value);
    public void SetTrigger(string name) => controller.SetTrigger(name);
    public void ResetTrigger(string name) => controller.ResetTrigger(name);
    public void SetBool(string name, bool value) => controller.SetBool(name, value);
    public void SetInteger(string name, int value) => controller.SetInteger(name, value);

    /// <summary>Called by the end of a move.</summary>
    public void FinishedMMAMove() => controller.SetInteger(Movement, 0);

    /// <summary>What hangs below it stays with that part of his body.</summary>
    public SceneObject Bone(FigurePart part) => BoneHolder.Of(toHide[0], part);

    /// <summary>Boats notice by it who comes aboard.</summary>
    public void AddCollisionSphere()
    {
        if (Object.Get<SphereCollider>().Live is null)
            Object.Add(new SphereCollider { radius = 1 });
    }

    // ---- Each frame ----

    protected override void FrameHook()
    {
        if (agent.Pace != pace)
        {
            pace = agent.Pace;
            controller.SetFloat(PFSpeed, agent.speed > 0 ? Math.Clamp(pace / agent.speed, 0, 1) : 0);
            if (pace > 0 != walk)
                controller.SetBool(PBWalk, walk = pace > 0);
        }
        if (!SelfDestroying)
            Act();
        if (progressMeter.Live is not { } meter)
            return;
        var onScreen = Manager.Live?.CameraController.Live?.PointOnScreen(Transform.Position) ?? true;
        if (onScreen != isOnScreen)
            meter.Visible = isOnScreen = onScreen;
    }

    private void Act()
    {
        var hasArrived = !inPosition && GetHasReachedTheDestination();
        if (hasArrived)
            inPosition = Vector3.Distance(Transform.Position, target) <= agent.stoppingDistance;
        if (inPosition)
        {
            if (CurrentState is State.Queueing or State.ExitingWorld)
                TurnToHeading();
            else if (CurrentState == State.Engaging && targetActivity.Live is not null)
                CurrentState = State.Training;
        }
        else if (CurrentState == State.ExitingWorld)
        {
            LeaveWorld(hasArrived);
        }
        else if (CurrentState == State.SpecOps && hasArrived)
        {
            AgentActive = true;
            GoToSpecOps();
        }
        if (SpecOpsPending)
            ReportForSpecOps();
        else if (CurrentState == State.FuckingOff && (inPosition || !IsSeen))
            Object.Destroy();
    }

    private void LeaveWorld(bool hasArrived)
    {
        if (hasArrived)
        {
            // His way was lost, as when the ground changed.
            agent.Destination = target;
            return;
        }
        var place = Transform.Position;
        if (place.X >= ParadeX && place.Z >= ParadeZ && MathF.Abs(agent.speed - baseWalkSpeed) > float.Epsilon)
            AgentSpeedMultiplier = 1;
    }

    private void TurnToHeading()
    {
        var yaw = Transform.EulerAngles.Y;
        var difference = Angles.Difference(yaw, headingYRotation);
        if (MathF.Abs(difference) > 1)
            Transform.EulerAngles = new(0, yaw + difference * Math.Clamp(2 * Host.Clock.DeltaF, 0, 1), 0);
    }
}
