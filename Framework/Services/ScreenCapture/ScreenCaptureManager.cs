/*
 * Takes pictures of the screen and writes them to files through the FileManager, one at a time.
 * CaptureScreenshot queues an operation, and the one at the head of the queue is the one at work.
 * It waits for the end of the frame, reads the window, encodes the picture and starts the write,
 * whose outcome comes back through the operation's callbacks. Each outcome goes through End, which
 * tells the caller and lets GoOn start the next operation.
 */
using System.Collections;
using Engine;
using Halvik.Io;
using Halvik.Io.Path;

namespace Halvik;

/// <summary>Writes pictures of the screen, one after the other.</summary>
public sealed class ScreenCaptureManager : Manager
{
    private const string DirectoryName = "Screenshot";

    /// <summary>The first one is being written.</summary>
    private readonly Queue<CaptureOperation> writeQueue = [];
    private FileManager fileManager = null!;

    public static SystemPath GetFilePath(string filename) => new(DataFolder.File(Folder, filename + ".png"));

    private static string Folder => SystemPath.PersistentDataPath.AppendRelativePath(DirectoryName).pathString;

    /// <summary>The finished picture of this frame, as the player sees it. Whoever calls it off hears of a failure.</summary>
    public CaptureOperation CaptureScreenshot(string name, Action<string> onComplete, Action? onFailure)
    {
        var operation = new CaptureOperation(this, GetFilePath(name), onComplete, onFailure);
        writeQueue.Enqueue(operation);
        // A count of one means that nothing was at work, so this one starts now. Any later one is
        // started by GoOn when its turn comes.
        if (writeQueue.Count == 1)
            operation.Execute();
        return operation;
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        System.IO.Directory.CreateDirectory(Folder);
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        fileManager = Initialiser!.AcquireManager<FileManager>();
    }

    private void GoOn()
    {
        // Removes the operation that has just ended. A second call for the same one would throw
        // out another that is still waiting.
        writeQueue.Dequeue();
        if (writeQueue.TryPeek(out var next))
            next.Execute();
    }

    public sealed class CaptureOperation : IAsynchronousOperation
    {
        private readonly ScreenCaptureManager manager;
        private readonly SystemPath path;
        private readonly Action<string> action;
        private readonly Action? errorAction;

        private IHandle? handle;
        private bool isCancelled;

        internal CaptureOperation(ScreenCaptureManager manager, SystemPath path, Action<string> action, Action? errorAction) =>
            (this.manager, this.path, this.action, this.errorAction) = (manager, path, action, errorAction);

        /// <summary>One that still waits for its turn or its frame ends when that comes.</summary>
        public void Cancel()
        {
            // The flag stops an operation that has not read the window yet, when there is no
            // handle. The handle stops a write that has begun.
            isCancelled = true;
            HandleHelper.Cancel(handle);
        }

        internal void Execute() => manager.Run(Capture());

        public void OnComplete() => End(true);
        public void OnFailed(IError error) => End(false);
        public void OnException(Exception exception) => End(false);
        public void OnCancel() => End(false);

        private IEnumerator Capture()
        {
            yield return Wait.EndOfFrame;
            // A cancelled operation and a missing drawing device both give no picture, and so end
            // as a failure without a write.
            using var picture = isCancelled ? null : Host.Drawing.Device?.ReadWindow();
            if (picture is null)
                End(false);
            else
                handle = manager.fileManager.WriteFile(path, JpegWriter.Write(picture), this);
        }

        private void End(bool succeeded)
        {
            // The queue moves on even if the caller's action throws. A capture asked for within
            // that action finds this operation still queued, so it only lines up and GoOn starts
            // it.
            try
            {
                if (succeeded)
                    action(path.pathString);
                else
                    errorAction?.Invoke();
            }
            finally
            {
                manager.GoOn();
            }
        }
    }
}
