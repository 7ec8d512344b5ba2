/*
 * Sets up a scene host with a SceneManager and a TestUiManager before each test and offers Open to
 * load panels synchronously. The generic Open registers a scene built from its data class and then
 * loads it by name; the other one loads a name that is already registered.
 */
using Halvik;
using Halvik.Localisation;
using Halvik.Ui;

namespace Tests.Framework.Ui;

/// <summary>A UI manager that can open panels, without a window. Texts show their keys.</summary>
public abstract class PanelTest : ServiceTest
{
    protected TestUiManager Manager { get; private set; } = null!;

    [SetUp]
    public void OpenTheManager()
    {
        var initialiser = new ServiceInitialiser
        {
            Acquire = self =>
            {
                self.AcquireManager<SceneManager>();
                self.AcquireManager<TestUiManager>();
            },
        };
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { initialiser });
        // A step of zero lets the placed initialiser run without moving the clock; only then is
        // the manager fetched.
        Host.Step(0);
        Manager = initialiser.GetManager<TestUiManager>()!;
    }

    protected UiManager.Panel Open<TData>(string name, Func<TData, SceneObject> build) where TData : UiDataStorageNodePanel, new()
    {
        PanelScenes.Register(name, "", build);
        return Open(name);
    }

    protected UiManager.Panel Open(string name)
    {
        UiManager.Panel? opened = null;
        Manager.Load(name, new DefaultAsynchronousOperation<UiManager.Panel>(panel => opened = panel));
        // Stepping stops as soon as the callback has delivered the panel, so the caller gets it
        // while input is still blocked.
        StepUntil(() => opened is not null);
        return opened!;
    }

    protected sealed class TestUiManager : UiManager, ILocalisationConverter
    {
        public override UiSoundManager? SoundManager => null;
        public string Language { get; set; } = "en";
        public string LanguageCode => Language;

        /// <summary>
        /// The language is appended to the key, so a test can see that a text went through
        /// conversion: "loc_sale" becomes "loc_sale (en)".
        /// </summary>
        public string ConvertLocalisationText(string key) => $"{key} ({Language})";

        protected override void OnInitialise()
        {
            base.OnInitialise();
            LocalisationConverter = this;
        }
    }
}
