using Halvik.Ui;

namespace Tests.Framework.Ui;

public class ListPopulatorTests : PanelTest
{
    [Test]
    public void TheObjectsFollowTheListThroughAnyChanges([Values] bool sorts)
    {
        var panel = Open<TownData>("town", data =>
        {
            var row = data.rows.Template;
            var name = new HalvikTextMeshPro { text = "designed" };
            var text = new UiRawTextMeshProPopulator { text = name, textData = row.name };
            var cell = new UiCellPopulator { cellData = row, cellElementList = [text] };
            if (sorts)
                data.rows.order = data.order;
            var order = new UiListOrderPopulator { orderData = data.order };
            return new Box("Town")
            {
                new Box("List") { sorts ? [new UiListPopulator { listData = data.rows, element = cell, order = order }, order] : [new UiListPopulator { listData = data.rows, element = cell, orderAfterElement = true }] },
                new Box("Rows") { new Box("Row") { cell, name, text } },
            };
        });
        var rows = panel.GetPanelData<TownData>()!.rows;
        var parent = Host.Scenes.FindNamed("Rows")!;
        var model = new List<(TownRow Row, bool Hidden)>();
        var random = new Random(3);
        for (var step = 0; step < 300; step++)
        {
            var place = model.Count == 0 ? 0 : random.Next(model.Count);
            switch (random.Next(sorts ? 5 : 4))
            {
                case 0 or 1 when model.Count < 12:
                    var hidden = random.Next(3) == 0;
                    var row = rows.Add(panel, disabled: hidden);
                    row.name.text.Value = $"row {step}";
                    model.Add((row, hidden));
                    break;
                case 2 when model.Count > 0:
                    rows.Remove(panel, model[place].Row);
                    model.RemoveAt(place);
                    break;
                case 3 when model.Count > 0:
                    model[place] = (model[place].Row, !model[place].Hidden);
                    if (model[place].Hidden)
                        rows.DisableNode(model[place].Row);
                    else
                        rows.EnableNode(model[place].Row);
                    break;
                case 4:
                    var turns = random.Next(2) * 2 - 1;
                    int Compare(UiDataStorageNode left, UiDataStorageNode right) =>
                        turns * string.CompareOrdinal(((TownRow)left).name.text.Value, ((TownRow)right).name.text.Value);
                    rows.order!.Sort(Compare);
                    model.Sort((left, right) => Compare(left.Row, right.Row));
                    break;
            }
            if (random.Next(2) == 0)
                continue;
            Steps(1);
            var shown = parent.Children.Where(one => one.Active).Select(one => one.Get<Label>()!.text);
            Assert.That(shown, Is.EqualTo(model.Where(one => !one.Hidden).Select(one => one.Row.name.text.Value)), $"at step {step}");
            Assert.That(parent.Children, Has.Count.EqualTo(model.Count + 1));
        }
    }

    [Test]
    public void RowsBeginAsTheirTemplateWasDesignedWhereverTheListStands()
    {
        var panel = Open<SignData>("signs", data =>
        {
            var row = data.rows.Template;
            // The template stands before its list, so its own parts would begin first.
            return new Box("Signs")
            {
                new Box("Rows")
                {
                    new Box("Row")
                    {
                        new CanvasGroup().As(out var group), new HalvikTextMeshPro { text = "loc_welcome" }.As(out var words),
                        new UiTextMeshProPopulator { text = words, textData = row.words }.As(out var text),
                        new UiAnimatePopulatorScale { animationData = data.clock, curve = Curve.Linear(0, 0, 1, 1) },
                        new UiAnimatePopulatorAlpha { animationData = data.clock, canvasGroup = group, curve = Curve.Linear(0, 0, 1, 1) },
                        new UiCellPopulator { cellData = row, cellElementList = [text] }.As(out var cell),
                    },
                },
                new Box("List") { new UiListPopulator { listData = data.rows, element = cell, orderAfterElement = true } },
            };
        });
        Steps(3);
        var nodes = panel.GetPanelData<SignData>()!;
        nodes.rows.Add(panel);
        Steps(2);
        nodes.clock.AnimateState = UiDataStorageNodeAnimate.State.Forward;
        Steps(60);
        Manager.Language = "de";
        Manager.LanguageChanged();
        Steps(2);

        var shown = Host.Scenes.FindNamed("Rows")!.Children[1];
        Assert.That((shown.Transform.LocalScale, shown.Get<CanvasGroup>()!.alpha, shown.Get<Label>()!.text),
            Is.EqualTo((System.Numerics.Vector3.One, 1f, "loc_welcome (de)")));
    }

    private sealed class SignData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeAnimate clock = new();
        public readonly UiList<SignRow> rows = new();
    }

    private sealed class SignRow : UiRow
    {
        public UiDataStorageNodeText words = new();
    }

    private sealed class TownData : UiDataStorageNodePanel
    {
        public readonly UiList<TownRow> rows = new();
        public readonly UiDataStorageNodeListOrder order = new();
    }

    private sealed class TownRow : UiRow
    {
        public UiDataStorageNodeRawText name = new();
    }
}
