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
                new() { upgrade = IdleUpgrade.DominationBoatCapacity1, icon = "crowd", background = Colour.Hex("#F2673A") }, new() { upgrade = IdleUpgrade.DominationBoatModifier, icon = "boat", background = Colour.Hex("#3C9BF0") },
            ],
            theme = new() { name = "Harbour", themeIcon = "anchor", primaryColour = theme }, prefabUpgradeCell = MenuRow.Build(new UpgradeCell(), Colours.Buy),
        };
        var tree = MenuFrame.Build("Harbour", theme, menu,
            MenuFrame.Side(
                MenuFrame.View(LiveView.Framed(out var live, 13), out var sign, out var plate),
                new Box("Manager", Rect.Top(104, 340)) { new WideOnly(), Icon("manager", Rect.Left(0, 84, 84)), Words(out var words, out var more) }),
            MenuFrame.Rows(out var rows));
        (menu.infoPanelIcon, menu.infoPanelIconBacking, menu.cellsParent, menu.descriptionText, menu.harbourUpgradeDescription) = (sign, plate, rows, words, more);
        tree.Add(new PlaceView { live = live, place = new(70, 0, 36) });
        tree.Add(new BoatsMenuLook { menu = menu, live = live });
        return tree;
    }

    private static Box Words(out Label first, out Label second) => new("Bubble", Rect.Fill(92, 0, 0, 0))
    {
        Plate("card", Colours.Cream), Text("", Rect.Part(0, .5f, 1, 1, 12), out first, 22).Shrinking(), Text("", Rect.Part(0, .06f, 1, .56f, 12), out second, 20, Colours.Soft, weight: Weight.Medium).Shrinking(),
    };
}

/// <summary>The picture follows what is bought.</summary>
public sealed class BoatsMenuLook : Component
{
    [Needed] public BoatsMenu menu = null!;
    [Needed] public LiveView live = null!;

    protected override void EnableHook() => menu.HarbourHasChanged += live.Renew;
    protected override void DisableHook() => menu.HarbourHasChanged -= live.Renew;
}
