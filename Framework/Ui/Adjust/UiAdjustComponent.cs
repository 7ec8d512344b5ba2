using Engine;

namespace Halvik.Ui.UiAdjust;

public enum UiAdjustDisplayType
{
    /// <summary>All of the screen can be used.</summary>
    None = 0,
    /// <summary>A notch or round corners take a part of it.</summary>
    iPhoneX = 1,
}

/// <summary>Changes its element for certain screens.</summary>
public abstract class UiAdjustComponent : HostBehaviour
{
    public abstract void AdjustUi(UiAdjustDisplayType adjustType, ScreenOrientation screenOrientation);
}

/// <summary>
/// Always begins with the designed value, which it remembers when it is made, and adds the first entry that fits the screen exactly.
/// What others write to the element later is overwritten.
/// </summary>
public abstract class UiAdjustGeneric<T> : UiAdjustComponent
{
    private T unadjustedValue = default!;

    public class AdjustInfo : IRecord
    {
        public UiAdjustDisplayType adjustType = UiAdjustDisplayType.iPhoneX;
        public ScreenOrientation screenOrientation;
        public T adjustDelta = default!;
    }

    protected abstract IEnumerable<AdjustInfo> AdjustInfos { get; }
    protected abstract void CacheUiComponent();
    protected abstract T CurrentUiValue { get; }
    protected abstract void SetUiValue(T value);
    protected abstract void ApplyAdjustDelta(T delta);

    public override void AdjustUi(UiAdjustDisplayType adjustType, ScreenOrientation screenOrientation)
    {
        SetUiValue(unadjustedValue);
        if (AdjustInfos.FirstOrDefault(info => info.adjustType == adjustType && info.screenOrientation == screenOrientation) is { } fitting)
            ApplyAdjustDelta(fitting.adjustDelta);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CacheUiComponent();
        unadjustedValue = CurrentUiValue;
    }
}
