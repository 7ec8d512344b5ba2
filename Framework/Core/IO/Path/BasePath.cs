/*
 * Keeps a path as text with one fixed separator and supplies the joining, cutting and comparing
 * that the kinds of path share. The constructor sends the text through ValidateAndFixupPathString,
 * which derived kinds may tighten; the cutting methods rely on it, since they look for
 * DirectorySeparator alone. Most results are plain strings, and the derived classes wrap those in
 * their own kind through IPathManipulation.
 */
using System.Globalization;
using System.Security.Cryptography;

namespace Halvik.Io.Path;

/// <summary>A path of a certain kind. Letter case does not matter when paths are compared.</summary>
[SerialiseOptIn]
public abstract class BasePath : IEquatable<BasePath>, IComparable<BasePath>
{
    public const char LinuxDirectorySeparator = '/';
    public const char WindowsDirectorySeparator = '\\';

    public char DirectorySeparator { get; }

    /// <summary>
    /// The only member here marked for storage; the contract resolver ignores the others because
    /// the class is SerialiseOptIn.
    /// </summary>
    [SerialiseInclude]
    public string pathString { get; private set; }

    protected BasePath(char directorySeparator, string pathString)
    {
        // Comes first because ValidateAndFixupPathString picks its replacement by it. That call
        // also reaches overrides before the derived constructor's body has run.
        DirectorySeparator = directorySeparator;
        this.pathString = ValidateAndFixupPathString(pathString);
    }

    /// <summary>The text to hand to the system.</summary>
    public static class Manipulator
    {
        public static string GetAsString(BasePath path) => path.pathString;
    }

    public bool Hidden => GetFilename() is { Length: > 0 } name ? name[0] == '.' : throw new InvalidOperationException("File name is empty");

    public static string GetFullPathString(BaseRelativePath relativePath) => System.IO.Path.GetFullPath(relativePath.pathString);

    public static string CombineDirectories(char directorySeparator, IReadOnlyList<string> directories) =>
        CombineDirectories(directorySeparator, directories, directories.Count);

    public static string CombineDirectories(char directorySeparator, IReadOnlyList<string> directories, int length)
    {
        if (length <= 0)
            throw new ArgumentException("Give at least one folder name.", nameof(directories));
        return string.Join(directorySeparator, directories.Take(length));
    }

    public string CombinePathStrings(BasePath pathToAppend)
    {
        // An empty path or "." adds nothing, so "." and "a" give "a" instead of "./a".
        if (pathString is "" or ".")
            return pathToAppend.pathString;
        if (pathToAppend.pathString is "" or ".")
            return pathString;
        return pathString + DirectorySeparator + pathToAppend.pathString;
    }

    public string GetDirectoryString()
    {
        var end = pathString.LastIndexOf(DirectorySeparator);
        return end < 0 ? "" : pathString[..end];
    }

    /// <summary>
    /// The number is only drawn, not checked against the disk; FileManager creates the file with
    /// CreateNew and draws again on a clash. The name stays in the same folder as the file it will
    /// replace.
    /// </summary>
    public string GetTemporaryPathString() => pathString + "." + RandomNumberGenerator.GetInt32(int.MaxValue).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// One leading separator is dropped, so "/a/b" gives a and b without an empty first part.
    /// </summary>
    public string[] Split() => (pathString.StartsWith(DirectorySeparator) ? pathString[1..] : pathString).Split(DirectorySeparator);

    public string GetFilename() => pathString[(pathString.LastIndexOf(DirectorySeparator) + 1)..];

    public string GetFilenameMinusExtension()
    {
        var name = GetFilename();
        var dot = name.LastIndexOf('.');
        return dot < 0 ? name : name[..dot];
    }

    public string GetExtension()
    {
        var name = GetFilename();
        var dot = name.LastIndexOf('.');
        return dot < 0 ? "" : name[(dot + 1)..];
    }

    public bool IsSubPath(BasePath parentPath)
    {
        var parts = Split();
        var parentParts = parentPath.Split();
        // A path is not below itself, so it needs more parts than its parent. Whole parts are
        // compared, so "/ab/c" does not lie below "/a".
        if (parentParts.Length >= parts.Length)
            return false;
        for (var i = 0; i < parentParts.Length; i++)
        {
            if (parentParts[i].ToLowerInvariant() != parts[i].ToLowerInvariant())
                return false;
        }
        return true;
    }

    public RelativePath GetRelativePath(BasePath subPath)
    {
        if (!subPath.IsSubPath(this))
            throw new InvalidOperationException("SubPath: " + subPath.pathString + ": is not a sub-path of: " + pathString);
        // From "/a/b" to "/a/b/c/d" this skips two parts and leaves "c/d".
        return new RelativePath(string.Join(RelativePath.platformDirectorySeparator, subPath.Split().Skip(Split().Length)));
    }

    public override bool Equals(object? other) => other is BasePath path && Equals(path);

    /// <summary>
    /// Lower-cased as in Equals, so that equal paths meet in one bucket, as FileManager's
    /// pendingWrites needs.
    /// </summary>
    public override int GetHashCode() => pathString.ToLowerInvariant().GetHashCode();

    public override string ToString() => "[" + GetType().Name + ": " + pathString + "]";

    public virtual bool Equals(BasePath? other)
    {
        if (other is null)
            return false;
        // Throws rather than answering false, so paths of different kinds must not be mixed in one
        // set or dictionary.
        if (other.GetType() != GetType())
            throw new ArgumentException("Cannot test whether paths are equal because they're of different types.");
        return pathString.ToLowerInvariant() == other.pathString.ToLowerInvariant();
    }

    public virtual int CompareTo(BasePath? other)
    {
        if (other is null)
            return 1;
        if (other.GetType() != GetType())
            throw new ArgumentException("Cannot compare path of type: " + GetType() + ": with path of type: " + other.GetType());
        // Ordinal on lower case, so 0 comes back just when Equals says true, and the order does
        // not hang on the culture.
        return string.CompareOrdinal(pathString.ToLowerInvariant(), other.pathString.ToLowerInvariant());
    }

    protected virtual string ValidateAndFixupPathString(string text)
    {
        if (text.IndexOfAny(System.IO.Path.GetInvalidPathChars()) >= 0)
            throw new ArgumentException("Path '" + text + "' has invalid path-characters.");
        return DirectorySeparator switch
        {
            WindowsDirectorySeparator => text.Replace(LinuxDirectorySeparator, WindowsDirectorySeparator),
            LinuxDirectorySeparator => text.Replace(WindowsDirectorySeparator, LinuxDirectorySeparator),
            _ => throw new ArgumentException("Invalid directory separator '" + DirectorySeparator + "' specified for path-type " + GetType().FullName),
        };
    }
}

/// <summary>What every kind of path can make of itself.</summary>
public interface IPathManipulation<TPath>
{
    TPath Append(BaseRelativePath pathToAppend);
    TPath AppendRelativePath(string pathToAppend);
    TPath CreateTemporary();
    TPath GetDirectory();
}
