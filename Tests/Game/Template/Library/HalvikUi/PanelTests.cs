/*
 * Checks the life of UI panels: opening, closing, failed loads, rows of a list, and the input
 * block that accompanies them. SetUp registers the panel scenes and their shared storage before it
 * places the initialiser, and acquires the managers. The tests then open panels through Open,
 * which waits for the callback, or call Load themselves where no panel is to come. The input block
 * is the state that most tests watch, because a block left behind would lock the player out.
 */
using Halvik;
using Halvik.Localisation;
using Halvik.Ui;

namespace Tests;

public class PanelTests : ServiceTest
{
    private TestUiManager manager = null!;

    [SetUp]
    public void OpenTheManager()
    {
        // The last argument names the shared resource registered on the next line.
        PanelScenes.Register<YardData>("yard", "", data => new SceneObject("Yard"), "shared");
        Host.Resources.Register("shared", () => PanelScenes.Storage(new UiDataStorageNodeColourValue { identifier = "grass", value = Colour.White }));
        // This scene loads but holds no panel, which makes it one of the two ways to fail in
        // AFailedLoadFreesTheInput.
        Host.Scenes.Register("empty", "", () => new SceneObject("nothing"));
        var initialiser = new ServiceInitialiser
        {
            Acquire = self =>
            {
                self.AcquireManager<SceneManager>();
                self.AcquireManager<TestUiManager>();
            },
        };
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { initialiser });
        Host.Step(0);
        manager = initialiser.GetManager<TestUiManager>()!;
    }

    [Test]
    public void APanelOpensUnderAnInputBlockWithFreshNodes()
    {
        var first = Open("yard");
        Assert.That(manager.InputBlocked, "The caller sets up its panel before anybody can press.");
        var data = first.GetPanelData<YardData>()!;
        data.title.text.Value = "changed";
        // The block outlasts the opening callback and is gone two frames later.
        Steps(2);
        Assert.That(manager.InputBlocked, Is.False);

        first.Close();
        Steps(1);
        var again = Open("yard").GetPanelData<YardData>()!;

        // The variable still holds its reference, so this relies on the comparison treating a
        // closed panel's data as null. The pattern "is null" would look at the bare reference.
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

        // A row must share nodes neither with its sibling nor with the template, or text written
        // to one row would appear in another.
        Assert.That(second.name, Is.Not.SameAs(first.name).And.Not.SameAs(rows.Template.name));
        Assert.That(second.name.text.Assigned, Is.False);
        rows.Remove(panel, first);
        // One of two rows is left. The removed row and its name node both compare equal to null
        // although the local variable was never reassigned.
        Assert.That((rows.Count, first == null, first!.name == null), Is.EqualTo((1, true, true)));
    }

    /// <summary>
    /// The first scene exists without a panel, the second was never registered.
    /// </summary>
    [TestCase("empty")]
    [TestCase("nowhere")]
    public void AFailedLoadFreesTheInput(string name)
    {
        var told = "";
        var operation = new DefaultAsynchronousOperation<UiManager.Panel>(_ => told = "opened");
        operation.failedAction += _ => told = "failed";
        operation.exceptionAction += _ => told = "exception";
        manager.Load(name, operation);
        // There is no success to wait for, so a fixed ten frames, .2 seconds in all, are given to
        // the load.
        for (var i = 0; i < 10; i++)
            Host.Step(.02);
        TakeFaults();

        Assert.That(told, Is.Not.EqualTo("opened"));
        Assert.That(manager.InputBlocked, Is.False);
        Assert.That(Open("yard").Name, Is.EqualTo("yard"), "Others open as before.");
    }

    [Test]
    public void ASecondPanelOfOneNameLeavesTheOpenOneUntouched()
    {
        var open = Open("yard");
        // The second load must not reach its success callback, and the checks below make sure that
        // its failure takes nothing from the open panel.
        manager.Load("yard", new DefaultAsynchronousOperation<UiManager.Panel>(_ => Assert.Fail("It opened twice.")));
        for (var i = 0; i < 10; i++)
            Host.Step(.02);
        TakeFaults();

        Assert.That(manager.GetPanelByName("yard"), Is.SameAs(open));
        Assert.That(open.GetPanelData<YardData>()!.Manager, Is.SameAs(manager));
        Assert.That(manager.InputBlocked, Is.False);
    }

    [Test]
    public void ClosingAPanelFreesTheInputItBlocked()
    {
        var panel = Open("yard");
        Steps(2);
        var done = false;
        // The action is still pending when the panel closes. It has to be dropped together with
        // its block, so done stays false however many frames follow.
        panel.DelayedActionBlocked(1, () => done = true);
        Assert.That(manager.InputBlocked);
        panel.Close();
        Steps(60);
        Assert.That((manager.InputBlocked, done), Is.EqualTo((false, false)));
    }

    private UiManager.Panel Open(string name)
    {
        UiManager.Panel? opened = null;
        manager.Load(name, new DefaultAsynchronousOperation<UiManager.Panel>(panel => opened = panel));
        // The pattern tests the bare reference, so waiting ends as soon as the callback has run.
        StepUntil(() => opened is not null);
        return opened!;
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

    private sealed class TestUiManager : UiManager, ILocalisationConverter
    {
        public override UiSoundManager? SoundManager => null;
        public string Language => "en";
        public string LanguageCode => "en-us";

        /// <summary>
        /// Keys come back unchanged, so panels can open without any table of texts.
        /// </summary>
        public string ConvertLocalisationText(string key) => key;

        protected override void OnInitialise()
        {
            base.OnInitialise();
            LocalisationConverter = this;
        }
    }
}
