using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Calls a method by name on the components beside the animator, with a text, a number or nothing.</summary>
public readonly record struct ClipEvent(float Time, string Method, object? Value = null);

/// <summary>
/// A movement written in code: poses of a figure, values of things below the animator, and calls at their time.
/// <code>
/// new AnimationClip("Wave", 1.2f)
///     .Pose(new() { RightArm = new(160, 20, 10) })
///     .Pose(new() { RightArm = new(160, 50, 40) })
///     .Turn("Flag", (0, new(0, -20, 0)), (.6f, new(0, 20, 0)), (1.2f, new(0, -20, 0)))
///     .Call(.6f, "OnWave")
/// </code>
/// Finish it before an animator plays it; from then on it is shared and stays as it is.
/// </summary>
public sealed class AnimationClip(string name, float seconds, bool loops = true)
{
    private const int Numbers = 18;

    private readonly List<FigurePose> poses = [];
    private readonly List<ClipEvent> events = [];

    internal readonly List<Track> Tracks = [];
    internal readonly List<(string Path, float From, float To, AnimationClip Motion, float Pace)> Acts = [];

    public string Name { get; } = name;
    public float Length { get; } = seconds > 0 ? seconds : throw new ArgumentOutOfRangeException(nameof(seconds), $"The clip '{name}' needs a length above 0.");

    /// <summary>Begins anew at its end; otherwise the last moment is held.</summary>
    public bool Loops { get; } = loops;

    /// <summary>In the order of their times.</summary>
    public IReadOnlyList<ClipEvent> Events => events;

    public bool HasPose => poses.Count > 0;

    internal bool MovesThings => Tracks.Count > 0 || Acts.Count > 0;

    /// <summary>Adds a key pose. All of them are spread evenly over the clip and smoothly joined; a looping clip returns to the first by itself.</summary>
    public AnimationClip Pose(in FigurePose pose)
    {
        poses.Add(pose);
        return this;
    }

    /// <summary>Calls a method at a time. Several at one time are called in the order written.</summary>
    public AnimationClip Call(float time, string method, string? text = null) => Add(new ClipEvent(Math.Clamp(time, 0, Length), method, text));

    public AnimationClip Call(float time, string method, float number) => Add(new ClipEvent(Math.Clamp(time, 0, Length), method, number));

    private AnimationClip Add(ClipEvent call)
    {
        var at = events.Count;
        while (at > 0 && events[at - 1].Time > call.Time)
            at--;
        events.Insert(at, call);
        return this;
    }

    /// <summary>Local position of the part at this path below the animator; "" is the animator's own object.</summary>
    public AnimationClip Move(string path, params ReadOnlySpan<(float Time, Vector3 Value)> keys) => Drive(path, Animated.Position, Joint.Soft, keys);

    /// <summary>Local rotation in degrees.</summary>
    public AnimationClip Turn(string path, params ReadOnlySpan<(float Time, Vector3 Value)> keys) => Drive(path, Animated.Rotation, Joint.Soft, keys);

    /// <summary>Local scale.</summary>
    public AnimationClip Scale(string path, params ReadOnlySpan<(float Time, Vector3 Value)> keys) => Drive(path, Animated.Scale, Joint.Soft, keys);

    /// <summary>Switches the object on where the value is true.</summary>
    public AnimationClip Show(string path, params ReadOnlySpan<(float Time, bool Value)> keys)
    {
        var points = new (float, float)[keys.Length];
        for (var i = 0; i < keys.Length; i++)
            points[i] = (keys[i].Time, keys[i].Value ? 1 : 0);
        return Drive(path, Animated.Active, Curve.Through(Joint.Step, points));
    }

    /// <summary>Any value of any component, <see cref="Animated"/> or made with <c>new AnimatedValue&lt;Part&gt;(…)</c>, with a curve for each of its numbers.</summary>
    public AnimationClip Drive<T>(string path, AnimatedValue<T> value, params ReadOnlySpan<Curve> curves) where T : class
    {
        Tracks.Add(new Track<T>(path, value, curves.ToArray()));
        return this;
    }

    public AnimationClip Drive<T>(string path, AnimatedValue<T> value, Joint joint, params ReadOnlySpan<(float Time, Vector3 Value)> keys) where T : class
    {
        var curves = new Curve[3];
        var points = new (float, float)[keys.Length];
        for (var axis = 0; axis < 3; axis++)
        {
            for (var i = 0; i < keys.Length; i++)
                points[i] = (keys[i].Time, keys[i].Value[axis]);
            curves[axis] = Curve.Through(joint, points);
        }
        return Drive(path, value, curves);
    }

    /// <summary>Lets the <see cref="Actor"/> at a path play another clip's poses from one time to another, at its own pace or another one.</summary>
    public AnimationClip Act(string path, float from, float to, AnimationClip motion, float pace = 1)
    {
        Acts.Add((path, from, to, motion, pace));
        return this;
    }

    /// <summary>The pose at a time, given in parts of the clip's length.</summary>
    public void PoseAt(double phase, out FigurePose pose)
    {
        var count = poses.Count;
        if (count < 2)
        {
            pose = count == 1 ? poses[0] : FigurePose.Standing;
            return;
        }
        var spans = Loops ? count : count - 1;
        var place = (Loops ? phase - Math.Floor(phase) : Math.Clamp(phase, 0, 1)) * spans;
        var at = Math.Min((int)place, spans - 1);
        var t = (float)(place - at);

        var keys = CollectionsMarshal.AsSpan(poses);
        var a = NumbersOf(ref keys[Neighbour(at - 1)]);
        var b = NumbersOf(ref keys[at]);
        var c = NumbersOf(ref keys[Neighbour(at + 1)]);
        var d = NumbersOf(ref keys[Neighbour(at + 2)]);
        pose = default;
        var result = NumbersOf(ref pose);
        float t2 = t * t, t3 = t2 * t;
        float wa = -.5f * t3 + t2 - .5f * t, wb = 1.5f * t3 - 2.5f * t2 + 1, wc = -1.5f * t3 + 2 * t2 + .5f * t, wd = .5f * t3 - .5f * t2;
        for (var i = 0; i < Numbers; i++)
            result[i] = wa * a[i] + wb * b[i] + wc * c[i] + wd * d[i];
    }

    private int Neighbour(int index) => Loops ? (index + poses.Count) % poses.Count : Math.Clamp(index, 0, poses.Count - 1);

    private static Span<float> NumbersOf(ref FigurePose pose) => MemoryMarshal.CreateSpan(ref Unsafe.As<FigurePose, float>(ref pose), Numbers);
}
