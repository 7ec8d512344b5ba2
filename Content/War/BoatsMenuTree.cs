/*
 * Builds the harbour window: the menu and its upgrade themes, a framed live view, the rows and a
 * sergeant with his speech bubble. The menu is made first, since its parts are written into its
 * fields as the tree grows, and what comes back as a local is handed over afterwards.
 * BoatsMenuLook then ties the live view to the menu while the window is enabled.
 */
using Engine;
using Game;
using Template;
using static Content.Shapes;

namespace Content;

/// <summary>Boats and their seats, beside the real harbour.</summary>
public static class BoatsMenuTree
{
    private static readonly Colour theme = Colour.Hex("#159BB0");

    public static SceneObject Build()
    {
        var menu = new BoatsMenu
        {
            upgradeThemes =
            [
                new() { upgrade = IdleUpgrade.DominationBoatCapacity1, icon = "crowd", background = Colour.Hex("#F2673A") },
                new() { upgrade = IdleUpgrade.DominationBoatModifier, icon = "boat", background = Colour.Hex("#3C9BF0") },
            ],
            theme = new() { name = "Harbour", themeIcon = "anchor", primaryColour = theme },
            prefabUpgradeCell = MenuRow.Build(new UpgradeCell(), Colours.Buy),
        };
        // Four rows leave room below them, so the picture may be taller than elsewhere.
        var view = MenuFrame.View(LiveView.Framed(out var live), out menu.infoPanelIcon, out var plate, Rect.Top(548, 60), Rect.Top(292, 68));
        menu.infoPanelIconBacking = plate;
        var tree = MenuFrame.Build("Harbour", theme, menu,
            MenuFrame.Side(view),
            MenuFrame.Rows(out var rows),
            new Seat("Sergeant", Rect.BottomLeft(446, 26, 740, 96), Rect.TopCentre(508, 96, 854))
            {
                Sergeant.InWindow(TutorialCharacter.Pose.pose_01, Rect.Left(0, 96, 96)), Words(menu),
            });
        // MenuFrame.Rows gives this box out only while the tree is built, so the menu can't get it
        // in its initialiser.
        menu.cellsParent = rows;
        tree.Add(new PlaceView { live = live, place = new(73, 0, 32) });
        tree.Add(new BoatsMenuLook { menu = menu, live = live });
        return tree;
    }

    /// <summary>
    /// Both texts start empty and go straight into fields of the menu, so it must be the same menu
    /// that Build puts into the tree.
    /// </summary>
    private static Box Words(BoatsMenu menu) => new("Bubble", Rect.Fill(124, 0, 0, 0))
    {
        Plate("card", Colours.Cream), BubbleMouth.Left(),
        Text("", Rect.Top(36, 8, 22), 26).Shrinking().Into(out menu.descriptionText),
        Text("", Rect.Top(30, 46, 22), 23, Colours.Soft, weight: Weight.Medium).Shrinking().Into(out menu.harbourUpgradeDescription),
    };

    /// <summary>The picture follows what is bought, and shows the first two boats in every window.</summary>
    private sealed class BoatsMenuLook : ForWindow
    {
        [Needed] public BoatsMenu menu = null!;
        [Needed] public LiveView live = null!;

        protected override void EnableHook()
        {
            base.EnableHook();
            // DisableHook takes this handler off again, so opening the window repeatedly doesn't
            // add up renewals.
            menu.HarbourHasChanged += live.Renew;
        }

        protected override void DisableHook() => menu.HarbourHasChanged -= live.Renew;

        protected override void Fit(bool isWide)
        {
            // The size is set before the renewal, so that the renewed picture already uses it: 12
            // in a wide window, 9 in a narrow one.
            live.size = isWide ? 12 : 9;
            live.Renew();
        }
    }
}
