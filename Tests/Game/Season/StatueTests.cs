using Game;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Season;

public class StatueTests : LineTest
{
    private IEnumerable<SeasonPassEventType> Standing => Base.SeasonalPassStatues!.statueList.Where(statue => statue.@object!.ActiveInHierarchy).Select(statue => statue.id);

    [Test]
    public void AWonStatueComesOnceTheMenuIsClosedAndStandsInEveryWorld()
    {
        StartGame(group: nameof(GameIdleTemplateInitialiser.ExperimentMode.PrestigeMap1));
        Base.OpenPanel("Achievements");
        PlayFor(.5);

        SeasonalPassStatues.UnlockStatue(Base, SeasonPassEventType.Arctic);
        PlayFor(2);
        Assert.That(Standing, Is.Empty, "Nobody would see it.");
        Base.GameMenuController!.CloseMenu();
        PlayFor(2);
        Assert.That(Standing, Is.EqualTo(new[] { SeasonPassEventType.Arctic }));

        var lawn = Base.SeasonalPassStatues;
        Base.DebugMoney = Base.WorldList[1].unlockCost;
        Base.SelectWorld(1);
        StepUntil(() => Base.SeasonalPassStatues.Live is { } other && other != lawn && Base.BuildingsController.Live is not null, Frame);
        PlayFor(1);
        Assert.That(Standing, Is.EqualTo(new[] { SeasonPassEventType.Arctic }));
    }
}
