using System.Numerics;
using Engine;
using Halvik.Helper;
using Template;

namespace Content;

/// <summary>
/// The game has begun: ribbon and recruits swing out of the picture over the base, which already takes fingers.
/// They are left behind by the splash, without any of its logic.
/// </summary>
public class SplashFarewell : Component
{
    [Needed] public LogoSplash splash = null!;
    [Needed] public Box name = null!, recruits = null!;
    [Needed] public MarchInPlace march = null!;

    protected override void CreateHook()
    {
        splash.HasFailed += () => march.enabled = false;
        splash.IsLeaving += Leave;
    }

    private void Leave()
    {
        march.enabled = false;
        var stage = new Box("Farewell")
        {
            // The sergeant speaks already.
            new Canvas { order = ScreenOrder.BehindTiles - 1 }, new WindowScaler(), new CanvasGroup { blocksPointers = false, interactable = false },
        };
        Host.Scenes.Persistent.Place(stage);
        foreach (var box in (Box[])[name, recruits])
        {
            box.MoveTo(stage, keepWorld: false);
            // It would put the box back to where it stood.
            box.Get<SeatForWindow>()!.Destroy();
        }
        stage.Add(new SwingOut { upwards = name.BoxTransform, downwards = recruits.BoxTransform });
        // It would hide them until the end of this frame.
        Object.Active = false;
    }

    /// <summary>Carries one box up and another down, out of the picture, and ends with them.</summary>
    private sealed class SwingOut : Component
    {
        private const float Seconds = .4f, Up = 560, Down = 420;

        [Needed] public BoxTransform upwards = null!, downwards = null!;

        private Vector2 upperPlace, lowerPlace;
        private float passed;

        protected override void StartHook() => (upperPlace, lowerPlace) = (upwards.AnchoredPosition, downwards.AnchoredPosition);

        protected override void FrameHook()
        {
            // The first frames of the base are long ones, and nobody would see it otherwise.
            passed += TimeHelper.CappedUnscaledDeltaTime;
            var part = passed / Seconds;
            // A little swing the other way first.
            var way = part * part * (2.4f * part - 1.4f);
            upwards.AnchoredPosition = upperPlace + new Vector2(0, Up * way);
            downwards.AnchoredPosition = lowerPlace - new Vector2(0, Down * way);
            if (part >= 1)
                Object.Destroy();
        }
    }
}
