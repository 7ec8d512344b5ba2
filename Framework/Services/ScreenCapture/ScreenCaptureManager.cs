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

    /// <summary>The finished picture of this frame, as the player sees it.</summary>
    public void CaptureScreenshot(string name, Action<string> onComplete, Action? onFailure)
    {
        writeQueue.Enqueue(new CaptureOperation(this, GetFilePath(name), onComplete, onFailure));
        if (writeQueue.Count == 1)
            Run(Capture(writeQueue.Peek()));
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

    private IEnumerator Capture(CaptureOperation operation)
    {
        yield return Wait.EndOfFrame;
        using var picture = Host.Drawing.Device?.ReadWindow();
        if (picture is null)
            operation.End(false);
        else
            fileManager.WriteFile(operation.Path, JpegWriter.Write(picture), operation);
    }

    private void GoOn()
    {
        writeQueue.Dequeue();
        if (writeQueue.TryPeek(out var next))
            Run(Capture(next));
    }

    private sealed class CaptureOperation(ScreenCaptureManager manager, SystemPath path, Action<string> action, Action? errorAction) : IAsynchronousOperation
    {
        public SystemPath Path => path;

        public void OnComplete() => End(true);
        public void OnFailed(IError error) => End(false);
        public void OnException(Exception exception) => End(false);
        public void OnCancel() => End(false);

        public void End(bool succeeded)
        {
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
