/*
 * Checks that the row objects of a list match its nodes in number, order, visibility and content.
 * Each test designs one row, ties its populators to the list's Template node and names them in a
 * UiCellPopulator, from which the UiListPopulator makes the further rows. Changes go through the
 * list's nodes, and a step has to pass before the objects are compared. The designed row stays in
 * the same parent, inactive, which the comparisons allow for.
 */
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class ListPopulatorTests : PanelTest
{
    /// <summary>
    /// Makes random changes to the list and the same changes to a plain model, then compares the
    /// two. It runs with and without an order node; sorting is drawn only when there is one.
    /// </summary>
    [Test]
    public void TheObjectsFollowTheListThroughAnyChanges([Values] bool sorts)
    {
        var panel = Open<TownData>("town", data =>
        {
            var row = data.rows.Template;
            var name = new HalvikTextMeshPro { text = "designed" };
            var text = new UiRawTextMeshProPopulator { text = name, textData = row.name };
            var cell = new UiCellPopulator { cellData = row, cellElementList = [text] };
            // The data and the populator each need the order: the list's data to sort by, and the
            // populator to place the objects.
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
        // The fixed seed gives the same changes on each run, so a failure at a given step can be
        // repeated.
        var random = new Random(3);
        for (var step = 0; step < 300; step++)
        {
            // In an empty model place points at nothing. The guards below keep it from being used,
            // and a draw whose guard fails changes nothing in that round.
            var place = model.Count == 0 ? 0 : random.Next(model.Count);
            switch (random.Next(sorts ? 5 : 4))
            {
                // Two draws of five, or of four without sorting, add a row, against one that
                // removes, so the list tends to fill up; twelve is the limit.
                case 0 or 1 when model.Count < 12:
                    var hidden = random.Next(3) == 0;
                    var row = rows.Add(panel, disabled: hidden);
                    // The step number makes the name unique, so no two rows compare as equal.
                    // List.Sort may swap equals, which would let the model differ from the list
                    // for no reason.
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
                    // Gives -1 or 1, for falling or rising order. The comparison is by character,
                    // so "row 10" comes before "row 9".
                    var turns = random.Next(2) * 2 - 1;
                    int Compare(UiDataStorageNode left, UiDataStorageNode right) =>
                        turns * string.CompareOrdinal(((TownRow)left).name.text.Value, ((TownRow)right).name.text.Value);
                    rows.order!.Sort(Compare);
                    // The model is sorted once and later rows go to its end, so the list is
                    // expected not to keep itself sorted either.
                    model.Sort((left, right) => Compare(left.Row, right.Row));
                    break;
            }
            // Half of the rounds go on without a step, so that several changes, such as adding and
            // removing the same row, meet the populator together.
            if (random.Next(2) == 0)
                continue;
            Steps(1);
            var shown = parent.Children.Where(one => one.Active).Select(one => one.Get<Label>()!.text);
            Assert.That(shown, Is.EqualTo(model.Where(one => !one.Hidden).Select(one => one.Row.name.text.Value)), $"at step {step}");
            // Hidden rows keep their objects and so count here; removed ones must be gone. The one
            // extra is the designed row.
            Assert.That(parent.Children, Has.Count.EqualTo(model.Count + 1));
        }
    }

    /// <summary>
    /// A row added later must start from the design and not from what running populators have made
    /// of it. Scale and alpha both begin at 0 on their curves and the text is replaced by its
    /// translation, so a template that had started would pass those on to its copies.
    /// </summary>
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
        // Long enough for the clock to reach the end of both curves, where scale and alpha are 1.
        Steps(60);
        Manager.Language = "de";
        Manager.LanguageChanged();
        Steps(2);

        // Child 0 is the designed row, so the added one is child 1. Its text must come from the
        // key loc_welcome in the new language.
        var shown = Host.Scenes.FindNamed("Rows")!.Children[1];
        Assert.That((shown.Transform.LocalScale, shown.Get<CanvasGroup>()!.alpha, shown.Get<Label>()!.text),
            Is.EqualTo((System.Numerics.Vector3.One, 1f, "loc_welcome (de)")));
    }

    /// <summary>
    /// Covers rows that are hidden when added, shown later, sorted, taken out and put back, and
    /// finally added while already in the list.
    /// </summary>
    [Test]
    public void RowsMayBeginHiddenComeBackAndBeAddedTwice()
    {
        var panel = Open<LampData>("lamps", data =>
        {
            var row = data.rows.Template;
            // Binding this one switches the row on.
            var light = new UiEnablePopulator { enableData = row.light, enableGameObject = new Box("Light").As(out var bulb) };
            var cell = new UiCellPopulator { cellData = row, cellElementList = [light] };
            // The order has its turn before the list.
            data.rows.order = data.order;
            var order = new UiListOrderPopulator { orderData = data.order };
            return new Box("Lamps")
            {
                new Box("List") { order, new UiListPopulator { listData = data.rows, element = cell, order = order } },
                new Box("Rows") { new Box("Row") { cell, light, bulb } },
            };
        });
        var nodes = panel.GetPanelData<LampData>()!;
        var rows = nodes.rows;
        // The third row starts hidden although binding its light would switch it on, so the list's
        // wish has to win.
        var (first, second, third) = (rows.Add(panel), rows.Add(panel), rows.Add(panel, disabled: true));
        Assert.That(Shown(), Is.EqualTo(new[] { first, second }));

        rows.EnableNode(third);
        UiDataStorageNode[] wanted = [third, second, first];
        // Sorts by place in wanted. IndexOf gives -1 for a node that is not there, so wanted must
        // name all rows.
        nodes.order.Sort((left, right) => Array.IndexOf(wanted, left) - Array.IndexOf(wanted, right));
        Assert.That(Shown(), Is.EqualTo(wanted));
        // A node that is taken out and put back goes to the end and does not return to its old
        // place: third, first, second.
        rows.RemoveNode(second);
        rows.AddNode(second, disabled: false);
        Assert.That(Shown(), Is.EqualTo(new[] { third, first, second }));

        // The node is already in the list. What matters is that this does not stop the row added
        // next from being shown.
        rows.AddNode(second, disabled: false);
        var last = rows.Add(panel);
        Assert.That(Shown(), Does.Contain(last));

        // Steps first, so that waiting changes are carried out, then gives the nodes of the active
        // rows in the order of their objects. The designed row is inactive and so left out.
        UiDataStorageNode?[] Shown()
        {
            Steps(3);
            return Host.Scenes.FindNamed("Rows")!.Children.Where(row => row.Active).Select(row => row.Get<UiCellPopulator>()!.Node).ToArray();
        }
    }

    private sealed class LampData : UiDataStorageNodePanel
    {
        public readonly UiList<LampRow> rows = new();
        public readonly UiDataStorageNodeListOrder order = new();
    }

    private sealed class LampRow : UiRow
    {
        public UiDataStorageNodeEnable light = new();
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
