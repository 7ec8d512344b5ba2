using Content;

namespace Tests.Game.Economy;

public class PaceTests : HostTest
{
    [Test]
    public void EveryKindOfPlayerGetsOnAtTheRightPace()
    {
        Host.End();

        var table = PaceGame.Compare(12, DataFolder);

        TestContext.Out.WriteLine(table);
        Assert.That(table.IsAllowed, "Figures with an exclamation mark are not allowed:" + Environment.NewLine + table);
    }
}
