
/*
 * Turns asset names into loaded assets by way of downloaded bundles. LoadAsset only files a
 * request under the asset's name; FrameHook then advances the downloader and the open requests,
 * and each request asks TryGetAssetBundle for its bundle and all that it depends on. Setup has to
 * come first: it loads the manifest and then the mapping along this same path, and until both are
 * there only those two names can be resolved. A bundle's name stands in the download map while it
 * is under way and in the bundle map once it has arrived.
 */
namespace Halvik.AssetManagement;

/// <summary>
/// Serves assets from downloaded bundles. It sleeps until <see cref="Setup"/>; then it fetches the manifest and the mapping, and from
/// then on the <see cref="AssetManager"/> finds here whatever they name.
/// </summary>
public partial class AssetBundleManager : Manager
{
    public const string ManifestAssetName = "AssetBundleManifest", MappingAssetBundleName = "assetbundle_mapping", MappingAssetName = "data_assetbundle_mapping";

    public static readonly string LogCategory = typeof(AssetBundleManager).FullName!;

    /// <summary>
    /// Keyed by asset name. A request whose callers have all cancelled stays here and still runs to
    /// its end.
    /// </summary>
    private readonly Dictionary<string, LoadRequest> loadRequestMap = [];
    private readonly Dictionary<string, AssetBundle> assetBundleMap = [];
    /// <summary>
    /// A name in here keeps TryGetAssetBundle from starting that download again, also after a
    /// failure that the error handler has not yet answered.
    /// </summary>
    private readonly Dictionary<string, IHandle> assetBundleDownloadMap = [];
    private readonly List<string> updateLoadRequestList = [];
    private string url = "";
    private uint manifestCrc;
    private IDownloader? downloader;
    private AssetBundleManifest? manifest;
    private AssetBundleMapping? mapping;
    private IErrorHandler? errorHandler;

    public static string ManifestAssetBundleName => ApplicationHelper.CurrentPlatformName;

    public bool Ready => manifest is not null && mapping != null;

    protected override void OnCreated()
    {
        base.OnCreated();
        enabled = false;
    }

    public void Setup(string baseUrl, uint crc) => Setup<DefaultDownloader>(baseUrl, crc);

    /// <param name="crc">The checksum of the manifest's own bundle; all others are checked by what it says.</param>
    public void Setup<TDownloader>(string baseUrl, uint crc) where TDownloader : IDownloader, new()
    {
        if (downloader is not null)
            throw new InvalidOperationException("Asset Bundle Manager has already been set up");
        (url, manifestCrc, downloader) = (baseUrl, crc, new TDownloader());
        // The mapping is asked for only inside the manifest's callback, since finding its bundle
        // takes the manifest's dependencies and hash.
        LoadAsset(ManifestAssetName, new DefaultAsynchronousOperation<TextAsset>(list =>
        {
            manifest = AssetBundleManifest.Read(list.text);
            LoadAsset(MappingAssetName, new DefaultAsynchronousOperation<TextAsset>(names => mapping = AssetBundleMapping.Read(names.text)));
        }));
        enabled = true;
    }

    public void SetDownloadErrorHandler(IErrorHandler? downloadErrorHandler)
    {
        if (downloadErrorHandler is not null && errorHandler is not null)
            throw new InvalidOperationException("Download error handler has already been set");
        // Null takes the present handler away, after which another can be set.
        errorHandler = downloadErrorHandler;
    }

    public bool ContainsAsset(string assetName) => !Ready ? throw NotReady() : TryGetAssetBundleName(assetName, out _);

    /// <summary>Cancelling takes back this wish only; others may wait for the same asset.</summary>
    public IHandle LoadAsset<TAssetType>(string assetName, IAsynchronousOperation<TAssetType> operation) where TAssetType : class
    {
        // A second caller joins the open request, so the asset is loaded once for both. A request
        // that is telling its callers the result is still in the map, so asking for the same asset
        // from such a callback throws in AddLoadEntry.
        if (!loadRequestMap.TryGetValue(assetName, out var request))
            loadRequestMap.Add(assetName, request = new LoadRequest(assetName));
        var entry = new LoadEntry<TAssetType>(request, operation);
        request.AddLoadEntry(entry);
        return entry;
    }

    protected override void FrameHook()
    {
        if (downloader is { Ready: true })
            downloader.Update();
        // The names are copied first, because callbacks run inside Update and may add or remove
        // requests. What they add is first updated in the next frame.
        updateLoadRequestList.AddRange(loadRequestMap.Keys);
        foreach (var name in updateLoadRequestList)
        {
            // The name is looked up again, since a callback earlier in this pass may have removed
            // it.
            if (loadRequestMap.TryGetValue(name, out var request) && request.Update(this))
                loadRequestMap.Remove(name);
        }
        updateLoadRequestList.Clear();
    }

    protected override void OnShutdown()
    {
        // Requests end before the downloads are cancelled, so the cancel action of a download
        // finds none left to end. Both loops walk a copy, because callbacks and cancel actions
        // change the maps.
        foreach (var request in loadRequestMap.Values.ToArray())
            request.OnCancel();
        loadRequestMap.Clear();
        foreach (var download in assetBundleDownloadMap.Values.ToArray())
            download.Cancel();
        assetBundleDownloadMap.Clear();
        // What was loaded from them stays.
        foreach (var bundle in assetBundleMap.Values)
            bundle.Dispose();
        assetBundleMap.Clear();
        base.OnShutdown();
    }

    private static InvalidOperationException NotReady() => new("AssetBundleManager is not yet ready");

    // ---- Which bundle ----

    private bool TryGetAssetBundleName(string assetName, out string bundleName)
    {
        // The manifest and the mapping have fixed bundles, so they can be found before Ready. Any
        // other name throws until then, and afterwards gives an empty bundle name and false if the
        // mapping does not hold it.
        bundleName = assetName switch
        {
            ManifestAssetName => ManifestAssetBundleName,
            MappingAssetName => MappingAssetBundleName,
            _ => TryGetAssetBundleMappingValue(assetName, out var value) ? value.bundleName : "",
        };
        return bundleName.Length > 0;
    }

    /// <summary>
    /// An asset "icon" with the extension "png" becomes "icon.png"; with an empty extension it
    /// stays "icon".
    /// </summary>
    private string GetFileName(string assetName) => assetName is ManifestAssetName or MappingAssetName
        ? assetName + ".json"
        : TryGetAssetBundleMappingValue(assetName, out var value) && value.extension.Length > 0 ? assetName + "." + value.extension : assetName;

    private bool TryGetAssetBundleMappingValue(string assetName, out AssetBundleMapping.Value value) => Ready
        ? mapping!.TryGetValue(assetName, out value)
        : throw new InvalidOperationException("Cannot get an asset name before the asset mapping data has been loaded. Check 'Ready' before loading assets.");

    /// <summary>
    /// Decides whether a request must end when the download of this bundle is cancelled. If an
    /// asset lies in A and A depends on B, losing either of them ends it.
    /// </summary>
    private bool Needs(string assetName, string bundleName)
    {
        // Nobody knows yet what depends on what.
        if (!Ready)
            return (assetName == ManifestAssetName ? ManifestAssetBundleName : MappingAssetBundleName) == bundleName;
        if (!TryGetAssetBundleName(assetName, out var own))
            throw new InvalidOperationException("Invalid call to GetAssetBundleDependencies: Asset: " + assetName + ": not found");
        return own == bundleName || own != ManifestAssetBundleName && manifest!.GetAllDependencies(own).Contains(bundleName);
    }

    // ---- Downloads ----

    /// <summary>Only with all that it needs. Whatever is missing is fetched, all at once.</summary>
    private AssetBundle? TryGetAssetBundle(string bundleName)
    {
        var isComplete = true;
        // The manifest's own bundle is fetched while there is no manifest to ask, so it must skip
        // the dependencies.
        if (bundleName != ManifestAssetBundleName)
        {
            // For a bundle unknown to the manifest this throws, and LoadRequest.Update passes the
            // exception to the callers. The &= does not stop at the first false, so each missing
            // dependency gets its download started in the same call.
            foreach (var needed in manifest!.GetAllDependencies(bundleName))
                isComplete &= IsThere(needed);
        }
        // IsThere comes first so that the bundle itself is fetched even while dependencies are
        // missing. If A needs B and C and none is there, the first call starts three downloads and
        // returns null.
        return IsThere(bundleName) && isComplete ? assetBundleMap[bundleName] : null;

        bool IsThere(string name)
        {
            if (assetBundleMap.ContainsKey(name))
                return true;
            if (!assetBundleDownloadMap.ContainsKey(name))
                DownloadAssetBundle(name);
            return false;
        }
    }

    private void DownloadAssetBundle(string bundleName)
    {
        if (assetBundleDownloadMap.ContainsKey(bundleName))
            throw new InvalidOperationException("Asset bundle: " + bundleName + ": is already being downloaded");
        var operation = new DefaultAsynchronousOperation<AssetBundle>(bundle =>
        {
            assetBundleMap.Add(bundleName, bundle);
            assetBundleDownloadMap.Remove(bundleName);
        });
        operation.failedAction += error =>
        {
            error.Log();
            HandleDownloadError(bundleName);
        };
        operation.exceptionAction += _ => HandleDownloadError(bundleName);
        operation.cancelAction += () =>
        {
            OnAssetBundleDownloadCancelled(bundleName);
            assetBundleDownloadMap.Remove(bundleName);
        };
        assetBundleDownloadMap[bundleName] = bundleName == ManifestAssetBundleName
            ? downloader!.Download(url, bundleName, manifestCrc, operation)
            : downloader!.Download(url, bundleName, manifest!.GetAssetBundleHash(bundleName), operation);
    }

    /// <summary>Tried again at once, or when the player says so.</summary>
    private void HandleDownloadError(string bundleName)
    {
        // Without a handler the name is simply freed. The waiting requests are still open, so
        // their next Update finds the bundle missing and starts the download again.
        if (errorHandler is null)
        {
            assetBundleDownloadMap.Remove(bundleName);
            return;
        }
        this.Trigger(new NotificationDownloadOfAssetBundlesFailed());
        // The name stays in the map until the handler runs this callback, and that holds the retry
        // back. The requests go on waiting meanwhile.
        errorHandler.OnError(this, "Download of asset bundle failed: " + bundleName, () => assetBundleDownloadMap.Remove(bundleName));
    }

    private void OnAssetBundleDownloadCancelled(string bundleName)
    {
        foreach (var (name, request) in loadRequestMap.ToArray())
        {
            // OnCancel is false for a request that is already telling its callers; FrameHook
            // removes that one itself.
            if (Needs(name, bundleName) && request.OnCancel())
                loadRequestMap.Remove(name);
        }
    }
}

/// <summary>A bundle could not be fetched, and the player is being asked what to do.</summary>
public class NotificationDownloadOfAssetBundlesFailed : BaseNotification;
