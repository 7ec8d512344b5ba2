/*
 * Blends an element's position and Z rotation from its own defaults towards the node's values by a
 * weight, then reports the resulting place to the node under the element's id. Setup pairs each
 * node value with a default and must succeed before a refresh, as the value holders are null until
 * then. Refresh and OnLateUpdate both go through the abstract RefreshTransform, where a subclass
 * decides whether the shared overload may move the element or only report. OnAnimate renews the
 * defaults from which the blend starts.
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
            // An unchanged angle is not written again, so a refresh at rest leaves the transform's
            // rotation alone.
            if (value != CurrentRotation)
                Transform.EulerAngles = Transform.EulerAngles with { Z = value };
        }
    }

    protected virtual float Weight => transformData!.screenPositionWeight;

    public override void Register(UiDataStorageNode node) => transformData = (UiDataStorageNodeTransform)node;

    public override void Refresh() => RefreshTransform();

    protected abstract void RefreshTransform();

    protected void RefreshTransform(bool allowChanges)
    {
        if (allowChanges)
        {
            var weight = Math.Clamp(Weight, 0, 1);
            // The blend is plain arithmetic on degrees and knows no shorter way round: halfway
            // from 350 to 10 is 180, not 0.
            if (!ignoreRotation)
                CurrentRotation = float.Lerp(rotation.Default, rotation.Value, weight);
            if (!ignoreMovement)
            {
                CurrentScreenPosition = Vector3.Lerp(screenPosition.Default, screenPosition.Value, weight);
                ScaleByDistance();
            }
        }
        // Comes after the move, so the node hears the new place and not the one before it.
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

    protected override void Shutdown()
    {
        transformData!.UnregisterInstance(id);
        base.Shutdown();
    }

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
        // Asks for the registration itself and not for lateRefresh, since that public flag may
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
        // Disabling only registers the element again with false; Shutdown is what removes its id
        // from the node.
        if (WasSetup)
            Report(false);
        base.OnDisabled();
    }

    private void Report(bool isEnabled)
    {
        if (UsesPosition && transformData.Live is { } node)
            node.RegisterInstance(id, isEnabled, CurrentScreenPosition, CurrentScreenRectangle, CurrentRotation);
    }

    private void ScaleByDistance()
    {
        if (transformData!.scaleCamera.Live is not { } camera)
            return;
        var place = screenPosition.Value;
        // World distance between two neighbouring screen points, turned upside down: if they lie
        // 0.5 apart, closeness is 2, and without a curve a multiplier of 3 gives a scale of 6.
        var closeness = 1 / Vector3.Distance(camera.ToWorld(place), camera.ToWorld(place + transformData.scaleOffset));
        if (scaleCurve is { Keys.Count: > 0 })
            closeness = scaleCurve.At(closeness);
        var scale = transformData.scaleMultiplier * closeness;
        // Infinite closeness times a multiplier of 0 is not a number; the element then takes its
        // plain size of 1.
        if (float.IsNaN(scale))
            scale = 1;
        // Two places that coincide: no size follows from that.
        if (float.IsFinite(scale))
            Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}
