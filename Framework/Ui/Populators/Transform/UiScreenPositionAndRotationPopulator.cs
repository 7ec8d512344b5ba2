/*
 * Keeps an element at the node's screen position and Z rotation, and sends the element's position
 * back to the node from BoxHook. Setup settles the starting values of both sides and wraps them;
 * the two wrapped values are then observed, and Refresh writes them to the transform.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

public class UiScreenPositionAndRotationPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeScreenPositionAndRotation? screenPositionAndRotationData;

    private Vector3Value screenPosition = null!;
    private FloatValue rotation = null!;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => screenPositionAndRotationData;

    public override void Register(UiDataStorageNode node) => screenPositionAndRotationData = (UiDataStorageNodeScreenPositionAndRotation)node;

    public override void Refresh()
    {
        Transform.Position = screenPosition.Value;
        // Sets the whole rotation, so a tilt about X or Y is lost.
        Transform.EulerAngles = new Vector3(0, 0, rotation.Value);
    }

    protected override bool Setup()
    {
        if (screenPositionAndRotationData == null)
            return false;
        var (place, turn) = (screenPositionAndRotationData.screenPosition, screenPositionAndRotationData.rotation);
        // A value the node lacks is filled from the element: with nothing assigned and the element
        // at X 40, the node receives 40 and the first refresh moves nothing.
        place.Value = place.Assigned ? place.Value : Transform.Position;
        turn.Value = turn.Assigned ? turn.Value : Transform.EulerAngles.Z;
        screenPosition = new Vector3Value(place, place.Value);
        rotation = new FloatValue(turn, turn.Value);
        return true;
    }

    protected override void RegisterObservers()
    {
        RegisterForObservation(screenPosition);
        RegisterForObservation(rotation);
    }

    protected override void UnregisterObservers()
    {
        UnregisterForObservation(rotation);
        UnregisterForObservation(screenPosition);
    }

    protected override void BoxHook()
    {
        // Before Setup has run, this would overwrite a position the game had already assigned.
        // Rotation is not sent back.
        if (WasSetup && screenPositionAndRotationData.Live is { } node)
            node.screenPosition.Value = Transform.Position;
    }
}
