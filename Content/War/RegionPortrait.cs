/*
 * Shows one region of the world map as four pictures, moved and scaled together to fit the box.
 * Show remembers its arguments and arranges the layers, and BoxHook arranges them again from what
 * was remembered, so the scale follows the box.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>One region cut out of the map, as large as its box allows.</summary>
public sealed class RegionPortrait : Component
{
    [Needed] public Picture coast = null!, land = null!, landmark = null!, flag = null!;

    public static Box Build(Rect place, out RegionPortrait portrait) => new("Region", place)
    {
        Layer("Coast", out var coast), Layer("Land", out var land), Layer("Landmark", out var landmark), Layer("Flag", out var flag),
        new RegionPortrait { coast = coast, land = land, landmark = landmark, flag = flag }.As(out portrait),
    };

    /// <summary>
    /// This size is only a start, as Arrange places each layer anew.
    /// </summary>
    private static Box Layer(string name, out Picture picture) => new(name, Rect.Centre(10, 10)) { new Picture { takesPointers = false }.As(out picture) };

    /// <summary>
    /// Null until a region is first shown, which leaves BoxHook nothing to arrange. Showing 0 keeps
    /// the former value.
    /// </summary>
    private (int Region, Colour Colour, bool IsWon)? shown;

    /// <param name="region">0 shows the open sea.</param>
    public void Show(int region, Colour colour, bool isWon)
    {
        Object.Active = region > 0;
        if (region == 0)
            return;
        shown = (region, colour, isWon);
        Arrange(region, colour, isWon);
    }

    protected override void BoxHook()
    {
        if (shown is { } now)
            Arrange(now.Region, now.Colour, now.IsWon);
    }

    private void Arrange(int region, Colour colour, bool isWon)
    {
        var pictures = MapPictures.Here;
        MapPictures.Piece ground = pictures.Of("coast", region), thing = pictures.Of("landmark", region);
        // The landmark may reach beyond the coast, so the bounds enclose both.
        var corner = Vector2.Min(ground.Corner, thing.Corner);
        var size = Vector2.Max(ground.Corner + ground.Size, thing.Corner + thing.Size) - corner;
        var room = ((BoxTransform)Transform).Size;
        // The tighter side decides: 250 by 100 in a room of 300 by 200 allows 1.2 and 2, so 1.2 is
        // taken. Small regions stop at 1.4.
        var scale = Math.Min(Math.Min(room.X / size.X, room.Y / size.Y), 1.4f);
        var middle = corner + size / 2;
        Put(coast, ground);
        Put(land, pictures.Of("land", region));
        Put(landmark, thing);
        Put(flag, pictures.Of("flag", region));
        land.colour = colour;
        flag.Object.Active = isWon;

        void Put(Picture layer, MapPictures.Piece piece)
        {
            layer.sprite = piece.Sprite;
            // Measured from the common middle, so the layers keep their places to each other. The
            // map counts downwards and the box upwards, hence the minus below.
            var place = (piece.Corner + piece.Size / 2 - middle) * scale;
            ((BoxTransform)layer.Transform).Place(Rect.Centre(piece.Size.X * scale, piece.Size.Y * scale, place.X, -place.Y));
        }
    }
}
