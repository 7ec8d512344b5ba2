using Game;
using Tests.Game.Base;

namespace Tests.Game.Season;

public class SeasonTrackTests : LineTest
{
    /// <param name="stars">Earned before the menu opens.</param>
    private SeasonalPassMenu OpenMenu(int stars = 0)
    {
        // Ten days before the ghosts leave.
        Host.Clock.Wall = DateTime.UnixEpoch.AddSeconds(1795910399 - 10 * 86400);
        StartGame();
        if (stars > 0)
            Base.SeasonalPassManager.ChangeCurrentPointsValue(stars, false);
        Base.OpenPanel(SeasonalPassMenu.Id);
        PlayFor(2);
        return (SeasonalPassMenu)Base.GameMenuController!.CurrentMenu!;
    }

    [Test]
    public void TiersReachedBehindAnotherTabAreCelebratedOnTheTrack()
    {
        var menu = OpenMenu();
        var season = Base.SeasonalPassManager;
        var reached = new List<int>();
        foreach (var (i, step) in menu.Steps.Index())
            step.IsReached += () => reached.Add(i + 1);

        menu.TabButtonPressed(1);
        season.SkipToNextTierStartPoint();
        season.SkipToNextTierStartPoint();
        PlayFor(2);
        Assert.That(reached, Is.Empty, "Nobody would see it.");

        menu.TabButtonPressed(0);
        PlayFor(3);
        Assert.That(reached, Is.EqualTo(new[] { 2, 3 }));
        Assert.That((menu.Steps[2].Fillbar!.fillAmount, menu.Steps[2].freeReward!.lockedShadow!.Active), Is.EqualTo((1f, false)));
    }

    [Test]
    public void TheWayUpRestsWithAWholeTierBelowTheNames()
    {
        var steps = OpenMenu().Steps;
        var track = (BoxTransform)steps[0].Object.Parent!.Transform;
        foreach (var up in (ReadOnlySpan<float>)[-270, -700])
        {
            track.AnchoredPosition = new(0, up);
            PlayFor(1);
            Assert.That(track.AnchoredPosition.Y, Is.EqualTo(up).Within(SeasonalPassMenu.TierHeight));
            Assert.That(steps.Select(step => Top((BoxTransform)step.Transform)), Has.Some.EqualTo(track.ParentBox!.Area.Maximum.Y).Within(.1));
            var rest = track.AnchoredPosition;
            PlayFor(.2);
            Assert.That(track.AnchoredPosition, Is.EqualTo(rest), "What stands still needs no drawing.");
        }

        float Top(BoxTransform tier) => track.LocalPosition.Y + tier.LocalPosition.Y + tier.Area.Maximum.Y;
    }

    [Test]
    public void OrdersSayWhatToDo()
    {
        var menu = OpenMenu();
        foreach (var tab in (ReadOnlySpan<int>)[1, 2])
        {
            menu.TabButtonPressed(tab);
            var words = menu.Object.GetAllBelow<SeasonalPassQuestCell>().SelectMany(static cell => new[] { cell.titleText!.text, cell.descriptionText!.text }).ToArray();
            Assert.That(words, Is.Not.Empty.And.All.Not.Contains("_"), "A key that no sheet knows stands there as it is.");
        }
    }

    [Test]
    public void TheNextOrderOfAChainMovesNoOther()
    {
        var menu = OpenMenu();
        Assert.That(menu.dailiesContentParent!.Children[0].Get<SeasonalPassQuestCell>()!.questData.UniqueId, Is.EqualTo("daily_login"), "What is done already comes first.");
        menu.TabButtonPressed(2);
        PlayFor(.2);
        var before = Orders();
        for (var i = 0; i < 100; i++)
            Base.SeasonalPassManager.AdWatched();
        PlayFor(.2);
        var place = Array.FindIndex(before, static order => order.Contains("adverts"));

        Finger.Tap(menu.Object.GetAllBelow<SeasonalPassQuestCell>().Single(cell => cell.questData.UniqueId == before[place]).buyButton!, down: 2);
        PlayFor(.5);

        var after = Orders();
        Assert.That(after[place], Is.Not.EqualTo(before[place]).And.Contains("adverts"));
        Assert.That(after[^1], Is.EqualTo(before[place]), "Done.");
        after[place] = before[place];
        Assert.That(after[..^1], Is.EqualTo(before));

        string[] Orders() =>
            [.. menu.seasonalsContentParent!.GetAllBelow<SeasonalPassQuestCell>().OrderBy(static cell => cell.Object.SiblingIndex).Select(static cell => cell.questData.UniqueId)];
    }

    [TestCase(75, "9/36", .25f)]
    [TestCase(66, "0/36", 0f, TestName = "A tier that was just reached begins with an empty bar")]
    public void TheBarCountsTheStarsOfItsTier(int stars, string sum, float share)
    {
        var menu = OpenMenu(stars);

        Assert.That((menu.currencyValueText!.text, menu.tierProgressSmall!.fillAmount), Is.EqualTo((sum, share)));
    }
}
