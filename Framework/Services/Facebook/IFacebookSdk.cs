namespace Halvik;

/// <summary>Facebook's SDK, as far as the game uses it.</summary>
public interface IFacebookSdk
{
    bool IsInitialised { get; }
    bool IsLoggedIn { get; }

    /// <summary>The text of the present token; empty without a login.</summary>
    string AccessToken { get; }

    void Initialise(Action onComplete);
    void SetAdvertiserTrackingEnabled(bool enabled);
    void SetDataProcessingOptions(string[] options, int country, int state);
    void FetchDeferredAppLink(Action<FacebookResult?> onComplete);
    void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<FacebookResult?> onComplete);

    /// <summary>Reads from the graph of people, such as "/me".</summary>
    void Get(string query, Action<FacebookResult?> onComplete);
}

public sealed record FacebookResult
{
    public string Error { get; init; } = "";
    public bool Cancelled { get; init; }
    public IReadOnlyDictionary<string, object> Entries { get; init; } = new Dictionary<string, object>();
}
