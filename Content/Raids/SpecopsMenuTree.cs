/*
 * Builds the window where upgrades for the special troops' house are bought, and keeps its tiles
 * for the troops up to date. Build makes the SpecopsMenu first, lets the layout calls fill its
 * fields through out parameters and returns the finished tree. From then on the nested TroopPlaces
 * works by itself: it listens to the menu's TroopsAreShown and lays out a tile for each place. It
 * shares one LiveView with the PlaceView that is added last, so a change in troops can renew that
 * view.
 */
using Engine;
using Game;
using Template;
using static Content.Shapes;

namespace Content;

/// <summary>The house with its strollers on the left; what it sells on the right, and below that a place for each of the troops.</summary>
public static class SpecopsMenuTree
{
    private static readonly Colour theme = Colour.Hex("#5257A6");

    public static SceneObject Build()
    {
        // The menu has to exist before the tree, since the calls below write labels, icons and
        // parents straight into its fields.
        var menu = new SpecopsMenu
        {
            upgradeThemes =
            [
                Look(IdleUpgrade.Product, "goggles", "#9B6BF0"),
                Look(IdleUpgrade.RaidHQCapacity, "bed", "#58C02E"),
                Look(IdleUpgrade.RaidHQPowerBonus, "shield", "#3C9BF0"),
            ],
            prefabUpgradeCell = MenuRow.Build(new UpgradeCell(), Colours.Buy), prefabStatCell = BuildingMenuTree.Chip(),
        };
        var tree = MenuFrame.Build("Special troops", theme, menu,
            MenuFrame.Side(
                MenuFrame.View(LiveView.Framed(out var live, 13), out menu.infoPanelIcon, out var plate, Rect.Top(448, 60), Rect.Top(226, 68)),
                new Seat("Chips", Rect.Top(76, 544), Rect.Top(52, 312))
                {
                    new GridGroup { spacing = new(8, 12) }.As(out var grid),
                    new GridForWindow { grid = grid, wide = new(196, 76), tall = new(250, 52), wideColumns = 2, tallColumns = 2 },
                }.As(out menu.infoTextsParent)),
            MenuFrame.Rows(out var rows),
            new Seat("Beds", Rect.TopLeft(448, 468, 736, 118), Rect.TopCentre(508, 84, 756))
            {
                Plate("tile", theme.Inkier(.5f)), new TroopPlaces { menu = menu, live = live },
            },
            new Seat("Sergeant", Rect.TopLeft(446, 602, 740, 96), Rect.TopCentre(508, 96, 854))
            {
                Sergeant.InWindow(TutorialCharacter.Pose.pose_06, Rect.Left(0, 96, 96)),
                new Box("Bubble", Rect.Fill(124, 0, 0, 0))
                {
                    Plate("card", Colours.Cream), BubbleMouth.Left(),
                    Text("", Rect.Fill(22, 6, 16, 12), 26).Wrapped().Shrinking().Into(out menu.descriptionText),
                },
            });
        (menu.infoPanelIconBacking, menu.cellsParent) = (plate, rows);
        // Needs live, which comes out of the tree above. The spot is the ground plan's own, moved
        // by 2 on X and -2 on Z.
        tree.Add(new PlaceView { live = live, place = GroundPlan.Base["Special forces"].Position + new System.Numerics.Vector3(2, 0, -2) });
        return tree;
    }

    private static SpecopsMenu.UpgradeTheme Look(IdleUpgrade upgrade, string icon, string colour) =>
        new() { upgrade = upgrade, icon = icon, background = Colour.Hex(colour) };

    /// <summary>A tile for each place in the house, with a face on those that are taken. From the ninth on they are smaller.</summary>
    private sealed class TroopPlaces : Component
    {
        private const int InOneRow = 8, InTwoRows = 36;
        private const float Gap = 8, Margin = 14;

        [Needed] public SpecopsMenu menu = null!;
        [Needed] public LiveView live = null!;

        /// <summary>
        /// Only grows. Tiles beyond the capacity are switched off in Show and used again when it
        /// rises.
        /// </summary>
        private readonly List<(Box Tile, Picture Ground, Box Face)> places = [];
        /// <summary>
        /// -1 until the first Show, which tells a first showing from a change.
        /// </summary>
        private int shownTroops = -1;

        protected override void CreateHook() => menu.TroopsAreShown += Show;
        protected override void DestroyHook() => menu.TroopsAreShown -= Show;

        private void Show(int troops, int capacity)
        {
            var shown = Math.Min(capacity, InTwoRows);
            while (places.Count < shown)
            {
                var face = Shapes.Icon("goggles", Rect.Part(.12f, .12f, .88f, .9f));
                var tile = new Box("Place") { Plate("icon-tile", Colour.Hex("#8D92DE")).As(out var ground), face };
                Object.Add(tile);
                places.Add((tile, ground, face));
            }
            var room = ((BoxTransform)Transform).Size;
            var rows = shown <= InOneRow ? 1 : 2;
            // Rounds up, so 9 places make 5 columns. A single row is measured for 8 even when
            // there are fewer, which keeps a few tiles from growing large.
            var columns = Math.Max((shown + rows - 1) / rows, rows == 1 ? InOneRow : 1);
            // In a room of 736 by 118, 8 places give min(716 / 8, 98) - 8 = 81.5 a tile; 12 places
            // make 2 rows of 6 and min(716 / 6, 98 / 2) - 8 = 41. One Gap is added to the room
            // first, because the last tile needs none after it.
            var size = Math.Min((room.X - Margin * 2 + Gap) / columns, (room.Y - Margin * 2 + Gap) / rows) - Gap;
            var start = (room.X - columns * (size + Gap) + Gap) / 2;
            for (var i = 0; i < places.Count; i++)
            {
                var (tile, ground, face) = places[i];
                tile.Active = i < shown;
                tile.BoxTransform.Place(Rect.TopLeft(start + i % columns * (size + Gap), Margin + i / columns * (size + Gap), size, size));
                face.Active = i < troops;
                ground.colour = i < troops ? Colour.Hex("#8D92DE") : Colour.Hex("#4A4E86");
            }
            // Skipped on the first showing and when only the capacity has changed. It has to come
            // before shownTroops is overwritten.
            if (shownTroops != troops && shownTroops >= 0)
                live.Renew();
            shownTroops = troops;
        }
    }
}
