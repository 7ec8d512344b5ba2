using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Turns what a boat's display is told into parts that show or hide, keeps its plate in sight, and hands a press on to it.</summary>
public sealed class BoatDisplayLook : Component
{
    /// <summary>Half the view's height in units of the world: where plates have their drawn size, and where they stop growing.</summary>
    private const float HomeView = 35, CloseView = 24;

    /// <summary>From afar a plate is smaller than the finger that presses it.</summary>
    private const float Finger = 56;

    /// <summary>While a lesson speaks, its arrow may stand so high over the plate, in units of the world. A press there means the plate.</summary>
    private const float Arrow = 8;

    /// <summary>A wide plate ends so far right of its tip, where that of the next boat begins.</summary>
    private const float Ends = 46;

    /// <summary>Keeps neighbouring berths' times apart.</summary>
    private const float TimeSize = .85f;

    /// <summary>Until then, no plate covers the leaving boat.</summary>
    private const double SecondsToClearBerth = 2.2;

    [Needed] public Animator animator = null!;
    [Needed] public WarBoatHUD hud = null!;
    [Needed] public Canvas canvas = null!;
    [Needed] public SceneObject face = null!;
    [Needed] public Box box = null!, tip = null!, load = null!, voyage = null!, outward = null!, homeward = null!, order = null!, finger = null!;
    [Needed] public PointerArea touch = null!;
    [Needed] public PlateLook plate = null!;
    [Needed] public Breath breath = null!;

    /// <summary>Where the boat's middle lies, seen from its stern.</summary>
    public Vector3 berth;

    private bool wasReady, wasAtSea;
    private double berthIsClear;

    protected override void EnableHook() => hud.launchButton!.Clicked += hud.OnLaunch;
    protected override void DisableHook() => hud.launchButton!.Clicked -= hud.OnLaunch;

    protected override void LateFrameHook()
    {
        bool travels = animator.GetBool(WarBoatHUD.BTraveling), ready = animator.GetBool(WarBoatHUD.BReadyToLaunch);
        if (travels && !wasAtSea)
            berthIsClear = Host.Clock.Time + SecondsToClearBerth;
        wasAtSea = travels;
        var speaks = travels ? Host.Clock.Time >= berthIsClear : ready || animator.GetBool(WarBoatHUD.BBoarding);
        Show(face, speaks && animator.GetBool(WarBoatHUD.Spawn));
        if (!face.Active)
            return;
        if (canvas.camera.Live is null)
            canvas.camera = Host.Drawing.Main;
        var canLaunch = !travels && (ready || hud.HasAnybody);
        if (canvas.camera.Live is { } view)
            Put(view, canLaunch ? BoatDisplay.WideWidth : travels ? BoatDisplay.TimeWidth : BoatDisplay.NarrowWidth, isInBerth: travels);
        Show(load, !travels);
        Show(voyage, travels);
        Show(order, canLaunch);
        var isHalfway = travels && animator.GetBool(WarBoatHUD.Halfway);
        Show(homeward, isHalfway);
        Show(outward, !isHalfway);
        breath.enabled = ready;
        // While there is nothing to press it is only a sign, and fingers reach what lies below.
        touch.enabled = canLaunch;
        Show(finger, canLaunch);
        plate.always = canLaunch ? null : ControlState.Normal;
        plate.Paint(canLaunch ? Colours.Buy : Colours.Slate);
        if (ready && !wasReady)
            Host.Audio.Play("ui-notice", SoundGroups.Interface, .7);
        wasReady = ready;
    }

    /// <summary>Its tip touches the stern, below which it hangs. While the boat is away, nothing lies in its berth but its time.</summary>
    private void Put(Camera view, float width, bool isInBerth)
    {
        if (box.BoxTransform.Width != width)
            box.BoxTransform.SetSize(0, width);
        Show(tip, !isInBerth);
        var screen = Host.Drawing.ScreenSize;
        var scale = 2 * HomeView * WindowScaler.PixelsPerUnit(screen) / screen.Y * MathF.Min(view.size / CloseView, 1) * (isInBerth ? TimeSize : 1);
        var owner = isInBerth ? Transform.Position + Vector3.Transform(berth, Object.Parent!.Transform.Rotation) : Transform.Position;
        var middle = isInBerth
            ? owner
            : owner - (view.Transform.Right * MathF.Max(width / 2 - Ends, 0) + view.Transform.Up * (BoatDisplay.Height / 2 + BoatDisplay.TipHeight)) * scale;
        face.Transform.LocalScale = new(scale);
        var fingers = Finger * 2 * view.size * WindowScaler.PixelsPerUnit(screen) / screen.Y / scale;
        var arrow = wasReady && TutorialController.active ? Arrow / scale - BoatDisplay.Height / 2 : 0;
        finger.BoxTransform.SizeDelta = new(MathF.Max(width, fingers), MathF.Max(BoatDisplay.Height, fingers) + arrow);
        finger.BoxTransform.AnchoredPosition = new(0, arrow / 2);
        face.Transform.Position = FreeMiddle.Place(view, middle, width * scale, owner);
        // Where tiles push the plate aside, the tip still shows whose it is.
        var stern = Vector3.Dot(owner - face.Transform.Position, view.Transform.Right) / scale;
        var end = (width - BoatDisplay.TipWidth) / 2 - 8;
        tip.BoxTransform.AnchoredPosition = new(Math.Clamp(stern, -end, end), BoatDisplay.TipHeight);
    }

    private static void Show(SceneObject part, bool isShown)
    {
        if (part.Active != isShown)
            part.Active = isShown;
    }
}
