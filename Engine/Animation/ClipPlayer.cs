namespace Engine;

/// <summary>Plays single clips by name, without a controller: a panel that opens, a popup that shakes.</summary>
public sealed class ClipPlayer : Component, IPoseSource
{
    /// <summary>How a clip of the player stands. Several enabled ones are mixed by their weights.</summary>
    public sealed class PlayedClip(AnimationClip clip)
    {
        internal int NextEvent;
        internal long Loop;

        public AnimationClip Clip { get; } = clip;
        public bool Enabled { get; set; }

        /// <summary>Seconds since its beginning; grows on while the clip loops.</summary>
        public double Time
        {
            get;
            // At an endless time, events would never end.
            set => field = double.IsFinite(value) ? value : field;
        }

        public float Weight { get; set; } = 1;
        public float Speed { get; set; } = 1;

        public double NormalisedTime
        {
            get => Time / Clip.Length;
            set => Time = value * Clip.Length;
        }
    }

    /// <summary>The first one is played when nothing else is said.</summary>
    public AnimationClip[] clips = [];

    public bool playsAutomatically = true;

    public float speed = 1;

    private readonly List<PlayedClip> played = [];
    private ClipMixer? mixer;

    public bool IsPlaying => played.Exists(static clip => clip.Enabled);

    /// <summary>Seconds of the first clip, or of a named one.</summary>
    public float LengthOf(string? clip = null) => Find(clip)?.Clip.Length ?? 0;

    /// <summary>The state of a clip; null when there is none of that name.</summary>
    public PlayedClip? this[string clip] => Find(clip);

    public void Add(AnimationClip clip)
    {
        Prepare();
        if (Find(clip.Name) is not null)
            throw new ArgumentException($"{Path} already has a clip '{clip.Name}'.");
        played.Add(new PlayedClip(clip));
        mixer?.Bind(Object, clip);
    }

    /// <summary>Plays a clip from its beginning and stops the others. False: there is none of that name.</summary>
    public bool Play(string? clip = null)
    {
        var chosen = Find(clip);
        if (chosen is null)
            return false;
        foreach (var other in played)
            other.Enabled = false;
        Rewind(chosen);
        chosen.Enabled = true;
        return true;
    }

    /// <summary>Stops one clip, or all, and rewinds. What has been written stays.</summary>
    public void Stop(string? clip = null)
    {
        Prepare();
        foreach (var one in played)
        {
            if (clip != null && one.Clip.Name != clip)
                continue;
            one.Enabled = false;
            Rewind(one);
        }
    }

    /// <summary>One clip, or all.</summary>
    public void Rewind(string? clip = null)
    {
        foreach (var one in played)
        {
            if (clip == null || one.Clip.Name == clip)
                Rewind(one);
        }
    }

    private static void Rewind(PlayedClip clip)
    {
        clip.Time = 0;
        clip.NextEvent = 0;
        clip.Loop = 0;
    }

    /// <summary>Writes the present moment of the enabled clips now, without waiting for the frame.</summary>
    public void Sample()
    {
        Prepare();
        mixer ??= new ClipMixer(Object, played.Select(static one => one.Clip));
        foreach (var one in played)
        {
            if (one.Enabled)
                mixer.Add(one.Clip, one.NormalisedTime, one.Weight);
        }
        mixer.Write(goesBack: false);
    }

    private PlayedClip? Find(string? name)
    {
        Prepare();
        if (name is null)
            return played.Count > 0 ? played[0] : null;
        foreach (var one in played)
        {
            if (one.Clip.Name == name)
                return one;
        }
        return null;
    }

    private void Prepare()
    {
        if (played.Count > 0)
            return;
        foreach (var clip in clips)
            played.Add(new PlayedClip(clip));
    }

    protected override void CreateHook() => Host.Animations.Add(this);

    protected override void EnableHook()
    {
        if (playsAutomatically && !IsPlaying)
            Play();
    }

    protected override void DestroyHook() => Host.Animations.Remove(this);

    internal void Advance(double seconds)
    {
        var isPlaying = false;
        for (var i = 0; i < played.Count; i++)
        {
            var one = played[i];
            if (!one.Enabled)
                continue;
            isPlaying = true;
            one.Time += seconds * speed * one.Speed;
            CallEvents(one);
            if (Destroyed)
                return;
        }
        if (!isPlaying)
            return;
        Sample();
        foreach (var one in played)
        {
            if (one.Enabled && !one.Clip.Loops && one.Time >= one.Clip.Length)
                one.Enabled = false;
        }
    }

    private void CallEvents(PlayedClip one)
    {
        var events = one.Clip.Events;
        while (events.Count > 0 && one.Enabled && (one.Loop == 0 || one.Clip.Loops) && one.Loop * (double)one.Clip.Length + events[one.NextEvent].Time <= one.Time + 1e-9)
        {
            var call = events[one.NextEvent];
            if (++one.NextEvent == events.Count)
            {
                one.NextEvent = 0;
                one.Loop++;
            }
            for (var i = 0; i < Object.Components.Count; i++)
                Messages.Send(Object.Components[i], call.Method, call.Value);
        }
    }

    public void WritePose(ref FigurePose pose)
    {
        foreach (var one in played)
        {
            if (!one.Enabled || !one.Clip.HasPose)
                continue;
            one.Clip.PoseAt(one.NormalisedTime, out var own);
            pose = one.Weight >= 1 ? own : FigurePose.Mix(pose, own, one.Weight);
        }
    }
}
