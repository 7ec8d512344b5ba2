using Engine;
using Game;

namespace Content;

/// <summary>All stars of the season on their way to the next tier. The earlier tiers fill its beginning, so that it agrees with the sum above it.</summary>
public sealed class TierBar : Component
{
    [Needed] public SeasonalPassMenu menu = null!;
    [Needed] public Picture earlier = null!;
    [Needed] public Box tier = null!;

    public static Box Build(Rect place, SeasonalPassMenu menu)
    {
        var progress = Line(Colours.Reward);
        menu.tierProgressSmall = progress;
        return new("Bar", place)
        {
            Shapes.Plate("bar", Colours.Dark),
            new Box("Fill", Rect.Fill(4)) { new Box("Earlier") { Line(Colours.Reward).As(out var earlier) }, new Box("Tier") { progress }.As(out var tier) },
            new TierBar { menu = menu, earlier = earlier, tier = tier },
        };
    }

    private static Picture Line(Colour colour) => new() { sprite = "bar-fill", colour = colour, takesPointers = false, style = PictureStyle.Filled };

    protected override void LateFrameHook()
    {
        if (earlier.fillAmount == menu.EarlierShare)
            return;
        earlier.fillAmount = menu.EarlierShare;
        tier.BoxTransform.AnchorMinimum = new(menu.EarlierShare, 0);
    }
}
