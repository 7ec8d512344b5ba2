/*
 * Plays the reports scene through its buttons and watches the three lists of the board: events,
 * attribution and bags. Open starts the game and waits for a first bag, so a test begins with a
 * board that is already at work. Press clicks a button by name, and Counts takes the three lengths
 * at once so that a test can compare before and after.
 */
using Content;
using Content.Reports;
using Template;
using Tests.Game.Base;

namespace Tests.Samples.Services.Reports;

public class ReportsBoardTests : LineTest
{
    private ReportsBoard board = null!;

    [SetUp]
    public void Open()
    {
        SampleBook.Register(static _ => { });
        StartGame(scene: ReportsScene.Name);
        board = Host.Scenes.Find<ReportsBoard>()!;
        StepUntil(() => board.bags.Count > 0, Frame);
    }

    [Test]
    public void RefusingStopsAllThreeAndAllowingGoesOn()
    {
        Press("Reports");
        // The counts are taken a little after the press, so that what was still under way does not
        // pass for a change later on.
        PlayFor(2);
        var before = Counts();
        Base.AnalyticsManager.LogMonetisationEvent("while refused");
        PlayFor(60);
        Assert.That(Counts(), Is.EqualTo(before));

        Press("Reports");
        // The three lists must grow beyond the old counts together; one that stands still keeps
        // the wait from ending.
        StepUntil(() => board.events.Count > before.Events && board.attribution.Count > before.Attribution && board.bags.Count > before.Bags, Frame);
    }

    [Test]
    public void BagsPileUpWhileTheServiceFailsAndADamagedOneIsPassedBy()
    {
        // Two presses bring the service to where uploads fail, and the two further down take it on
        // to where bags arrive again.
        Press("Service");
        Press("Service");
        var before = board.bags.Count;
        PlayFor(150);
        Assert.That(board.bags.Count, Is.EqualTo(before));
        Assert.That(board.home.Waiting, Is.GreaterThan(1));
        Assert.That(board.bags[1].Entry.Title, Does.EndWith("waits"));
        Press("Damage a bag");
        Press("Service");
        Press("Service");
        StepUntil(() => board.bags.Count > before + 1, Frame);
        // Failed uploads and the damaged bag are told to the developers.
        Assert.That(TakeFaults(), Is.Not.Empty);
    }

    [Test]
    public void ALinkReachesTheGameAndAnEntryOpens()
    {
        var before = board.events.Count;
        Press("Open a link");
        StepUntil(() => board.events.Count == before + 2, Frame);

        var row = board.events.list.Shown[1].Row;
        row.Get<PressButton>()!.Click();
        Assert.That(board.events[3].Line, Does.Contain("bootcampbay://gift/?from=friend&_p=hello"));
    }

    [Test]
    public void EachLineIsPlainAndOpensToWhatIsReallySent()
    {
        Base.AnalyticsManager.LogResourceEvent(TemplateAnalyticsManager.Flow.Sink, TemplateAnalyticsManager.ResourceItemType.Upgrade, "ProcessingRate", 25, "SoftCurrency");
        // The newest event stands at index 0 at once, with its names put into plain words:
        // ProcessingRate becomes "processing rate".
        Assert.That((board.events[0].Entry.Title, board.events[0].Entry.Summary), Is.EqualTo(("Spent 25 coins", "upgrade, processing rate")));
        board.events[0].Entry.Press();
        Assert.That(board.events[0].Entry.OpenLines, Does.Contain("  ItemID: ProcessingRate").And.One.StartsWith("  Resource, "));

        Base.AnalyticsManager.LogMonetisationEvent("open_iap");
        // Attribution follows later than the event list, hence the wait.
        StepUntil(() => board.attribution.Count > 0 && board.attribution[0].Entry.Title == "Store opened", Frame);
    }

    private (int Events, int Attribution, int Bags) Counts() => (board.events.Count, board.attribution.Count, board.bags.Count);

    private void Press(string name) => board.Object.FindNamed(name)!.Get<PressButton>()!.Click();
}
