/*
 * Gives the node the element's BoxTransform itself under an id, so Refresh has no values to copy.
 * The registration lasts from Setup to Shutdown, or is dropped and renewed with each disabling and
 * enabling if unregisterWhenDisabled is set.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Hands its element's box to the game.</summary>
public class UiRectTransformPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeRectTransform? rectTransformData;
    public string id = "";
    public bool unregisterWhenDisabled;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => rectTransformData;

    public override void Register(UiDataStorageNode node) => rectTransformData = (UiDataStorageNodeRectTransform)node;

    public override void Refresh()
    {
    }

    protected override bool Setup()
    {
        // The id is the key for both registering and unregistering, so an empty one refuses the
        // setup.
        if (rectTransformData == null || string.IsNullOrEmpty(id))
            return false;
        rectTransformData.RegisterInstance((BoxTransform)Transform, id);
        return true;
    }

    protected override void Shutdown()
    {
        rectTransformData!.UnregisterInstance(id);
        base.Shutdown();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Setup makes the first registration; before it has succeeded, the node may still be null
        // here.
        if (WasSetup && unregisterWhenDisabled)
            rectTransformData!.RegisterInstance((BoxTransform)Transform, id);
    }

    protected override void OnDisabled()
    {
        if (WasSetup && unregisterWhenDisabled)
            rectTransformData!.UnregisterInstance(id);
        base.OnDisabled();
    }
}
