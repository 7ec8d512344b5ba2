/*
 * Starts a full base, lets it play on, and checks that buildings match lots in number, active
 * gates match their cap and soldiers exceed 480.
 */
using Content;
using Tests.Game.Base;

namespace Tests.Samples.Full;

public class FullBaseTests : LineTest
{
    [Test]
    public void EverythingIsBuiltAndBoughtAndTheBaseIsCrowded()
    {
        StartFullBase();
        PlayFor(20);

        Assert.That(Buildings.BuiltBuildings, Has.Count.EqualTo(GroundPlan.Lots.Count));
        Assert.That(Buildings.Entrance.Queues.Count(gate => gate.Object.ActiveInHierarchy), Is.EqualTo(Base.GetGatesCap()));
        Assert.That(Base.CurrentSoldiers, Is.GreaterThan(480));
    }
}
