using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;

namespace Content;

/// <summary>Turns what a boat's display is told into parts that show or hide, keeps its plate in sight, and hands a press on to it.</summary>
public sealed class BoatDisplayLook : Component
{
    /// <summary>How far up the view reaches from its middle: at home, where the plate is as large as it was drawn, and where it stops growing.</summary>
    private const float HomeView = 35, CloseView = 24;

    private const float TipIsRight = 32;

    [Needed] public Animator animator = null!;
    [Needed] public WarBoatHUD hud = null!;
    [Needed] public Canvas canvas = null!;
    [Needed] public SceneObject face = null!;
    [Needed] public Box tip = null!, load = null!, voyage = null!, outward = null!, homeward = null!, invitation = null!, order = null!;
    [Needed] public Label word = null!, missing = null!;
    [Needed] public PointerArea touch = null!;
    [Needed] public HalvikButton button = null!;
    [Needed] public PlateLook plate = null!;
    [Needed] public Breath breath = null!;

    private bool wasBest;
    private int shownMissing;

    protected override void EnableHook() => button.Clicked += hud.OnLaunch;
    protected override void DisableHook() => button.Clicked -= hud.OnLaunch;

    protected override void LateFrameHook()
    {
        bool travels = animator.GetBool(WarBoatHUD.BTraveling), ready = animator.GetBool(WarBoatHUD.BReadyToLaunch);
        Show(face, animator.GetBool(WarBoatHUD.Spawn) && (travels || ready || animator.GetBool(WarBoatHUD.BBoarding)));
        if (!face.Active)
            return;
        if (canvas.camera.Live is null)
            canvas.camera = Host.Drawing.Main;
        if (canvas.camera.Live is { } view)
            Put(view);
        var canLaunch = !travels && (ready || hud.HasAnybody);
        Show(load, !travels);
        Show(voyage, travels);
        Show(order, canLaunch);
        Show(invitation, !travels && !canLaunch);
        var isHalfway = travels && animator.GetBool(WarBoatHUD.Halfway);
        Show(homeward, isHalfway);
        Show(outward, !isHalfway);
        ShowMissing(canLaunch ? hud.Missing : 0);
        // Whoever sends it off half empty should mean it, unless that is enough.
        var isBest = canLaunch && (ready || hud.HasEnough);
        breath.enabled = isBest;
        // While there is nothing to press it is only a sign, and fingers reach what lies below.
        touch.enabled = canLaunch;
        plate.always = canLaunch ? null : ControlState.Normal;
        plate.Paint(isBest ? Colours.Buy : canLaunch ? Colours.Off : Colours.Slate);
        if (isBest && !wasBest)
            Host.Audio.Play("ui-notice", SoundGroups.Interface, .7);
        wasBest = isBest;
    }

    /// <summary>Its tip touches the stern. Most of it lies at the left, so that it covers neither the next boat nor that one's tip.</summary>
    private void Put(Camera view)
    {
        var screen = Host.Drawing.ScreenSize;
        var scale = 2 * HomeView * WindowScaler.PixelsPerUnit(screen) / screen.Y * MathF.Min(view.size / CloseView, 1);
        var middle = Transform.Position - (view.Transform.Right * TipIsRight + view.Transform.Up * (BoatDisplay.Height / 2 + BoatDisplay.TipHeight)) * scale;
        face.Transform.LocalScale = new(scale);
        face.Transform.Position = FreeMiddle.Place(view, middle, BoatDisplay.Width * scale, Transform.Position);
        // Where tiles push the plate aside, the tip still shows whose it is.
        var stern = Vector3.Dot(Transform.Position - face.Transform.Position, view.Transform.Right) / scale;
        const float end = (BoatDisplay.Width - BoatDisplay.TipWidth) / 2 - 8;
        tip.BoxTransform.AnchoredPosition = new(Math.Clamp(stern, -end, end), BoatDisplay.TipHeight);
    }

    /// <summary>As long as the boat should wait, that is what its plate says first.</summary>
    private void ShowMissing(int number)
    {
        if (number == shownMissing)
            return;
        shownMissing = number;
        missing.text = number > 0 ? hud.MissingWords : "";
        word.size = number > 0 ? BoatDisplay.SmallWord : BoatDisplay.Word;
        ((BoxTransform)word.Transform).Place(number > 0 ? Rect.Bottom(BoatDisplay.SmallWord, 0, -1) : Rect.Fill());
    }

    private static void Show(SceneObject part, bool isShown)
    {
        if (part.Active != isShown)
            part.Active = isShown;
    }
}
