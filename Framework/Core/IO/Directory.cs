/*
 * Passes folder operations on to System.IO, unwrapping SystemPath on the way in and wrapping
 * results on the way out. Directory does so for single calls, DirectoryInfo for a folder whose
 * state is read or changed; its attributes are converted by File.
 */
using Halvik.Io.Path;

namespace Halvik.Io;

/// <summary>The system's folder calls for typed paths.</summary>
public static class Directory
{
    /// <summary>
    /// The numbers are the reverse of those in System.IO, where TopDirectoryOnly is 0. A cast would
    /// swap the meanings, so values go through Convert.
    /// </summary>
    public enum SearchOption
    {
        AllDirectories = 0,
        TopDirectoryOnly = 1,
    }

    public static void EnsureExists(SystemPath path)
    {
        if (!Exists(path))
            CreateDirectory(path);
    }

    public static bool Exists(SystemPath path) => System.IO.Directory.Exists(path.pathString);
    /// <summary>
    /// Also creates missing parent folders and accepts a folder that already exists.
    /// </summary>
    public static void CreateDirectory(SystemPath path) => System.IO.Directory.CreateDirectory(path.pathString);
    /// <summary>
    /// Works on an empty folder; one with content raises an IOException and needs the recursive
    /// overload.
    /// </summary>
    public static void Delete(SystemPath path) => System.IO.Directory.Delete(path.pathString);
    public static void Delete(SystemPath path, bool recursive) => System.IO.Directory.Delete(path.pathString, recursive);

    /// <summary>
    /// The pattern is matched against folder names, not whole paths. No match gives an empty array.
    /// </summary>
    public static SystemPath[] GetDirectories(SystemPath path, string searchPattern = "*", SearchOption searchOption = SearchOption.TopDirectoryOnly) =>
        CreatePathsFromStrings(System.IO.Directory.GetDirectories(path.pathString, searchPattern, Convert(searchOption)));

    public static SystemPath[] GetFiles(SystemPath path, string searchPattern = "*", SearchOption searchOption = SearchOption.TopDirectoryOnly) =>
        CreatePathsFromStrings(System.IO.Directory.GetFiles(path.pathString, searchPattern, Convert(searchOption)));

    private static SystemPath[] CreatePathsFromStrings(string[] texts) => Array.ConvertAll(texts, text => new SystemPath(text));

    private static System.IO.SearchOption Convert(SearchOption searchOption) => searchOption switch
    {
        SearchOption.AllDirectories => System.IO.SearchOption.AllDirectories,
        SearchOption.TopDirectoryOnly => System.IO.SearchOption.TopDirectoryOnly,
        _ => throw new InvalidOperationException("Unexpected search option"),
    };
}

public class DirectoryInfo(SystemPath path)
{
    /// <summary>
    /// The system's object remembers the state it first read, so Exists and Attributes may lag
    /// behind later changes made elsewhere.
    /// </summary>
    private readonly System.IO.DirectoryInfo info = new(path.pathString);

    public bool Exists => info.Exists;

    public FileAttributes Attributes
    {
        get => File.ConvertToFileAttributes(info.Attributes);
        // Replaces the whole set of attributes; to add one, combine it with the current value.
        set => info.Attributes = File.ConvertToSystemFileAttributes(value);
    }
}
