/*
 * Checks that the lesson "special_troops" keeps quiet until the player has started a raid, then
 * leads him to SpecOps and is complete once that panel has been opened. The other phases are
 * marked complete first, so that none of them gets in its way.
 */
using Game;
using Tests.Game.Base;

namespace Tests.Game.Tutorial;

public class RaidLessonTests : LineTest
{
    [Test]
    public void WhoHasRaidedLearnsWhereHisTeamGrows()
    {
        StartGame();
        TutorialController.SkipsLessons = false;
        var lessons = Base.TutorialController!;
        // Single throws if no phase or more than one has this name.
        var team = lessons.Phases.Single(static phase => phase.name == "special_troops");
        foreach (var phase in lessons.Phases)
            phase.Complete = phase != team;
        Base.Currency = 20_000;
        // By then the office has called long enough.
        PlayFor(130);
        Assert.That(TutorialController.active, Is.False, "He hasn't raided anybody.");

        Base.PVPManager!.hasPlayerStartedRaid = true;
        Base.Currency += 1;
        PlayFor(10);
        Assert.That((lessons.CurrentPhase.Live, lessons.Goal.Live?.Object.Name), Is.EqualTo((team, "SpecOps")));

        Base.OpenPanel("SpecOps");
        PlayFor(2);
        Assert.That((team.Complete, lessons.arrow!.Active), Is.EqualTo((true, false)));
    }
}
