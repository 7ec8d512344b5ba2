/*
 * Closes the panel of the first yard and checks that the map room then opens by itself, but only
 * once, and not while the first lesson runs. CloseYard sets it off, and its pauses give the panel
 * time to open and to close before DisplayingMenu is read.
 */
using Template;
using Tests.Game.Base;

namespace Tests.Game.War;

public class MapRoomTests : LineTest
{
    /// <summary>The first lesson would lock it in.</summary>
    [Test]
    public void WhoeverLeavesTheFirstYardIsShownTheMapRoomOnce([Values] bool duringTheFirstLesson)
    {
        StartGame(withLessons: duringTheFirstLesson);
        PlayFor(1);

        CloseYard();
        Assert.That(Base.DisplayingMenu, Is.Not.EqualTo(duringTheFirstLesson));
        if (duringTheFirstLesson)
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
