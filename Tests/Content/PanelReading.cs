/*
 * Brings up the interface and text managers without the game and looks for texts that lack room.
 * BringManagers loads a scene with a new Managers component and steps until it is ready. A derived
 * test then calls Read for what it has on screen, and Read adds what TextCheck finds to problems.
 * Read asserts nothing, so the derived test must check problems at its end.
 */
using System.Numerics;
using Content;
using Halvik;
using Halvik.Ui;
using Template;

namespace Tests.Content;

/// <summary>Reads texts in every language and both shapes of the window, as nobody will by hand.</summary>
public abstract class PanelReading : HostTest
{
    protected readonly List<string> problems = [];

    private Managers managers = null!;

    protected UiManager Ui => managers.Ui;

    [SetUp]
    public void BringManagers()
    {
        // NUnit by default runs the tests of a class on one instance, so findings of an earlier
        // test would still be here.
        problems.Clear();
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        GameData.Register();
        SceneBook.Register();
        managers = new();
        Host.Scenes.Register("panel reading", "", () => new SceneObject("Managers") { managers });
        Host.Scenes.Load("panel reading");
        StepUntil(() => managers.IsReady, 1 / 60.0);
    }

    /// <summary>
    /// Reads just the first root object of the panel's scene.
    /// </summary>
    protected void Read(UiManager.Panel panel, string popup) => Read($"{panel.Name} {popup}", panel.Scene.RootGameObjectList[0]);

    protected void Read(string name, SceneObject root)
    {
        Steps(30);
        foreach (var language in managers.Texts.SupportedLanguages)
        {
            Locale.Language = language;
            managers.Texts.LanguageChanged();
            managers.Ui.LanguageChanged();
            foreach (var size in (Vector2[])[new(1280, 720), new(540, 960)])
            {
                Host.Drawing.ScreenSize = size;
                Steps(3, 1 / 60.0);
                problems.AddRange(TextCheck.Problems($"{name} in {language} at {size.X}x{size.Y}", root));
            }
        }
        // The next reading starts in the wide window again, while the language stays at the last
        // one of the list.
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
    }

    private sealed class Managers : SceneInitialiser
    {
        public override SaveGameManager? SaveGameManager => null;

        public bool IsReady { get; private set; }
        public TemplateUiManager Ui { get; private set; } = null!;
        public TemplateDataManager Texts { get; private set; } = null!;

        protected override void OnInitialise()
        {
            base.OnInitialise();
            Ui = AcquireManager<TemplateUiManager>();
            Texts = AcquireManager<TemplateDataManager>();
            AcquireManager<UiSoundManager>();
            Ui.SetDataMananger(Texts);
        }

        protected override void OnLoadingComplete()
        {
            base.OnLoadingComplete();
            IsReady = true;
        }
    }
}
