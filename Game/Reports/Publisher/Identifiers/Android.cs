using Halvik;

namespace Brivant.Identifiers;

/// <summary>What the phone calls itself. Each id is random, drawn once for this installation, and may be missing.</summary>
public static class Android
{
    public const string Plugin = "com.tolvarent.identifiers.Plugin";

    public static string? GetAndroidId() => JavaBridge.Here.CallStatic(Plugin, "getAndroidId", GetContext()) as string;

    public static Task<string?> GetPersistentUuidAsync() => Ask("getPersistentUuidAsync");
    public static Task<string?> GetAmidAsync() => Ask("getAmidAsync");
    public static Task<string?> GetAppSetIdAsync() => Ask("getAppSetIdAsync");
    public static Task<string?> GetGaidAsync() => Ask("getGaidAsync");

    /// <summary>The application as the phone knows it. A desktop has none, and what answers here needs none.</summary>
    public static object? GetContext() => null;

    private static Task<string?> Ask(string method) => JavaBridge.Here.CallStatic(Plugin, method, GetContext()) is IJavaObject task
        ? AwaitableHelper.FromTask(JavaTaskWrapper.ToTask<string>(task))
        : Task.FromException<string?>(new NotSupportedException($"This device has no '{method}'."));
}
