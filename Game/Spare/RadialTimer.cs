/*
 * Draws progress as a filled circle and turns it by the main camera's position, unless
 * dontLookAtCam is set. The caller drives it through UpdateTimer; nothing runs by itself.
 */
using Engine;

namespace Game;

/// <summary>A round clock that stands in the world.</summary>
public class RadialTimer : Component
{
    private const string Active = "Active";

    [Needed] public Picture? radialImage;
    [Needed] public Animator? animator;
    public bool dontLookAtCam;

    private Camera? cam;
    private bool toggleShow;

    public float fillAmmount { get; set; }

    protected override void CreateHook() => cam = Host.Drawing.Main;

    public void UpdateTimer(float progress, bool show)
    {
        // Keeps the progress even while the circle is hidden and its picture is set to 0.
        fillAmmount = progress;
        radialImage!.fillAmount = show ? progress : 0;
        if (!dontLookAtCam && cam.Live is { } camera)
            Transform.Rotation = Angles.Towards(camera.Transform.Position - Transform.Position);
        // Progress of 0 counts as hidden even when show is true. The animator hears only of
        // changes, so calling this every frame does not set its flag again and again.
        var isShown = radialImage.fillAmount > 0;
        if (toggleShow == isShown)
            return;
        toggleShow = isShown;
        animator!.SetBool(Active, isShown);
    }
}
