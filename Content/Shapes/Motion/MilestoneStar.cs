using Engine;

namespace Content;

/// <summary>The star at the end of a bar: it swells and shines at every milestone.</summary>
public class MilestoneStar : Component
{
    private const double Lasts = .5;

    [Needed] public Rays rays = null!;

    public void Celebrate()
    {
        Host.Audio.Play("ui-milestone");
        Tween.Scale(Transform, 1.6f, Lasts / 2).With(Ease.QuadOut).InRealTime().Repeat(2, thereAndBack: true);
        rays.colour = Colours.Gold;
        Tween.Colour(rays, Colours.Gold.WithAlpha(0), Lasts).InRealTime();
    }
}
