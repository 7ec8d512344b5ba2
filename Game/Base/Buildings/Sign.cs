using Engine;
using Template;

namespace Game;

/// <summary>A board that carries a building's name, or a text of its own, in the player's language.</summary>
public class Sign : Component
{
    private readonly List<Label> labels = [];
    private bool set, refreshed;
    private string key = "";
    private IdleTemplateGameManager? gameManager;

    public void Refresh(Building building)
    {
        if (building.GetLocalisedName() is not { Length: > 0 } name)
            return;
        Write(name);
        set = refreshed = true;
    }

    protected override void StartHook()
    {
        if (set || Host.Scenes.Find<GameIdleTemplateInitialiser>().Live is not { } initialiser)
            return;
        gameManager = initialiser.GameManager;
        Write(null);
        key = labels.Count > 0 ? labels[0].text : "";
        Write(gameManager.DataManager.ConvertLocalisationText(key));
        gameManager.LanguageHasChanged += Translate;
        set = true;
    }

    protected override void DestroyHook()
    {
        if (gameManager.Live is { } manager)
            manager.LanguageHasChanged -= Translate;
    }

    private void Translate()
    {
        if (set && !refreshed)
            Write(gameManager!.DataManager.ConvertLocalisationText(key));
    }

    /// <summary>A board can be read from both sides, so it may carry its words twice. Names are shown as they are.</summary>
    private void Write(string? text)
    {
        if (labels.Count == 0)
            Object.GetAllBelow(labels, inactive: true);
        foreach (var label in labels)
        {
            label.rich = false;
            if (text is not null)
                label.text = text;
        }
    }
}
