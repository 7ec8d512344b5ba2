/*
 * Joins a slider node and a slider in both directions: Refresh writes the node's value, and
 * changes of the slider go back through OnChanged. The range is written just once, in Setup.
 * Shutdown stops the listening if the slider still exists.
 */
using Engine;

namespace Halvik.Ui;

public class UiSliderPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeSlider? sliderData;
    [Needed] public Slider? slider;

    private FloatValue sliderValue = null!;

    public override UiDataStorageNode? Node => sliderData;
    public Slider? SliderComponent => slider;

    public override void Register(UiDataStorageNode node) => sliderData = (UiDataStorageNodeSlider)node;

    public override void Refresh() => slider!.value = sliderValue.Value;

    protected override bool Setup()
    {
        if (slider == null || sliderData == null)
            return false;
        // Built before the range is set, so that it gets the slider's value as designed and not
        // one moved by new limits.
        sliderValue = new FloatValue(sliderData.value, slider.value);
        // Before listening: a new range may move the old value, which is not what the player chose.
        slider.minimum = new FloatValue(sliderData.minimumValue, slider.minimum).Value;
        slider.maximum = new FloatValue(sliderData.maximumValue, slider.maximum).Value;
        slider.Changed += OnChanged;
        return true;
    }

    protected override void Shutdown()
    {
        if (slider.Live is { } widget)
            widget.Changed -= OnChanged;
        base.Shutdown();
    }

    private void OnChanged(float value) => sliderData!.OnSliderChanged(value);
}
