using Template;
using Tests.Game.Base;

namespace Tests.Game.War;

public class MapRoomTests : LineTest
{
    /// <summary>The lessons show the war to their group; everybody else is led there once, after the first yard.</summary>
    [TestCase("Raid", true)]
    [TestCase("Tutorial2", false)]
    public void WhoHasNoLessonsIsShownTheMapRoomOnce(string group, bool isShown)
    {
        StartGame(group);
        PlayFor(1);

        CloseYard();
        Assert.That(Base.DisplayingMenu, Is.EqualTo(isShown));
        if (!isShown)
            return;
        var hud = Base.UiManager.GetManagedObjects<IdleTemplateGameManager.MainMenuPanel>().Single();
        hud.PanelData.closeMenuButton.OnPressed(null);
        PlayFor(1);
        CloseYard();
        Assert.That(Base.DisplayingMenu, Is.False, "Once is enough.");
    }

    private void CloseYard()
    {
        Base.OpenPanel(AreaId.Area_Excercise);
        PlayFor(.6);
        Base.GameMenuController!.CurrentMenu!.Close();
        PlayFor(.6);
    }
}
