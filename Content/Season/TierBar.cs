using Engine;
using Game;

namespace Content;

/// <summary>All stars of the season on their way to the next tier, so that the bar agrees with the sum above it. Those of this tier shine.</summary>
public sealed class TierBar : Component
{
    [Needed] public SeasonalPassMenu menu = null!;
    [Needed] public Picture all = null!;
    [Needed] public Box tier = null!;

    public static Box Build(Rect place, SeasonalPassMenu menu)
    {
        var progress = Line(Colours.Reward);
        menu.tierProgressSmall = progress;
        return new("Bar", place)
        {
            Shapes.Plate("bar", Colours.Dark),
            new Box("Fill", Rect.Fill(4)) { new Box("All") { Line(Colours.Reward.Inkier(.18f)).As(out var all) }, new Box("Tier") { progress }.As(out var tier) },
            new TierBar { menu = menu, all = all, tier = tier },
        };
    }

    private static Picture Line(Colour colour) => new() { sprite = "bar-fill", colour = colour, takesPointers = false, style = PictureStyle.Filled };

    protected override void LateFrameHook()
    {
        all.fillAmount = menu.EarlierShare + (1 - menu.EarlierShare) * menu.tierProgressSmall!.fillAmount;
        tier.BoxTransform.AnchorMinimum = new(menu.EarlierShare, 0);
    }
}
