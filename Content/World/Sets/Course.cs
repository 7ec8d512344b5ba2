using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// Writes down what an actor does from second to second: where it goes, how it moves, which way it looks.
/// Places are in the measures of the set piece.
/// </summary>
public sealed class Course(Vector3 start, float yaw = 0)
{
    private readonly List<(float Time, Vector3 Value)> places = [(0, start)], turns = [(0, new(0, yaw, 0))];
    private readonly List<(float From, float To, AnimationClip Motion, float Pace)> acts = [];
    private Vector3 here = start;
    private float yaw = yaw;

    public float Now { get; private set; }

    /// <summary>Does something without moving on.</summary>
    public Course Do(AnimationClip motion, float seconds, float pace = 1)
    {
        Act(motion, seconds, pace);
        places.Add((Now, here));
        return this;
    }

    /// <summary>Stands until a time of the run. A course that takes longer is a mistake in it.</summary>
    public Course Until(float time)
    {
        if (time < Now)
            throw new InvalidOperationException($"The course takes until {Now} s, but should be over at {time} s.");
        return Do(Clips.Stand, time - Now);
    }

    /// <summary>Turns towards a direction within the next moment.</summary>
    public Course Face(float towards)
    {
        if (MathF.Abs(Angles.Difference(yaw, towards)) < .5f)
            return this;
        turns.Add((Now, new(0, yaw, 0)));
        yaw += Angles.Difference(yaw, towards);
        turns.Add((Now + .22f, new(0, yaw, 0)));
        return this;
    }

    /// <summary>Moves in a straight line and looks where it goes.</summary>
    public Course Go(AnimationClip motion, Vector3 to, float seconds, float pace = 1)
    {
        LookAhead(to);
        Act(motion, seconds, pace);
        here = to;
        places.Add((Now, here));
        return this;
    }

    /// <summary>Walks; the steps fit the way, so that no foot slides.</summary>
    public Course Walk(float x, float z, float speed = 2.2f) => Stride(Clips.Walk, Clips.WalkStride, new(x, here.Y, z), speed);

    public Course Run(float x, float z, float speed = 4.2f) => Stride(Clips.Run, Clips.RunStride, new(x, here.Y, z), speed);

    public Course Stride(AnimationClip motion, float stride, Vector3 to, float speed) =>
        Go(motion, to, MathF.Max(.05f, Vector3.Distance(here, to) / speed), speed * motion.Length / stride);

    /// <summary>Through the air: up by a height above the higher end, and down again.</summary>
    public Course Leap(Vector3 to, float seconds, float height = .5f, AnimationClip? motion = null)
    {
        const int steps = 8;
        LookAhead(to);
        Vector3 from = here;
        var begin = Now;
        Act(motion ?? SetClips.Leap, seconds, (motion ?? SetClips.Leap).Length / seconds);
        var top = MathF.Max(from.Y, to.Y) + height;
        // The parabola through both ends that just touches the top.
        float up = MathF.Sqrt(top - from.Y), down = MathF.Sqrt(top - to.Y), peak = up / (up + down);
        for (var i = 1; i <= steps; i++)
        {
            var part = i / (float)steps;
            var fall = (part - peak) * (up + down);
            places.Add((begin + part * seconds, Vector3.Lerp(from, to, part) with { Y = top - fall * fall }));
        }
        here = to;
        return this;
    }

    /// <summary>Hands the course over to a clip, for the actor at a path.</summary>
    public void WriteTo(AnimationClip clip, string path)
    {
        clip.Drive(path, Animated.Position, Joint.Straight, places.ToArray());
        clip.Drive(path, Animated.Rotation, Joint.Straight, turns.ToArray());
        foreach (var (from, to, motion, pace) in acts)
            clip.Act(path, from, to, motion, pace);
    }

    private void LookAhead(Vector3 to)
    {
        var way = to - here;
        if (way.X * way.X + way.Z * way.Z > .01f)
            Face(MathF.Atan2(way.X, way.Z) * Angles.ToDegrees);
    }

    private void Act(AnimationClip motion, float seconds, float pace)
    {
        if (acts.Count > 0 && ReferenceEquals(acts[^1].Motion, motion) && MathF.Abs(acts[^1].Pace - pace) < .01f)
            acts[^1] = acts[^1] with { To = Now + seconds };
        else
            acts.Add((Now, Now + seconds, motion, pace));
        Now += seconds;
    }
}
