/*
 * Loads bundles from local files and reports them through the same operations a web download would
 * use. Download turns the expected hash or checksum into text, Send starts reading and checking in
 * the background, and Update, which has to be called regularly, hands over those that are done and
 * due. A Crossing takes itself off the shared list, either by arriving or by being cancelled.
 */
using System.Security.Cryptography;
using Engine;
using Halvik;
using Halvik.AssetManagement;

namespace Content.Managers;

/// <summary>How the sea is. On a rough one, parcels get wet.</summary>
public class SeaState
{
    public bool IsRough { get; set; }
}

/// <summary>
/// Brings bundles from a folder that came with the game, as if over the sea: each takes a moment, and is checked as one from
/// the web would be.
/// </summary>
public sealed class FolderDownloader : AssetBundleManager.IDownloader
{
    private const double CrossingSeconds = 1.8, PapersSeconds = .2;

    private readonly List<Crossing> crossings = [];

    public bool Ready => true;

    /// <summary>
    /// The comparison in Open is exact, so the hash has to come in lower case.
    /// </summary>
    public IHandle Download(string baseUrl, string assetBundleName, string hash, IAsynchronousOperation<AssetBundle> operation) =>
        Send(baseUrl, assetBundleName, hash, static content => Convert.ToHexStringLower(MD5.HashData(content)), isPaper: assetBundleName == AssetBundleManager.MappingAssetBundleName, operation);

    public IHandle Download(string baseUrl, string assetBundleName, uint crc, IAsynchronousOperation<AssetBundle> operation) =>
        Send(baseUrl, assetBundleName, crc.ToString("x8"), static content => Checksum.Of(content).ToString("x8"), isPaper: true, operation);

    public void Update()
    {
        // From the end, since those that arrive leave the list.
        for (var i = crossings.Count - 1; i >= 0; i--)
            crossings[i].Update();
    }

    /// <summary>
    /// The sea is looked at once, on sending, so a change of weather does not touch parcels already
    /// under way.
    /// </summary>
    private Crossing Send(string folder, string name, string version, Func<byte[], string> versionOf, bool isPaper, IAsynchronousOperation<AssetBundle> operation)
    {
        var file = DataFolder.File(folder, name);
        // Manifest and mapping arrive quickly and undamaged.
        var isWet = !isPaper && Host.Own<SeaState>().IsRough;
        var crossing = new Crossing(crossings, name, Task.Run(() => Open(file, name, version, versionOf, isWet)), Host.Clock.Time + (isPaper ? PapersSeconds : CrossingSeconds), operation);
        crossings.Add(crossing);
        return crossing;
    }

    private static AssetBundle Open(string file, string name, string version, Func<byte[], string> versionOf, bool isWet)
    {
        var content = File.ReadAllBytes(file);
        // One flipped bit in the middle is enough to change the checksum, so the comparison below
        // fails just as for real damage.
        if (isWet)
            content[content.Length / 2] ^= 1;
        return versionOf(content) is var arrived && arrived == version
            ? new AssetBundle(name, content)
            : throw new InvalidDataException($"its checksum is {arrived} instead of {version}.");
    }

    private sealed class Crossing(List<Crossing> all, string name, Task<AssetBundle> opening, double arrival, IAsynchronousOperation<AssetBundle> operation) : IHandle
    {
        public void Update()
        {
            // Both must hold: a quick read still waits for its time, and a slow one may come
            // later.
            if (!opening.IsCompleted || Host.Clock.Time < arrival)
                return;
            // Leaves the list before reporting, so a Cancel from within the callback finds nothing
            // and returns false.
            all.Remove(this);
            // The task wraps what Open threw, so the message is that of the inner exception.
            if (opening.Exception?.InnerException is { } fault)
                operation.OnFailed(new LogError(AssetBundleManager.LogCategory, $"The parcel '{name}' is damaged: {fault.Message}"));
            else
                operation.OnComplete(opening.Result);
        }

        /// <summary>
        /// False means it has already arrived or been cancelled. The background read is not
        /// stopped; its result is simply never handed over.
        /// </summary>
        public bool Cancel()
        {
            if (!all.Remove(this))
                return false;
            operation.OnCancel();
            return true;
        }
    }
}
