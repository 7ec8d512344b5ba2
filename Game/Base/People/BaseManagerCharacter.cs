using System.Collections;
using System.Globalization;
using Engine;
using Kind = Template.IdleTemplateGameManager.ManagerCharacter;

namespace Game;

/// <summary>The heroes whom the player owns stand about in the base. Whoever taps one hears what he does, and a new one says so himself.</summary>
public class BaseManagerCharacter : Component
{
    private const double PopupSeconds = 5;

    public Character[] characterList = [];

    private IdleGameManager? gameManager;
    private Routine? popup;

    public class Character : IRecord
    {
        public Kind type;
        public SceneObject? @object;
        public Collider? collider;
    }

    /// <summary>A hero speaks; without one the speech is over.</summary>
    public event Action<Character?, string>? PopupIsShown;

    public void Initialise(IdleGameManager manager)
    {
        gameManager = manager;
        foreach (var hero in characterList)
            hero.@object!.Active = manager.ManagerCharacterEnabled(hero.type);
        manager.ManagerCharacterHasBeenEnabled += Refresh;
    }

    protected override void DestroyHook()
    {
        if (gameManager.Live is { } manager)
            manager.ManagerCharacterHasBeenEnabled -= Refresh;
    }

    private void Refresh()
    {
        foreach (var hero in characterList)
        {
            if (hero.@object!.Active || !gameManager!.ManagerCharacterEnabled(hero.type))
                continue;
            hero.@object.Active = true;
            ShowPopup(hero);
        }
    }

    public void OnSelect(Collider collider)
    {
        if (Array.Find(characterList, hero => hero.collider == collider) is { } tapped)
            ShowPopup(tapped);
    }

    public void ShowPopup(Character character)
    {
        popup?.Stop();
        popup = Run(Speak(character));
    }

    private IEnumerator Speak(Character character)
    {
        // Behind a menu or popup nobody would hear him.
        while (!ScreenIsFree.For(gameManager!))
            yield return null;
        PopupIsShown?.Invoke(character, FormatPopupText(character));
        yield return Wait.Real(PopupSeconds);
        PopupIsShown?.Invoke(null, "");
    }

    public string FormatPopupText(Character character) => character.type switch
    {
        Kind.DoubleMoney => gameManager!.Localise("loc_idle_doublemoney_tooltip"),
        Kind.Manager => gameManager!.Localise("loc_idle_iap_manager_title"),
        _ => FormatPopupText(gameManager!.Localise($"season_pass_hero_{character.type}".ToLowerInvariant(), "idle")),
    };

    /// <summary>With the discount that all heroes bring together.</summary>
    public string FormatPopupText(string text) => string.Format(CultureInfo.InvariantCulture, text, Math.Round((1 - gameManager!.CostDiscount) * 100));
}
