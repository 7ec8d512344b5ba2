using System.Globalization;
using Brivant.Analytics.Helpers;
using Engine;
using Game.Services;
using static Brivant.Analytics.Helpers.TaskHelper;

namespace Brivant.Analytics;

/// <summary>Brings closed bags to the publisher's service, one by one and the newest first, as far as the player allows it.</summary>
public partial class EventLogger
{
    /// <summary>What answers when the settings name no service: it lies in the game itself.</summary>
    private const string Inside = "https://" + EventService.HostName;
    private const string SchemaVersion = "2.2.0";

    // The service wants none of these. The others go first, and then they are tried again.
    private readonly HashSet<ulong> refused = [];
    private WebCall? upload;
    private bool isSending;
    private Consent consent;

    // Bags below this index hold what the player has refused to tell.
    private ulong refusedBefore;

    private enum Consent { Unasked, Given, Refused }

    private enum Delivery { Accepted, Failed, Refused }

    /// <summary>The player has answered. What came before a yes is sent after it; what came before or after a no never is.</summary>
    public void Allow(bool isAllowed)
    {
        var preferences = batchManager.Preferences;
        if (isAllowed && consent == Consent.Refused)
        {
            // Also what the open bag holds, and whatever lies on the disk until somebody gets to delete it.
            batchManager.StartAnew();
            unwritten.Clear();
            preferences.OldestBatchIndex = refusedBefore = preferences.CurrentBatchIndex;
            // Written at once: if the game is killed now, the next start must not send what was refused.
            preferences.Write();
        }
        consent = isAllowed ? Consent.Given : Consent.Refused;
        if (!isAllowed)
            upload?.Cancel();
    }

    private Task<TaskRhythmTarget> SendBatchLoopAction(int loopCount, CancellationTokenSource cancellationTokenSource) => SendBatchAsync(cancellationTokenSource.Token);

    private async Task<TaskRhythmTarget> SendBatchAsync(CancellationToken cancellationToken)
    {
        if (isSending)
            return TaskRhythmTarget.NotApplicable;
        isSending = true;
        try
        {
            return await SendNext(cancellationToken);
        }
        finally
        {
            isSending = false;
        }
    }

    private async Task<TaskRhythmTarget> SendNext(CancellationToken cancellationToken)
    {
        if (!files.TryTake() && !await files.Take(SecondsToWaitForFiles))
            return TaskRhythmTarget.NotApplicable;
        WaitingBatch? found;
        byte[]? bytes;
        try
        {
            if (consent == Consent.Refused || refusedBefore > 0)
                await DeleteRefused();
            if (!Host.Device.HasNetwork)
                return TaskRhythmTarget.NotApplicable;
            found = await GetFilePathToSend(cancellationToken);
            if (found is null || cancellationToken.IsCancellationRequested)
                return TaskRhythmTarget.CruisingSpeed;
            bytes = await Task.Run(() => ReadOrDelete(found), CancellationToken.None);
            if (bytes is null)
            {
                // A file that only could not be read just now gets another chance.
                if (!FileHelper.Exists(found.Path))
                    MoveOldestPast(found.Index);
                return TaskRhythmTarget.Error;
            }
        }
        finally
        {
            files.Release();
        }
        if (cancellationToken.IsCancellationRequested)
            return TaskRhythmTarget.CruisingSpeed;

        var delivery = await Send(bytes, found.Path, found.Index, false, VersionText(found.Schema), cancellationToken);
        if (delivery == Delivery.Accepted)
            MoveOldestPast(found.Index);
        else if (delivery == Delivery.Refused)
            refused.Add(found.Index);
        return batchManager.Preferences.OldestBatchIndex == batchManager.Preferences.CurrentBatchIndex ? TaskRhythmTarget.CruisingSpeed : TaskRhythmTarget.Fast;
    }

    private void MoveOldestPast(ulong index)
    {
        if (batchManager.Preferences.OldestBatchIndex == index)
            batchManager.Preferences.OldestBatchIndex = index + 1;
    }

    // ---- Which one is next ----

    /// <summary>Deletes the oldest where too many wait, and finds the newest that does.</summary>
    private async Task<WaitingBatch?> GetFilePathToSend(CancellationToken cancellationToken)
    {
        var preferences = batchManager.Preferences;
        var (oldest, current, schema) = (preferences.OldestBatchIndex, preferences.CurrentBatchIndex, preferences.LastSchemaKnown);
        if (oldest == current)
        {
            preferences.LastSchemaKnown = Schema;
            return null;
        }
        if (current - oldest > MostWaiting)
        {
            var newOldest = current - MostWaiting;
            var old = FileHelper.FoldersFrom(schema, KnownVersions);
            var lastDeleted = await Task.Run(() => Delete(oldest, newOldest, old) ?? schema, CancellationToken.None);
            if (cancellationToken.IsCancellationRequested)
                return null;
            preferences.LastSchemaKnown = schema = lastDeleted;
            preferences.OldestBatchIndex = oldest = newOldest;
        }
        if (consent != Consent.Given)
            return null;

        // Of those that the disk refused, an older version may lie there.
        HashSet<ulong> inMemory = [.. unwritten.Select(batch => batch.Index)];
        var folders = FileHelper.FoldersFrom(schema, KnownVersions);
        var waiting = await Task.Run(() => Waiting(oldest, current, folders, inMemory), CancellationToken.None);
        if (waiting is null)
            return null;
        if (waiting.Count == 0)
        {
            // Not beyond what was current when we looked: since then, another may have been closed.
            preferences.OldestBatchIndex = inMemory.Count > 0 ? Math.Min(inMemory.Min(), current) : current;
            preferences.LastSchemaKnown = Schema;
            return null;
        }
        if (waiting.TrueForAll(batch => refused.Contains(batch.Index)))
            refused.Clear();
        return waiting.Find(batch => !refused.Contains(batch.Index));
    }

    /// <summary>The newest first; null if the disk doesn't answer.</summary>
    private static List<WaitingBatch>? Waiting(ulong oldest, ulong current, (uint Schema, string Path)[] folders, HashSet<ulong> except)
    {
        try
        {
            return [.. folders
                .SelectMany(folder => FileHelper.Find(folder.Path, oldest, current).Select(file => new WaitingBatch(file.Index, folder.Schema, file.Path)))
                .Where(batch => !except.Contains(batch.Index)).OrderByDescending(batch => batch.Index).ThenBy(batch => batch.Schema)];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            LogHelper.LogException(exception, "[Torvex] - GetFilePathToSend, failed");
            return null;
        }
    }

    /// <summary>Answers in which version it found the last one.</summary>
    private static uint? Delete(ulong from, ulong to, (uint Schema, string Path)[] folders)
    {
        uint? last = null;
        try
        {
            foreach (var (schema, folder) in folders)
            {
                foreach (var (_, path) in FileHelper.Find(folder, from, to).ToArray())
                {
                    AtomicFile.Delete(path);
                    last = schema;
                }
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            LogHelper.LogException(exception, "[Torvex] - GetFilePathToSend, delete too old error");
        }
        return last;
    }

    private async Task DeleteRefused()
    {
        var preferences = batchManager.Preferences;
        var before = consent == Consent.Refused ? preferences.CurrentBatchIndex : refusedBefore;
        unwritten.RemoveAll(batch => batch.Index < before);
        preferences.OldestBatchIndex = Math.Max(preferences.OldestBatchIndex, before);
        refusedBefore = 0;
        var folders = FileHelper.FoldersFrom(0, KnownVersions);
        await Task.Run(() => Delete(0, before, folders));
    }

    private static byte[]? ReadOrDelete(WaitingBatch batch)
    {
        try
        {
            var bytes = FileHelper.Read(batch.Path) ?? throw new FileNotFoundException("It has gone since it was found.", batch.Path);
            if (CompressionHelper.Check(bytes))
                return bytes;
            AtomicFile.Delete(batch.Path);
            throw new InvalidDataException($"[Torvex] - File corrupted, path: {batch.Path} file length: {bytes.Length}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            LogHelper.LogException(exception, $"[Torvex] - File not red: {batch.Index}, schema: {batch.Schema}");
            return null;
        }
    }

    // ---- On its way ----

    /// <summary>What the disk refuses goes to the service at once.</summary>
    private async Task SendUnwritten(CancellationToken cancellationToken)
    {
        if (isSending || consent != Consent.Given)
            return;
        isSending = true;
        try
        {
            foreach (var batch in unwritten.ToArray())
            {
                var bytes = await Task.Run(() => CompressionHelper.Compress(batch.Bytes), CancellationToken.None);
                if (await Send(bytes, batch.Path, batch.Index, true, SchemaVersion, cancellationToken) != Delivery.Accepted)
                    return;
                unwritten.Remove(batch);
            }
        }
        catch (Exception exception)
        {
            LogHelper.LogException(exception, "[Torvex] - Upload - Failed with exception");
        }
        finally
        {
            isSending = false;
        }
    }

    /// <summary>Uploads a bag, and deletes its file once the service has it.</summary>
    private async Task<Delivery> Send(byte[] bytes, string path, ulong batchIndex, bool isImmediate, string schemaVersion, CancellationToken cancellationToken)
    {
        var delivery = bytes.Length == 0 ? Delivery.Accepted : await UploadPost(bytes, batchIndex, isImmediate, schemaVersion, cancellationToken);
        if (delivery == Delivery.Accepted && path.Length > 0)
            await Task.Run(() => AtomicFile.Delete(path), CancellationToken.None);
        return delivery;
    }

    private async Task<Delivery> UploadPost(byte[] bytes, ulong batchValue, bool isImmediate, string schemaVersion, CancellationToken cancellationToken)
    {
        // Asked at the last moment: the answer may have changed since the file was chosen.
        if (consent != Consent.Given || batchValue < refusedBefore || cancellationToken.IsCancellationRequested)
            return Delivery.Failed;
        var service = (isProductionMode ? ServiceAddresses.Here.Events : ServiceAddresses.Here.EventsInDevelopment) ?? Inside;
        var call = new WebCall(string.Create(CultureInfo.InvariantCulture, $"{service}/v1/event?b={batchValue}&h={hash}{(isImmediate ? "&f=1" : "")}"), "POST")
        {
            Headers =
            {
                ["Content-Type"] = "application/octet-stream",
                ["Api-Key"] = apiKey,
                ["App-Version"] = batchManager.ApplicationVersion,
                ["Schema-Version"] = schemaVersion,
                ["torvex-version"] = PackageVersion.Version,
                ["Ts"] = TimeHelper.GetTs().ToString(CultureInfo.InvariantCulture),
            },
            Body = bytes,
        };
        var ended = new TaskCompletionSource();
        call.HasEnded += _ => ended.SetResult();
        upload = call;
        await using (cancellationToken.Register(call.Cancel))
        {
            call.Send();
            await ended.Task;
        }
        upload = null;
        if (call.Succeeded)
            return Delivery.Accepted;
        if (call.IsCancelled)
            return Delivery.Failed;
        LogError(call.Status, call.Error);
        return call.Status is >= 400 and < 500 and not (408 or 429) ? Delivery.Refused : Delivery.Failed;
    }

    private void LogError(int statusCode, string error)
    {
        // Both only mean that somebody was too slow.
        if (statusCode is 408 or 504)
            return;
        var message = $"Upload failed {statusCode} {error}";
        LogHelper.LogException(new IOException(message), "[Torvex] - " + message);
        if (!isProductionMode)
            LogHelper.LogError($"[Torvex] - Upload - Error {statusCode}");
    }

    private static string VersionText(uint schema) => string.Create(CultureInfo.InvariantCulture, $"{schema / 10000}.{schema / 100 % 100}.{schema % 100}");

    private sealed record WaitingBatch(ulong Index, uint Schema, string Path);
}
