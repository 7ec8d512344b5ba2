using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Coins and gems of a reward, on their way to their counters over everything else.</summary>
public static class RewardIconTree
{
    private const float Size = 52;

    public static SceneObject Build(HudNodes hud, Box coin, Box gem)
    {
        var sheet = HudTree.Sheet("Rewards", ScreenOrder.Rewards,
            Icons("coin", ["ui-coin-1", "ui-coin-2", "ui-coin-3"], coin, hud.earnSoftCurrencyUiList, hud.earnSoftCurrencyUiTransform, hud.earnSoftCurrencyEnable),
            Icons("gem", ["ui-gem"], gem, hud.earnHardCurrencyUiList, hud.earnHardCurrencyUiTransform, hud.earnHardCurrencyEnable));
        sheet.Add(new CanvasGroup { blocksPointers = false });
        return sheet;
    }

    private static Box Icons(string kind, string[] sounds, Box counter, UiDataStorageNodeList list, UiDataStorageNodeTransform way, UiDataStorageNodeEnable enable)
    {
        var picture = Shapes.Icon(kind, Rect.Fill());
        var flying = new Box("Flying", Rect.Centre(Size, Size)) { picture, new UiFlightPopulator { transformData = way, counter = counter, picture = picture, sounds = sounds } };
        var cell = new Box(kind) { flying.Hidden(), new UiEnablePopulator { enableData = enable, enableGameObject = flying } };
        Bound.Cell((UiDataStorageNodeCell)list.element!, cell);
        return new Box(kind + "s") { cell, Bound.Copies(list, cell) };
    }
}
