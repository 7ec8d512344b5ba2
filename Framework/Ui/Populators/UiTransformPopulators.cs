/*
 * Links elements of the screen or the world to nodes that hold places, turns, rectangles or
 * offsets. UiBaseTransformPopulator blends from the element's own place to the node's by a weight,
 * then reports the outcome back under an id; its two subclasses supply the conversion between
 * element and screen. The remaining populators are independent: some write the node's values to
 * the element, some hand the element's place or box to the node, and the screen position ones do
 * both. Setup captures defaults from the element before Refresh moves it, so Refresh relies on
 * Setup having returned true.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Moves an element to where its node says, and tells the node where the element is.</summary>
public abstract class UiBaseTransformPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeTransform? transformData;
    public bool ignoreMovement;
    public bool ignoreRotation;

    /// <summary>Under which the node knows this element; without one it stays unknown.</summary>
    public string id = "";

    /// <summary>From the closeness to the node's camera to the element's size.</summary>
    public Curve? scaleCurve;

    /// <summary>Also moves after all updates of a frame, so that nothing lags behind what it follows.</summary>
    public bool lateRefresh = true;

    private Vector3Value screenPosition = null!;
    private FloatValue rotation = null!;

    public override UiDataStorageNode? Node => transformData;

    protected virtual Vector3 DefaultScreenPosition => CurrentScreenPosition;
    protected virtual float DefaultRotation => CurrentRotation;
    protected virtual bool UsesPosition => !string.IsNullOrEmpty(id);
    protected virtual Vector3 CurrentScreenPosition { get => Transform.Position; set => Transform.Position = value; }
    protected abstract RectArea CurrentScreenRectangle { get; set; }

    protected virtual float CurrentRotation
    {
        get => Transform.EulerAngles.Z;
        set
        {
            // Writes only on a real change, and keeps the X and Y angles as they are.
            if (value != CurrentRotation)
                Transform.EulerAngles = Transform.EulerAngles with { Z = value };
        }
    }

    /// <summary>
    /// Despite the name of the node's field, this weight blends the rotation as well as the
    /// position.
    /// </summary>
    protected virtual float Weight => transformData!.screenPositionWeight;

    public override void Register(UiDataStorageNode node) => transformData = (UiDataStorageNodeTransform)node;

    public override void Refresh() => RefreshTransform();

    protected abstract void RefreshTransform();

    /// <summary>
    /// The shared step behind the subclasses' own RefreshTransform. A weight of 0 keeps the default
    /// and 1 takes the node's value; others are clamped into that range. With a default of 10, a
    /// value of 30 and a weight of 0.25 the result is 15. Without allowChanges the element is only
    /// reported.
    /// </summary>
    protected void RefreshTransform(bool allowChanges)
    {
        if (allowChanges)
        {
            var weight = Math.Clamp(Weight, 0, 1);
            if (!ignoreRotation)
                CurrentRotation = float.Lerp(rotation.Default, rotation.Value, weight);
            if (!ignoreMovement)
            {
                CurrentScreenPosition = Vector3.Lerp(screenPosition.Default, screenPosition.Value, weight);
                ScaleByDistance();
            }
        }
        // Comes after the movement, so that the node learns the new place and not the previous
        // one.
        Report(true);
    }

    protected override bool Setup()
    {
        if (transformData == null)
            return false;
        screenPosition = new Vector3Value(transformData.screenPosition, DefaultScreenPosition);
        rotation = new FloatValue(transformData.rotation, DefaultRotation);
        return true;
    }

    /// <summary>
    /// Takes the id off the node, which would otherwise still list an element that has gone.
    /// </summary>
    protected override void Shutdown()
    {
        transformData!.UnregisterInstance(id);
        base.Shutdown();
    }

    /// <summary>
    /// Takes the element's present place and turn as the new defaults. Otherwise the next refresh
    /// would blend from the old ones and, at any weight below 1, pull the element back towards
    /// them.
    /// </summary>
    protected override void OnAnimate()
    {
        base.OnAnimate();
        screenPosition.UpdateDefault(DefaultScreenPosition);
        rotation.UpdateDefault(DefaultRotation);
    }

    protected override void RegisterForUpdate()
    {
        base.RegisterForUpdate();
        if (lateRefresh)
            RegisterForUpdate(UpdateType.LateUpdate);
    }

    protected override void UnregisterForUpdate()
    {
        base.UnregisterForUpdate();
        // Asks for the registration itself and not for lateRefresh, because that public field may
        // have changed since registering.
        if (IsRegisteredForUpdate(UpdateType.LateUpdate))
            UnregisterForUpdate(UpdateType.LateUpdate);
    }

    protected override UpdateState OnLateUpdate()
    {
        RefreshTransform();
        return UpdateState.Updating;
    }

    protected override void OnDisabled()
    {
        // The node still gets the last place, but marked as not enabled. Before Setup there is
        // nothing to report.
        if (WasSetup)
            Report(false);
        base.OnDisabled();
    }

    private void Report(bool isEnabled)
    {
        // Elements without an id are skipped, as is a node that is no longer live, which can
        // happen while things are being torn down.
        if (UsesPosition && transformData.Live is { } node)
            node.RegisterInstance(id, isEnabled, CurrentScreenPosition, CurrentScreenRectangle, CurrentRotation);
    }

    /// <summary>
    /// Sizes the element by how far apart two screen points, scaleOffset from each other, lie in
    /// the world. At a distance of 4 the closeness is 0.25, and a multiplier of 2 makes the scale
    /// 0.5. A curve with keys reshapes the closeness before the multiplier applies. Without a
    /// scaleCamera the size stays untouched.
    /// </summary>
    private void ScaleByDistance()
    {
        if (transformData!.scaleCamera.Live is not { } camera)
            return;
        // The node's own place counts here, not the one blended by the weight.
        var place = screenPosition.Value;
        var closeness = 1 / Vector3.Distance(camera.ToWorld(place), camera.ToWorld(place + transformData.scaleOffset));
        if (scaleCurve is { Keys.Count: > 0 })
            closeness = scaleCurve.At(closeness);
        var scale = transformData.scaleMultiplier * closeness;
        // Without a curve, coinciding points give an infinite closeness. A multiplier of 0 turns
        // that into NaN and so into scale 1; with any other finite multiplier it stays infinite,
        // and the element keeps its last size.
        if (float.IsNaN(scale))
            scale = 1;
        // Two places that coincide: no size follows from that.
        if (float.IsFinite(scale))
            Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}

public class UiTransformPopulator : UiBaseTransformPopulator
{
    /// <summary>Covers the node's rectangle instead of going to its position.</summary>
    public bool moveRectangle;
    public Canvas? canvas;

    /// <summary>Lays everything out before telling the place, so that it is the place of this very frame.</summary>
    public bool forceUpdateCanvases;

    private RectangleValue screenRectangle = null!;

    private BoxTransform Box => (BoxTransform)Transform;

    /// <summary>
    /// Reads the place only after a full layout, whatever forceUpdateCanvases says, since a place
    /// from an unfinished layout would become the default. Setup and OnAnimate both ask for it, so
    /// each pays for a layout of everything.
    /// </summary>
    protected override Vector3 DefaultScreenPosition
    {
        get
        {
            Canvas.UpdateAll();
            return CurrentScreenPosition;
        }
    }

    /// <summary>The element's own rectangle, not its place on the screen.</summary>
    protected virtual RectArea DefaultScreenRectangle => Box.Area;

    /// <summary>
    /// Flat on the screen: Z reads as 0 and is dropped on writing.
    /// </summary>
    protected override Vector3 CurrentScreenPosition
    {
        get => new(Box.GetScreenPosition(canvas), 0);
        set => Box.SetScreenPosition(canvas, new Vector2(value.X, value.Y));
    }

    protected override RectArea CurrentScreenRectangle
    {
        get => Box.GetScreenRectangle(canvas);
        set => Box.SetScreenRectangle(canvas, value);
    }

    protected override void RefreshTransform()
    {
        // Without an id nothing is reported, so the cost of the layout is spared.
        if (UsesPosition && forceUpdateCanvases)
            Canvas.UpdateAll();
        if (!ignoreMovement && moveRectangle)
            CurrentScreenRectangle = screenRectangle.Value;
        // In rectangle mode the base may not change anything, or it would move the element off the
        // rectangle just set. Weight, rotation and scaling by distance therefore have no effect in
        // that mode.
        RefreshTransform(!moveRectangle);
    }

    protected override bool Setup()
    {
        // The type is checked first because the base's Setup already reads the default position,
        // which casts the transform to a BoxTransform.
        if (Transform.Live is not BoxTransform || !base.Setup())
            return false;
        screenRectangle = new RectangleValue(transformData!.screenRectangle, DefaultScreenRectangle);
        return true;
    }

    protected override void OnAnimate()
    {
        base.OnAnimate();
        screenRectangle.UpdateDefault(DefaultScreenRectangle);
    }
}

/// <summary>Moves a thing of the world to a place on the screen of its camera.</summary>
public class Ui3dTransformPopulator : UiBaseTransformPopulator
{
    [Needed] public Camera? ui3dCamera;

    /// <summary>
    /// Here Z is handed on in both directions, so the node's place also carries the depth that the
    /// camera converts.
    /// </summary>
    protected override Vector3 CurrentScreenPosition
    {
        get => ui3dCamera!.ToScreen(Transform.Position);
        set => Transform.Position = ui3dCamera!.ToWorld(value);
    }

    /// <summary>
    /// A thing of the world has no rectangle on the screen here: the node receives the default
    /// value, and writing one does nothing.
    /// </summary>
    protected override RectArea CurrentScreenRectangle
    {
        get => default;
        set { }
    }

    protected override void RefreshTransform() => RefreshTransform(true);

    /// <summary>
    /// The camera is tested first, as the base's Setup already converts the current position
    /// through it.
    /// </summary>
    protected override bool Setup() => ui3dCamera != null && base.Setup();
}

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
        // A node without a place is given the element's own, so that from here on node and element
        // agree and the wrapper's default equals the node's value.
        value.Value = value.Assigned ? value.Value : Transform.Position;
        screenPosition = new Vector3Value(value, value.Value);
        return true;
    }

    /// <summary>
    /// Observes the wrapper that Setup created, so this may only be called after a successful
    /// Setup.
    /// </summary>
    protected override void RegisterObservers() => RegisterForObservation(screenPosition);
    protected override void UnregisterObservers() => UnregisterForObservation(screenPosition);

    /// <summary>
    /// The way back: when the box changes, the element's place is written into the node.
    /// </summary>
    protected override void BoxHook()
    {
        // Sizes also change while the panel is being put together; that place is not meant.
        if (WasSetup && screenPositionData.Live is { } node)
            node.screenPosition.Value = Transform.Position;
    }
}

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
        // Replaces all three angles, so any tilt about X or Y is set to 0.
        Transform.EulerAngles = new Vector3(0, 0, rotation.Value);
    }

    protected override bool Setup()
    {
        if (screenPositionAndRotationData == null)
            return false;
        var (place, turn) = (screenPositionAndRotationData.screenPosition, screenPositionAndRotationData.rotation);
        // Place and turn are filled in separately: a node that knows only one of them keeps it and
        // takes the other from the element.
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
        // Waits for Setup, since a change of the box before it would store a place in the node
        // that Setup would then take as assigned.
        if (WasSetup && screenPositionAndRotationData.Live is { } node)
            node.screenPosition.Value = Transform.Position;
    }
}

/// <summary>Tells where its element is when it starts and whenever it is switched on.</summary>
public class UiScreenRectanglePopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeScreenRectangle? screenRectangleData;
    public Canvas? canvas;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => screenRectangleData;

    public override void Register(UiDataStorageNode node) => screenRectangleData = (UiDataStorageNodeScreenRectangle)node;

    /// <summary>
    /// Data flows only from the element to the node here. The cast relies on Setup having refused
    /// any other kind of transform.
    /// </summary>
    public override void Refresh() => screenRectangleData!.screenRectangle.Value = ((BoxTransform)Transform).GetScreenRectangle(canvas);

    protected override bool Setup() => screenRectangleData != null && Transform.Live is BoxTransform;
}

/// <summary>Hands its element's box to the game.</summary>
public class UiRectTransformPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeRectTransform? rectTransformData;
    public string id = "";
    public bool unregisterWhenDisabled;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => rectTransformData;

    public override void Register(UiDataStorageNode node) => rectTransformData = (UiDataStorageNodeRectTransform)node;

    /// <summary>
    /// Setup gave the node the box itself and not figures read from it, so there is nothing to
    /// copy.
    /// </summary>
    public override void Refresh()
    {
    }

    protected override bool Setup()
    {
        if (rectTransformData == null || string.IsNullOrEmpty(id))
            return false;
        rectTransformData.RegisterInstance((BoxTransform)Transform, id);
        return true;
    }

    /// <summary>
    /// With unregisterWhenDisabled, a shutdown after a disable removes the same id a second time,
    /// so the node has to accept an id it no longer knows.
    /// </summary>
    protected override void Shutdown()
    {
        rectTransformData!.UnregisterInstance(id);
        base.Shutdown();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Brings back what OnDisabled took away. An enable before Setup is skipped, because Setup
        // registers the box itself.
        if (WasSetup && unregisterWhenDisabled)
            rectTransformData!.RegisterInstance((BoxTransform)Transform, id);
    }

    protected override void OnDisabled()
    {
        // Without the flag the box stays known to the node while disabled, until Shutdown.
        if (WasSetup && unregisterWhenDisabled)
            rectTransformData!.UnregisterInstance(id);
        base.OnDisabled();
    }
}

public class UiRectTransformFollowerPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeRectTransformFollower? followerData;
    [Needed] public RectTransformFollower? follower;

    public override UiDataStorageNode? Node => followerData;

    public override void Register(UiDataStorageNode node) => followerData = (UiDataStorageNodeRectTransformFollower)node;

    public override void Refresh()
    {
        // Follows only while the node has a rectangle. Without one the follower is switched off
        // and keeps its previous target, unused until the next refresh that finds one.
        follower!.enabled = followerData!.HasRectangle;
        if (follower.enabled)
            follower.rectangle = followerData.Rectangle;
    }

    protected override bool Setup() => followerData != null && follower != null;
}

/// <summary>Stretches its element over the parent, less the node's offsets.</summary>
public class UiTransformInsetPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeTransformInset? transformInsetData;

    private ElementValue<RectTransformInset> inset = null!;

    public override UiDataStorageNode? Node => transformInsetData;

    public override void Register(UiDataStorageNode node) => transformInsetData = (UiDataStorageNodeTransformInset)node;

    public override void Refresh()
    {
        var box = (BoxTransform)Transform;
        // Anchors at 0 and 1 tie the box to opposite corners of the parent, so the offsets alone
        // set the margins; with both at zero it covers the parent exactly.
        box.AnchorMinimum = Vector2.Zero;
        box.AnchorMaximum = Vector2.One;
        box.Pivot = new Vector2(.5f);
        box.OffsetMinimum = inset.Value.OffsetMinimum;
        box.OffsetMaximum = inset.Value.OffsetMaximum;
    }

    protected override bool Setup()
    {
        if (transformInsetData == null)
            return false;
        // The default is built from the box as it stands, so this has to happen before Refresh
        // overwrites its offsets.
        inset = new ElementValue<RectTransformInset>(transformInsetData.inset, new RectTransformInset((BoxTransform)Transform));
        return true;
    }
}
