/*
 * Makes a save fail, checks that the notice shows and that a fault was recorded, then lets a save
 * succeed and checks that the notice goes.
 */
using Content;

namespace Tests.Game.Hud;

public class SaveNoticeTests : HudTest
{
    [Test]
    public void AFullDiskIsToldUntilASaveSucceeds()
    {
        OpenGame();
        var notice = Host.Scenes.Find<SaveNotice>()!;
        // A folder under this name keeps a file of the same name from being written.
        var inTheWay = Directory.CreateDirectory(Path.Combine(DataFolder, "preferences.json.new"));

        SaveSomething();
        Assert.That(notice.note.ActiveInHierarchy);
        Assert.That(TakeFaults(), Is.Not.Empty);

        inTheWay.Delete();
        SaveSomething();
        Assert.That(notice.note.ActiveInHierarchy, Is.False);
    }

    private void SaveSomething()
    {
        Base.SaveGameManager.SetString("something", $"{Host.Clock.Real}");
        Base.SaveGameManager.Save();
        Steps(1);
    }
}
