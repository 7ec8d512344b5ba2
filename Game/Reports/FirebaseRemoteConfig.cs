/*
 * Waits for Firebase to become available, then subscribes to setting updates and fetches once.
 * Fetched values come into force only when they are activated, after that fetch or after each
 * update that arrives without an error. Failures are logged and leave the game running.
 */
using Engine;
using Halvik;

namespace Template;

/// <summary>Keeps the settings that were changed after the game was shipped up to date, for whoever asks Firebase for one.</summary>
public class FirebaseRemoteConfig : Manager
{
    /// <summary>
    /// Null until Firebase has been activated. A fetch before that fails inside its try block and
    /// is only logged.
    /// </summary>
    private IFirebaseRemoteConfig? config;

    public string IsInterstitialsActiveKey { get; set; } = "InterstitialsActive_";
    public string InterstitialsFrequencyKey { get; set; } = "InterstitialFrequency_";
    public string OneDayAdvertsKey { get; set; } = "OneDayAdverts_";

    protected override void OnInitialise()
    {
        base.OnInitialise();
        var firebase = Initialiser!.AcquireManager<FirebaseManager>();
        firebase.RegisterActivation(available =>
        {
            // The activation may arrive after this component was destroyed, and OnDestroyed could
            // then no longer unsubscribe.
            if (available && this.Live is not null)
                InitializeConfig(firebase.Firebase!.RemoteConfig);
        });
    }

    protected override void OnDestroyed()
    {
        if (config is not null)
            config.OnConfigUpdateListener -= ConfigUpdateListenerEventHandler;
        base.OnDestroyed();
    }

    private void InitializeConfig(IFirebaseRemoteConfig remoteConfig)
    {
        config = remoteConfig;
        config.OnConfigUpdateListener += ConfigUpdateListenerEventHandler;
        // Nobody awaits this task, so FetchDataAsync has to catch its own exceptions; the same
        // holds for Activate.
        _ = FetchDataAsync();
    }

    /// <summary>Without new values, those from before stay.</summary>
    public async Task FetchDataAsync()
    {
        try
        {
            // Zero is the age up to which cached values would do, so this asks the server each
            // time.
            await config!.FetchAsync(TimeSpan.Zero);
            if (config.LastFetchSucceeded)
                await config.ActivateAsync();
        }
        catch (Exception exception)
        {
            Host.Log.Info($"No new settings: {exception.Message}");
        }
    }

    private void ConfigUpdateListenerEventHandler(string? error)
    {
        if (error is null)
            _ = Activate();
    }

    private async Task Activate()
    {
        try
        {
            await config!.ActivateAsync();
        }
        catch (Exception exception)
        {
            Host.Log.Info($"New settings could not be taken over: {exception.Message}");
        }
    }
}
