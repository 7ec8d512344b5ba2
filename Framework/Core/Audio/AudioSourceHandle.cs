using Engine;
using Halvik.AssetManagement;
using Halvik.Helper;

namespace Halvik.AudioManagement;

/// <summary>A sound under way. It ends once, by completing or by being cancelled.</summary>
public interface IAudioHandle : IHandle
{
    event Action<IAudioHandle> onCancel;
    event Action<IAudioHandle> onComplete;
    void Play(float delay);
    bool IsPlaying { get; }
}

/// <summary>One sound on a source of the scene. It may be played again after its end.</summary>
public sealed class AudioSourceHandle : HostScriptableObject, IAudioHandle
{
    private AudioClipProperties properties = new();
    private SoundSource? audioSource;
    private float? awaitedPlay;
    private bool isLoading;

    public delegate SoundSource AcquireAudioSourceDelegate<in TParent>(TParent parent);

    public event Action<IAudioHandle>? onCancel;
    public event Action<IAudioHandle>? onComplete;

    public bool IsPlaying => audioSource.Live is { IsPlaying: true };

    public static AudioSourceHandle Create(
        IAssetCacheQuerying assetCacheQuerying, AudioClipProperties properties, SceneObject? parent, float delay = 0, bool playOnLoad = true) =>
        Make<AudioSourceHandle>().Setup(assetCacheQuerying, properties, parent, delay, playOnLoad, AcquireFrom);

    public static AudioSourceHandle Create(
        AssetManager assetManager, AudioClipProperties properties, SceneObject? parent, float delay = 0, bool playOnLoad = true) =>
        Make<AudioSourceHandle>().Setup(assetManager, properties, parent, delay, playOnLoad, AcquireFrom);

    public static AudioSourceHandle Create(
        IAssetCacheQuerying assetCacheQuerying, AudioClipProperties properties, IComponentLocator? parent, float delay = 0, bool playOnLoad = true) =>
        Make<AudioSourceHandle>().Setup(assetCacheQuerying, properties, parent, delay, playOnLoad, static locator => locator.AcquireComponent<SoundSource>());

    public static AudioSourceHandle Create(
        AssetManager assetManager, AudioClipProperties properties, IComponentLocator? parent, float delay = 0, bool playOnLoad = true) =>
        Make<AudioSourceHandle>().Setup(assetManager, properties, parent, delay, playOnLoad, static locator => locator.AcquireComponent<SoundSource>());

    /// <summary>It will play as soon as its clip arrives.</summary>
    internal bool IsWaiting => awaitedPlay is not null;

    /// <summary>Asked for before the clip has arrived, it plays on arrival. If none can come any more, it is cancelled in the next frame.</summary>
    public void Play(float delay)
    {
        if (isLoading)
        {
            awaitedPlay = delay;
            return;
        }
        audioSource.Live?.Play(delay);
        if (!IsRegisteredForUpdate(UpdateType.Update))
            RegisterForUpdate(UpdateType.Update);
    }

    public bool Cancel()
    {
        awaitedPlay = null;
        if (audioSource.Live is { } source)
        {
            source.Stop();
            if (properties.releaseClipOnCancel)
                source.clip = "";
        }
        if (IsRegisteredForUpdate(UpdateType.Update))
            UnregisterForUpdate(UpdateType.Update);
        onCancel?.Invoke(this);
        return true;
    }

    public override void Dispose()
    {
        Cancel();
        base.Dispose();
    }

    public override string ToString() => TypeHelper.GetDebugString(this);

    protected override UpdateState OnUpdate()
    {
        if (IsPlaying)
            return UpdateState.Updating;
        // Whoever hears of the end may play it again at once.
        UnregisterForUpdate(UpdateType.Update);
        (audioSource.Live is null ? onCancel : onComplete)?.Invoke(this);
        return UpdateState.Finished;
    }

    private static SoundSource AcquireFrom(SceneObject parent) => parent.Get<SoundSource>().Live ?? parent.Add<SoundSource>();

    private AudioSourceHandle Setup<TParent>(
        IAssetCacheQuerying cache, AudioClipProperties clipProperties, TParent? parent, float delay, bool playOnLoad, AcquireAudioSourceDelegate<TParent> acquire) where TParent : class
    {
        var clip = cache.GetAsset<SoundClip>(clipProperties.clipName);
        (Name, properties, awaitedPlay) = (clipProperties.clipName, clipProperties, playOnLoad ? delay : null);
        OnClipLoaded(clip!, parent, acquire);
        return this;
    }

    private AudioSourceHandle Setup<TParent>(
        AssetManager assetManager, AudioClipProperties clipProperties, TParent? parent, float delay, bool playOnLoad, AcquireAudioSourceDelegate<TParent> acquire) where TParent : class
    {
        (Name, properties, awaitedPlay, isLoading) = (clipProperties.clipName, clipProperties, playOnLoad ? delay : null, true);
        var operation = new DefaultAsynchronousOperation<SoundClip>(clip => OnClipLoaded(clip, parent, acquire));
        operation.failedAction += error =>
        {
            error.Log();
            GiveUp();
        };
        operation.exceptionAction += _ => GiveUp();
        operation.cancelAction += GiveUp;
        assetManager.LoadAsset(clipProperties.clipName, operation);
        return this;
    }

    private void OnClipLoaded<TParent>(SoundClip clip, TParent? parent, AcquireAudioSourceDelegate<TParent> acquire) where TParent : class
    {
        // The parent may have gone while the clip was on its way, and nobody would ever hear of this sound again.
        if (parent.Live is not { } living)
        {
            GiveUp();
            return;
        }
        isLoading = false;
        audioSource = acquire(living);
        audioSource.clip = clip.Name;
        // The handle starts it, and once is enough.
        audioSource.playAtStart = false;
        audioSource.loop = properties.looped;
        audioSource.spatial = properties.spatialBlend;
        audioSource.volume = properties.volume;
        audioSource.group = properties.audioMixerGroup ?? SoundGroups.Master;
        // Who was cancelled meanwhile stays silent.
        if (awaitedPlay is { } delay)
            Play(delay);
        awaitedPlay = null;
    }

    /// <summary>Its clip won't come. Whoever has cancelled it heard that already.</summary>
    private void GiveUp()
    {
        isLoading = false;
        if (IsWaiting)
            Cancel();
    }
}
