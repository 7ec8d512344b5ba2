using System.Numerics;

namespace Engine;

/// <summary>Writes what clips drive into a tree: values of clips that play together are mixed.</summary>
internal sealed class ClipMixer
{
    private struct Channel
    {
        public Track Track;
        public object Target;
        public Vector4 Original, Sum;
        public float Weight;
        public bool IsDriven;
    }

    private readonly Dictionary<AnimationClip, int[]> channelsOf = [];
    private readonly List<(Actor Actor, AnimationClip Clip, int Act)> actors = [];
    /// <summary>Something is still moved, or has just gone back.</summary>
    public bool Drives { get; private set; } = true;

    private Channel[] channels = [];
    private int count;

    /// <summary>Parts that are looked for but missing are named once, in development builds.</summary>
    public ClipMixer(SceneObject root, IEnumerable<AnimationClip> clips)
    {
        foreach (var clip in clips)
            Bind(root, clip);
    }

    public void Bind(SceneObject root, AnimationClip clip)
    {
        if (channelsOf.ContainsKey(clip))
            return;
        var own = new int[clip.Tracks.Count];
        for (var i = 0; i < own.Length; i++)
            own[i] = ChannelFor(root, clip, clip.Tracks[i]);
        channelsOf[clip] = own;
        for (var i = 0; i < clip.Acts.Count; i++)
        {
            if (PartAt(root, clip.Acts[i].Path).Live?.Get<Actor>().Live is { } actor)
                actors.Add((actor, clip, i));
            else
                Missing(root, clip, clip.Acts[i].Path);
        }
    }

    private int ChannelFor(SceneObject root, AnimationClip clip, Track track)
    {
        var place = PartAt(root, track.Path);
        var target = place.Live is { } found ? track.FindTarget(found) : null;
        if (target is null)
        {
            Missing(root, clip, track.Path);
            return -1;
        }
        for (var i = 0; i < count; i++)
        {
            if (ReferenceEquals(channels[i].Target, target) && ReferenceEquals(channels[i].Track.Value, track.Value))
                return i;
        }
        if (count == channels.Length)
            Array.Resize(ref channels, Math.Max(4, count * 2));
        channels[count] = new Channel { Track = track, Target = target, Original = track.Read(target) };
        return count++;
    }

    private static SceneObject? PartAt(SceneObject root, string path) => path.Length == 0 ? root : root.ChildNamed(path);

    private static void Missing(SceneObject root, AnimationClip clip, string path)
    {
#if DEVELOPMENT
        Host.Log.Once($"The clip '{clip.Name}' moves '{path}', which {root.Path} does not have.");
#endif
    }

    public void Add(AnimationClip clip, double phase, float weight)
    {
        if (weight <= 0 || !clip.MovesThings)
            return;
        var time = (float)((clip.Loops ? phase - Math.Floor(phase) : Math.Clamp(phase, 0, 1)) * clip.Length);
        var own = channelsOf[clip];
        for (var i = 0; i < own.Length; i++)
        {
            if (own[i] < 0)
                continue;
            ref var channel = ref channels[own[i]];
            channel.Sum += clip.Tracks[i].At(time) * weight;
            channel.Weight += weight;
        }
        if (weight < .5f)
            return;
        foreach (var (actor, ownClip, act) in actors)
        {
            if (!ReferenceEquals(ownClip, clip))
                continue;
            var (_, from, to, motion, pace) = clip.Acts[act];
            if (time >= from && time < to)
                actor.Show(motion, (time - from) * pace / motion.Length);
        }
    }

    /// <summary>Writes the mixture of everything added since the last time. What nobody drives any longer goes back, or stays.</summary>
    public void Write(bool goesBack = true)
    {
        Drives = false;
        for (var i = 0; i < count; i++)
        {
            ref var channel = ref channels[i];
            Drives |= channel.Weight > 0 || channel.IsDriven;
            if (channel.Weight <= 0 && !(channel.IsDriven && goesBack))
                continue;
            var value = channel.Sum + channel.Original * MathF.Max(0, 1 - channel.Weight);
            if (channel.Weight > 1)
                value /= channel.Weight;
            channel.IsDriven = channel.Weight > 0;
            channel.Sum = default;
            channel.Weight = 0;
            if (channel.Target.Live is not { } target)
                continue;
            channel.Track.Write(target, value);
            (target as Component).Live?.Call(Hook.Animated);
        }
    }
}
