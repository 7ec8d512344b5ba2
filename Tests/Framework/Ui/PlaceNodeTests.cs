/*
 * Checks nodes that exchange positions, sizes and references with boxes on the screen, and rows
 * whose badge refers to nodes of the same row. Show fixes the screen size, opens a panel around
 * the scene that a test builds, and steps until the populators have taken effect; it also leaves
 * the panel in a field, which adding rows needs. The expected sizes follow from a screen of 1280
 * by 720.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class PlaceNodeTests : PanelTest
{
    [Test]
    public void AnElementStaysWhereTheScreenPositionSaysAndTellsWhereItWas()
    {
        // These boxes are created outside the build function so that the test can still reach them
        // after the panel has opened.
        var marker = new Box("Marker", Rect.BottomLeft(100, 50, 20, 20));
        var inset = new Box("Inset", Rect.Fill(10, 20, 30, 40));
        var data = Show(nodes =>
        {
            marker.Add(new UiScreenPositionPopulator { screenPositionData = nodes.place });
            marker.Add(new UiRectTransformPopulator { id = "marker", rectTransformData = nodes.boxes, unregisterWhenDisabled = true });
            inset.Add(new UiTransformInsetPopulator { transformInsetData = nodes.inset });
            return new Box("Screen") { new Canvas(), marker, inset };
        });
        // Nobody has assigned a position yet, so this value comes from the marker itself, which
        // reported its place to the node.
        Assert.That(data.place.screenPosition.Value, Is.EqualTo(new Vector3(100, 50, 0)));
        data.place.screenPosition.Value = new Vector3(300, 400, 0);
        // The marker moves within the assignment, as no step runs in between.
        Assert.That(marker.BoxTransform.Position, Is.EqualTo(new Vector3(300, 400, 0)));

        Assert.That(data.boxes.FirstInstance, Is.SameAs(marker.BoxTransform));
        marker.Active = false;
        // Being switched off is enough to take the marker out of the node, as its populator was
        // told to unregister when disabled.
        Assert.That(data.boxes.TryGetInstance("marker", out _), Is.False);

        // The margins come off the screen on both sides: 1280 - 10 - 30 is 1240 and 720 - 20 - 40
        // is 660.
        Assert.That(inset.BoxTransform.Size, Is.EqualTo(new Vector2(1240, 660)));
        // Here the far edges are given as negative offsets, so 5 and -5 take 10 off each
        // direction, giving 1270 by 710.
        data.inset.inset.Value = new RectTransformInset(5, 5, -5, -5);
        Steps(1);
        Assert.That(inset.BoxTransform.Size, Is.EqualTo(new Vector2(1270, 710)));
    }

    [Test]
    public void TheBadgeOfARowShowsTheRowsOwnNodes()
    {
        var data = Show(nodes =>
        {
            var row = nodes.rows.Template;
            // These references point at the template's own amount; when a row is added, the copy
            // must point at the copied amount instead.
            row.badge.textList = [new() { id = "amount", data = row.amount }];
            row.badge.substitutionList = [row.amount];
            var badge = new UiPrefabPopulator { prefabData = row.badge };
            var cell = new UiCellPopulator { cellData = row, cellElementList = [badge] };
            return new Box("Screen") { new Canvas(), new Box("Row") { cell, badge }, new Box("List") { new UiListPopulator { listData = nodes.rows, element = cell } } };
        });
        var template = new Box("Badge") { new Box("amount") { new HalvikTextMeshPro() } };
        foreach (var amount in new[] { "3", "7" })
        {
            var row = data.rows.Add(panel, amount);
            row.amount.text.Value = amount;
            // Both rows show the same template, so a difference between their texts can only come
            // from the nodes of each row.
            row.badge.prefab.Value = template;
        }
        Steps(4);
        // Had the copied badges kept the template's references, neither "3" nor "7" would appear,
        // as the template's amount is never set.
        Assert.That(Host.Scenes.FindNamed("Screen")!.GetAllBelow<HalvikTextMeshPro>().Select(text => text.text), Is.EqualTo(new[] { "3", "7" }));
        Assert.That(data.rows.Template.badge.textList[0].data, Is.SameAs(data.rows.Template.amount));
    }

    /// <summary>
    /// Set by Show, so it is null until a test has called that.
    /// </summary>
    private UiManager.Panel panel = null!;

    private PlaceData Show(Func<PlaceData, SceneObject> build)
    {
        // The size is set before the panel opens, because the stretched box is measured against
        // it.
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        panel = Open<PlaceData>("places", build);
        Steps(2);
        return panel.GetPanelData<PlaceData>()!;
    }

    private sealed class PlaceData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeScreenPosition place = new();
        public readonly UiDataStorageNodeRectTransform boxes = new();
        public readonly UiDataStorageNodeTransformInset inset = new();
        public readonly UiList<BadgeRow> rows = new();
    }

    private sealed class BadgeRow : UiRow
    {
        public UiDataStorageNodePrefab badge = new();
        public UiDataStorageNodeRawText amount = new();
    }
}
