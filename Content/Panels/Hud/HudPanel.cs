using System.Numerics;
using Engine;
using static Content.Bound;
using static Content.Panels.HudShapes;

namespace Content.Panels;

/// <summary>The main screen: what the player owns on top, offers at the sides, the ways to all menus below.</summary>
public static class HudPanel
{
    /// <summary>Along the lower edge of narrow windows stand four alike.</summary>
    private static readonly Vector2 lowTile = new(120, 112);

    public static void Register() => PanelTour.Page<HudPage, HudNodes>("hud", "The main screen with its counters, offers and tiles", Build);

    private static SceneObject Build(HudNodes hud) => Screen("Hud",
        Column("Left", Rect.TopLeft(16, 76, 228, 480), Rect.TopLeft(12, 76, 96, 620), Align.TopLeft,
            SeasonTile(hud),
            Disc(hud.video, "helicopter", hud.videoTime, 96, Colours.Cream, Colours.Reward, "video"),
            Disc(hud.boost, "bolt", hud.boostTime, 80, Colour.Hex("#8FDB6E"), Colours.Buy, sign: "x2"),
            Raid(hud, 84, new TallOnly())),
        Column("Right", Rect.TopRight(16, 76, 112, 480), Rect.TopRight(12, 140, 96, 560), Align.TopRight,
            OfferTile(hud),
            Tile(hud.spin, "loc_idle_hud_spin", "wheel", Colour.Hex("#F0588E"), 96, new(84, 84), "3"),
            Tile(hud.daily, "loc_idle_hud_daily", "calendar", Colours.Neutral, 96, new(84, 84), "!")),
        Row("Ways out", Rect.BottomLeft(16, 16, 400, 120), Rect.BottomLeft(12, 12, 120, 112), Align.BottomLeft,
            Tile(hud.missions, "loc_idle_hud_missions", "boat", Colour.Hex("#159BB0"), 120, lowTile, "2"),
            Raid(hud, 104, new WideOnly())),
        Row("Ways on", Rect.BottomRight(16, 16, 480, 120), Rect.BottomRight(12, 12, 384, 112), Align.BottomRight,
            Tile(hud.awards, "loc_idle_hud_awards", "medal", Colours.Reward, 104, lowTile, "4"),
            Tile(hud.upgrades, "loc_idle_hud_upgrades", "chevrons", Colours.Buy, 104, lowTile, "!"),
            Tile(hud.store, "loc_idle_hud_store", "cart", Colour.Hex("#8A4BE0"), 120, lowTile)),
        Strip(hud, Colours.Hud));

    /// <summary>Narrow windows have no room for it at the bottom, so there it joins the column.</summary>
    private static Box Raid(HudNodes hud, float size, WideOnly when)
    {
        var tile = Tile(hud.raid, "loc_idle_hud_raid", "target", Colour.Hex("#C23B30"), size, new(size, size));
        tile.Add(when);
        return tile;
    }
}
