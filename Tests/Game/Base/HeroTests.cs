/*
 * Checks that a hero stays away until enabled, then appears and speaks. The test collects what
 * PopupIsShown reports and compares the list after some seconds.
 */
using Game;
using Template;

namespace Tests.Game.Base;

/// <summary>The heroes of the base belong to whoever has won or hired them.</summary>
public class HeroTests : LineTest
{
    private BaseManagerCharacter Heroes => Base.BaseManagerCharacter!;
    private IEnumerable<IdleTemplateGameManager.ManagerCharacter> Present => Heroes.characterList.Where(hero => hero.@object!.ActiveInHierarchy).Select(hero => hero.type);

    [Test]
    public void AHeroComesWhenHeIsWonAndSaysWhatHeDoes()
    {
        StartGame();
        Assert.That(Present, Is.Empty, "A new player has none.");
        var said = new List<string>();
        Heroes.PopupIsShown += (hero, text) => said.Add($"{hero?.type}: {text}");

        // The discount is lowered before the hero comes, because his sentence names it: .15
        // becomes 15%.
        Base.CostDiscount -= .15;
        Base.EnableManagerCharacter(IdleTemplateGameManager.ManagerCharacter.Ghost);
        PlayFor(6);

        Assert.That(Present, Is.EqualTo(new[] { IdleTemplateGameManager.ManagerCharacter.Ghost }));
        // The second entry has neither hero nor text: it is the report that the popup has closed.
        Assert.That(said, Is.EqualTo(new[] { "Ghost: Boo! I scared 15% off the prices.", ": " }));
        Heroes.OnSelect(Heroes.characterList[5].collider!);
        PlayFor(.1);
        Assert.That(said, Has.Count.EqualTo(3));
    }
}
