using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Fills the bar towards the next milestone.</summary>
public class MilestoneBar : Component
{
    private const float followsBy = 8;

    [Needed] public BarFill fill = null!;
    [Needed] public UiDataStorageNodeProgress progress = null!;

    private float shown;

    protected override void FrameHook()
    {
        shown += (progress.Progress - shown) * Math.Min((float)Host.Clock.UnscaledDelta * followsBy, 1);
        ((BoxTransform)fill.Transform).AnchorMaximum = new(Math.Max(shown, 0), 1);
    }
}

/// <summary>The star at the end of the bar: it swells and shines at every milestone.</summary>
public class MilestoneStar : Component
{
    private const double lasts = .5;

    [Needed] public Rays rays = null!;

    public void Celebrate()
    {
        Host.Audio.Play("ui-milestone");
        Tween.Scale(Transform, 1.6f, lasts / 2).With(Ease.QuadOut).InRealTime().Repeat(2, thereAndBack: true);
        rays.colour = Colours.Gold.WithAlpha(.7f);
        Tween.Colour(rays, Colours.Gold.WithAlpha(0), lasts).InRealTime();
    }
}
