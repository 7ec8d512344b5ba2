using Brivant.Analytics.Helpers;
using Engine;

namespace Brivant.Analytics;

/// <summary>Packs what was reported, and puts it on the disk.</summary>
public partial class EventLogger
{
    private const int LargestBag = 3072, MostWaiting = 1000, LongestProgression = 20;
    private const double SecondsToWaitForFiles = 5, SecondsToNextWrite = 5;

    // Closed, but the disk has refused them. They stay here until it takes them, or the service does.
    private readonly List<PackedBatch> unwritten = [];
    private Task<int> writing = Task.FromResult(0);
    private double nextWrite;
    private int batchProgression, nextBatchLoopCount = 5;

    /// <summary>Bags are closed ever less often, so that a short visit is told of soon and a long one costs little.</summary>
    private async Task SaveBatchLoopAction(int loopCount, CancellationTokenSource cancellationTokenSource)
    {
        var createNewBatch = loopCount >= nextBatchLoopCount;
        if (!await SaveCurrentBatchAsync(cancellationTokenSource.Token, createNewBatch, batchManager.DirtyWithFile))
            return;
        batchProgression = Math.Min(batchProgression + 1, LongestProgression);
        nextBatchLoopCount = batchProgression + loopCount;
    }

    /// <summary>True if it closed the bag, or would have, had there been something in it.</summary>
    private async Task<bool> SaveCurrentBatchAsync(CancellationToken cancellationToken, bool createNewBatch, bool write)
    {
        if (!write && !createNewBatch && unwritten.Count == 0 || Host.Clock.UnscaledTime < nextWrite)
            return false;
        // Before anything is packed: a closed bag then never waits for somebody else's work on the files.
        if (!files.TryTake() && !await files.Take(SecondsToWaitForFiles))
            return false;
        bool failed;
        try
        {
            if (cancellationToken.IsCancellationRequested)
                return false;
            if (Pack(ref createNewBatch) is not { Length: > 0 } batches)
                return createNewBatch;
            writing = WriteBeside(batches);
            failed = !HaveWritten(batches, await writing);
        }
        finally
        {
            files.Release();
        }
        if (failed)
        {
            nextWrite = Host.Clock.UnscaledTime + SecondsToNextWrite;
            // Not awaited: a slow service must not keep the next bag from the disk.
            _ = SendUnwritten(cancellationToken);
        }
        return createNewBatch;
    }

    /// <summary>Without any waiting, as the game pauses or ends.</summary>
    private void SaveNow()
    {
        // A worker may be at an older version of the same file. It needs nobody else, so it ends by itself.
        writing.Wait();
        var close = false;
        if (batchManager.DirtyWithFile || unwritten.Count > 0)
        {
            var batches = Pack(ref close);
            HaveWritten(batches, Write(batches));
        }
    }

    /// <summary>All that must go to the disk: closed bags first, and the open one at last.</summary>
    private PackedBatch[] Pack(ref bool createNewBatch)
    {
        if (!batchManager.PrepareBatchToWrite(out var bytes, out var index, ref createNewBatch, LargestBag))
            return unwritten.Count > 0 ? [.. unwritten] : [];
        var packed = new PackedBatch(index, FileHelper.RootPath.Length > 0 ? FileHelper.GetBinaryFilePath(index, Schema) : "", bytes);
        if (!createNewBatch)
            return [.. unwritten, packed];
        unwritten.Add(packed);
        if (unwritten.Count > MostWaiting)
            unwritten.RemoveAt(0);
        return [.. unwritten];
    }

    private Task<int> WriteBeside(PackedBatch[] batches) => Task.Run(() => Write(batches));

    /// <summary>Answers how many of them lie on the disk now.</summary>
    private int Write(PackedBatch[] batches)
    {
        var written = 0;
        try
        {
            // Where nothing may be written, bags go straight to the service.
            for (; written < batches.Length && batches[written].Path.Length > 0; written++)
                AtomicFile.Write(batches[written].Path, CompressionHelper.Compress(batches[written].Bytes));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            batchManager.DiskErrorReported = true;
            LogHelper.LogException(exception, "[Torvex] - SaveCurrentBatchAsync - Cannot write batch");
        }
        return written;
    }

    private bool HaveWritten(PackedBatch[] batches, int written)
    {
        foreach (var batch in batches.AsSpan(0, written))
        {
            unwritten.Remove(batch);
            batchManager.HasWritten(batch.Index);
        }
        return written == batches.Length;
    }

    private sealed record PackedBatch(ulong Index, string Path, byte[] Bytes);
}
