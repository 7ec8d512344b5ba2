using System.Numerics;
using Engine;
using Game;
using Template;
using static Content.Shapes;

namespace Content;

/// <summary>The gates, with the real ones in the picture.</summary>
public static class EntranceMenuTree
{
    public static SceneObject Build()
    {
        var menu = new EntranceMenu
        {
            upgradeThemes =
            [
                new() { upgrade = IdleUpgrade.Input3Rate, icon = "clock", background = Colour.Hex("#3C9BF0") },
                new() { upgrade = IdleUpgrade.Input3Modifier, icon = "gate", background = Colour.Hex("#EF4B3C") },
            ],
            prefabUpgradeCell = MenuRow.Build(new UpgradeCell(), Colours.Buy), prefabTextInfo = Line(),
        };
        var tree = MenuFrame.Build("Entrance", Colour.Hex("#2D74C4"), menu,
            MenuFrame.Side(
                MenuFrame.View(LiveView.Framed(out var live, 11), out menu.infoPanelIcon, out var plate),
                new Seat("Facts", Rect.Top(180, 344), Rect.Top(120, 236))
                {
                    new VerticalGroup { spacing = 10, controlsWidth = true, expandsWidth = true },
                }.As(out menu.infoTextsParent)),
            MenuFrame.Rows(out var rows));
        (menu.infoPanelIconBacking, menu.cellsParent) = (plate, rows);
        tree.Add(new GatesView { menu = menu, live = live });
        return tree;
    }

    private static Box Line() => new("Fact", Rect.Top(62))
    {
        new LayoutElement { preferredHeight = 62 }, Plate("chip", Colours.Cream), Text("", Rect.Fill(16, 2, 16, 4), out _, 26, align: Align.Centre),
    };

    /// <summary>Shows the gates as they are, also the one that was just bought.</summary>
    private sealed class GatesView : Component
    {
        private static readonly Vector3 place = new(-31, 0, GroundPlan.BoothZ);

        [Needed] public EntranceMenu menu = null!;
        [Needed] public LiveView live = null!;

        protected override void EnableHook()
        {
            live.Show(place);
            menu.GateHasOpened += live.Renew;
        }

        protected override void DisableHook() => menu.GateHasOpened -= live.Renew;
    }
}
