using Engine;

namespace Halvik;

/// <summary>
/// Asks the phone once for its advertising identifier, and whether it may be used to follow the player. Ends with the answer.
/// </summary>
public sealed class AdvertisingIdentifier : HostBehaviour
{
    private const string ObjectName = "AdvertisingIdentifier";
    private const string JavaClass = "com.halvik.advertisingidentifier.AdvertisingIdentifier";

    /// <summary>A lost answer would otherwise keep everybody waiting until the end of the game.</summary>
    private const double PatienceSeconds = 10;

    private double askedAt;
    private bool completed;

    /// <summary>The identifier, whether tracking is allowed, and what went wrong.</summary>
    public event Action<string, bool, string>? HasCompleted;

    public static bool Request(Action<string, bool, string> onComplete)
    {
        var request = new AdvertisingIdentifier();
        request.HasCompleted += onComplete;
        Host.Scenes.Persistent.Place(new SceneObject(ObjectName) { request });
        return true;
    }

    protected override void StartHook()
    {
        askedAt = Host.Clock.Real;
        JavaBridge.Here.CallStatic(JavaClass, "Request");
    }

    protected override void FrameHook()
    {
        if (Host.Clock.Real - askedAt >= PatienceSeconds)
            Complete("", false, "The device did not answer.");
    }

    // ---- What the plug-in answers, by name ----

    public void OnAvailable(string id) => Complete(id, true, "");
    public void OnLimited(string id) => Complete(id, false, "");
    public void OnUnavailable(string error) => Complete("", false, error);

    public void Log(string message)
    {
        // Only of interest to the plug-in's makers.
    }

    private void Complete(string id, bool tracking, string error)
    {
        if (completed)
            return;
        completed = true;
        // Gone at once, so that an answer that comes next reaches the next request.
        Object.Active = false;
        Object.Destroy();
        HasCompleted?.Invoke(id, tracking, error);
    }
}
