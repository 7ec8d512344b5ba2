namespace Halvik;

/// <summary>The project at Firebase that measures the game. Whoever uses it waits for <see cref="FirebaseManager"/> first.</summary>
public interface IFirebase
{
    /// <summary>Finds out whether everything it needs is on the device. It ends on a worker.</summary>
    Task<FirebaseDependencyStatus> CheckAndFixDependenciesAsync();

    /// <summary>None when the application is not known there.</summary>
    IFirebaseAnalytics? DefaultApp { get; }

    IFirebaseCrashlytics Crashlytics { get; }
    IFirebaseRemoteConfig RemoteConfig { get; }
}

public enum FirebaseDependencyStatus
{
    Available,
    UnavailableDisabled,
    UnavailableInvalid,
    UnavailableMissing,
    UnavailablePermission,
    UnavailableUpdateRequired,
    UnavailableUpdating,
    UnavailableOther,
}

public interface IFirebaseAnalytics
{
    void SetAnalyticsCollectionEnabled(bool enabled);
    void SetUserId(string id);
    void SetUserProperty(string name, string value);

    /// <summary>Refuses names that are empty.</summary>
    void LogEvent(string name, IReadOnlyList<FirebaseParameter> parameters);
}

/// <summary>A named text, whole number or real number. An absent text is an empty one: the services that give them leave much out.</summary>
public sealed record FirebaseParameter
{
    public FirebaseParameter(string name, string? value) => (Name, Value) = (name, value ?? "");
    public FirebaseParameter(string name, long value) => (Name, Value) = (name, value);
    public FirebaseParameter(string name, double value) => (Name, Value) = (name, value);

    public string Name { get; }
    public object Value { get; }
}

public interface IFirebaseCrashlytics
{
    bool IsCrashlyticsCollectionEnabled { get; set; }
    void Log(string message);
}

/// <summary>Settings that can be changed after the game was shipped.</summary>
public interface IFirebaseRemoteConfig
{
    /// <summary>New values are there; or the text says why not.</summary>
    event Action<string?>? OnConfigUpdateListener;

    bool LastFetchSucceeded { get; }
    Task FetchAsync(TimeSpan cacheExpiration);
    Task ActivateAsync();
}
