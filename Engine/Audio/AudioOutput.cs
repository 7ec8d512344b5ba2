using System.Numerics;

namespace Engine;

/// <summary>The names of the groups that always exist.</summary>
public static class SoundGroups
{
    public const string Master = "Master", Music = "Music", Effects = "Effects", Interface = "Interface";
}

/// <summary>Plays sounds through groups with volumes. Without a device it only keeps the time.</summary>
public sealed class AudioOutput
{
    // More voices at once sound like noise, not like more people.
    private const int MostWorldSounds = 16, MostOfOneClip = 3;
    private const double SecondsBetweenEqual = .06;

    private readonly List<Sound> playing = [];
    private readonly Dictionary<string, SoundClip?> clips = [];
    private readonly Dictionary<string, string[]> variants = [];
    private readonly Dictionary<string, SoundGroup> groups = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<SoundGroup> groupList = [];
    private readonly Random random = new();

    public AudioOutput()
    {
        var master = AddGroup(SoundGroups.Master, null);
        AddGroup(SoundGroups.Music, master, .45);
        AddGroup(SoundGroups.Effects, master, .7);
        AddGroup(SoundGroups.Interface, master, .8);
    }

    /// <summary>Where the sound files lie.</summary>
    public string Folder { get; set; } = Path.Combine(AppContext.BaseDirectory, "Sounds");

    public ISoundDevice? Device { get; set; }

    /// <summary>Above all groups; mutes everything at 0.</summary>
    public double Volume { get; set; } = 1;

    public IReadOnlyList<Sound> Playing => playing;

    /// <summary>Told of every sound that starts; tests listen here.</summary>
    public event Action<Sound>? HasStarted;

    internal List<SoundListener> Listeners { get; } = [];

    /// <summary>The one that hears.</summary>
    public SoundListener? Listener => Listeners.Count > 0 ? Listeners[0] : null;

    public SoundGroup AddGroup(string name, SoundGroup? above, double volume = 1)
    {
        var group = new SoundGroup(name, above, volume);
        groups.Add(name, group);
        groupList.Add(group);
        return group;
    }

    public SoundGroup Group(string name) => groups.TryGetValue(name, out var group)
        ? group
        : throw new ArgumentException($"There is no sound group '{name}'. Add it, or take one of: {string.Join(", ", groups.Keys)}.");

    /// <summary>The clip of that file name; null when it is missing, which is logged once.</summary>
    public SoundClip? Clip(string name)
    {
        if (!clips.TryGetValue(name, out var clip))
            clips.Add(name, clip = SoundClip.Load(name, FileOf(name)));
        return clip;
    }

    public bool Has(string name) => clips.GetValueOrDefault(name) != null || File.Exists(FileOf(name));

    /// <summary>Makes a clip known by its name, for sounds that have no file here.</summary>
    public void Add(SoundClip clip) => clips[clip.Name] = clip;

    /// <summary>Loads clips ahead of their first use.</summary>
    public void Prepare(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            if (Clip(name).Live is { } clip)
                Device?.Prepare(clip);
        }
    }

    /// <summary>
    /// Plays a clip once or in a loop. The answer is null when it is missing or too many play already. Who plays many sounds
    /// may hand in an old one: if it is over, it serves again.
    /// </summary>
    public Sound? Play(string name, string group = SoundGroups.Interface, double volume = 1, double pitch = 1, bool loop = false,
        Vector3? position = null, double spatial = 1, double delay = 0, Sound? again = null)
    {
        if (name.Length == 0 || Clip(name).Live is not { } clip || !loop && !HasRoom(clip, position))
            return null;
        var sound = again is { IsOver: true, IsListed: false } ? again.Renew(clip, Group(group)) : new Sound(clip, Group(group));
        (sound.Volume, sound.Pitch, sound.Loops, sound.Position, sound.Spatial, sound.Delay, sound.IsListed) = (volume, pitch, loop, position, spatial, delay, true);
        clip.Playing++;
        clip.LastStart = Host.Clock.UnscaledTime;
        playing.Add(sound);
        HasStarted?.Invoke(sound);
        return sound;
    }

    /// <summary>Plays one of several variants, "step" standing for step-1, step-2 …; never the same twice running.</summary>
    public Sound? PlayOneOf(string name, string group = SoundGroups.Effects, double volume = 1, Vector3? position = null, double pitchSpread = .05, Sound? again = null)
    {
        if (!variants.TryGetValue(name, out var names))
            variants.Add(name, names = FindVariants(name));
        // The last one played stands in front and is not drawn.
        var drawn = names.Length > 1 ? random.Next(1, names.Length) : 0;
        (names[0], names[drawn]) = (names[drawn], names[0]);
        return Play(names[0], group, volume, 1 + (random.NextDouble() * 2 - 1) * pitchSpread, position: position, again: again);
    }

    internal void Advance(double seconds)
    {
        foreach (var group in groupList)
            group.Advance(seconds);
        var listener = Listener;
        var kept = 0;
        for (var i = 0; i < playing.Count; i++)
        {
            var sound = playing[i];
            sound.Advance(seconds, listener, Volume, Device);
            if (!sound.IsOver)
                playing[kept++] = sound;
            else
                sound.IsListed = false;
        }
        playing.RemoveRange(kept, playing.Count - kept);
        Device?.Advance();
    }

    internal void Pause(bool paused)
    {
        foreach (var sound in playing)
            sound.PauseAll(paused);
    }

    internal void End()
    {
        foreach (var sound in playing)
            sound.Stop();
        playing.Clear();
        Device?.Dispose();
        Device = null;
    }

    private string FileOf(string name) => Path.Combine(Folder, DataFolder.File("", name + ".ogg"));

    private bool HasRoom(SoundClip clip, Vector3? position)
    {
        if (clip.Playing >= MostOfOneClip || Host.Clock.UnscaledTime - clip.LastStart < SecondsBetweenEqual)
            return false;
        if (position is not { } place)
            return true;
        Sound? farthest = null;
        var inWorld = 0;
        foreach (var sound in playing)
        {
            if (sound.Position is null || sound.Loops || sound.IsOver)
                continue;
            inWorld++;
            if (farthest is null || Distance(sound.Position.Value) > Distance(farthest.Position!.Value))
                farthest = sound;
        }
        if (inWorld < MostWorldSounds || farthest is null)
            return true;
        if (Distance(place) >= Distance(farthest.Position!.Value))
            return false;
        farthest.Stop();
        return true;
    }

    private float Distance(Vector3 place) => Listener.Live is { } listener ? Vector3.Distance(place, listener.Transform.Position) : 0;

    private string[] FindVariants(string name)
    {
        var found = new List<string>();
        while (File.Exists(Path.Combine(Folder, $"{name}-{found.Count + 1}.ogg")))
            found.Add($"{name}-{found.Count + 1}");
        return found.Count > 0 ? [.. found] : [name];
    }
}
