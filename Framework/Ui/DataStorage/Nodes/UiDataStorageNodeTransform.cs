/*
 * Exchanges places on the screen between nodes and elements. Elements report under an id through
 * RegisterInstance; the node keeps the last report of each and raises an event. Another node can
 * subscribe to that event with FollowOtherElement and copies the reported place into its own
 * screenPosition or screenRectangle. The subscription has to be undone by UnfollowOtherElement,
 * which OnShutdown also calls. The smaller nodes hand out element boxes by id or hold single
 * values.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>
/// Sends elements to places on the screen, and knows where each of them is. Coins fly by it: they are given a place,
/// and their weight grows from their own place (0) to that one (1). Screen positions are pixels from the lower left corner.
/// </summary>
public class UiDataStorageNodeTransform : UiDataStorageNode
{
    public RectangleValue screenRectangle = new();
    public Vector3Value screenPosition = new();
    public FloatValue rotation = new();

    /// <summary>0 leaves the element where it was designed, 1 puts it where this node says.</summary>
    public float screenPositionWeight = 1;

    /// <summary>Makes the element larger the closer its place is to this camera.</summary>
    public Camera? scaleCamera;
    public Vector3 scaleOffset;
    public float scaleMultiplier;

    /// <summary>
    /// In order of registration. Later reports keep an element's position in it, but one that is
    /// removed and registers again goes to the end.
    /// </summary>
    private readonly OrderedDictionary<string, Instance> instanceMap = [];
    private UiDataStorageNodeTransform? followTransform;
    private FollowMode followMode;
    private Vector3 followScreenOffset;
    private string? followId;

    /// <summary>Raised whenever an element tells where it is, also when nothing has changed.</summary>
    public event Action<string, UiDataStorageNodeTransform>? registerInstanceEvent;

    public enum FollowMode
    {
        Rectangle = 0,
        Position = 1,
    }

    /// <summary>What an element told last.</summary>
    public sealed class Instance
    {
        public bool enabled;
        public Vector3 position;
        public RectArea rectangle;
        public float rotation;
    }

    public bool IsInFollowMode { get; private set; }

    public int InstanceCount => instanceMap.Count;

    /// <summary>
    /// Throws until an element has registered, so ask InstanceCount first. The properties below
    /// that build on it do the same.
    /// </summary>
    public Instance FirstInstance => instanceMap.Count > 0
        ? instanceMap.GetAt(0).Value
        : throw new InvalidOperationException($"No element has registered with '{identifier}' yet.");

    public Vector3 FirstInstancePosition => FirstInstance.position;
    public RectArea FirstInstanceRectangle => FirstInstance.rectangle;
    public float FirstInstanceRotation => FirstInstance.rotation;
    public bool FirstInstanceEnabled => FirstInstance.enabled;
    public bool HasEnabledInstance => TryGetEnabledInstance(out _);

    /// <summary>
    /// The getters by id throw KeyNotFoundException for an id that is not registered.
    /// </summary>
    public Vector3 GetInstancePosition(string id) => instanceMap[id].position;
    public RectArea GetInstanceRectangle(string id) => instanceMap[id].rectangle;
    public bool GetInstanceEnabled(string id) => instanceMap[id].enabled;

    /// <summary>
    /// Finds the enabled element that registered earliest. Disabled ones stay in the map and are
    /// passed over, so this can fail even when InstanceCount is above zero.
    /// </summary>
    public bool TryGetEnabledInstance(out string? id)
    {
        foreach (var (name, instance) in instanceMap)
        {
            if (!instance.enabled)
                continue;
            id = name;
            return true;
        }
        id = null;
        return false;
    }

    public void RegisterInstance(string id, bool enabled, Vector3 position, RectArea rectangle, float screenRotation)
    {
        // Without an id there is no entry and no event.
        if (string.IsNullOrEmpty(id))
            return;
        // One object serves an id until it is unregistered and is overwritten by each report, so a
        // kept reference shows later reports too.
        if (!instanceMap.TryGetValue(id, out var instance))
            instanceMap.Add(id, instance = new Instance());
        (instance.enabled, instance.position, instance.rectangle, instance.rotation) = (enabled, position, rectangle, screenRotation);
        // Comes after the entry is written, because Follow reads the place from the map and not
        // from arguments.
        registerInstanceEvent?.Invoke(id, this);
    }

    public void UnregisterInstance(string id)
    {
        if (!string.IsNullOrEmpty(id))
            instanceMap.Remove(id);
    }

    /// <summary>Takes the place of another node's element from now on; without an id, of its first one.</summary>
    public void FollowOtherElement(UiDataStorageNodeTransform follow, FollowMode mode, Vector3 screenOffset, string? id)
    {
        // Ends an earlier following first. Otherwise, following the same node again would run
        // Follow twice for each report, and reports from a former node would make it throw.
        UnfollowOtherElement();
        (followTransform, followMode, followScreenOffset, followId) = (follow, mode, screenOffset, id);
        // Nothing is copied yet: the place changes with the next report of the followed node.
        follow.registerInstanceEvent += Follow;
        IsInFollowMode = true;
    }

    public void UnfollowOtherElement()
    {
        IsInFollowMode = false;
        // Unsubscribes only from a node that is still live; the reference and the id are cleared
        // either way.
        if (followTransform.Live is { } followed)
            followed.registerInstanceEvent -= Follow;
        followTransform = null;
        followId = null;
    }

    public override void OnShutdown()
    {
        UnfollowOtherElement();
        // Also cuts off the nodes that follow this one; they keep the last place that they were
        // given.
        registerInstanceEvent = null;
        base.OnShutdown();
    }

    private void Follow(string id, UiDataStorageNodeTransform node)
    {
        if (node != followTransform)
            throw new InvalidOperationException("Got and event from a transform that isn't being followed");
        // With an id, reports of other elements are ignored. Without one, a report from any
        // element gets through.
        if (!string.IsNullOrEmpty(followId) && id != followId)
            return;
        // Without an id the place comes from the first element, whoever reported. If A registered
        // before B, a report from B copies A's place once more.
        var followed = string.IsNullOrEmpty(followId) ? node.FirstInstance : node.instanceMap[followId];
        switch (followMode)
        {
            case FollowMode.Position:
                // The offset's Z counts here, unlike in the rectangle mode.
                screenPosition.Value = followed.position + followScreenOffset;
                break;
            case FollowMode.Rectangle:
                var area = followed.rectangle;
                // Shifts X and Y only and leaves the rest of the area as it was. An area at (10,
                // 20) with an offset of (5, -3) moves to (15, 17).
                screenRectangle.Value = area with { X = area.X + followScreenOffset.X, Y = area.Y + followScreenOffset.Y };
                break;
            default:
                throw new ArgumentException("Cannot update transform in this mode: " + followMode);
        }
    }
}

/// <summary>Hands out the very boxes of elements, by their ids.</summary>
public class UiDataStorageNodeRectTransform : UiDataStorageNode
{
    /// <summary>
    /// Holds the boxes themselves and not copies, in order of registration.
    /// </summary>
    private readonly OrderedDictionary<string, BoxTransform> map = [];

    public event Action<BoxTransform, string>? InstanceHasRegistered;

    public BoxTransform FirstInstance => map.Count > 0
        ? map.GetAt(0).Value
        : throw new InvalidOperationException($"No element has registered with '{identifier}' yet.");

    public void RegisterInstance(BoxTransform rectTransform, string id)
    {
        // A second box under the same id replaces the first and keeps its position in the order;
        // the event is raised again.
        map[id] = rectTransform;
        InstanceHasRegistered?.Invoke(rectTransform, id);
    }

    public void UnregisterInstance(string id) => map.Remove(id);

    public bool TryGetInstance(string id, out BoxTransform? rectTransform) => map.TryGetValue(id, out rectTransform);
}

public class UiDataStorageNodeRectTransformFollower : UiDataStorageNode
{
    public UiDataStorageNodeTransform? followedTransform;

    /// <summary>
    /// Throws without a followed node or while no element has registered there; HasRectangle tells
    /// beforehand.
    /// </summary>
    public RectArea Rectangle => followedTransform!.FirstInstanceRectangle;
    public bool HasRectangle => followedTransform.Live is { InstanceCount: > 0 };

    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        followedTransform = referenceMap.Remap(followedTransform);
    }
}

public class UiDataStorageNodeScreenPosition : UiDataStorageNode
{
    public Vector3Value screenPosition = new();
}

/// <summary>
/// Inherits the position, so it can also be used where a plain screen position node is expected.
/// </summary>
public class UiDataStorageNodeScreenRectangle : UiDataStorageNodeScreenPosition
{
    public RectangleValue screenRectangle = new();
}

public class UiDataStorageNodeScreenPositionAndRotation : UiDataStorageNode
{
    public Vector3Value screenPosition = new();
    public FloatValue rotation = new();
}

/// <summary>The offsets of an element's corners from its anchors. Top is the y of the lower corner, bottom that of the upper one.</summary>
public record struct RectTransformInset(float left, float top, float right, float bottom)
{
    /// <summary>
    /// Reads the offsets once. Later changes to the box do not show here, nor do changes here reach
    /// the box.
    /// </summary>
    public RectTransformInset(BoxTransform transform) : this(
        transform.OffsetMinimum.X, transform.OffsetMinimum.Y, transform.OffsetMaximum.X, transform.OffsetMaximum.Y)
    {
    }

    /// <summary>
    /// The lower corner is (left, top): an inset of (10, 20, -10, -40) has its minimum at (10, 20)
    /// and its maximum at (-10, -40).
    /// </summary>
    public Vector2 OffsetMinimum
    {
        readonly get => new(left, top);
        set => (left, top) = (value.X, value.Y);
    }

    public Vector2 OffsetMaximum
    {
        readonly get => new(right, bottom);
        set => (right, bottom) = (value.X, value.Y);
    }
}

public class UiDataStorageNodeTransformInset : UiDataStorageNode
{
    public TransformInsetValue inset = new();
}
