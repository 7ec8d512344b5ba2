using System.Numerics;
using Engine;
using Halvik.Ui;
using Halvik.Ui.UiAdjust;

namespace Content.Panels;

/// <summary>
/// A phone that can be turned and given a notch. What stands on its screen steps aside by the same means as on a real one,
/// but only here: the game's own device stays as it is.
/// </summary>
public sealed class ToyPhone : Component
{
    public const float Short = 124, Long = 216, NotchWidth = 56, NotchDepth = 20;

    private const double Turns = .35;

    /// <summary>Quarter turns to the left.</summary>
    private static readonly ScreenOrientation[] ways = [ScreenOrientation.Portrait, ScreenOrientation.LandscapeLeft, ScreenOrientation.PortraitUpsideDown, ScreenOrientation.LandscapeRight];

    [Needed] public UiDataStorageNodeToggle notch = null!;
    [Needed] public UiDataStorageNodeButton turn = null!;
    [Needed] public Box notchBox = null!;
    [Needed] public UiAdjustSceneController controller = null!;

    private int way;

    protected override void CreateHook()
    {
        notch.tickedAction += SetNotch;
        turn.pressedAction += Turn;
    }

    protected override void StartHook()
    {
        controller.hasForcedScreenOrientation = true;
        Show();
    }

    protected override void DestroyHook()
    {
        notch.tickedAction -= SetNotch;
        turn.pressedAction -= Turn;
    }

    private void SetNotch(bool ticked) => Show();

    private void Turn()
    {
        way = (way + 1) % ways.Length;
        var lies = way % 2 == 1;
        ((BoxTransform)Transform).SetSize(lies ? new Vector2(Long, Short) : new Vector2(Short, Long));
        // It still stands as before, and turns to where everything is upright again.
        Transform.LocalRotation = Angles.Turn(0, 0, -90);
        Tween.Rotation(Transform, Quaternion.Identity, Turns).With(Ease.BackOut).InRealTime();
        Show();
    }

    private void Show()
    {
        var hasNotch = notch.ticked.Value;
        notchBox.Active = hasNotch;
        notchBox.BoxTransform.Place(way switch
        {
            0 => Rect.TopCentre(NotchWidth, NotchDepth),
            1 => Rect.Left(0, NotchDepth, NotchWidth),
            2 => Rect.BottomCentre(NotchWidth, NotchDepth),
            _ => Rect.Right(0, NotchDepth, NotchWidth),
        });
        controller.AdjustUiPositions(hasNotch ? UiAdjustDisplayType.iPhoneX : UiAdjustDisplayType.None, ways[way]);
    }
}
