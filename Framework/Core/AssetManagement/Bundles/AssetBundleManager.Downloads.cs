/*
 * Gets asset bundles from a folder on the disk or from the web, checked against an expected
 * version. Download only registers an Entry under its address; the work moves on when Update is
 * called. An Entry first tries the kept file, then sends a web call, then checks and keeps the
 * answer, with disk work and checksums on workers. Completion, failure and cancelling each remove
 * the Entry from downloadMap before the operation is told, so a callback may start the next
 * download.
 */
using System.Security.Cryptography;
using Engine;
using Halvik.Cache;
using File = System.IO.File;

namespace Halvik.AssetManagement;

public partial class AssetBundleManager
{
    /// <summary>Brings bundles. Each download tells one end: completed, failed or cancelled.</summary>
    public interface IDownloader
    {
        bool Ready { get; }
        IHandle Download(string baseUrl, string assetBundleName, string hash, IAsynchronousOperation<AssetBundle> operation);
        IHandle Download(string baseUrl, string assetBundleName, uint crc, IAsynchronousOperation<AssetBundle> operation);
        void Update();
    }

    /// <summary>
    /// Fetches bundles from the web and keeps them by name and version; one that is there isn't fetched again.
    /// After a failure it waits a while before it really asks again, each time for longer.
    /// </summary>
    public sealed class DefaultDownloader : IDownloader, IDebugLogType
    {
        private const string Folder = "bundles";
        /// <summary>
        /// The pauses after failures in a row are 1, 2, 4, 8, 16 and then 30 seconds.
        /// </summary>
        private const double FirstPauseSeconds = 1, LongestPauseSeconds = 30;

        private readonly Dictionary<string, Entry> downloadMap = [];
        /// <summary>
        /// Kept by address and apart from the entries, because a failed Entry is gone by the time
        /// somebody tries again. Success clears it.
        /// </summary>
        private readonly Dictionary<string, (double Pause, double Until)> failures = [];
        private readonly List<string> updateList = [];

        public bool Ready => true;

        /// <summary>
        /// The hash is an MD5 in hex, lowered to match what ToHexStringLower gives.
        /// </summary>
        public IHandle Download(string baseUrl, string assetBundleName, string hash, IAsynchronousOperation<AssetBundle> operation) =>
            Download(baseUrl, assetBundleName, hash.ToLowerInvariant(), static content => Convert.ToHexStringLower(MD5.HashData(content)), operation);

        /// <summary>
        /// The number becomes eight lower-case hex digits, so 255 is compared as 000000ff.
        /// </summary>
        public IHandle Download(string baseUrl, string assetBundleName, uint crc, IAsynchronousOperation<AssetBundle> operation) =>
            Download(baseUrl, assetBundleName, crc.ToString("x8"), static content => Checksum.Of(content).ToString("x8"), operation);

        public void Update()
        {
            // A copy of the keys, since entries leave the map and callbacks may add others during
            // the loop.
            updateList.AddRange(downloadMap.Keys);
            foreach (var address in updateList)
            {
                // A callback earlier in this pass may have cancelled this one.
                if (downloadMap.TryGetValue(address, out var entry))
                    entry.Update();
            }
            updateList.Clear();
        }

        private Entry Download(string baseUrl, string name, string version, Func<byte[], string> versionOf, IAsynchronousOperation<AssetBundle> operation)
        {
            // Escaping keeps the name a single segment of the address: a/b becomes a%2Fb.
            var address = baseUrl + "/" + Uri.EscapeDataString(name);
            // The address holds no version, so two versions of one bundle can't be downloaded at
            // the same time.
            if (downloadMap.ContainsKey(address))
                throw new InvalidOperationException("Already downloading from: " + address);
            return downloadMap[address] = new Entry(this, address, name, version, versionOf, operation);
        }

        private sealed class Entry(
            DefaultDownloader downloader, string url, string name, string version, Func<byte[], string> versionOf, IAsynchronousOperation<AssetBundle> operation) : IHandle
        {
            /// <summary>
            /// The version is part of the file name, so a new version does not pick up the file of
            /// an old one.
            /// </summary>
            private readonly string file = CacheManager.GetPath(Folder, name + " " + version, "bundle").pathString;
            /// <summary>
            /// Used twice: first for ReadKept, where null means that the web must be asked, then
            /// for Keep, which returns a bundle or throws.
            /// </summary>
            private Task<AssetBundle?>? opening;
            private WebCall? www;

            public void Update()
            {
                if (opening is null)
                {
                    opening = Task.Run(ReadKept);
                }
                else if (!opening.IsCompleted)
                {
                    // A worker is still at it.
                }
                else if (opening.IsFaulted)
                {
                    // The task wraps what the worker threw, and the inner exception holds the real
                    // reason.
                    Fail(opening.Exception.InnerException!.Message);
                }
                else if (opening.Result is { } bundle)
                {
                    downloader.failures.Remove(url);
                    // Before it is told, since whoever hears it may ask for the next one.
                    downloader.downloadMap.Remove(url);
                    operation.OnComplete(bundle);
                }
                else
                {
                    Fetch();
                }
            }

            private void Fetch()
            {
                if (www is null)
                {
                    // During the pause the entry stays registered and looks again at each Update.
                    // The kept file was tried before this, so the pause delays only the web.
                    if (!downloader.failures.TryGetValue(url, out var failure) || Host.Clock.Real >= failure.Until)
                        www = new WebCall(url).Send();
                }
                else if (www.IsOver && !www.Succeeded)
                {
                    Fail(www.Error);
                }
                else if (www.IsOver)
                {
                    var answer = www.Answer;
                    // Replaces the finished first task, so the next Update waits for this one by
                    // the same branches.
                    opening = Task.Run<AssetBundle?>(() => Keep(answer));
                }
            }

            public bool Cancel()
            {
                // False once this download has ended, even if a newer one is running for the same
                // address. A worker still busy is not stopped, but its result is no longer told.
                if (downloader.downloadMap.GetValueOrDefault(url) != this)
                    return false;
                downloader.downloadMap.Remove(url);
                www?.Cancel();
                operation.OnCancel();
                return true;
            }

            private void Fail(string reason)
            {
                // Doubles the last pause up to the limit: after 16 seconds, 32 is cut to 30.
                var pause = Math.Min(LongestPauseSeconds, downloader.failures.TryGetValue(url, out var last) ? last.Pause * 2 : FirstPauseSeconds);
                downloader.failures[url] = (pause, Host.Clock.Real + pause);
                downloader.downloadMap.Remove(url);
                operation.OnFailed(new LogError(LogCategory, $"The bundle '{name}' could not be fetched: {reason}"));
            }

            /// <summary>A damaged file is as good as none.</summary>
            private AssetBundle? ReadKept()
            {
                if (!File.Exists(file))
                    return null;
                var kept = File.ReadAllBytes(file);
                // Null for a file that does not match sends Update on to Fetch, and Keep then
                // overwrites it.
                return versionOf(kept) == version ? new AssetBundle(name, kept) : null;
            }

            private AssetBundle Keep(byte[] answer)
            {
                if (versionOf(answer) is var arrived && arrived != version)
                    throw new InvalidDataException($"its checksum is {arrived} instead of {version}.");
                // Opened before it is written, so an answer that is no readable bundle throws and
                // is not kept.
                var bundle = new AssetBundle(name, answer);
                try
                {
                    // Written under another name and then moved, so that an interrupted write
                    // leaves no half file where ReadKept looks.
                    var beside = file + ".new";
                    Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
                    File.WriteAllBytes(beside, answer);
                    File.Move(beside, file, overwrite: true);
                }
                catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
                {
                    // Only the copy on the disk is lost; the bundle in memory is still handed out.
                    Host.Log.Warning($"The bundle '{name}' will be fetched again next time: {exception.Message}");
                }
                return bundle;
            }
        }
    }
}
