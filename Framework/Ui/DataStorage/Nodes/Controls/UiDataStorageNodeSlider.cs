namespace Halvik.Ui;

public class UiDataStorageNodeSlider : UiDataStorageNode
{
    public BooleanValue pressEnabled = new();

    /// <summary>The range counts when the slider is set up; later changes don't reach it.</summary>
    public FloatValue maximumValue = new();
    public FloatValue minimumValue = new();
    public FloatValue value = new();

    public event Action<float>? valueChangedAction;

    public void OnSliderChanged(float newValue)
    {
        value.Value = newValue;
        valueChangedAction?.Invoke(newValue);
    }
}
