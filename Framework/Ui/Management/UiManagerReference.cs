/*
 * Looks through the loaded scenes for an Initialiser on their roots and takes the first IUiManager
 * it holds. If the initialiser is not yet active, it waits for the activation event, and it drops
 * that subscription once the event has come or the component is destroyed.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Finds the UI manager from anywhere in a scene.</summary>
public class UiManagerReference : Component
{
    private Initialiser? initialiser;

    public IUiManager? UiManager { get; private set; }

    protected override void CreateHook()
    {
        foreach (var scene in Host.Scenes.Loaded)
        {
            initialiser = scene.FindOnRoots<Initialiser>();
            if (initialiser != null)
                break;
        }
        if (initialiser.Live is not { } found)
            return;
        if (found.Activated)
            Find();
        else
            found.InitialiserHasActivated += Find;
    }

    protected override void DestroyHook() => StopWaiting();

    private void Find()
    {
        StopWaiting();
        var managers = initialiser!.GetManagerImplementerList<IUiManager>();
        // Null when the initialiser has no such manager.
        UiManager = managers.Count > 0 ? managers[0] : null;
    }

    private void StopWaiting()
    {
        if (initialiser.Live is { } found)
            found.InitialiserHasActivated -= Find;
    }
}
