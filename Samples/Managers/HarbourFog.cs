using System.Collections;
using Halvik;
using Halvik.AudioManagement;
using Halvik.Ui;
using Template;

namespace Content.Managers;

/// <summary>Fog rolls in before a change of shift, and out when the next one is ready, or when there is none.</summary>
public class HarbourFog : LoadingScreenManager
{
    private const string Horn = "boat-horn";

    private bool isMade;

    /// <summary>From the first wisp to the last.</summary>
    public bool IsAbout { get; private set; }

    protected override string LoadingScreenSceneName => HarbourScenes.Fog;

    protected override UiManager AcquireUiManager() => Initialiser!.AcquireManager<TemplateUiManager>();

    /// <summary>One panel for all shifts: it outlives their scenes.</summary>
    public override void OnAssetLoadingComplete(SceneManager.IScene scene)
    {
        base.OnAssetLoadingComplete(scene);
        if (isMade)
            return;
        isMade = true;
        Initialise(displayWhenLoaded: false);
    }

    /// <summary>Changes the main scene behind the fog. A shift that is just changing cannot change again.</summary>
    public void Travel(string scene, string tip, Action<IError> onFailure)
    {
        if (IsAbout || !Ready || Initialiser!.GetManager<SceneManager>()!.Busy)
            return;
        IsAbout = true;
        UiManager.GetPanelByName(LoadingScreenSceneName).GetPanelData<UiDataPanelLoadingScreen>()!.tipText.text.Value = new(tip);
        this.Trigger(new NotificationPlayAudioClip(new AudioClipProperties(Horn, spatialBlend: 0) { volume = .5f }));
        Display(onFullyVisible: _ => Run(Wait(scene, onFailure)));
    }

    private IEnumerator Wait(string scene, Action<IError> onFailure)
    {
        var scenes = Initialiser!.GetManager<SceneManager>()!;
        var journey = scenes.LoadScene(scene);
        while (journey.Failure is null && scenes.Busy)
            yield return null;
        Hide(_ => IsAbout = false);
        if (journey.Failure is { } failure)
            onFailure(failure);
    }
}
