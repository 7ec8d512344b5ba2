using Engine;

namespace Halvik.Ui;

/// <summary>Keeps an element at a place of the screen; the element's own place counts until the node has one.</summary>
public class UiScreenPositionPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeScreenPosition? screenPositionData;

    private Vector3Value screenPosition = null!;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => screenPositionData;

    public override void Register(UiDataStorageNode node) => screenPositionData = (UiDataStorageNodeScreenPosition)node;

    public override void Refresh() => Transform.Position = screenPosition.Value;

    protected override bool Setup()
    {
        if (screenPositionData == null)
            return false;
        var value = screenPositionData.screenPosition;
        value.Value = value.Assigned ? value.Value : Transform.Position;
        screenPosition = new Vector3Value(value, value.Value);
        return true;
    }

    protected override void RegisterObservers() => RegisterForObservation(screenPosition);
    protected override void UnregisterObservers() => UnregisterForObservation(screenPosition);

    protected override void BoxHook()
    {
        // Sizes also change while the panel is being put together; that place is not meant.
        if (WasSetup && screenPositionData.Live is { } node)
            node.screenPosition.Value = Transform.Position;
    }
}
