/*
 * Keeps one receiver on a persistent scene object and forwards each address to the initialiser
 * that called Activate last; while none is registered, the address is dropped.
 */
using Engine;

namespace Template;

/// <summary>Takes addresses from the device between scenes and hands them to the initialiser of the moment.</summary>
public class DeepLinkReceiver : Component
{
    private BaseTemplateInitialiser? initialiser;

    public static DeepLinkReceiver? instance
    {
        get => Host.Own<Holder>().Receiver.Live;
        private set => Host.Own<Holder>().Receiver = value;
    }

    public static void Activate(BaseTemplateInitialiser initialiser)
    {
        if (instance == null)
            Host.Scenes.Persistent.Place(new SceneObject(nameof(DeepLinkReceiver)) { (instance = new DeepLinkReceiver()) });
        instance!.initialiser = initialiser;
    }

    public static void Deactivate(BaseTemplateInitialiser initialiser)
    {
        // A leaving initialiser may detach itself only while it is still the current one.
        // Otherwise a late Deactivate would cut off a successor that has already activated.
        if (instance.Live is { } receiver && receiver.initialiser == initialiser)
            receiver.initialiser = null;
    }

    public void RegisterDeviceDeepLink(string url) => initialiser.Live?.RegisterDeviceDeepLink(url);

    private sealed class Holder
    {
        public DeepLinkReceiver? Receiver { get; set; }
    }
}
