/*
 * Covers the life of a panel and its list rows: loading, failed and duplicate loads, closing, and
 * the nodes that rows bring and take away. Most tests open "yard", whose nodes come from YardData,
 * and compare the manager's input block or the number of nodes filed in the panel's asset before
 * and after. Removed panels and rows are recognised by comparing equal to null, although the
 * variables still hold them.
 */
using Halvik;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class PanelTests : PanelTest
{
    [SetUp]
    public void RegisterPanels()
    {
        // The last argument names the resource registered on the next line, a storage with one
        // colour node.
        PanelScenes.Register<YardData>("yard", "", data => new SceneObject("Yard"), "shared");
        Host.Resources.Register("shared", () => PanelScenes.Storage(new UiDataStorageNodeColourValue { identifier = "grass", value = Colour.White }));
        // This scene loads but holds no panel, whereas "nowhere" is not registered at all, so the
        // two failing cases break at different points.
        Host.Scenes.Register("empty", "", () => new SceneObject("nothing"));
    }

    [Test]
    public void APanelOpensUnderAnInputBlockWithFreshNodes()
    {
        var first = Open("yard");
        // No step has run since the load delivered the panel, so the block is still in place; two
        // steps later it is gone.
        Assert.That(Manager.InputBlocked, "The caller sets up its panel before anybody can press.");
        var data = first.GetPanelData<YardData>()!;
        data.title.text.Value = "changed";
        Steps(2);
        Assert.That(Manager.InputBlocked, Is.False);

        first.Close();
        Steps(1);
        var again = Open("yard").GetPanelData<YardData>()!;

        Assert.That(data == null);
        // The title set in the first panel must not survive into the second, or the panels would
        // be sharing nodes.
        Assert.That(again.title.text.Assigned, Is.False);
        Assert.That(again.title.identifier, Is.EqualTo("title"));
    }

    [Test]
    public void RowsAreCopiedWithNodesOfTheirOwn()
    {
        var panel = Open("yard");
        var rows = panel.GetPanelData<YardData>()!.rows;
        var first = rows.Add(panel, "a");
        var second = rows.Add(panel, "b");
        first.name.text.Value = "first";

        // A row must share its name node neither with its sibling nor with the template, or a text
        // set on one would appear on the other.
        Assert.That(second.name, Is.Not.SameAs(first.name).And.Not.SameAs(rows.Template.name));
        Assert.That(second.name.text.Assigned, Is.False);
        rows.Remove(panel, first);
        // The removed row can still be dereferenced, which shows that its name node was destroyed
        // along with it.
        Assert.That((rows.Count, first == null, first!.name == null), Is.EqualTo((1, true, true)));
    }

    [TestCase("empty")]
    [TestCase("nowhere")]
    public void AFailedLoadFreesTheInput(string name)
    {
        var told = "";
        var operation = new DefaultAsynchronousOperation<UiManager.Panel>(_ => told = "opened");
        operation.failedAction += _ => told = "failed";
        operation.exceptionAction += _ => told = "exception";
        Manager.Load(name, operation);
        for (var i = 0; i < 10; i++)
            Host.Step(.02);
        TakeFaults();

        // The failure may be told through either of the two actions or not at all; only a report
        // of success is ruled out.
        Assert.That(told, Is.Not.EqualTo("opened"));
        Assert.That(Manager.InputBlocked, Is.False);
        Assert.That(Open("yard").Name, Is.EqualTo("yard"), "Others open as before.");
    }

    [Test]
    public void ASecondPanelOfOneNameLeavesTheOpenOneUntouched()
    {
        var open = Open("yard");
        Manager.Load("yard", new DefaultAsynchronousOperation<UiManager.Panel>(_ => Assert.Fail("It opened twice.")));
        for (var i = 0; i < 10; i++)
            Host.Step(.02);
        TakeFaults();

        // The refused second load must not replace the open panel, nor take the manager away from
        // its data.
        Assert.That(Manager.GetPanelByName("yard"), Is.SameAs(open));
        Assert.That(open.GetPanelData<YardData>()!.Manager, Is.SameAs(Manager));
        Assert.That(Manager.InputBlocked, Is.False);
    }

    [Test]
    public void ACallersMistakeLeavesThePanelOpenAndTheInputFree()
    {
        Manager.Load("yard", new DefaultAsynchronousOperation<UiManager.Panel>(_ => throw new InvalidOperationException("The caller's own trouble.")));
        // The callback's exception surfaces as a fault, so waiting for one makes sure that the
        // callback has run.
        StepUntil(() => TakeFaults().Count > 0, .02);
        Steps(2);

        Assert.That(Manager.InputBlocked, Is.False);
        // The panel stays registered under its name despite the exception, so it can be closed and
        // the name opened again.
        Manager.GetPanelByName("yard").Close();
        Assert.That(Open("yard").GetPanelData<YardData>()!.Manager, Is.SameAs(Manager));
    }

    [Test]
    public void ClosingAPanelFreesTheInputItBlocked()
    {
        var panel = Open("yard");
        Steps(2);
        var done = false;
        // Input is blocked at once, while the action waits for its delay; closing the panel in
        // between has to lift the block and drop the action.
        panel.DelayedActionBlocked(1, () => done = true);
        Assert.That(Manager.InputBlocked);
        panel.Close();
        Steps(60);
        Assert.That((Manager.InputBlocked, done), Is.EqualTo((false, false)));
    }

    [Test]
    public void TwoButtonsMayCloseTheSamePanel()
    {
        var panel = Open("yard");
        Steps(2);
        panel.Close();
        // The second call comes before any step has run, so it meets a panel that is already
        // closing and must do no harm.
        panel.Close();
        Steps(1);
        Assert.That(Open("yard").Name, Is.EqualTo("yard"));
    }

    [Test]
    public void ARemovedRowTakesTheRowsOfItsOwnListsAlong()
    {
        var panel = Open("yard");
        var groups = panel.GetPanelData<YardData>()!.groups;
        // The count includes what the asset holds with empty lists, and the removal has to come
        // back to exactly this number.
        var before = panel.Data.UiAsset.UiDataStorage.Count;
        for (var i = 0; i < 5; i++)
        {
            var group = groups.Add(panel, $"{i}");
            for (var gift = 0; gift < 4; gift++)
                group.gifts.Add(panel, $"{i} {gift}");
        }
        var gifts = groups.Add(panel).gifts;
        var one = gifts.Add(panel);
        // The 20 gift rows of the loop bring two text nodes each, which makes 40 before the rows
        // and groups themselves are counted.
        Assert.That(panel.Data.UiAsset.UiDataStorage, Has.Count.GreaterThan(before + 40));

        groups.AcquireModifiedList(out var rows);
        // The loop walks a copy, so that removing rows cannot disturb the enumeration.
        foreach (var row in rows.ToArray())
            groups.Remove(panel, (GroupData)row);

        // Only groups were removed by hand; the gift added last is gone too because its group took
        // it along.
        Assert.That((panel.Data.UiAsset.UiDataStorage.Count, one == null), Is.EqualTo((before, true)));
    }

    [Test]
    public void ARowCanBeRemovedUnderAnyNameOfItsKindButOnlyOnce()
    {
        var panel = Open("yard");
        var rows = panel.GetPanelData<YardData>()!.rows;
        var filed = panel.Data.UiAsset.UiDataStorage.Count;
        // Declared as the base type, so the removal has to work without the compiler knowing that
        // this is a RowData.
        UiRow row = rows.Add(panel);
        Manager.RemoveListElement(panel, rows, row);
        Assert.That((rows.Count, panel.Data.UiAsset.UiDataStorage.Count), Is.EqualTo((0, filed)));

        var stays = rows.Add(panel);
        // A row that is no longer in the list makes the call throw, and the row added in the
        // meantime must be left alone.
        Assert.That(() => Manager.RemoveListElement(panel, rows, row), Throws.InvalidOperationException);
        Assert.That((rows.Count, stays == null), Is.EqualTo((1, false)));
    }

    private sealed class YardData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeRawText title = new();
        public readonly UiList<RowData> rows = new();
        public readonly UiList<GroupData> groups = new();
    }

    private sealed class GroupData : UiRow
    {
        public UiList<RowData> gifts = new();
    }

    private sealed class RowData : UiRow
    {
        public UiDataStorageNodeRawText name = new();
        public UiDataStorageNodeNumberText count = new();
    }
}
