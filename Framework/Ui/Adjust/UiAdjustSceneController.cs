using Engine;
using Halvik.Helper;

namespace Halvik.Ui.UiAdjust;

/// <summary>
/// Lets the elements of its scene step aside for a notch, at the start and whenever the screen turns. It looks for them once, when it is made,
/// and only below active objects.
/// </summary>
public class UiAdjustSceneController : HostBehaviour
{
    /// <summary>Anything but None shows how the panel looks on such a screen.</summary>
    public UiAdjustDisplayType forceAdjustType;

    /// <summary>Somebody else says how the screen lies.</summary>
    public bool hasForcedScreenOrientation;

    private readonly List<UiAdjustComponent> cachedUiAdjustComponents = [];
    private ScreenOrientation lastRecordedScreenOrientation;

    public static bool DeviceIsIPhoneX => DeviceHelper.IsIPhoneX;

    /// <summary>Without a notch everything stays as it is. To take one away again, adjust for <see cref="UiAdjustDisplayType.None"/>.</summary>
    public void RefreshUiPositions()
    {
        if (forceAdjustType != UiAdjustDisplayType.None)
            AdjustUiPositions(forceAdjustType, Host.Device.Orientation);
        else if (DeviceIsIPhoneX)
            AdjustUiPositions(UiAdjustDisplayType.iPhoneX, Host.Device.Orientation);
    }

    public void AdjustUiPositions(UiAdjustDisplayType adjustType, ScreenOrientation screenOrientation)
    {
        foreach (var component in cachedUiAdjustComponents)
        {
            try
            {
                component.Live?.AdjustUi(adjustType, screenOrientation);
            }
            catch (Exception exception)
            {
                // One that lacks its element must not keep the others below the notch.
                Host.Faults.Report(exception, component, nameof(AdjustUiPositions));
            }
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        hasForcedScreenOrientation = false;
        lastRecordedScreenOrientation = Host.Device.Orientation;
        foreach (var root in Object.Scene!.Roots)
            root.GetAllBelow(cachedUiAdjustComponents);
    }

    protected override void StartHook() => RefreshUiPositions();

    protected override void FrameHook()
    {
        if (hasForcedScreenOrientation || Host.Device.Orientation == lastRecordedScreenOrientation)
            return;
        RefreshUiPositions();
        lastRecordedScreenOrientation = Host.Device.Orientation;
    }
}
