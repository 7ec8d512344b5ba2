using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>A fixed text of a screen. It stands on its label as a key and follows the language.</summary>
public class Caption : Component
{
    [Needed] public TextGraphic label = null!;
    public string key = "";

    private UiManager? manager;

    protected override void StartHook()
    {
        manager = Host.Scenes.Find<UiManager>();
        if (manager == null)
            return;
        manager.LanguageHasChanged += Show;
        Show();
    }

    protected override void DestroyHook()
    {
        if (manager.Live is { } known)
            known.LanguageHasChanged -= Show;
    }

    public void Say(string key)
    {
        if (this.key == key)
            return;
        this.key = key;
        if (manager.Live is not null)
            Show();
    }

    private void Show() => label.text = manager!.LocalisationConverter.ConvertLocalisationText(key);
}
