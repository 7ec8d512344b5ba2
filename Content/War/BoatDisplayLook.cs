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

    [Needed] public Label missing = null!;

    private bool wasBest;
    private int shownMissing;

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
        {
            var scale = MathF.Min(view.size / CloseView, 1) / BoatDisplay.PointsPerUnit;
            face.Transform.LocalScale = new(scale);
            face.Transform.Position = FreeMiddle.Place(view, Transform.Position, BoatDisplay.Width * scale);
        }
        Show(boarding, !travels);
        Show(atSea, travels);
        var anybody = ready || hud.HasAnybody;
        Show(launch, anybody);
        Show(invitation, !anybody);
        var halfway = travels && animator.GetBool(WarBoatHUD.Halfway);
        Show(landed, halfway);
        Show(boatSign, !halfway);
        ShowMissing(anybody ? hud.Missing : 0);
        // Whoever sends it off half empty should mean it, unless that is enough.
        var isBest = !travels && (ready || hud.HasEnough);
        breath.enabled = isBest;
        plate.Paint(isBest ? Colours.Buy : Colours.Neutral);
        if (isBest && !wasBest)
            Host.Audio.Play("ui-notice", SoundGroups.Interface, .7);
        wasBest = isBest;
    }

    private void ShowMissing(int number)
    {
        if (number == shownMissing)
            return;
        shownMissing = number;
        missing.text = number > 0 ? hud.MissingWords : "";
    }

    private static void Show(SceneObject part, bool isShown)
    {
        if (part.Active != isShown)
            part.Active = isShown;
    }
}
