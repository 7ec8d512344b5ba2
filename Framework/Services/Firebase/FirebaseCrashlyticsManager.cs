/*
 * Switches crash collection through the Firebase object that FirebaseManager holds, turning it off
 * at registration and logging a line once Firebase is known to be available.
 */
namespace Halvik;

/// <summary>Collects crash reports, but only while the player allows it.</summary>
public sealed class FirebaseCrashlyticsManager : Manager
{
    public FirebaseManager FirebaseManager { get; set; } = null!;

    public void Enable(bool enabled)
    {
        // While Firebase is null this does nothing, and the choice is not kept for later.
        if (FirebaseManager.Firebase is { } firebase)
            firebase.Crashlytics.IsCrashlyticsCollectionEnabled = enabled;
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        FirebaseManager = Initialiser!.AcquireManager<FirebaseManager>();
        Enable(false);
    }

    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        FirebaseManager.RegisterActivation(available =>
        {
            if (available)
                FirebaseManager.Firebase!.Crashlytics.Log("FirebaseCrashlyticsManager: Activated");
        });
    }
}
