using Engine;
using Halvik.Ui;
using Template;

namespace Content;

/// <summary>The bar follows the steps of the start, glides between them and never goes back.</summary>
public class SplashBar : Component
{
    /// <summary>Where the bar stands after each step, by the time that they take.</summary>
    private static readonly float[] shares = [.06f, .3f, .34f, .38f, .55f, .8f, .86f, .9f, 1];

    [Needed] public LogoSplash splash = null!;
    [Needed] public ProgressBarScaler fill = null!;
    [Needed] public SceneObject bar = null!;

    private float goal = shares[0];

    protected override void CreateHook()
    {
        fill.progress = goal;
        // Nothing goes on loading below the message that it cannot.
        splash.HasFailed += () => bar.Active = false;
        splash.HasReached += step => goal = Math.Max(goal, shares[(int)step]);
    }

    protected override void FrameHook()
    {
        // A long frame must not make the bar jump.
        var seconds = (float)Math.Min(Host.Clock.UnscaledDelta, .05);
        fill.progress += (goal - fill.progress) * (1 - MathF.Exp(-12 * seconds));
    }
}
