/*
 * Builds one list of flying icons for coins and one for gems, on a sheet that lets presses
 * through. Each list has a cell with a hidden picture, which Bound.Copies multiplies for the
 * entries of the list. In each cell one node switches the picture on and another gives the flight
 * its transform data.
 */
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
            Icons(coin, "coin", hud.earnSoftCurrencyUiList, hud.earnSoftCurrencyUiTransform, hud.earnSoftCurrencyEnable, "ui-coin-1", "ui-coin-2", "ui-coin-3"),
            Icons(gem, "gem", hud.earnHardCurrencyUiList, hud.earnHardCurrencyUiTransform, hud.earnHardCurrencyEnable, "ui-gem"));
        sheet.Add(new CanvasGroup { blocksPointers = false });
        return sheet;
    }

    /// <summary>
    /// The element of the list has to be a UiDataStorageNodeCell already, otherwise the cast
    /// throws.
    /// </summary>
    private static Box Icons(
        Box counter, string kind, UiDataStorageNodeList list, UiDataStorageNodeTransform way, UiDataStorageNodeEnable enable, params string[] sounds)
    {
        // The UiEnablePopulator stands beside the flying box and not inside it, so that it is not
        // switched off along with what it shows.
        var cell = Bound.Cell((UiDataStorageNodeCell)list.element!, new Box(kind)
        {
            new Box("Flying", Rect.Centre(Size, Size))
            {
                Shapes.Icon(kind, Rect.Fill()).As(out var picture),
                new UiFlightPopulator { transformData = way, counter = counter, picture = picture, sounds = sounds },
            }.Hidden().As(out var flying),
            new UiEnablePopulator { enableData = enable, enableGameObject = flying },
        });
        return new Box(kind + "s") { cell, Bound.Copies(list, cell) };
    }
}
