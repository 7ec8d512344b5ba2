using Content;
using Game;
using Template;
using Tests.Game.Hud;

namespace Tests.Game.Menus;

/// <summary>Menus and boards speak the player's language, whatever he did just before he chose it.</summary>
public class LanguageTests : HudTest
{
    private BuildingMenu Menu => (BuildingMenu)Base.GameMenuController!.CurrentMenu!;

    [Test]
    public void ALanguageReachesTheMenuThatOpenedWhileAnotherWasAskedFor()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        OpenGame();
        Base.OpenPanel(AreaId.Area_Excercise);
        PlayFor(.1);
        Base.OpenPanel(CustomizationMenu.Id);
        Base.OpenPanel(AreaId.Entrance);
        PlayFor(1);
        var heard = 0;
        Base.LanguageHasChanged += static () => throw new InvalidOperationException("This one fails.");
        Base.LanguageHasChanged += () => heard++;
        Base.SetLanguage("de");

        Assert.That((Menu.Building!.AreaId, Menu.titleText!.text, heard), Is.EqualTo((AreaId.Area_Excercise, "Sportplatz", 1)));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [Test]
    public void NameBoardsAndTheArrowsBuildingFollowTheLanguage()
    {
        StartFullBase();
        Base.OpenPanel(AreaId.Area_Excercise);
        PlayFor(1);
        Menu.ScrollRight();
        PlayFor(1);
        var next = Menu.Building!;
        Base.SetLanguage("ja");

        Assert.That(Menu.titleText!.text, Is.EqualTo(next.GetLocalisedName()));
        foreach (var lot in GroundPlan.Lots)
        {
            var words = Lot(lot).Object.GetBelow<Sign>(inactive: true)!.Object.GetAllBelow<Label>(inactive: true).Select(label => label.text);
            Assert.That(words, Has.Exactly(2).EqualTo(Base.Localise(lot, "buildings")), lot);
        }
    }
}
