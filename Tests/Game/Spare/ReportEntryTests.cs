using Halvik;
using Template;

namespace Tests.Game.Spare;

public class ReportEntryTests : HostTest
{
    [Test]
    public void ARowWithoutAPictureHidesItsIconAndNobodyHearsItsClick()
    {
        var icon = new Picture();
        var entry = new ReportEntry { m_IconImage = icon };
        Host.Scenes.Active.Place(new Box("Row") { entry, new Box("Icon") { icon } });
        entry.Init("texture", new Texture("flag", 4, 2, new byte[32]), "", default, null);
        Assert.That((icon.Object.Active, icon.sprite!.Size), Is.EqualTo((true, new System.Numerics.Vector2(4, 2))));
        entry.Init(LogType.Log, null, 3, "", default, null);
        entry.OnPointerClick(null!);
        Assert.That((icon.Object.Active, entry.SpriteIndex, entry.type), Is.EqualTo((false, 3, (object)LogType.Log)));
    }
}
