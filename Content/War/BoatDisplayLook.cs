using Engine;
using Game;
using Halvik.Ui;

namespace Content;

/// <summary>Turns what a boat's display is told into parts that show or hide, and hands a press on to it.</summary>
public sealed class BoatDisplayLook : Component
{
    /// <summary>Units across the view. From closer by the display grows no further, or it would hide who is aboard.</summary>
    private const float CloseView = 23;

    [Needed] public Animator animator = null!;
    [Needed] public WarBoatHUD hud = null!;
    [Needed] public Canvas canvas = null!;
    [Needed] public SceneObject face = null!, boarding = null!, atSea = null!, invitation = null!, launch = null!, boatSign = null!, landed = null!;
    [Needed] public Breath breath = null!;
    [Needed] public HalvikButton button = null!;
    [Needed] public PlateLook plate = null!;

    private bool wasBest;

    protected override void EnableHook() => button.Clicked += hud.OnLaunch;
    protected override void DisableHook() => button.Clicked -= hud.OnLaunch;

    protected override void LateFrameHook()
    {
        bool travels = animator.GetBool(WarBoatHUD.BTraveling), ready = animator.GetBool(WarBoatHUD.BReadyToLaunch), boards = animator.GetBool(WarBoatHUD.BBoarding);
        Show(face, animator.GetBool(WarBoatHUD.Spawn) && (travels || ready || boards));
        if (!face.Active)
            return;
        if (canvas.camera.Live is null)
            canvas.camera = Host.Drawing.Main;
        if (canvas.camera.Live is { } view)
            face.Transform.LocalScale = new(MathF.Min(view.size / CloseView, 1) / BoatDisplay.PointsPerUnit);
        Show(boarding, !travels);
        Show(atSea, travels);
        var anybody = ready || hud.HasAnybody;
        Show(launch, anybody);
        Show(invitation, !anybody);
        var halfway = travels && animator.GetBool(WarBoatHUD.Halfway);
        Show(landed, halfway);
        Show(boatSign, !halfway);
        // Whoever sends it off half empty should mean it, unless that is enough.
        var isBest = !travels && (ready || hud.HasEnough);
        breath.enabled = isBest;
        plate.Paint(isBest ? Colours.Buy : Colours.Neutral);
        if (isBest && !wasBest)
            Host.Audio.Play("ui-notice", SoundGroups.Interface, .7);
        wasBest = isBest;
    }

    private static void Show(SceneObject part, bool isShown)
    {
        if (part.Active != isShown)
            part.Active = isShown;
    }
}
