/*
 * Every advertiser's strip is built up front, and afterwards only switched on or off. Build lays
 * the strips out on the screen it is given, sends presses to the banner, and adds BannerShow,
 * which reads IsWanted and Advertiser from that same banner frame by frame. A change of advert
 * therefore needs no new objects.
 */
using Engine;
using Game.Services;
using Halvik.Utilities.Adverts;
using static Content.Shapes;

namespace Content;

/// <summary>A strip with a small advert, in one of the places that banners may have.</summary>
internal static class BannerLook
{
    private const float Width = 480;

    public static SceneObject Build(Banner banner, Box screen)
    {
        // As much as tiles and menus leave free.
        const float height = BannersPlace.Height;
        var strips = new SceneObject[Advertisers.Count];
        // Advertisers count from 1 and the array from 0, so strips[0] belongs to advertiser 1.
        // BannerShow relies on the same shift.
        for (var i = 0; i < strips.Length; i++)
        {
            strips[i] = new Box($"Advertiser {i + 1}")
            {
                new Box("Ground", Rect.Fill(3)) { new Picture { colour = Advertisers.ColourOf(i + 1), takesPointers = false } },
                Advertisers.Sign(i + 1, Rect.Left(12, height - 14, height - 14)),
                Title(Advertisers.Title(i + 1), Rect.Fill(height + 8, 4, 12, height * .44f), 22, align: Align.Left),
                Text(Advertisers.Slogan(i + 1), Rect.Fill(height + 8, height * .54f, 12, 4), 18, Colour.White, weight: Weight.Medium),
            };
        }
        screen.Add(new Box("Strip", Place(banner.Position, height))
        {
            new Picture { colour = Colours.Ink }.As(out var plate), new PressButton { target = plate }.As(out var press), strips,
        }.As(out var strip));
        press.Clicked += banner.Click;
        screen.Add(new BannerShow { banner = banner, strip = strip, strips = strips });
        return screen;
    }

    private static Rect Place(MaxBannerPosition position, float height)
    {
        // Shares of the screen: x runs from left to right, y from bottom to top. The last arm
        // takes the bottom centre and any position not named above.
        var (x, y) = position switch
        {
            MaxBannerPosition.TopLeft => (0, 1f),
            MaxBannerPosition.TopCenter => (.5f, 1),
            MaxBannerPosition.TopRight => (1, 1),
            MaxBannerPosition.CenterLeft => (0, .5f),
            MaxBannerPosition.Centered => (.5f, .5f),
            MaxBannerPosition.CenterRight => (1, .5f),
            MaxBannerPosition.BottomLeft => (0, 0),
            MaxBannerPosition.BottomRight => (1, 0),
            _ => (.5f, 0f),
        };
        // The point is anchor and pivot at once. At TopRight, (1, 1), the strip's own upper right
        // corner lies on the screen's, so no offset is needed.
        return new Rect(new(x, y), new(x, y), new(x, y), default, new(Width, height));
    }

    /// <summary>Shows the banner while the game wants it, with the advert that was loaded last.</summary>
    private sealed class BannerShow : Component
    {
        [Needed, NotStored] public Banner banner = null!;
        [Needed] public Box strip = null!;
        [Needed] public SceneObject[] strips = [];

        protected override void FrameHook()
        {
            // This component sits on the screen, not on the strip, so hiding the strip does not
            // switch off the object that has to show it again.
            strip.Active = banner.IsWanted;
            // An advertiser outside 1 to strips.Length leaves only the bare plate.
            for (var i = 0; i < strips.Length; i++)
                strips[i].Active = banner.Advertiser == i + 1;
        }
    }
}
