using Engine;
using Template;

namespace Content;

/// <summary>
/// The game has begun: ribbon and recruits swing out of the picture over the base, which already takes fingers.
/// They are left behind by the splash, without any of its logic.
/// </summary>
public class SplashFarewell : Component
{
    private const double leaves = .4;

    [Needed] public LogoSplash splash = null!;
    [Needed] public Box name = null!, recruits = null!;
    [Needed] public MarchInPlace march = null!;

    /// <summary>What is simply gone.</summary>
    [Needed] public SceneObject[] others = [];

    protected override void CreateHook()
    {
        splash.HasFailed += () => march.enabled = false;
        splash.IsLeaving += Leave;
    }

    private void Leave()
    {
        march.enabled = false;
        var stage = new Box("Farewell") { new Canvas { order = SplashTree.Layer }, new WindowScaler(), new CanvasGroup { blocksPointers = false, interactable = false } };
        Host.Scenes.Persistent.Place(stage);
        Swing(name, up: true);
        Swing(recruits, up: false);

        void Swing(Box box, bool up)
        {
            box.MoveTo(stage, keepWorld: false);
            // It would put the box back to where it stood.
            box.Get<SeatForWindow>()!.Destroy();
            var way = up ? 700 : -420;
            Tween.AnchoredPosition(box.BoxTransform, box.BoxTransform.AnchoredPosition + new System.Numerics.Vector2(0, way), leaves).With(Ease.QuadIn).InRealTime()
                .Then(() => stage.Live?.Destroy());
        }
    }
}
