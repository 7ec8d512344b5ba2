/*
 * Slides a knob and grows a fill towards the state of a switch node. Initialise notes where both
 * rest, and each Refresh moves sliderAlpha, 0 for off and 1 for on, a step further and places them
 * by it. Feedback hands clicks to the node, which holds the state.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>A knob that slides and a fill that grows with it.</summary>
public class UiSwitchPopulator : UiInteractablePopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeSwitch? switchData;
    public BoxTransform? slider;
    public AspectFitter? fillFitter;

    /// <summary>How far the knob goes, in parts of its own size.</summary>
    public Vector2 sliderOffset;
    public float fillRatio = 1;
    public float slideDuration = .25f;

    private BooleanValue stateValue = null!;
    private Vector2 sliderPosition;
    private float fillAspectRatio, sliderAlpha;

    public override UiDataStorageNode? Node => switchData;
    protected override UiDataStorageNodeInteractable? InteractableData => switchData;

    public override void Register(UiDataStorageNode node) => switchData = (UiDataStorageNodeSwitch)node;

    public override void Refresh()
    {
        base.Refresh();
        var goal = stateValue.Value ? 1f : 0f;
        // The share of the way for the time passed: .05 s of .25 s makes .2, so a full slide takes
        // five such steps. Without a duration it is 1, a jump.
        var way = slideDuration > 0 ? PassedTime / slideDuration : 1;
        sliderAlpha = Math.Clamp(sliderAlpha + Math.Clamp(goal - sliderAlpha, -way, way), 0, 1);
        // A knob 40 wide with an offset of 1 stands 20 from its rest at half way.
        if (slider.Live is { } knob)
            knob.AnchoredPosition = sliderPosition + knob.Size * sliderOffset * sliderAlpha;
        if (fillFitter.Live is { } fill)
            fill.aspect = float.Lerp(fillAspectRatio, fillRatio, sliderAlpha);
    }

    protected override void Initialise()
    {
        base.Initialise();
        stateValue = new BooleanValue(switchData!.state, switchData.DefaultState);
        sliderPosition = slider.Live?.AnchoredPosition ?? default;
        fillAspectRatio = fillFitter.Live?.aspect ?? 0;
    }

    protected override void Feedback()
    {
        if (AcquireClick() is { } click)
            switchData!.OnPressed(click);
    }
}
