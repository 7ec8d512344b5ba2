/*
 * Turns requests for sounds into handles and keeps the mixers that set their volumes. OnInitialise
 * must run first, as it fetches the asset manager and makes the parent for pooled sounds;
 * OnLoadSceneAssets then loads the mixers, one control for each. The PlayAudioClip overloads end
 * in CreateAudioHandle, which picks a mixer group and remembers the handle until it completes or
 * is cancelled. OnUpdate drives volume transitions, and OnShutdown cancels the remembered handles
 * and puts the mixers' volumes back.
 */
using Engine;
using Halvik.AssetManagement;

namespace Halvik.AudioManagement;

/// <summary>
/// Plays sounds that are asked for by name, alone, from pools or as music, and moves the volumes of mixers.
/// While one is at work, it hears the buttons and clocks of panels that name a sound.
/// </summary>
public partial class AudioManager : Manager
{
    public const string MasterMixerName = "MasterMixer";
    public const string MasterMixerGroupName = "Master", MasterSfxMixerGroupName = "MasterSfx", MasterMusicMixerGroupName = "MasterMusic";
    public const string MasterVolumeParameterKey = "MasterVolume", MasterMusicVolumeParameterKey = "MasterMusicVolume", MasterSfxVolumeParameterKey = "MasterSfxVolume";

    /// <summary>Decibels. 0 is as loud as mixed.</summary>
    public const float MixerMutedVolume = -80, MixerRegularVolume = 0;

    public static readonly string logCategory = "AudioManager";

    /// <summary>
    /// Sounds started through PlayAudioClip that have not ended. Those made by CacheClip are kept
    /// in their pools instead.
    /// </summary>
    private readonly List<IAudioHandle> handles = [];
    /// <summary>
    /// Null until the first OnLoadSceneAssets, then filled one by one as mixers arrive, so a name
    /// may be missing for a while even when this is set.
    /// </summary>
    private Dictionary<string, MixerParameterControl>? mixerParameterControls;
    private AssetManager assetManager = null!;

    public event Action<AudioMixer>? OnMixerLoaded;

    /// <summary>
    /// Names must differ, since each becomes a key. An override should keep MasterMixerName, which
    /// ApplyMute addresses and Route falls back on.
    /// </summary>
    protected virtual string[] AudioMixerAssetNames => [MasterMixerName];

    private MixerParameterControl Control(string mixerKey) =>
        mixerParameterControls?.GetValueOrDefault(mixerKey) ?? throw new KeyNotFoundException($"There is no mixer '{mixerKey}', or it has not been loaded yet.");

    protected override void OnInitialise()
    {
        base.OnInitialise();
        // From here on SetCategoryMuted reaches this manager, even before a mixer has loaded.
        Own.Live = this;
        assetManager = Initialiser!.AcquireManager<AssetManager>();
        WipeCache();
        this.Listen<NotificationPlayAudioClip>(this, OnNotificationPlayAudioClip);
        RegisterForUpdate(UpdateType.Update);
    }

    public override void OnLoadSceneAssets(AssetManager.IHandle parentHandle)
    {
        base.OnLoadSceneAssets(parentHandle);
        // Mixers are loaded once for each manager; later scenes find them in place.
        if (mixerParameterControls is not null)
            return;
        // Assigned before the loads begin, because their callbacks add to it.
        mixerParameterControls = [];
        // The property builds a new array on each read, so one copy serves both the loop and the
        // count in the callbacks.
        var names = AudioMixerAssetNames;
        foreach (var name in names)
        {
            assetManager.LoadAsset(name, new DefaultAsynchronousOperation<AudioMixer>(mixer =>
            {
                mixer.Name = name;
                mixerParameterControls.Add(name, new MixerParameterControl(mixer));
                // Waits for the last mixer, as ApplyMute throws while the master mixer is missing.
                // With two names it runs on the second arrival, before OnMixerLoaded tells of that
                // mixer.
                if (mixerParameterControls.Count == names.Length)
                    ApplyMute();
                OnMixerLoaded?.Invoke(mixer);
            }), parentHandle);
        }
    }

    protected override UpdateState OnUpdate()
    {
        if (mixerParameterControls is not null)
        {
            foreach (var control in mixerParameterControls.Values)
                control.Update();
        }
        return UpdateState.Updating;
    }

    protected override void OnShutdown()
    {
        Own.Live = null;
        // Cancel raises onCancel, whose Forget takes the handle out of the list. Without the copy
        // that would break the loop.
        foreach (var handle in handles.ToArray())
            handle.Cancel();
        // The scene that comes next mixes for itself.
        foreach (var control in mixerParameterControls?.Values ?? Enumerable.Empty<MixerParameterControl>())
            control.AudioMixer.Restore();
        base.OnShutdown();
    }

    protected virtual void OnNotificationPlayAudioClip(NotificationPlayAudioClip notification)
    {
        // With no parent, or one that has gone, the sound gets an object of its own.
        if (notification.parent.Live is { } parent)
            PlayAudioClip(notification.properties, parent, notification.delay);
        else
            PlayAudioClip(notification.properties, notification.delay);
    }

    // ---- Mixers ----

    public AudioMixer GetMixer(string mixerName) => Control(mixerName).AudioMixer;

    /// <summary>The engine's name of the group, as a sound's properties name it.</summary>
    public string GetMixerGroup(string mixerName, string mixerGroupName) => GetMixerGroup(GetMixer(mixerName), mixerGroupName);

    public string GetMixerGroup(AudioMixer mixer, string mixerGroupName) => mixer.groups.GetValueOrDefault(mixerGroupName)
        ?? throw new ArgumentOutOfRangeException(nameof(mixerGroupName), "Cannot find mixer-group " + mixerGroupName);

    /// <summary>
    /// Takes effect at once and ends a transition under way on the same parameter.
    /// </summary>
    public void SetMixerParameterFloat(string mixerKey, string parameter, float floatValue) => Control(mixerKey).SetParameterValue(parameter, floatValue);

    public void SetMixerParameterFloat(string mixerKey, string parameter, float floatValue, float transitionDeltaPerSecond, Action? onComplete = null)
    {
        // The speed counts in decibels per second and has no sign; the direction follows from the
        // target. From 0 to −80 at 40 takes two seconds. A speed of 0 is let through and holds the
        // volume where it is.
        if (transitionDeltaPerSecond < 0)
        {
            throw new InvalidOperationException(
                $"Cannot transition audio mixer parameter with a delta speed of less than '0'. The value will not change. Mixer: {mixerKey}. Parameter: {parameter}");
        }
        Control(mixerKey).TransitionParameterFloat(parameter, floatValue, transitionDeltaPerSecond, onComplete);
    }

    /// <summary>Each mixer tells its own end.</summary>
    public void SetAllMixersParameterFloat(string parameter, float floatValue, float transitionDeltaPerSecond, Action? onComplete = null)
    {
        // Does nothing before the mixers are set up. Each mixer must have the parameter: one
        // without it throws, and those before it in the loop are already moving.
        foreach (var mixerKey in mixerParameterControls?.Keys ?? Enumerable.Empty<string>())
            SetMixerParameterFloat(mixerKey, parameter, floatValue, transitionDeltaPerSecond, onComplete);
    }

    // ---- Single sounds ----

    public IAudioHandle PlayAudioClip(IAssetCacheQuerying cache, AudioClipProperties properties, float delay = 0) =>
        PlayAlone(properties, parent => AudioSourceHandle.Create(cache, properties, parent, delay));

    /// <summary>
    /// Expects the clip in the cache already. The sound uses the parent's SoundSource if it has
    /// one, so a second sound on the same object takes over the source of the first.
    /// </summary>
    public IAudioHandle PlayAudioClip(IAssetCacheQuerying cache, AudioClipProperties properties, SceneObject parent, float delay = 0) =>
        CreateAudioHandle(properties, () => AudioSourceHandle.Create(cache, properties, parent, delay));

    public IAudioHandle PlayAudioClip(IAssetCacheQuerying cache, AudioClipProperties properties, IComponentLocator parent, float delay = 0) =>
        CreateAudioHandle(properties, () => AudioSourceHandle.Create(cache, properties, parent, delay));

    public IAudioHandle PlayAudioClip(AudioClipProperties properties, float delay = 0) =>
        PlayAlone(properties, parent => AudioSourceHandle.Create(assetManager, properties, parent, delay));

    /// <summary>
    /// The clip is loaded through the asset manager, so the handle may be returned before it can
    /// sound; it then plays on arrival.
    /// </summary>
    public IAudioHandle PlayAudioClip(AudioClipProperties properties, SceneObject parent, float delay = 0) =>
        CreateAudioHandle(properties, () => AudioSourceHandle.Create(assetManager, properties, parent, delay));

    public IAudioHandle PlayAudioClip(AudioClipProperties properties, IComponentLocator parent, float delay = 0) =>
        CreateAudioHandle(properties, () => AudioSourceHandle.Create(assetManager, properties, parent, delay));

    /// <summary>On an object of its own, which goes with the sound.</summary>
    private IAudioHandle PlayAlone(AudioClipProperties properties, Func<SceneObject, AudioSourceHandle> create)
    {
        var parent = HierarchyHelper.CreateGameObject(properties.clipName);
        var handle = CreateAudioHandle(properties, () => create(parent));
        // Either end removes the object, so such a handle is good for one playing.
        handle.onCancel += RemoveParent;
        handle.onComplete += RemoveParent;
        return handle;

        void RemoveParent(IAudioHandle _) => HierarchyHelper.Destroy(parent);
    }

    private IAudioHandle CreateAudioHandle(AudioClipProperties properties, Func<AudioSourceHandle> create)
    {
        // Must come before create, as the source takes its group from the properties. A group
        // named by the caller is kept; a null from Route ends as SoundGroups.Master. A loaded
        // mixer without the group MasterSfx makes GetMixerGroup throw.
        properties.audioMixerGroup ??= Route(properties.audioMixer ?? MasterMixerName);
        var handle = create();
        handle.onCancel += Forget;
        handle.onComplete += Forget;
        handles.Add(handle);
        return handle;

        // A handle cancelled twice calls this twice; the second Remove finds nothing.
        void Forget(IAudioHandle ended) => handles.Remove(ended);
    }

    /// <summary>Who asks before the mixers have loaded is heard all the same, through no group in particular.</summary>
    private string? Route(string mixerName) => mixerParameterControls is not null && mixerParameterControls.TryGetValue(mixerName, out var control)
        ? GetMixerGroup(control.AudioMixer, MasterSfxMixerGroupName)
        : null;
}
