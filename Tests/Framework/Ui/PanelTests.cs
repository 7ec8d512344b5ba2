using Halvik;
using Halvik.Ui;

namespace Tests;

public class PanelTests : PanelTest
{
    [SetUp]
    public void RegisterPanels()
    {
        PanelScenes.Register<YardData>("yard", "", data => new SceneObject("Yard"), "shared");
        Host.Resources.Register("shared", () => PanelScenes.Storage(new UiDataStorageNodeColourValue { identifier = "grass", value = Colour.White }));
        Host.Scenes.Register("empty", "", () => new SceneObject("nothing"));
    }

    [Test]
    public void APanelOpensUnderAnInputBlockWithFreshNodes()
    {
        var first = Open("yard");
        Assert.That(Manager.InputBlocked, "The caller sets up its panel before anybody can press.");
        var data = first.GetPanelData<YardData>()!;
        data.title.text.Value = "changed";
        Steps(2);
        Assert.That(Manager.InputBlocked, Is.False);

        first.Close();
        Steps(1);
        var again = Open("yard").GetPanelData<YardData>()!;

        Assert.That(data == null);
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

        Assert.That(second.name, Is.Not.SameAs(first.name).And.Not.SameAs(rows.Template.name));
        Assert.That(second.name.text.Assigned, Is.False);
        rows.Remove(panel, first);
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

        Assert.That(Manager.GetPanelByName("yard"), Is.SameAs(open));
        Assert.That(open.GetPanelData<YardData>()!.Manager, Is.SameAs(Manager));
        Assert.That(Manager.InputBlocked, Is.False);
    }

    [Test]
    public void ACallersMistakeLeavesThePanelOpenAndTheInputFree()
    {
        Manager.Load("yard", new DefaultAsynchronousOperation<UiManager.Panel>(_ => throw new InvalidOperationException("The caller's own trouble.")));
        StepUntil(() => TakeFaults().Count > 0, .02);
        Steps(2);

        Assert.That(Manager.InputBlocked, Is.False);
        Manager.GetPanelByName("yard").Close();
        Assert.That(Open("yard").GetPanelData<YardData>()!.Manager, Is.SameAs(Manager));
    }

    [Test]
    public void ClosingAPanelFreesTheInputItBlocked()
    {
        var panel = Open("yard");
        Steps(2);
        var done = false;
        panel.DelayedActionBlocked(1, () => done = true);
        Assert.That(Manager.InputBlocked);
        panel.Close();
        Steps(60);
        Assert.That((Manager.InputBlocked, done), Is.EqualTo((false, false)));
    }

    private sealed class YardData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeRawText title = new();
        public readonly UiList<RowData> rows = new();
    }

    private sealed class RowData : UiRow
    {
        public UiDataStorageNodeRawText name = new();
        public UiDataStorageNodeNumberText count = new();
    }
}
