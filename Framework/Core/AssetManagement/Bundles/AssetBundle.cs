using System.IO.Compression;
using System.Text;
using Engine;
using Halvik.Helper;
using Halvik.Ui;

namespace Halvik.AssetManagement;

/// <summary>
/// A packed file with pictures, sounds and texts. It is read where it lies in memory and never unpacked to the disk,
/// and holds nothing that could act.
/// </summary>
public sealed class AssetBundle : IDisposable
{
    private const long LargestUnpacked = 128 << 20;
    private const int LargestSide = 4096;

    private readonly ZipArchive archive;

    // One reader at a time: the archive shares its place in the file.
    private readonly Lock gate = new();

    // Each is made once: the graphics card would keep another copy for everybody who asks.
    private readonly Dictionary<string, Texture> textures = [];
    private readonly Dictionary<Texture, Sprite> sprites = [];

    /// <summary>Refuses what is no packed file, or would grow too large.</summary>
    public AssetBundle(string name, byte[] packed)
    {
        Name = name;
        archive = new ZipArchive(new MemoryStream(packed, writable: false), ZipArchiveMode.Read);
        if (archive.Entries.Sum(entry => entry.Length) > LargestUnpacked)
            throw new InvalidDataException($"The bundle '{name}' would unpack to more than {LargestUnpacked >> 20} MB.");
    }

    public string Name { get; }

    /// <summary>A picture as a texture, a sound, or a text; null if there is no such thing. Call it on a worker.</summary>
    public object? Load(string assetName)
    {
        lock (gate)
        {
            if (textures.TryGetValue(assetName, out var known) && !known.Disposed)
                return known;
            if (archive.GetEntry(assetName) is not { } entry)
                return null;
            var content = new byte[entry.Length];
            using (var packed = entry.Open())
                packed.ReadExactly(content);
            var name = Path.ChangeExtension(assetName, null);
            return Path.GetExtension(assetName).ToLowerInvariant() switch
            {
                ".png" or ".jpg" => textures[assetName] = PictureReader.ReadTexture(content, name, LargestSide),
                ".ogg" => SoundClip.From(name, content),
                _ => new TextAsset { Name = name, text = Encoding.UTF8.GetString(content) },
            };
        }
    }

    /// <summary>The same thing in the form that somebody asks for. Null if it can't take that form.</summary>
    internal TAsset? Convert<TAsset>(object asset) where TAsset : class
    {
        if (asset is TAsset fitting)
            return fitting;
        if (asset is not Texture texture)
            return asset.Live is SceneObject template ? template.Get<TAsset>() : null;
        if (!sprites.TryGetValue(texture, out var sprite))
            sprites[texture] = sprite = new Sprite(texture.Name, new SpritePage(texture.Name, texture), new RectArea(0, 0, texture.Width, texture.Height));
        // Nodes ask for pictures by way of a template that holds one.
        return sprite is TAsset shown ? shown : typeof(TAsset) == typeof(SpriteReference) ? new SceneObject(texture.Name) { new SpriteReference { sprite = sprite } }.Get<TAsset>() : null;
    }

    public void Dispose() => archive.Dispose();
}
