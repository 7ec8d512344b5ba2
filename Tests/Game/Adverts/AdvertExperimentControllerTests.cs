/*
 * Starts a game in each experiment group and checks which posters stand: FiveAds has the first
 * set, TenAds has both and Control has none.
 */
using Tests.Game.Base;

namespace Tests.Game.Adverts;

public class AdvertExperimentControllerTests : LineTest
{
    [TestCase("FiveAds", true, false)]
    [TestCase("TenAds", true, true)]
    [TestCase("Control", false, false)]
    public void SomeGroupsSeePostersAlongTheRoad(string group, bool five, bool ten)
    {
        StartGame(group);

        var posters = Base.AdvertExperimentController!;
        Assert.That((posters.fiveAdsPlacements!.Active, posters.tenAdsPlacements!.Active), Is.EqualTo((five, ten)));
    }
}
