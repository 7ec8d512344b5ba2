using Brivant.Analytics.Data;
using Brivant.Analytics.Data.Events;
using Brivant.Analytics.Data.UserProperties;
using Brivant.Analytics.Helpers;
using Brivant.Identifiers;
using Brivant.Utils.Runtime;
using Engine;
using Google.FlatBuffers;

namespace Brivant.Analytics.BatchManager;

/// <summary>The open bag: it takes events from any thread, and is packed and closed on the main thread.</summary>
public partial class BatchManager
{
    private const int LongestWaitMilliseconds = 2000;

    private readonly List<UserPropertyT> runtimeUserProperties = [];
    private readonly Lock batchMutex = new();
    private readonly string applicationIdentifier = Host.Device.Identifier;
    private readonly DeviceInfoT deviceInfo;
    private readonly FlatBufferBuilder fbb = new(20480);
    private BatchT? batch;

    // Counted, since an event may come while the file is being written: it is not in there.
    private int changes, packedChanges, writtenChanges;

    public BatchManager(uint actualVersion, uint[] knownVersions, List<UserPropertyT>? userProperties)
    {
        Preferences = Preferences.Build(actualVersion, knownVersions);
        deviceInfo = DeviceHelper.CreateDeviceInfo();
        PseudoId = GuidHelper.GetDevicePseudoId(Preferences.Guid);
        DeviceAvailableBytes = StorageHelper.AvailableBytesInPersistentDataPath();
        CreateBatch(userProperties, Preferences.CurrentBatchIndex);
        AddDeviceIdentifiers();
    }

    /// <summary>The disk has refused something since the start.</summary>
    public bool DiskErrorReported { get; set; }

    /// <summary>The open bag holds something that its file does not.</summary>
    public bool DirtyWithFile => changes != writtenChanges;

    public Preferences Preferences { get; }
    public string ApplicationVersion { get; } = Host.Device.Version;
    public string PseudoId { get; }
    public ulong? DeviceAvailableBytes { get; }

    // ---- What goes in ----

    public void AddEvent(AdvertisementDisplayEventT report) => Add(static (batch, one) => (batch.AdvertisementDisplays ??= []).Add(one), report);
    public void AddEvent(AdvertisementRevenueEventT report) => Add(static (batch, one) => (batch.AdvertisementRevenues ??= []).Add(one), report);
    public void AddEvent(InAppEventT report) => Add(static (batch, one) => (batch.InApps ??= []).Add(one), report);
    public void AddEvent(UserActivityEventT report) => Add(static (batch, one) => (batch.UserActivities ??= []).Add(one), report);

    private void Add<T>(Action<BatchT, T> add, T report)
    {
        PrepareAdd();
        try
        {
            add(batch!, report);
        }
        finally
        {
            UnlockBatch();
        }
    }

    /// <summary>For whoever adds several things: the bag takes nothing else until <see cref="UnlockBatch"/>.</summary>
    public void PrepareAdd()
    {
        LockBatch();
        changes++;
    }

    public void LockBatch() => batchMutex.Enter();

    public bool LockBatch(int timeoutMilliseconds) => batchMutex.TryEnter(timeoutMilliseconds);

    public void UnlockBatch()
    {
        try
        {
            batchMutex.Exit();
        }
        catch (SynchronizationLockException exception)
        {
            LogHelper.LogException(exception, "[Torvex] - BatchManager - Cannot release mutex");
        }
    }

    /// <summary>Sets a property of the player or the device. What was in force before is changed, and the open bag says when.</summary>
    public void AddStartUserProperty<T>(T value, UserPropertyType propertyType, Func<UserPropertyT, T, bool> compare, Action<UserPropertyT, T> update)
    {
        lock (batchMutex)
        {
            var present = runtimeUserProperties.Find(property => property.Type == propertyType);
            if (present is not null && compare(present, value))
                return;
            var changed = new UserPropertyT { Type = propertyType };
            update(changed, value);
            changes++;
            if (present is null)
            {
                runtimeUserProperties.Add(changed);
                // Not a copy: a change while this bag is open shows in its start, too.
                batch!.UserProperties.Add(changed);
                return;
            }
            update(present, value);
            (batch!.UserPropertyChanged ??= []).Add(new UserPropertyChangeT { UserProperty = changed, Ts = TimeHelper.GetTs() });
        }
    }

    private void AddDeviceIdentifiers()
    {
        try
        {
            // Without one the game must start all the same.
            if (Android.GetAndroidId() is { } id)
                AddIdentifier(id, UserPropertyType.Aid, static one => one.Aid?.Value, static (one, value) => one.Aid = new AidPropertyT { Value = value });
        }
        catch (Exception exception)
        {
            LogHelper.LogException(exception, "[Torvex] - BatchManager - No Android id");
        }
        _ = Await(Android.GetPersistentUuidAsync(), UserPropertyType.LocalId, static one => one.LocalId?.Value, static (one, value) => one.LocalId = new LocalIdPropertyT { Value = value });
        _ = Await(Android.GetAmidAsync(), UserPropertyType.Amid, static one => one.Amid?.Value, static (one, value) => one.Amid = new AmidPropertyT { Value = value });
        _ = Await(Android.GetAppSetIdAsync(), UserPropertyType.Asid, static one => one.Asid?.Value, static (one, value) => one.Asid = new AsidPropertyT { Value = value });
        _ = Await(Android.GetGaidAsync(), UserPropertyType.Gaid, static one => one.Gaid?.Value, static (one, value) => one.Gaid = new GaidPropertyT { Value = value });
    }

    private async Task Await(Task<string?> identifier, UserPropertyType type, Func<UserPropertyT, string?> get, Action<UserPropertyT, string?> set)
    {
        try
        {
            AddIdentifier(await identifier, type, get, set);
        }
        catch (Exception)
        {
            // The player or the device keeps it back, and the bags travel without it.
        }
    }

    private void AddIdentifier(string? value, UserPropertyType type, Func<UserPropertyT, string?> get, Action<UserPropertyT, string?> set) =>
        AddStartUserProperty(value, type, (present, id) => get(present) == id, set);

    // ---- One bag after another ----

    private void CreateBatch(List<UserPropertyT>? userProperties, ulong index)
    {
        lock (batchMutex)
        {
            runtimeUserProperties.Clear();
            runtimeUserProperties.AddRange(userProperties ?? []);
            CreateNewBatch(index);
        }
    }

    /// <summary>The caller holds the lock.</summary>
    private void CreateNewBatch(ulong index)
    {
        batch = new BatchT
        {
            ApplicationId = applicationIdentifier,
            ApplicationVersion = ApplicationVersion,
            DevicePseudoId = PseudoId,
            BatchIndex = index,
            DeviceInfo = deviceInfo,
            DeviceStatus = DeviceHelper.GetDeviceStatus(Preferences, DiskErrorReported, DeviceAvailableBytes),
            CreationTs = TimeHelper.GetTs(),
            UserProperties = runtimeUserProperties.ConvertAll(Clone),
        };
        changes++;
    }

    /// <summary>Drops what the open bag holds and begins the next one.</summary>
    public void StartAnew()
    {
        lock (batchMutex)
            CreateNewBatch(++Preferences.CurrentBatchIndex);
    }

    /// <summary>Only events count: who plays on which device is no news by itself.</summary>
    public bool HasEvents() => batch is { } open && (
        open.CustomEvents is { Count: > 0 } || open.AdvertisementDisplays is { Count: > 0 } || open.AdvertisementRevenues is { Count: > 0 }
        || open.AdvertisementOpportunityMissed is { Count: > 0 } || open.WaterfallInfos is { Count: > 0 } || open.AttResponses is { Count: > 0 }
        || open.GameStarteds is { Count: > 0 } || open.GameEndeds is { Count: > 0 } || open.UserPlays is { Count: > 0 }
        || open.GridGenerateds is { Count: > 0 } || open.AchievementUnlocks is { Count: > 0 } || open.VirtualCurrencies is { Count: > 0 }
        || open.InApps is { Count: > 0 } || open.Logins is { Count: > 0 } || open.LoadGames is { Count: > 0 } || open.FramePaces is { Count: > 0 }
        || open.LowMemoryWarnings is { Count: > 0 } || open.UserActivities is { Count: > 0 } || open.CollectionUnits is { Count: > 0 }
        || open.CollectionTransitions is { Count: > 0 } || open.SoftCurrencies is { Count: > 0 });

    /// <summary>
    /// Packs the open bag for its file, and closes it when asked to or when it has grown too large. False if there is nothing to write.
    /// </summary>
    public bool PrepareBatchToWrite(out byte[] bytes, out ulong index, ref bool createNext, int maxSizeToCreateNext)
    {
        (bytes, index) = ([], 0);
        if (!LockBatch(LongestWaitMilliseconds))
        {
            LogHelper.LogError("[Torvex] - BatchManager - Locked mutex");
            return false;
        }
        try
        {
            if (!HasEvents())
                return false;
            batch!.DeviceStatus = DeviceHelper.GetDeviceStatus(Preferences, DiskErrorReported, DeviceAvailableBytes);
            batch.SaveTs = TimeHelper.GetTs();
            index = batch.BatchIndex;
            bytes = GetBatch(batch);
            packedChanges = changes;
            createNext |= bytes.Length > maxSizeToCreateNext;
            if (createNext)
                CreateNewBatch(++Preferences.CurrentBatchIndex);
            return true;
        }
        finally
        {
            UnlockBatch();
        }
    }

    /// <summary>What was packed last is on the disk; if that bag is still open, only later events make it dirty again.</summary>
    public void HasWritten(ulong index)
    {
        if (index == Preferences.CurrentBatchIndex)
            writtenChanges = packedChanges;
    }

    private byte[] GetBatch(BatchT packed)
    {
        fbb.Clear();
        fbb.Finish(Batch.Pack(fbb, packed).Value);
        return fbb.SizedByteArray();
    }
}
