/*
 * Sends trainees between random points of an area, and at each stop has them turn to a target and
 * fire. CharacterEngaged notes each walking speed, StartActivity hands out kit and speeds them up,
 * and UpdateActivity steps one NavMeshActivityData per trainee. EndActivity takes the kit back and
 * restores the speeds, while the event listeners stay until BecameAvailable. The data and the
 * noted speeds are matched to CurrentCharacters by index, so their order must stay the same.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Its trainees walk about inside an area, stop, face a target and fire, with things that they carry.</summary>
public class NavMeshActivity : Activity
{
    /// <summary>Held on each trainee during the run.</summary>
    public string animatorState = "";

    /// <summary>Played by whoever stops.</summary>
    public string stopTrigger = "";

    /// <summary>
    /// A pause lasts between minStopDelay and stopDelay seconds. Half of minStopDelay is also the
    /// time allowed for turning to a target.
    /// </summary>
    public float minStopDelay, stopDelay = 2, walkSpeedMultiplier = 1;
    [Needed] public BoxCollider? movementArea;
    public Transform[] targets = [];
    public Equipment[] equipment = [];

    /// <summary>
    /// Copies made for this run; DropKit destroys them.
    /// </summary>
    private readonly List<SceneObject> addedKit = [];
    /// <summary>
    /// Speeds from before the run, at the same indexes as CurrentCharacters.
    /// </summary>
    private readonly List<float> agentSpeeds = [];
    private NavMeshActivityData[] activityData = [];

    public struct NavMeshActivityData
    {
        public float time, pauseTime;
        public Transform? currentTarget;
        public Quaternion startRotation, targetRotation;
        public bool fired;

        /// <summary>
        /// Replaces the whole record, so time returns to 0, fired to false and the target to none.
        /// </summary>
        public void Reset(float min, float max) => this = new() { pauseTime = Chance.Range(min, max) };
    }

    public override Transform CharacterEngaged(Character character)
    {
        var place = base.CharacterEngaged(character);
        agentSpeeds.Add(character.AgentSpeed);
        return place;
    }

    public override void StartActivity()
    {
        base.StartActivity();
        // The array only grows and may be longer than the list; the entries in use are reset
        // below.
        if (activityData.Length < CurrentCharacters.Count)
            activityData = new NavMeshActivityData[CurrentCharacters.Count];
        for (var i = 0; i < CurrentCharacters.Count; i++)
        {
            var character = CurrentCharacters[i];
            AddKit(character);
            if (animatorState.Length > 0)
                character.SetBool(animatorState, true);
            if (character.Object.Get<NavMeshActivityEventListener>().Live is null)
                character.Object.Add<NavMeshActivityEventListener>();
            activityData[i].Reset(minStopDelay, stopDelay);
            // Multiplies the agent's own speed, once a run. Later changes start from agentSpeeds
            // again, so they don't pile up.
            character.AgentSpeed *= walkSpeedMultiplier * SpeedMultiplier;
            character.SetVisible(true);
            character.AgentActive = true;
        }
    }

    public void AddKit(Character character)
    {
        foreach (var item in equipment)
        {
            var bone = character.Bone(item.parentTransform);
            // If no child has that name, the thing hangs on the bone itself.
            var parent = item.childTransformName.Length > 0 ? bone.FindNamed(item.childTransformName).Live ?? bone : bone;
            addedKit.Add(item.itemPrefab!.Copy(parent));
        }
    }

    public override void UpdateActivity()
    {
        base.UpdateActivity();
        for (var i = 0; i < CurrentCharacters.Count && i < activityData.Length; i++)
        {
            var character = CurrentCharacters[i];
            // The pause runs only while he stands in position, not on the way.
            if (!character.InPosition)
                continue;
            ref var data = ref activityData[i];
            UpdatePause(character, ref data);
            if (data.time < data.pauseTime)
                continue;
            var area = movementArea!.Bounds;
            // A random point within half the size on either side of the centre: centre 10 and size
            // 4 give 8 to 12. Height is left at 0.
            var place = new Vector3(area.Centre.X + Chance.Range(-.5f, .5f) * area.Size.X, 0, area.Centre.Z + Chance.Range(-.5f, .5f) * area.Size.Z);
            character.SetDestination(place, Angles.Towards(place - Transform.Position));
            data.Reset(minStopDelay, stopDelay);
        }
    }

    public void UpdatePause(Character character, ref NavMeshActivityData data)
    {
        if (!data.fired)
        {
            // With a target he turns first and fires once half of minStopDelay has passed: after
            // .5 seconds if it is 1. Without one he plays the stop trigger at once and no weapon
            // fires. If minStopDelay is 0 the turn is skipped, so nothing is divided by zero.
            if (!AcquireTarget(character, ref data))
            {
                FireTrigger(character, ref data);
            }
            else if (data.time < minStopDelay * .5f)
            {
                character.Transform.Rotation = Quaternion.Slerp(data.startRotation, data.targetRotation, data.time / minStopDelay * .5f);
            }
            else
            {
                FireTrigger(character, ref data);
                character.Object.GetBelow<Weapon>().Live?.Fire();
            }
        }
        // Time runs on after the shot, until the pause is over.
        data.time += Host.Clock.DeltaF;
    }

    /// <summary>The first target that looks at the trainee.</summary>
    public bool AcquireTarget(Character character, ref NavMeshActivityData data)
    {
        for (var i = 0; i < targets.Length; i++)
        {
            var way = (character.Transform.Position - targets[i].Position) with { Y = 0 };
            // The way isn't normalised, so distance counts as well as angle. For a forward of
            // length 1, a trainee 2 units straight ahead gives 2 and passes, one at .4 fails, and
            // one behind gives a negative number.
            if (Vector3.Dot(targets[i].Forward, way) <= .5f)
                continue;
            data.currentTarget = targets[i];
            data.startRotation = character.Transform.Rotation;
            data.targetRotation = Angles.Towards(-way);
            return true;
        }
        return false;
    }

    public void FireTrigger(Character character, ref NavMeshActivityData data)
    {
        // Set even without a stop trigger, so that a stop is dealt with only once.
        data.fired = true;
        if (stopTrigger.Length == 0)
            return;
        character.ResetTrigger(stopTrigger);
        character.SetTrigger(stopTrigger);
    }

    public override void RefreshSpeedMultiplier()
    {
        base.RefreshSpeedMultiplier();
        // Worked out from the noted speeds, as the present ones already hold a multiplier.
        for (var i = 0; i < CurrentCharacters.Count && i < agentSpeeds.Count; i++)
            CurrentCharacters[i].AgentSpeed = agentSpeeds[i] * walkSpeedMultiplier * SpeedMultiplier;
    }

    public override void EndActivity()
    {
        base.EndActivity();
        DropKit();
        for (var i = 0; i < CurrentCharacters.Count; i++)
        {
            if (animatorState.Length > 0)
                CurrentCharacters[i].SetBool(animatorState, false);
            if (i < agentSpeeds.Count)
                CurrentCharacters[i].AgentSpeed = agentSpeeds[i];
        }
    }

    protected override void BecameAvailable()
    {
        // Removed only now, as clips may still call the listener after the run ends.
        foreach (var character in CurrentCharacters)
            character.Live?.Object.Get<NavMeshActivityEventListener>().Live?.Destroy();
        // The base empties CurrentCharacters right after this; both must go together to keep the
        // indexes matched.
        agentSpeeds.Clear();
    }

    public override void Reset()
    {
        base.Reset();
        DropKit();
        // A reset cancels the pending BecomeAvailable, so the speeds are cleared here as well.
        agentSpeeds.Clear();
    }

    private void DropKit()
    {
        // A thing may already be gone along with the trainee who held it.
        foreach (var item in addedKit)
            item.Live?.Destroy();
        addedKit.Clear();
    }
}
