/*
 * Keeps the advertising identifier, the stored tracking status and the debug switches that force a
 * privacy region. Refresh runs when the manager initialises and when the game resumes; the answer
 * of AdvertisingIdentifier travels through SafeInvoke to SetIdentifier on the main thread, which
 * stores it and calls the registered actions. Between the two, IdentifierReady is false while
 * Identifier still holds the former value.
 */
using Engine;
using Halvik.Analytics;
using Halvik.Extensions;
using Halvik.Helper;

namespace Halvik.Utilities.Adverts;

/// <summary>The phone's advertising identifier, asked for anew at each return, since the player may have changed it.</summary>
public abstract partial class AdvertManager
{
    private const string TrackingStatusKey = "AdvertManager_TrackingStatus";
    private const string DebugForceGdprKey = "AdvertManager_Debug_ForceGDPR";
    private const string DebugForceNonGdprKey = "AdvertManager_Debug_ForceNonGDPR";
    private const string DebugForceCcpaKey = "AdvertManager_Debug_ForceCCPA";
    private const string DebugForceAttKey = "AdvertManager_Debug_ForceATT";

    private bool refreshing;

    public string? Identifier { get; private set; }
    public bool IdentifierReady { get; private set; }
    public bool IdentifierSupported { get; private set; }

    /// <summary>The device allows to follow the player by that identifier.</summary>
    public bool TrackingEnabled { get; private set; }

    public bool UsingTransparencyTracking => false;
    public bool RequestTrackingOnLaunch => false;

    public Tracking TrackingStatus
    {
        get => PlayerPrefsHelper.GetEnumeration(TrackingStatusKey, Tracking.Unknown);
        set
        {
            // An unchanged status raises no event. A new one is stored first, so a listener that
            // reads TrackingStatus sees it.
            if (value == TrackingStatus)
                return;
            PlayerPrefsHelper.SetEnumeration(TrackingStatusKey, value);
            TrackingStatusHasChanged.SafeInvoke(value);
        }
    }

    public bool DebugRequestTracking
    {
        set { }
    }

    public bool DebugForceGdpr
    {
        get => PlayerPrefsHelper.GetBoolean(DebugForceGdprKey);
        set => Force(DebugForceGdprKey, value, DebugForceNonGdprKey, DebugForceCcpaKey);
    }

    public bool DebugForceNonGdpr
    {
        get => PlayerPrefsHelper.GetBoolean(DebugForceNonGdprKey);
        set => Force(DebugForceNonGdprKey, value, DebugForceGdprKey, DebugForceCcpaKey);
    }

    public bool DebugForceCcpa
    {
        get => PlayerPrefsHelper.GetBoolean(DebugForceCcpaKey);
        set => Force(DebugForceCcpaKey, value, DebugForceGdprKey, DebugForceNonGdprKey);
    }

    public bool DebugForceAtt
    {
        get => PlayerPrefsHelper.GetBoolean(DebugForceAttKey);
        set => Force(DebugForceAttKey, value);
    }

    /// <summary>Called at each refresh of the identifier, and now if it is known.</summary>
    public void RegisterIdentifierReadyAction(Action action)
    {
        identifierReadyAction += action;
        if (IdentifierReady)
            action();
    }

    public void UnregisterIdentifierReadyAction(Action action) => identifierReadyAction -= action;

    /// <summary>This platform has no prompt of its own to show.</summary>
    public bool RequestTracking(Action? onComplete) => false;

    public void SetIdentifier(string id, bool tracking)
    {
        Identifier = id;
        TrackingEnabled = tracking;
        // Both flags change before the actions run, so an action finds the identifier ready and
        // may itself cause another refresh.
        IdentifierReady = true;
        refreshing = false;
        identifierReadyAction.SafeInvoke();
    }

    private void Refresh()
    {
        // One question at a time: a resume while the first is still open adds no second.
        // AdvertisingIdentifier gives up after 10 seconds and answers by itself, which ends the
        // wait.
        if (refreshing)
            return;
        IdentifierReady = false;
        refreshing = true;
        IdentifierSupported = AdvertisingIdentifier.Request((id, tracking, _) => SafeInvoke(id, tracking, SetIdentifier));
    }

    /// <summary>
    /// Writes one switch, deletes those that contradict it, and quits the game. The others go even
    /// when the value is false. The flush must come before the quit, so that the change is on
    /// record at the next start.
    /// </summary>
    private static void Force(string key, bool value, params string[] others)
    {
        PlayerPrefsHelper.SetBoolean(key, value);
        foreach (var other in others)
            Host.Preferences.Delete(other);
        Host.Preferences.Flush();
        Host.Quit();
    }
}
