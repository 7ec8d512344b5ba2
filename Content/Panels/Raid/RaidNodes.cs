/*
 * Holds the values and buttons through which the raid page drives the raid panel, with the tap
 * sounds turned off for the stepper and the attack because the page plays its own.
 */
using Halvik.Ui;

namespace Content.Panels;

public class RaidNodes : PopupNodes
{
    public readonly UiDataStorageNodeCount own = new(), enemies = new();
    public readonly UiDataStorageNodeNumberText ownNumber = new(), enemyNumber = new(), trophies = new(), enemyTrophies = new();
    public readonly UiDataStorageNodeButton fewer = new() { pressedSound = UiSoundManager.ButtonSound.None }, more = new() { pressedSound = UiSoundManager.ButtonSound.None };
    public readonly UiDataStorageNodeProgress chance = new();
    public readonly UiDataStorageNodeRawText percent = new();
    public readonly UiDataStorageNodeNumberText loot = new() { displayShortText = true }, loss = new() { displayShortText = true };
    public readonly UiDataStorageNodeButton attack = new() { pressedSound = UiSoundManager.ButtonSound.None };
    public readonly UiDataStorageNodeText result = new();
    public readonly UiDataStorageNodeEnable isOver = new();

    /// <summary>
    /// The signs come from the prefixes, so the page passes loot and loss as positive numbers.
    /// </summary>
    public RaidNodes()
    {
        percent.suffix.Value = "%";
        loot.prefix.Value = "+";
        loss.prefix.Value = "-";
    }
}
