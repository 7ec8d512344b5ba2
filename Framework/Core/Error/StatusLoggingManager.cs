namespace Halvik;

/// <summary>What a crash report should say about the player and the moment.</summary>
public interface IStatusLogging
{
    void SetKeyValue(string key, object? value);
    void Log(string message);
    void SetUserIdentifier(string userId);
    void SetUsername(string username);
    void SetUserEmailAddress(string emailAddress);
}

public class StatusLoggingManager : Manager, IStatusLogging
{
    private DummyStatusLogging? handler;

    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        if (firstActivation)
            handler = new DummyStatusLogging();
    }

    public void SetKeyValue(string key, object? value) => handler?.SetKeyValue(key, value);
    public void Log(string message) => handler?.Log(message);
    public void SetUserIdentifier(string userId) => handler?.SetUserIdentifier(userId);
    public void SetUsername(string username) => handler?.SetUsername(username);
    public void SetUserEmailAddress(string emailAddress) => handler?.SetUserEmailAddress(emailAddress);
}

/// <summary>Keeps the status and tells nobody.</summary>
public class DummyStatusLogging : IStatusLogging, IDebugLogType
{
    private readonly Dictionary<string, string> valuesByKey = [];

    public IReadOnlyDictionary<string, string> Values => valuesByKey;
    public string? UserIdentifier { get; private set; }
    public string? Username { get; private set; }
    public string? UserEmailAddress { get; private set; }

    public void SetKeyValue(string key, object? value)
    {
        if (value is null)
            valuesByKey.Remove(key);
        else
            valuesByKey[key] = value.ToString() ?? "";
    }

    public void Log(string message)
    {
    }

    public void SetUserIdentifier(string userId) => UserIdentifier = userId;
    public void SetUsername(string username) => Username = username;
    public void SetUserEmailAddress(string emailAddress) => UserEmailAddress = emailAddress;
}
