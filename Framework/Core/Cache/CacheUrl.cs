using System.Text.RegularExpressions;
using Halvik.Io.Path;

namespace Halvik.Cache;

/// <summary>One download and the file it is kept in. While it is under way it lies beside that file under ".dl".</summary>
public sealed partial class CacheUrl
{
    private readonly Uri? uri;

    public CacheUrl()
    {
    }

    public CacheUrl(string url) : this(url, "Internal", GetId(url))
    {
    }

    public CacheUrl(string url, string category, string id)
    {
        if (string.IsNullOrEmpty(url))
            return;
        if (!NamePattern().IsMatch(category ?? "") || !NamePattern().IsMatch(id ?? ""))
            throw new ArgumentException("Parameters 'category' and 'id' must be alpha-numeric strings");
        uri = new Uri(url, UriKind.Absolute);
        Category = category!;
        Id = id!;
    }

    public string Category { get; } = "";
    public string Id { get; } = "";
    public bool Empty => uri == null;
    public string Url => uri?.AbsoluteUri ?? "";

    /// <summary>With its dot. Anything but letters and digits is left out, since the address is not ours.</summary>
    public string Extension => uri != null && System.IO.Path.GetExtension(uri.LocalPath) is var extension && ExtensionPattern().IsMatch(extension) ? extension : "";

    public string Path =>
        System.IO.Path.Combine(SystemPath.PersistentRoot.pathString, "Halvik", "CacheUrl", Category, Id) + Extension;

    public string DownloadPath => Path + ".dl";
    public string FileUrl => new Uri(Path).AbsoluteUri;
    public bool Complete => File.Exists(Path);
    public bool Incomplete => File.Exists(DownloadPath);

    public static string GetId(string url) => CacheManager.GetFilename(url ?? "");
    public static bool Valid(CacheUrl? cacheUrl) => cacheUrl is { Empty: false };

    public bool MarkComplete() => Try(() => File.Move(DownloadPath, Path, overwrite: true));
    public bool ClearIncomplete() => Try(() => File.Delete(DownloadPath));

    private bool Try(Action change)
    {
        if (!Incomplete)
            return true;
        try
        {
            change();
            return true;
        }
        catch (Exception)
        {
            // The caller downloads again, which is all one can do about it.
            return false;
        }
    }

    [GeneratedRegex(@"^[a-zA-Z0-9]+\z")]
    private static partial Regex NamePattern();

    [GeneratedRegex(@"^\.[a-zA-Z0-9]+\z")]
    private static partial Regex ExtensionPattern();
}
