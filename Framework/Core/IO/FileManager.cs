using System.Text;
using Engine;
using Halvik.Io.Path;
using Halvik.Json;

namespace Halvik.Io;

/// <summary>
/// Reads and writes whole files on worker threads. Each call answers once, on the main thread,
/// and a file is either the old one or the complete new one, never half of it.
/// </summary>
public partial class FileManager : Manager
{
    private const int LongestWaitAtQuitMilliseconds = 10_000;

    /// <summary>The last write to each file that is still under way.</summary>
    private readonly Dictionary<SystemPath, Task> pendingWrites = [];
    private ExecutionManager? executionManager;

    public IHandle WriteFile(SystemPath path, byte[] data, IAsynchronousOperation asynchronousOperation, bool obfuscate = false, bool persistDeactivate = true) =>
        StartWrite(path, () => obfuscate ? Obfuscate(data) : data, asynchronousOperation, persistDeactivate);

    public IHandle WriteFile(
        SystemPath path, string text, IAsynchronousOperation asynchronousOperation, bool compress = false, bool obfuscate = false, bool persistDeactivate = true) =>
        StartWrite(path, () =>
        {
            var data = compress ? Compress(text) : Encoding.UTF8.GetBytes(text);
            return obfuscate ? Obfuscate(data) : data;
        }, asynchronousOperation, persistDeactivate);

    public IHandle ReadFile(SystemPath path, IAsynchronousOperation<byte[]> asynchronousOperation, bool obfuscated = false, bool persistDeactivate = true) =>
        StartRead(() => ReadBytes(path, obfuscated), asynchronousOperation, persistDeactivate);

    public IHandle ReadFile(
        SystemPath path, IAsynchronousOperation<string> asynchronousOperation, bool compressed = false, bool obfuscated = false, bool persistDeactivate = true) =>
        StartRead(() =>
        {
            var data = ReadBytes(path, obfuscated);
            return compressed ? Decompress(data) : Encoding.UTF8.GetString(data);
        }, asynchronousOperation, persistDeactivate);

    /// <summary>A scrambled JSON file is always compressed as well.</summary>
    public IHandle WriteJsonFile<TData>(SystemPath path, TData jsonObject, DefaultAsynchronousOperation asynchronousOperation, bool compress = false, bool obfuscate = false) =>
        StartWrite(path, () =>
        {
            var text = JsonDotNetHelper.SerialiseObject(jsonObject);
            if (!compress && !obfuscate)
                return Encoding.UTF8.GetBytes(text);
            return obfuscate ? Obfuscate(Compress(text)) : Compress(text);
        }, asynchronousOperation, persistDeactivate: true);

    /// <summary>A text that is no JSON completes with the type's empty value, and the log tells why.</summary>
    public IHandle ReadJsonFile<TData>(SystemPath path, DefaultAsynchronousOperation<TData?> asynchronousOperation, bool compressed = false, bool obfuscated = false) =>
        StartRead(() =>
        {
            var data = ReadBytes(path, obfuscated);
            return JsonDotNetHelper.DeserialiseObject<TData>(compressed || obfuscated ? Decompress(data) : Encoding.UTF8.GetString(data));
        }, asynchronousOperation, persistDeactivate: true);

    public void CancelExecution(IExecutable operation) => executionManager.Live?.RemoveExecution(operation);

    protected override void OnRegister()
    {
        base.OnRegister();
        executionManager = Initialiser!.AcquireManager<ExecutionManager>();
    }

    protected override void OnShutdown()
    {
        WaitForWrites();
        base.OnShutdown();
    }

    protected override void OnDestroyed()
    {
        // The end of the program shuts nobody down, and others write their last files when they hear of it.
        WaitForWrites();
        base.OnDestroyed();
    }

    private static byte[] ReadBytes(SystemPath path, bool obfuscated)
    {
        var data = File.ReadAllBytes(path);
        return obfuscated ? Deobfuscate(data) : data;
    }

    private IHandle StartWrite(SystemPath path, Func<byte[]> makeData, IAsynchronousOperation asynchronousOperation, bool persistDeactivate)
    {
        var operation = Own(new Operation(asynchronousOperation), persistDeactivate);
        foreach (var (written, write) in pendingWrites)
        {
            if (write.IsCompleted)
                pendingWrites.Remove(written);
        }
        // Writes to one file wait for each other, or an earlier content could replace a later one.
        pendingWrites[path] = pendingWrites.GetValueOrDefault(path, Task.CompletedTask)
            .ContinueWith(_ => operation.Work(() => Write(path, makeData, operation), Deliver), TaskScheduler.Default);
        return operation;
    }

    private IHandle StartRead<TData>(Func<TData> read, IAsynchronousOperation<TData> asynchronousOperation, bool persistDeactivate)
    {
        var operation = Own(new Operation<TData>(asynchronousOperation), persistDeactivate);
        Task.Run(() => operation.Work(() => operation.TryComplete(read()), Deliver));
        return operation;
    }

    private TOperation Own<TOperation>(TOperation operation, bool persistDeactivate) where TOperation : BaseOperation
    {
        RegisterManagedObject<FileManager, TOperation>(operation);
        if (persistDeactivate)
            PersistManagedObject(operation);
        return operation;
    }

    private void Deliver(BaseOperation operation)
    {
        try
        {
            executionManager.Live?.EnqueueExecution(operation);
        }
        catch (InvalidOperationException)
        {
            // The queue has closed while the worker was busy, so nobody is left to hear of it.
        }
    }

    private static void Write(SystemPath path, Func<byte[]> makeData, Operation operation)
    {
        var data = makeData();
        if (operation.IsOver)
            return;
        Directory.CreateDirectory(path.GetDirectory());
        var temporary = WriteBeside(path, data);
        try
        {
            if (operation.TryComplete())
                System.IO.File.Move(temporary.pathString, path.pathString, overwrite: true);
        }
        finally
        {
            File.Delete(temporary);
        }
    }

    private static SystemPath WriteBeside(SystemPath path, byte[] data)
    {
        while (true)
        {
            var temporary = path.CreateTemporary();
            FileStream file;
            try
            {
                file = new FileStream(temporary.pathString, FileMode.CreateNew, FileAccess.Write, FileShare.None);
            }
            catch (IOException) when (File.Exists(temporary))
            {
                // Somebody else writes the same file and drew the same number.
                continue;
            }
            try
            {
                using (file)
                {
                    file.Write(data);
                    file.Flush(flushToDisk: true);
                }
                return temporary;
            }
            catch
            {
                File.Delete(temporary);
                throw;
            }
        }
    }

    /// <summary>What is being written when the game ends gets a moment to finish.</summary>
    private void WaitForWrites()
    {
        if (!Task.WaitAll([.. pendingWrites.Values], LongestWaitAtQuitMilliseconds))
            Host.Log.Warning($"{pendingWrites.Count} files were still being written when the game ended.");
    }
}
