/*
 * Times the layout of one frame of a dense screen: 300 rows go into the active scene once, and
 * after that only Host.Ui.Arrange is measured. Between the timed calls the cost labels of every
 * tenth row get a new text, so each call has changes to take in.
 */
using Engine;

namespace Bench;

/// <summary>A full screen of the interface: 1,500 elements, of which 30 texts change in every frame.</summary>
internal static class InterfaceLines
{
    /// <summary>Layout, meshes and packing of one frame.</summary>
    [Line("ui_ms", "ms")]
    private static double Arranging()
    {
        var texts = new List<Label>();
        var list = new Box("List") { new Canvas() };
        // Each row: plate, icon, title, button and cost.
        for (var i = 0; i < 300; i++)
        {
            list.Add(new Box("Row", Rect.TopLeft(i % 6 * 210, i / 6 * 14, 200, 14))
            {
                new Picture { sprite = "card" },
                new Box("Icon", Rect.Left(2, 12, 12)) { new Picture { sprite = "coins" } },
                new Box("Title", Rect.Left(20, 80, 12)) { new Label { text = "Value", size = 10 } },
                new Box("Buy", Rect.Right(2, 70, 12))
                {
                    new HorizontalGroup { spacing = 4 },
                    new Picture { sprite = "button" },
                    new Box("Cost", Rect.Fill()) { new Label { text = "8.42K", size = 10, swollen = true }.As(out var cost) },
                },
            });
            if (i % 10 == 0)
                texts.Add(cost);
        }
        Host.Scenes.Active.Place(list);

        // Made beforehand, so that formatting costs nothing while the lambda runs. The index moves
        // on by one each turn: label 3 shows entry 4 in turn 1 and entry 5 in turn 2, never the
        // same text twice running.
        string[] costs = [.. Enumerable.Range(0, 97).Select(i => $"{i * 1.37 + 1:0.00}K")];
        var turn = 0;
        return Measure.Milliseconds(Host.Ui.Arrange, () =>
        {
            turn++;
            for (var i = 0; i < texts.Count; i++)
                texts[i].text = costs[(turn + i) % costs.Length];
        }, runs: 3000);
    }
}
