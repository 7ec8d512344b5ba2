/*
 * Passes file operations on to System.IO with SystemPath in place of strings. Copy, GetAttributes
 * and SetAttributes run through Translated, which turns the system's FileNotFoundException into
 * the one declared here; the other calls let the system's exceptions through unchanged. The
 * attribute conversions also serve DirectoryInfo.
 */
using Halvik.Io.Path;

namespace Halvik.Io;

/// <summary>
/// Derives from the system's exception of the same name, so a handler for that one catches this
/// too.
/// </summary>
public class FileNotFoundException(System.IO.FileNotFoundException exception)
    : System.IO.FileNotFoundException(exception.Message, exception.FileName, exception.InnerException);

/// <summary>
/// The names must match those in System.IO, because the conversions go by name.
/// </summary>
[Flags]
public enum FileAttributes
{
    Archive = 32,
    Compressed = 2048,
    Device = 64,
    Directory = 16,
    Encrypted = 16384,
    Hidden = 2,
    Normal = 128,
    NotContentIndexed = 8192,
    Offline = 4096,
    ReadOnly = 1,
    ReparsePoint = 1024,
    SparseFile = 512,
    System = 4,
    Temporary = 256,
}

/// <summary>The system's file calls for typed paths.</summary>
public static class File
{
    public static FileStream OpenRead(SystemPath path) => System.IO.File.OpenRead(path.pathString);
    public static byte[] ReadAllBytes(SystemPath path) => System.IO.File.ReadAllBytes(path.pathString);
    public static string ReadAllText(SystemPath path) => System.IO.File.ReadAllText(path.pathString);
    /// <summary>
    /// Does not empty an existing file: writing 3 bytes over a file of 10 leaves the last 7 in
    /// place. WriteAllBytes replaces the whole content.
    /// </summary>
    public static FileStream OpenWrite(SystemPath path) => System.IO.File.OpenWrite(path.pathString);
    public static void WriteAllBytes(SystemPath path, byte[] bytes) => System.IO.File.WriteAllBytes(path.pathString, bytes);
    public static void AppendAllText(SystemPath path, string text) => System.IO.File.AppendAllText(path.pathString, text);
    /// <summary>
    /// The caller has to dispose the writer, or buffered text may not reach the file.
    /// </summary>
    public static StreamWriter AppendText(SystemPath path) => System.IO.File.AppendText(path.pathString);
    public static void WriteAllText(SystemPath path, string text) => System.IO.File.WriteAllText(path.pathString, text);
    /// <summary>
    /// Empties a file that already exists, unlike AppendText.
    /// </summary>
    public static StreamWriter CreateText(SystemPath path) => System.IO.File.CreateText(path.pathString);
    public static bool Exists(SystemPath path) => System.IO.File.Exists(path.pathString);
    /// <summary>
    /// A missing file is no error, but a missing folder is.
    /// </summary>
    public static void Delete(SystemPath path) => System.IO.File.Delete(path.pathString);

    /// <summary>
    /// Without overwrite, an existing destination raises an IOException.
    /// </summary>
    public static void Copy(SystemPath sourcePath, SystemPath destinationPath, bool overwrite) =>
        Translated(() => System.IO.File.Copy(sourcePath.pathString, destinationPath.pathString, overwrite));

    /// <summary>
    /// Does not overwrite: an existing destination raises an IOException.
    /// </summary>
    public static void Move(SystemPath sourcePath, SystemPath destinationPath) =>
        System.IO.File.Move(sourcePath.pathString, destinationPath.pathString);

    /// <summary>
    /// The destination must already exist. It is kept under the backup path, or lost if that is
    /// null.
    /// </summary>
    public static void Replace(SystemPath sourcePath, SystemPath destinationPath, SystemPath? destinationBackupPath) =>
        System.IO.File.Replace(sourcePath.pathString, destinationPath.pathString, destinationBackupPath?.pathString);

    public static FileAttributes GetAttributes(SystemPath path)
    {
        // Translated takes an action without a result, so the value comes out through this local.
        // If the call throws, the default is not returned.
        var attributes = default(FileAttributes);
        Translated(() => attributes = ConvertToFileAttributes(System.IO.File.GetAttributes(path.pathString)));
        return attributes;
    }

    public static void SetAttributes(SystemPath path, FileAttributes attributes) =>
        Translated(() => System.IO.File.SetAttributes(path.pathString, ConvertToSystemFileAttributes(attributes)));

    /// <summary>
    /// Several flags travel as one text: ReadOnly with Hidden becomes "ReadOnly, Hidden", which
    /// Parse reads back as 3.
    /// </summary>
    internal static FileAttributes ConvertToFileAttributes(System.IO.FileAttributes attributes) => Enum.Parse<FileAttributes>(attributes.ToString());
    internal static System.IO.FileAttributes ConvertToSystemFileAttributes(FileAttributes attributes) => Enum.Parse<System.IO.FileAttributes>(attributes.ToString());

    private static void Translated(Action call)
    {
        try
        {
            call();
        }
        catch (System.IO.FileNotFoundException exception)
        {
            // Built from the caught exception, so message, file name and inner exception carry
            // over.
            throw new FileNotFoundException(exception);
        }
    }
}
