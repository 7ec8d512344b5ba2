/*
 * Sets up saving and languages for a desk, then fills that desk and keeps it current.
 * TextsInitialiser acquires the managers, and LogBook finds them in StartHook, so they must exist
 * before it starts. LogBook copies a template for each mission and language, restores the kept
 * values and only then listens to the controls. A chosen language goes to Locale, the data manager
 * and the UI manager, whose event leads back to ShowLanguage.
 */
using Engine;
using Halvik;
using Halvik.DataManagement;
using Halvik.Ui;
using Template;

namespace Content;

/// <summary>Acquires what the scene "texts" needs: saving and the texts' languages.</summary>
public class TextsInitialiser : SceneInitialiser
{
    private SaveGameManager? saveGameManager;

    public override SaveGameManager? SaveGameManager => saveGameManager;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        saveGameManager = AcquireManager<SaveGameManager>();
        AcquireManager<UiSoundManager>();
        // The UI manager is acquired first, since C# evaluates the receiver before the argument,
        // and then receives the data manager.
        AcquireManager<TemplateUiManager>().SetDataMananger(AcquireManager<TemplateDataManager>());
    }
}

/// <summary>Fills the desk: missions from their sheet, a choice for each language, and the values that are kept.</summary>
public class LogBook : Component
{
    // Nobody speaks it, so that the fallback shows.
    private const string Unknown = "xx";

    [Needed] public Box missionRow = null!, languageChoice = null!;
    [Needed] public Label currentLanguage = null!, count = null!, saved = null!;
    [Needed] public PressButton fewer = null!, more = null!, save = null!;
    [Needed] public Toggle toggle = null!;
    [Needed] public TextField field = null!;

    /// <summary>
    /// Each label stays with its record, so that ShowLanguage can translate the names again without
    /// building new rows.
    /// </summary>
    private readonly List<(Label Label, MissionRecord Mission)> names = [];
    private readonly List<(Toggle Choice, string Code)> languages = [];
    private SaveGameManager game = null!;
    private TemplateUiManager ui = null!;
    private TemplateDataManager data = null!;
    private int troops;
    /// <summary>
    /// Below zero means that no save has succeeded yet, and FrameHook writes nothing.
    /// </summary>
    private double lastSaved = -1;
    /// <summary>
    /// The whole second written last. It starts at -1, which no elapsed time equals, so the first
    /// save is shown at once.
    /// </summary>
    private int secondsShown = -1;

    protected override void StartHook()
    {
        game = Host.Scenes.Find<SaveGameManager>()!;
        ui = Host.Scenes.Find<TemplateUiManager>()!;
        data = Host.Scenes.Find<TemplateDataManager>()!;
        ShowMissions();
        foreach (var language in Host.Resources.Get<LocalisationDataStorage>("data_template_localisation")!.GetDataStorage<LocalisationDataStorageLanguage>())
            AddLanguage(language.code, language.languageName);
        AddLanguage(Unknown, Unknown);
        // Hidden only after the copies are made, since AddLanguage does not activate them. Mission
        // rows go the other way: their template is inactive and each copy is switched on.
        languageChoice.Active = false;

        troops = game.GetInt("Texts_Troops", 12);
        toggle.isOn = game.GetBoolean("Texts_Music", true);
        field.text = game.GetString("Texts_Name");
        // A change of 0 shows the restored number, and also stores it again.
        ShowTroops(0);
        ShowLanguage();

        fewer.Clicked += () => ShowTroops(-1);
        more.Clicked += () => ShowTroops(1);
        toggle.Changed += on => game.SetBoolean("Texts_Music", on);
        field.Changed += text => game.SetString("Texts_Name", text);
        save.Clicked += () => game.Autosave();
        // These two are methods and not lambdas, so that DestroyHook can take the same handlers
        // off the managers.
        game.HasSaved += RememberSaving;
        ui.LanguageHasChanged += ShowLanguage;
    }

    /// <summary>
    /// A manager may be gone before this component is, hence the check of Live before each handler
    /// is removed.
    /// </summary>
    protected override void DestroyHook()
    {
        if (game.Live is { } saving)
            saving.HasSaved -= RememberSaving;
        if (ui.Live is { } manager)
            manager.LanguageHasChanged -= ShowLanguage;
    }

    protected override void FrameHook()
    {
        // The text is rewritten only when the whole second changes: saved at 10.0 and now at 12.7
        // gives 2, which stays until 13.0.
        if (lastSaved < 0 || secondsShown == (int)(Host.Clock.Real - lastSaved))
            return;
        secondsShown = (int)(Host.Clock.Real - lastSaved);
        saved.text = $"<sprite name=\"check\"> {UiManager.FormatTime(secondsShown)}";
    }

    /// <summary>
    /// A failed save keeps the earlier time, so the display goes on counting from the last one that
    /// succeeded.
    /// </summary>
    private void RememberSaving(bool succeeded) => lastSaved = succeeded ? Host.Clock.Real : lastSaved;

    private void ShowMissions()
    {
        foreach (var mission in Host.Resources.Get<MissionStorage>("data_texts_scene")!.GetDataStorage<MissionRecord>())
        {
            var row = missionRow.Copy(missionRow.Parent);
            row.Active = true;
            // Looks the label up by the name of its child in the row, so these words must match
            // the names given in TextsScene.
            Label Word(string name) => row.ChildNamed(name)!.Get<Label>()!;
            names.Add((Word("name"), mission));
            Word("time").text = UiManager.FormatTime(mission.duration, 2);
            Word("troops").text = Numbers.Text((double)mission.requiredTroops);
            // A row shows one reward, and gems come first: 5 hard and 300 soft shows 5 gems. Coins
            // appear when the hard reward is zero or less.
            Word("reward").text = mission.hardReward > 0 ? $"{Numbers.Text(mission.hardReward)} <sprite name=\"gem\">" : $"{Numbers.Text(mission.softReward)} <sprite name=\"coin\">";
        }
    }

    private void AddLanguage(string code, string name)
    {
        var box = languageChoice.Copy(languageChoice.Parent);
        box.Name = "Choice " + code;
        var words = new List<Label>();
        // Switched-off labels are included too, so that none keeps the template's text.
        box.GetAllBelow(words, inactive: true);
        foreach (var word in words)
            (word.text, word.size) = (name, 20);
        var choice = box.Get<Toggle>()!;
        languages.Add((choice, code));
        choice.Changed += chosen =>
        {
            // Switching a choice off raises Changed as well, and only the one switched on may set
            // the language.
            if (!chosen)
                return;
            // Locale comes first because ShowLanguage compares the codes with it. The data manager
            // is told before the UI manager, since ShowLanguage also reads its language.
            Locale.Language = code;
            data.LanguageChanged();
            ui.LanguageChanged();
        };
    }

    private void ShowTroops(int change)
    {
        // Never falls below zero: at 0, a change of -1 leaves 0.
        troops = Math.Max(troops + change, 0);
        count.text = Numbers.Text((double)troops);
        game.SetInt("Texts_Troops", troops);
    }

    private void ShowLanguage()
    {
        currentLanguage.text = data.Language;
        foreach (var (choice, code) in languages)
            choice.isOn = code == Locale.Language;
        // The key is put together from the id, so a mission "x" needs the text "loc_domination_x".
        foreach (var (label, mission) in names)
            label.text = ui.LocalisationConverter.ConvertLocalisationText("loc_domination_" + mission.id);
    }
}
