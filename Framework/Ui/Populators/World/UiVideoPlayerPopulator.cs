using System.Collections;
using Engine;
using Halvik.Cache;

namespace Halvik.Ui;

/// <summary>Plays the film that a node names, as soon as it names another one: a clip, an address, or an address that is kept for next time.</summary>
public class UiVideoPlayerPopulator : UiPopulator
{
    private const long LargestFilm = 256 << 20;
    private const double LongestDownloadSeconds = 300;

    [Needed] public VideoPlayer? videoPlayer;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeVideoPlayer? videoPlayerData;

    private StringValue url = null!;
    private CacheUrlValue cacheUrl = null!;
    private VideoClipValue videoClip = null!;
    private Routine? download;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => videoPlayerData;

    public override void Register(UiDataStorageNode node) => videoPlayerData = (UiDataStorageNodeVideoPlayer)node;

    // Nothing to do: the node's changes are heard one by one.
    public override void Refresh()
    {
    }

    protected override bool Setup()
    {
        if (videoPlayer == null || videoPlayerData == null)
            return false;
        url = new StringValue(videoPlayerData.url, videoPlayer.source);
        cacheUrl = new CacheUrlValue(videoPlayerData.cacheUrl, Uri.IsWellFormedUriString(videoPlayer.source, UriKind.Absolute) ? new CacheUrl(videoPlayer.source) : new CacheUrl());
        videoClip = new VideoClipValue(videoPlayerData.videoClip, videoPlayer.Clip);
        videoPlayer.HasReachedEnd += videoPlayerData.OnVideoEndReached;
        videoPlayer.IsPrepared += videoPlayerData.OnVideoClipReady;
        return true;
    }

    protected override void RegisterObservers()
    {
        base.RegisterObservers();
        url.onDataValueChanged += UrlHasChanged;
        cacheUrl.onDataValueChanged += CacheUrlHasChanged;
        videoClip.onDataValueChanged += ClipHasChanged;
    }

    protected override void UnregisterObservers()
    {
        videoClip.onDataValueChanged -= ClipHasChanged;
        cacheUrl.onDataValueChanged -= CacheUrlHasChanged;
        url.onDataValueChanged -= UrlHasChanged;
        base.UnregisterObservers();
    }

    protected override void Shutdown()
    {
        AbortCache();
        if (videoPlayer.Live is { } player && videoPlayerData.Live is { } node)
        {
            player.HasReachedEnd -= node.OnVideoEndReached;
            player.IsPrepared -= node.OnVideoClipReady;
        }
        base.Shutdown();
    }

    private void UrlHasChanged(string before, string? now)
    {
        AbortCache();
        Play(now ?? "");
    }

    private void ClipHasChanged(VideoClip? before, VideoClip? now)
    {
        AbortCache();
        if (videoPlayer.Live is not { } player)
            return;
        player.Clip = now;
        if (now is not null)
            player.Play();
    }

    private void CacheUrlHasChanged(CacheUrl before, CacheUrl now)
    {
        AbortCache();
        if (!CacheUrl.Valid(now))
            videoPlayer.Live?.Stop();
        else if (now.Complete)
            Play(now.Path);
        else
            // Its own object may be off just now.
            download = videoPlayerData!.Manager!.Run(Fetch(now));
    }

    private void Play(string source)
    {
        if (videoPlayer.Live is not { } player)
            return;
        player.source = source;
        if (source.Length > 0)
            player.Play();
    }

    /// <summary>Two that show one film share its download.</summary>
    private IEnumerator Fetch(CacheUrl film)
    {
        var running = Host.Own<Downloads>().Running;
        while (running.Contains(film.Path))
            yield return null;
        if (!film.Complete)
        {
            if (!film.ClearIncomplete())
                yield break;
            running.Add(film.Path);
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(film.Path)!);
            var call = new WebCall(film.Url) { File = film.DownloadPath, TimeLimitSeconds = LongestDownloadSeconds, LargestAnswer = LargestFilm }.Send();
            try
            {
                yield return call;
                if (!call.Succeeded || !film.MarkComplete())
                    yield break;
            }
            finally
            {
                call.Cancel();
                running.Remove(film.Path);
            }
        }
        download = null;
        Play(film.Path);
    }

    private void AbortCache()
    {
        download?.Stop();
        download = null;
    }

    private sealed class Downloads
    {
        public HashSet<string> Running { get; } = [];
    }
}
