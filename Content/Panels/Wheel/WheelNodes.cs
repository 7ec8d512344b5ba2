/*
 * Declares the nodes that WheelPage drives and WheelPanel draws, and the table of prizes both read
 * by index.
 */
using Halvik.Ui;

namespace Content.Panels;

public class WheelNodes : PopupNodes
{
    /// <summary>Turns the disc.</summary>
    public readonly UiDataStorageNodeTransform disc = new();
    public readonly UiDataStorageNodeEnable first = new(), second = new(), third = new();
    public readonly UiDataStorageNodeRawText left = new();
    public readonly UiDataStorageNodeButton spin = new() { pressedSound = UiSoundManager.ButtonSound.None };
    public readonly UiDataStorageNodeTimer nextSpins = new();
}

/// <summary>What can be won, clockwise from the top.</summary>
public static class WheelPrizes
{
    /// <summary>
    /// The index decides the slice, the name of its "Prize" box and the drawn result. Eight entries
    /// fill the circle at WheelPage's 45 degrees each, so a change in their number needs that
    /// constant changed too. An empty Kind sends no reward.
    /// </summary>
    public static readonly (string Icon, string Text, string Colour, string Kind, double Worth)[] All =
    [
        ("coins", "1 h", "#FFBB14", "coin", 600_000), ("gem", "5", "#A355F2", "gem", 5), ("helmet", "16", "#6EB33A", "", 0), ("wheel", "+1", "#F2548A", "", 0),
        ("coins", "4 h", "#FF8A2B", "coin", 2_400_000), ("bolt", "x2", "#2E9BF2", "", 0), ("gate", "x3", "#1BA694", "", 0), ("gems", "25", "#7A49D8", "gem", 25),
    ];
}
