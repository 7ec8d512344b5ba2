using System.Collections;
using Engine;
using Halvik;
using Halvik.AssetManagement;
using Halvik.Ui;

namespace Template;

/// <summary>The life of the game manager: from loaded assets to the first frame of play, and on through pauses.</summary>
public abstract partial class BasicTemplateGameManager : BaseTemplateGameManager
{
    public override UiManager UiManager => TemplateInitialiser.UiManager;
    public AssetManager AssetManager => TemplateInitialiser.AssetManager;
    public DebugManager DebugManager => TemplateInitialiser.DebugManager;

    /// <summary>The start has ended, and the player plays.</summary>
    public bool LoadingComplete { get; set; }

    /// <summary>Begins the names under which consent is saved.</summary>
    public abstract string GameManagerKey { get; }

    /// <summary>Seconds that the start waits for adverts.</summary>
    public virtual float MaximumAdvertWaitTime => 0;

    public virtual bool CanStartGame => true;
    public abstract bool SoundEnabled { get; set; }

    public virtual bool GetIsGameReady() => true;

    /// <summary>Everything has loaded: the game wires up its world. The scene is the asset scene.</summary>
    protected virtual void SetupScene(SceneManager.IScene scene)
    {
    }

    /// <summary>The last step of the start.</summary>
    protected virtual void OnLoadComplete() => LoadingComplete = true;

    public override void OnAssetLoadingComplete(SceneManager.IScene scene)
    {
        base.OnAssetLoadingComplete(scene);
        Run(StartGame(scene));
    }

    private IEnumerator StartGame(SceneManager.IScene scene)
    {
        while (!CanStartGame)
            yield return null;
        SetupScene(scene);
        while (!GetIsGameReady())
            yield return null;
        while (Halted)
            yield return null;
        OnLoadComplete();
        TemplateInitialiser.UnloadLogoSplash();
        TemplateSaveGameManager.DelayLoad = false;
    }
}
