/*
 * Moves a vehicle along a path with its trainees hidden and pinned to it. StartActivity derives
 * the cruising speed and the lengths of the two ramps from the run's duration, UpdateActivity
 * turns the time into speed and distance, and EndActivity puts the trainees back on the station.
 * The distance carries over, so a run begins where the last one stopped.
 */
using Engine;

namespace Game;

/// <summary>Carries its trainees along a closed path, with a soft start and stop.</summary>
public class VehicleActivity : Activity
{
    [Needed] public Transform? vehicle;
    [Needed] public WaypointPath? path;
    /// <summary>
    /// Both are points in the run, as shares of its duration: speeding up ends at the first and
    /// braking begins at the second. The first must be the smaller, or the divisor for speed is not
    /// positive.
    /// </summary>
    public float startTimeRatio = .1f, endTimeRatio = .8f;

    private float currentSpeed, speed, curDistance, initialTime, finalTime;

    /// <summary>Units a second, along the path.</summary>
    public float CurrentSpeed => currentSpeed;

    public override void Reset()
    {
        base.Reset();
        currentSpeed = 0;
    }

    public override void StartActivity()
    {
        base.StartActivity();
        foreach (var character in CurrentCharacters)
        {
            character.SetVisible(false);
            character.AgentActive = false;
            character.ProgressExtraOffset = progressMeterExtraOffset;
        }
        float whole = ActivityDuration, length = path!.Length, pace = length / whole;
        currentSpeed = 0;
        initialTime = whole * startTimeRatio;
        finalTime = whole - whole * endTimeRatio;
        // For 10 seconds and a length of 100 the pace is 10 and the ramps last 1 and 2 seconds, so
        // speed is (100 - 5 - 10) / 7, about 12.1.
        speed = (length - .5f * pace * initialTime - .5f * pace * finalTime) / (whole - initialTime - finalTime);
    }

    public override void UpdateActivity()
    {
        base.UpdateActivity();
        float time = CurrentTime, braking = ActivityDuration - finalTime;
        // In that run the factor is .5 at .5 seconds, 1 from 1 to 8, and .5 again at 9.
        currentSpeed = speed * (time <= initialTime ? Math.Clamp(time / initialTime, 0, 1) : time >= braking ? 1 - Math.Clamp((time - braking) / finalTime, 0, 1) : 1);
        // As quick as the clock, or a speed-up would end the run half-way.
        curDistance = path!.OnPath(curDistance + currentSpeed * Host.Clock.DeltaF * Speedup);
        (vehicle!.Position, vehicle.Rotation) = (path.PlaceAt(curDistance), path.TurnAt(curDistance));
        foreach (var character in CurrentCharacters)
            (character.Transform.Position, character.Transform.Rotation) = (vehicle.Position, vehicle.Rotation);
    }

    public override void EndActivity()
    {
        base.EndActivity();
        currentSpeed = 0;
        foreach (var character in CurrentCharacters)
        {
            // Moved before being shown and before the agent is reset and switched on.
            character.Transform.Position = Transform.Position;
            character.SetVisible(true);
            character.ResetAgentPosition();
            character.AgentActive = true;
        }
    }
}
