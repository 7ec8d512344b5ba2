/*
 * Keeps the game's loaded data storages and answers lookups across them. The load methods go
 * through CloneAsset, which files each clone when the asset manager delivers it and moves it to
 * this manager's object, so a lookup finds only what has already arrived. OnRegister must run
 * before any load, since it fetches the asset manager. OnShutdown unloads the record storages and
 * destroys them along with the text tables.
 */
using Engine;
using Halvik.AssetManagement;

namespace Halvik.DataManagement;

/// <summary>Loads storages of records and texts, finds records in all of them, and lets them go at its end.</summary>
public abstract class BaseDataManager : Manager
{
    private readonly Dictionary<string, ApplicationDataStorage> applicationDataByFileName = [];
    private readonly Dictionary<string, MetaDataStorage> metaDataByFileName = [];
    private LocalisationDataStorage? localisationDataStorage;
    private LocalisationDataStorage? localLocalisationDataStorage;

    protected AssetManager assetManager { get; private set; } = null!;
    protected DebugManager DebugManager { get; private set; } = null!;

    public abstract void LoadRemoteData(Action onCompleteCallback);

    /// <summary>
    /// The file name is the key, and Add throws when a storage of the same name is already filed.
    /// </summary>
    public AssetManager.IHandle LoadApplicationDataStorage(AssetManager.IHandle? parentHandle, string fileName) =>
        CloneAsset<ApplicationDataStorage>(fileName, storage => applicationDataByFileName.Add(fileName, storage), parentHandle);

    public AssetManager.IHandle LoadMetaDataStorage(AssetManager.IHandle? parentHandle, string fileName) =>
        CloneAsset<MetaDataStorage>(fileName, storage => metaDataByFileName.Add(fileName, storage), parentHandle);

    public AssetManager.IHandle LoadLocalisationStorage(AssetManager.IHandle? parentHandle, string fileName) =>
        CloneAsset<LocalisationDataStorage>(fileName, storage => localisationDataStorage = storage, parentHandle);

    public AssetManager.IHandle LoadLocalLocalisationStorage(AssetManager.IHandle? parentHandle, string fileName) =>
        CloneAsset<LocalisationDataStorage>(fileName, storage => localLocalisationDataStorage = storage, parentHandle);

    public List<TDataStorage> GetMetaDataStorage<TDataStorage>() => FirstWith<TDataStorage>(metaDataByFileName.Values, "meta");
    public List<TDataStorage> GetApplicationDataStorage<TDataStorage>() => FirstWith<TDataStorage>(applicationDataByFileName.Values, "application");
    /// <summary>
    /// Counts only the records of the storage that FirstWith picked; matches in other storages do
    /// not enter into it.
    /// </summary>
    public TDataStorage GetSingleApplicationDataStorage<TDataStorage>() => DataStorage.SingleOf(GetApplicationDataStorage<TDataStorage>());

    /// <summary>
    /// The choice falls on a whole table, not on each key: while the first table is live, a key it
    /// lacks is not looked up in the local one.
    /// </summary>
    public string Translate(string key) =>
        (localisationDataStorage.Live ?? localLocalisationDataStorage.Live ?? throw new InvalidOperationException("Load a text table before translating.")).Translate(key);

    protected override void OnRegister()
    {
        base.OnRegister();
        assetManager = Initialiser!.AcquireManager<AssetManager>();
        DebugManager = Initialiser!.AcquireManager<DebugManager>();
    }

    protected override void OnShutdown()
    {
        // Unload has to come before Destroy, because it reaches the asset through the storage.
        foreach (var storage in metaDataByFileName.Values.Concat<DataStorage>(applicationDataByFileName.Values))
        {
            storage.Unload();
            storage.Object.Destroy();
        }
        metaDataByFileName.Clear();
        applicationDataByFileName.Clear();
        localisationDataStorage.Live?.Object.Destroy();
        localLocalisationDataStorage.Live?.Object.Destroy();
        base.OnShutdown();
    }

    private AssetManager.IHandle CloneAsset<TDataStorage>(string fileName, Action<TDataStorage> cloneCallback, AssetManager.IHandle? parentHandle)
        where TDataStorage : DataStorage =>
        assetManager.CloneAsset<TDataStorage>(fileName, new DefaultAsynchronousOperation<TDataStorage>(storage =>
        {
            cloneCallback(storage);
            storage.Object.MoveTo(Object);
        }), parentHandle);

    /// <summary>
    /// Returns the matches of the first storage that has any and does not merge: if the storages
    /// hold 0, 3 and 2 matches in turn, the caller gets the 3. Finding none is an error, so callers
    /// never receive an empty list.
    /// </summary>
    private static List<TDataStorage> FirstWith<TDataStorage>(IEnumerable<DataStorage> storages, string kind)
    {
        foreach (var storage in storages)
        {
            if (storage.GetDataStorage<TDataStorage>() is { Count: > 0 } found)
                return found;
        }
        throw new ArgumentException("The data type you are looking for was not found in any of the " + kind + " data sheets: " + typeof(TDataStorage).Name);
    }
}
