using System.Numerics;
using Engine;

namespace Halvik.Ui.UiAdjust;

public abstract class UiAdjustFloat : UiAdjustGeneric<float>
{
    public AdjustInfoFloat[] adjustInfos = [];

    public class AdjustInfoFloat : AdjustInfo;

    protected override IEnumerable<AdjustInfo> AdjustInfos => adjustInfos;
}

public abstract class UiAdjustVector3 : UiAdjustGeneric<Vector3>
{
    public AdjustInfoVector3[] adjustInfos = [];

    private BoxTransform? cachedRectTransform;

    public class AdjustInfoVector3 : AdjustInfo;

    protected BoxTransform Box => cachedRectTransform!;
    protected override IEnumerable<AdjustInfo> AdjustInfos => adjustInfos;
    protected override void CacheUiComponent() => cachedRectTransform = Transform as BoxTransform;
}

/// <summary>Moves an element, counted from its anchors.</summary>
public class UiAdjustAnchoredPosition : UiAdjustVector3
{
    protected override Vector3 CurrentUiValue => new(Box.AnchoredPosition, 0);
    protected override void SetUiValue(Vector3 value) => Box.AnchoredPosition = new(value.X, value.Y);
    protected override void ApplyAdjustDelta(Vector3 delta) => Box.AnchoredPosition += new Vector2(delta.X, delta.Y);
}

public class UiAdjustLocalPosition : UiAdjustVector3
{
    protected override Vector3 CurrentUiValue => Box.LocalPosition;
    protected override void SetUiValue(Vector3 value) => Box.LocalPosition = value;
    protected override void ApplyAdjustDelta(Vector3 delta) => Box.LocalPosition += delta;
}

/// <summary>Makes an element higher or lower.</summary>
public class UiAdjustRectHeight : UiAdjustFloat
{
    private BoxTransform? cachedRectTransform;

    protected override void CacheUiComponent() => cachedRectTransform = Transform as BoxTransform;
    protected override float CurrentUiValue => cachedRectTransform!.SizeDelta.Y;
    protected override void SetUiValue(float value) => cachedRectTransform!.SizeDelta = cachedRectTransform.SizeDelta with { Y = value };
    protected override void ApplyAdjustDelta(float delta) => SetUiValue(CurrentUiValue + delta);
}

/// <summary>Chooses whether a canvas follows the width or the height. The entry's value is taken as it is, not added.</summary>
public class UiAdjustCanvasScalerWidthHeightMatch : UiAdjustFloat
{
    private CanvasScaler? cachedCanvasScaler;

    protected override void CacheUiComponent() => cachedCanvasScaler = Object.Get<CanvasScaler>();
    protected override float CurrentUiValue => cachedCanvasScaler!.matchHeight;
    protected override void SetUiValue(float value) => cachedCanvasScaler!.matchHeight = value;
    protected override void ApplyAdjustDelta(float delta) => SetUiValue(delta);
}

/// <summary>Distances of the edges from their anchors.</summary>
public readonly record struct AnchorInfo(float left, float right, float top, float bottom);

/// <summary>Moves the edges of an element one by one.</summary>
public class UiAdjustUiAnchor : UiAdjustGeneric<AnchorInfo>
{
    public AdjustInfoAnchor[] adjustInfos = [];

    private BoxTransform? cachedRectTransform;

    public class AdjustInfoAnchor : AdjustInfo;

    protected override IEnumerable<AdjustInfo> AdjustInfos => adjustInfos;
    protected override void CacheUiComponent() => cachedRectTransform = Transform as BoxTransform;

    protected override AnchorInfo CurrentUiValue
    {
        get
        {
            var (low, high) = (cachedRectTransform!.OffsetMinimum, cachedRectTransform.OffsetMaximum);
            return new(low.X, high.X, high.Y, low.Y);
        }
    }

    protected override void SetUiValue(AnchorInfo value)
    {
        cachedRectTransform!.OffsetMinimum = new(value.left, value.bottom);
        cachedRectTransform.OffsetMaximum = new(value.right, value.top);
    }

    protected override void ApplyAdjustDelta(AnchorInfo delta)
    {
        cachedRectTransform!.OffsetMinimum += new Vector2(delta.left, delta.bottom);
        cachedRectTransform.OffsetMaximum += new Vector2(delta.right, delta.top);
    }
}

/// <summary>Swaps the clip that brings an element in. The other one goes on from the same moment.</summary>
public class UiAdjustAnimation : UiAdjustGeneric<AnimationClip?>
{
    public AdjustInfoAnimationClip[] adjustInfos = [];

    private ClipPlayer? animationComponent;
    private UiAnimatePopulator? uiAnimatePopulator;
    private AnimationClip? current;

    public class AdjustInfoAnimationClip : AdjustInfo;

    protected override IEnumerable<AdjustInfo> AdjustInfos => adjustInfos;
    protected override AnimationClip? CurrentUiValue => current;

    protected override void CacheUiComponent()
    {
        (animationComponent, uiAnimatePopulator) = (Object.Get<ClipPlayer>(), Object.Get<UiAnimatePopulator>());
        current = animationComponent.Live?.clips.FirstOrDefault();
    }

    protected override void SetUiValue(AnimationClip? value) => ApplyAdjustDelta(value);

    protected override void ApplyAdjustDelta(AnimationClip? delta)
    {
        if (delta is null)
            return;
        current = delta;
        var player = animationComponent!;
        var state = player[delta.Name] ?? throw new InvalidOperationException($"'{player.Path}' has no clip '{delta.Name}'.");
        // It shows its own clip in every frame, so it must know of the other one.
        if (uiAnimatePopulator.Live is UiAnimatePopulatorSingleClip shown)
        {
            shown.SetClip(delta);
            return;
        }
        player.Play(delta.Name);
        state.NormalisedTime = uiAnimatePopulator!.NormalizedPlaybackTime;
        player.Sample();
    }
}
