using Engine;
using Halvik.Io.Path;

namespace Halvik.DataManagement;

/// <summary>
/// Makes the sheets that come with the game available as storages of records. Each storage has a folder of its own name
/// below "Sheets"; every class of records whose sheet lies there is filled from it.
/// </summary>
public static class DesignSheets
{
    public static string Folder => SystemPath.StreamingAssetsPath.AppendRelativePath("Sheets").pathString;

    /// <summary>Registers a storage as a template object. Its sheets are read when it is first asked for.</summary>
    public static void Register<TStorage>(string name, string? folder = null) where TStorage : DataStorage, new()
    {
        var assetType = new TStorage().AssetType;
        Host.Own<Storages>().AssetTypes[name] = assetType;
        Host.Resources.Register(name,
            () => new SheetImport(folder ?? System.IO.Path.Combine(Folder, name), NewAsset(assetType)),
            sheets =>
            {
                var asset = NewAsset(assetType);
                asset.Name = name;
                sheets.FillIn(asset);
                asset.hasUnloaded = () => Host.Resources.Unload(name);
                asset.Begin();
                return new SceneObject(name) { new TStorage { asset = asset } };
            });
    }

    internal static Type? AssetTypeOf(string name) => Host.Own<Storages>().AssetTypes.GetValueOrDefault(name);

    internal static DataStorageAsset NewAsset(Type assetType) => (DataStorageAsset)Activator.CreateInstance(assetType, nonPublic: true)!;

    private sealed class Storages
    {
        public Dictionary<string, Type> AssetTypes { get; } = new(StringComparer.OrdinalIgnoreCase);
    }
}
