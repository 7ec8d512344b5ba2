using System.Security.Cryptography;
using System.Text;
using Engine;
using Halvik.Io;
using Halvik.Io.Path;
using File = Halvik.Io.File;

namespace Halvik.Cache;

/// <summary>
/// Hands out the files in which downloads are kept. A file has one user at a time; the others wait in line for it.
/// </summary>
public partial class CacheManager : Manager
{
    private readonly Dictionary<SystemPath, FilePath> activeFilePathMap = [];
    private FileManager fileManager = null!;

    public interface IFilePath : IDisposable
    {
        bool Exists { get; }
        SystemPath Path { get; }

        /// <summary>Writes the file and gives it back once that has ended, in whatever way.</summary>
        void WriteAndDispose(byte[] data, IAsynchronousOperation? operation = null);
    }

    public static string GetFilename(string url, string? extension = null) =>
        Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(url))) + (string.IsNullOrEmpty(extension) ? "" : "." + extension);

    /// <summary>Where a download is kept. Names come from servers and data, so neither folder nor extension can lead out of the cache.</summary>
    public static SystemPath GetPath(string folder, string url, string? extension = null)
    {
        RequireName(folder, "-_", nameof(folder));
        if (!string.IsNullOrEmpty(extension))
            RequireName(extension, "", nameof(extension));
        return SystemPath.PersistentDataPath.AppendRelativePath(folder).AppendRelativePath(GetFilename(url, extension));
    }

    public IHandle? GetPath(string folder, string url, Action<IFilePath> onComplete, string? extension = null) =>
        GetPath(folder, GetPath(folder, url, extension), onComplete);

    /// <summary>Calls back at once and returns nothing, or returns a handle to leave the line with.</summary>
    public IHandle? GetPath(string folder, SystemPath path, Action<IFilePath> onComplete)
    {
        var request = new FilePath(this, path, onComplete);
        if (activeFilePathMap.TryGetValue(path, out var active))
            return active.Append(request);
        activeFilePathMap.Add(path, request);
        request.Start();
        return null;
    }

    /// <summary>Copies files that come with the game into the cache, unless they are there already.</summary>
    public void ExtractAssets(string folder, string assetPath)
    {
        RequireName(folder, "-_", nameof(folder));
        foreach (var asset in Host.Resources.GetAll<BinaryAsset>(assetPath))
        {
            var path = SystemPath.PersistentDataPath.AppendRelativePath(folder).AppendRelativePath(System.IO.Path.GetFileName(asset.Name));
            GetPath(folder, path, file =>
            {
                if (file.Exists)
                    file.Dispose();
                else
                    file.WriteAndDispose(asset.bytes);
            });
        }
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        fileManager = Initialiser!.AcquireManager<FileManager>();
    }

    protected override void OnShutdown()
    {
        // Cancelling gives paths back, which would wake those in line and change the map.
        var active = activeFilePathMap.Values.ToArray();
        foreach (var path in active)
            path.DropQueue();
        foreach (var path in active)
            path.CancelWrite();
        activeFilePathMap.Clear();
        base.OnShutdown();
    }

    private static void RequireName(string name, string signs, string parameter)
    {
        if (name.Length == 0 || name.Any(letter => !char.IsAsciiLetterOrDigit(letter) && !signs.Contains(letter)))
            throw new ArgumentException($"'{name}' may hold only letters, digits{(signs == "" ? "" : ", - and _")}.", parameter);
    }

    private sealed class FilePath(CacheManager manager, SystemPath path, Action<IFilePath> action) : IFilePath
    {
        private readonly List<FilePath> queue = [];
        private FilePath? queueFilePath;
        private IHandle? handle;
        private bool disposed;

        public SystemPath Path => path;
        public bool Exists => File.Exists(path);

        public IHandle Append(FilePath request)
        {
            queue.Add(request);
            request.queueFilePath = this;
            return new GetPathHandle(request);
        }

        public void WriteAndDispose(byte[] data, IAsynchronousOperation? operation = null)
        {
            if (handle.Live != null)
                throw new InvalidOperationException("File is already being written");
            var write = new DefaultAsynchronousOperation(() =>
            {
                Dispose();
                operation.Live?.OnComplete();
            });
            write.failedAction += error =>
            {
                Dispose();
                operation.Live?.OnFailed(error);
            };
            write.exceptionAction += exception =>
            {
                Dispose();
                operation.Live?.OnException(exception);
            };
            write.cancelAction += () =>
            {
                Dispose();
                operation.Live?.OnCancel();
            };
            handle = manager.fileManager.WriteFile(path, data, write);
        }

        public void Dispose()
        {
            if (disposed)
                throw new InvalidOperationException("FilePath has already been disposed");
            disposed = true;
            if (queue.Count == 0)
            {
                manager.activeFilePathMap.Remove(path);
                return;
            }
            var next = queue[0];
            next.queueFilePath = null;
            foreach (var waiting in queue.Skip(1))
                next.Append(waiting);
            queue.Clear();
            manager.activeFilePathMap[path] = next;
            try
            {
                next.Start();
            }
            catch (Exception exception)
            {
                // Not the concern of the one who has just given the file back.
                Host.Faults.Report(exception, manager, path.GetFilename());
            }
        }

        public void CancelWrite() => handle.Live?.Cancel();

        public void DropQueue()
        {
            foreach (var waiting in queue)
                waiting.queueFilePath = null;
            queue.Clear();
        }

        public bool Leave()
        {
            if (queueFilePath == null)
                return false;
            queueFilePath.queue.Remove(this);
            queueFilePath = null;
            return true;
        }

        /// <summary>Hands the file to its user. One who fails at once would keep it from all others for ever.</summary>
        public void Start()
        {
            try
            {
                action(this);
            }
            catch
            {
                if (!disposed && handle.Live == null)
                    Dispose();
                throw;
            }
        }
    }

    private sealed class GetPathHandle(FilePath filePath) : IHandle
    {
        public bool Cancel() => filePath.Leave();
    }
}

/// <summary>A file of bytes that comes with the game.</summary>
public sealed class BinaryAsset : DataAsset
{
    public byte[] bytes = [];
}
