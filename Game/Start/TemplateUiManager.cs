using Halvik;
using Halvik.Ui;

namespace Template;

/// <summary>The game's UI manager.</summary>
public class TemplateUiManager : UiManager
{
    private UiSoundManager? soundManager;
    private TextTables texts = null!;

    public override UiSoundManager? SoundManager => soundManager;

    /// <summary>The language of everything on the screen; writing it changes all texts at once and is remembered.</summary>
    public string Language
    {
        get => texts.Language;
        set
        {
            Locale.Language = value;
            texts.SetLanguage(value);
            LanguageChanged();
        }
    }

    /// <summary>All texts go through the data manager from now on.</summary>
    public void SetDataMananger(TemplateDataManager dataManager) => LocalisationConverter = dataManager;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        texts = new TextTables("data_game_localisation", "data_template_localisation");
        LocalisationConverter = texts;
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        soundManager = Initialiser!.AcquireManager<UiSoundManager>();
    }
}
