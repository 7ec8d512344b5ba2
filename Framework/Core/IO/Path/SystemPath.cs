/*
 * Makes complete paths for this machine and names the folders the game uses. Whatever text comes
 * in, the constructor refuses an empty one, sets the separators and lets GetFullPath resolve the
 * rest, so the results of Append and GetDirectory go through the same steps. The player's folders
 * are built below Host.DataFolder, which is read at each call.
 */
using Engine;

namespace Halvik.Io.Path;

public abstract class BaseAbsolutePath<TPath>(string pathString)
    : BasePath(System.IO.Path.DirectorySeparatorChar, pathString), IPathManipulation<TPath>
{
    public virtual TPath Append(BaseRelativePath pathToAppend) => CreatePathFromString(CombinePathStrings(pathToAppend));
    public virtual TPath AppendRelativePath(string pathToAppend) => Append(new RelativePath(pathToAppend));
    public virtual TPath CreateTemporary() => CreatePathFromString(GetTemporaryPathString());
    public virtual TPath GetDirectory() => CreatePathFromString(GetDirectoryString());
    protected abstract TPath CreatePathFromString(string text);

    /// <summary>
    /// Refused here because the base class accepts an empty text, which relative paths may have.
    /// </summary>
    protected override string ValidateAndFixupPathString(string text) => string.IsNullOrEmpty(text)
        ? throw new ArgumentException("Cannot specify empty strings when using path-type " + GetType().FullName)
        : base.ValidateAndFixupPathString(text);
}

/// <summary>A complete path on this machine.</summary>
public class SystemPath(string pathString) : BaseAbsolutePath<SystemPath>(pathString)
{
    /// <summary>Where the game was started.</summary>
    public static SystemPath CurrentPath => Host.Own<Start>().Path;

    /// <summary>Where the program itself lies.</summary>
    public static SystemPath DataPath { get; } = new(AppContext.BaseDirectory);
    /// <summary>
    /// Stands below DataPath because it is built from it; GetFullPath takes the ".." away, so
    /// "/game/bin" gives "/game".
    /// </summary>
    public static SystemPath ProjectPath { get; } = DataPath.AppendRelativePath("..");

    /// <summary>The sheets and other files that come with the game.</summary>
    public static SystemPath StreamingAssetsPath => DataPath;

    public static SystemPath PersistentDataPath => Existing(GetPersistentDataPath("Data"));
    public static SystemPath LogPath => Existing(GetPersistentDataPath("Logs"));
    /// <summary>
    /// Only names the folder; unlike the two above it does not go through Existing.
    /// </summary>
    public static SystemPath TemporaryCachePath => GetPersistentDataPath("Temporary");

    /// <summary>A folder for what belongs to the player.</summary>
    public static SystemPath GetPersistentDataPath(string category) => PersistentRoot.AppendRelativePath(category);

    /// <summary>
    /// Resolved against the current folder at the time of the call, not against CurrentPath.
    /// </summary>
    public static SystemPath CreateFullPath(BaseRelativePath relativePath) => new(GetFullPathString(relativePath));

    internal static SystemPath PersistentRoot => Host.DataFolder != ""
        ? new(Host.DataFolder)
        : throw new InvalidOperationException("The game was started without a data folder. Name one in HostOptions.DataFolder.");

    protected override SystemPath CreatePathFromString(string text) => new(text);

    protected override string ValidateAndFixupPathString(string text) => System.IO.Path.GetFullPath(base.ValidateAndFixupPathString(text));

    private sealed class Start
    {
        /// <summary>
        /// Read once, when the object is made, so a later change of the current folder does not
        /// alter it.
        /// </summary>
        public SystemPath Path { get; } = new(Environment.CurrentDirectory);
    }

    private static SystemPath Existing(SystemPath path)
    {
        Directory.EnsureExists(path);
        return path;
    }
}
