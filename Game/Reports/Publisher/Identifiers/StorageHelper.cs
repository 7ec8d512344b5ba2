/*
 * Asks the Java side for free disk space and turns a failed call into a reported fault and a null,
 * so callers need no catch of their own.
 */
using Engine;
using Halvik;

namespace Brivant.Utils.Runtime;

public static class StorageHelper
{
    public const string JavaClass = "com.tolvarent.utils.StorageHelper";

    /// <summary>Free space where the game keeps its data; null if nobody knows.</summary>
    public static ulong? AvailableBytesInPersistentDataPath()
    {
        try
        {
            // Only a long of zero or more counts: 0 stays 0, while -1, null or another type gives
            // null.
            return JavaBridge.Here.CallStatic(JavaClass, "availableBytesInPersistentDataPath") is long and >= 0 and var bytes ? (ulong)bytes : null;
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, JavaClass, "asking for free space");
            return null;
        }
    }
}
