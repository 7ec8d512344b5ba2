using Template;

namespace Tests.Game.Shared;

public class BadgeTests : HostTest
{
    [TestCase(0, false, "")]
    [TestCase(3, true, "3")]
    [TestCase(-1, true, "-1")]
    public void ABadgeShowsOnlyWhatThereIsToCount(int count, bool shows, string text)
    {
        var label = new Label { text = "" };
        var badge = new Badge { text = label };
        Host.Scenes.Active.Place(new Box("Badge") { badge, new Box("Number") { label } });
        badge.Count = count;
        Assert.That((badge.Object.Active, label.text), Is.EqualTo((shows, text)));
    }
}
