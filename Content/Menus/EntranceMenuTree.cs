/*
 * Builds the entrance's menu with two live pictures, one of the gates and one of the bus stop,
 * beside and below the rows of upgrades. Build makes the EntranceMenu first, lets the frame's
 * parts fill its fields, and gives the pictures to a GatesView. That one watches the number of
 * rows, the kind of window and the opening of gates, and lays the pictures out again when one of
 * them changes.
 */
using System.Numerics;
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>The gates, with the real ones in the picture.</summary>
public static class EntranceMenuTree
{
    /// <summary>
    /// Where the rows begin in tall windows. The place of the bus stop is counted from it too, so
    /// both move together.
    /// </summary>
    private const float FirstRow = 378;

    public static SceneObject Build()
    {
        var menu = new EntranceMenu
        {
            upgradeThemes =
            [
                new() { upgrade = IdleUpgrade.Input3Rate, icon = "clock", background = Colour.Hex("#3C9BF0") },
                new() { upgrade = IdleUpgrade.Input3Modifier, icon = "gate", background = Colour.Hex("#EF4B3C") },
            ],
            queueTheme = new() { icon = "crowd", background = Colour.Hex("#F2673A") },
            prefabUpgradeCell = MenuRow.Build(new UpgradeCell(), Colours.Buy), prefabTextInfo = BuildingMenuTree.Chip(),
        };
        var tree = MenuFrame.Build("Entrance", Colour.Hex("#2D74C4"), menu,
            MenuFrame.Side(
                MenuFrame.View(LiveView.Framed(out var gates, 9), out menu.infoPanelIcon, out var plate, Rect.Top(448, 60)),
                new Seat("Facts", Rect.Top(76, 540), Rect.Top(52, 236))
                {
                    new GridGroup { spacing = new(8, 12) }.As(out var grid),
                    new GridForWindow { grid = grid, wide = new(196, 76), tall = new(250, 52), wideColumns = 2, tallColumns = 2 },
                }.As(out menu.infoTextsParent)),
            new Box("Bus stop") { LiveView.Framed(out var stop, 9) }.As(out var below),
            MenuFrame.Rows(out var rows, FirstRow));
        (menu.infoPanelIconBacking, menu.cellsParent) = (plate, rows);
        tree.Add(new GatesView { menu = menu, gates = gates, stop = stop, below = below });
        return tree;
    }

    /// <summary>Shows the gates as they are, also the one that was just bought, and the bus stop below the rows until they fill the page.</summary>
    private sealed class GatesView : ForWindow
    {
        private const int MostRows = 3;

        private static readonly Vector3 stopPlace = new(GroundPlan.BusStopX, 0, GroundPlan.RoadZ - 6.5f);

        /// <summary>In narrow windows the picture is low, and the first gate stands beside the emblem.</summary>
        private static readonly (Vector3 Place, float Size) wideGates = (new(-35.5f, 0, GroundPlan.BoothZ - 1.5f), 10),
            tallGates = (new(-31, 0, GroundPlan.BoothZ - 4), 6);

        [Needed] public EntranceMenu menu = null!;
        [Needed] public LiveView gates = null!, stop = null!;
        [Needed] public Box below = null!;

        private bool isWide;
        private int? shownRows;

        /// <summary>
        /// Forgetting the count makes the next late frame lay everything out for the new kind of
        /// window.
        /// </summary>
        protected override void Fit(bool isWide) => (this.isWide, shownRows) = (isWide, null);

        protected override void EnableHook()
        {
            base.EnableHook();
            Renew();
            menu.GateHasOpened += Renew;
        }

        protected override void DisableHook() => menu.GateHasOpened -= Renew;

        /// <summary>
        /// Null equals no count, so the pictures are shown anew even if the number of rows is the
        /// same, as after a gate has opened.
        /// </summary>
        private void Renew() => shownRows = null;

        protected override void LateFrameHook()
        {
            if (shownRows == menu.Cells.Count)
                return;
            shownRows = menu.Cells.Count;
            // With 3 rows the bus stop still shows; with 4 its box goes off, and the method ends
            // before placing it.
            var hasRoom = menu.Cells.Count <= MostRows;
            below.Active = hasRoom;
            (var place, gates.size) = isWide ? wideGates : tallGates;
            gates.Show(place);
            if (!hasRoom)
                return;
            // Each row counts with a gap of 10. In tall windows the stop begins 12 below the last
            // gap: at 390 plus the rows.
            var rows = menu.Cells.Count * ((isWide ? MenuRow.Height : MenuRow.LowHeight) + 10);
            below.BoxTransform.Place(isWide ? Rect.Fill(448, 104 + rows, 96, 24) : Rect.MiddleColumn(508, FirstRow + 12 + rows, 24));
            stop.Show(stopPlace);
        }
    }
}
