using Halvik;
using Halvik.AssetManagement;
using Halvik.Ui;

namespace Template;

/// <summary>The game's UI manager. Its own kind of panel is only hidden when it closes, and opens again at once.</summary>
public partial class TemplateUiManager : UiManager
{
    public new BaseTemplateInitialiser Initialiser => (BaseTemplateInitialiser)base.Initialiser!;

    // Scenes that show panels without the whole game have no template initialiser.
    public override UiSoundManager? SoundManager => base.Initialiser!.GetManager<UiSoundManager>();

    /// <summary>All texts go through the data manager from now on.</summary>
    public void SetDataMananger(TemplateDataManager dataManager) => LocalisationConverter = dataManager;

    /// <summary>Opens a panel, whose set-up runs before the caller hears of it.</summary>
    public AssetManager.IHandle Load<T>(
        string panelName, BaseTemplateGameManager gameManager, IAsynchronousOperation<T> asynchronousOperation,
        AssetManager.IHandle? parentHandle = null, Action? finaliseAction = null, bool persistLoadedScene = false) where T : Panel =>
        Load(panelName, asynchronousOperation, parentHandle, finaliseAction, persistLoadedScene, (panel, recycled) => panel.Setup(recycled, gameManager));

    /// <summary>Opens a panel that needs more than the game manager.</summary>
    public AssetManager.IHandle Load<T, TData>(
        string panelName, BaseTemplateGameManager gameManager, TData data, IAsynchronousOperation<T> asynchronousOperation,
        AssetManager.IHandle? parentHandle = null, Action? finaliseAction = null, bool persistLoadedScene = false) where T : Panel<TData> where TData : IPanelData =>
        Load(panelName, asynchronousOperation, parentHandle, finaliseAction, persistLoadedScene, (panel, recycled) => panel.Setup(recycled, gameManager, data));

    /// <summary>Makes a panel and leaves it hidden until somebody opens it.</summary>
    public AssetManager.IHandle Preload<T>(string panelName, AssetManager.IHandle? parentHandle = null, bool persistLoadedScene = false) where T : Panel =>
        Load(panelName, new DefaultAsynchronousOperation<T>(), parentHandle, null, persistLoadedScene, null, loadActive: false);

    /// <summary>The set-up hears whether the panel had been open before.</summary>
    public AssetManager.IHandle Load<T>(
        string panelName, IAsynchronousOperation<T> asynchronousOperation, AssetManager.IHandle? parentHandle, Action? finaliseAction,
        bool persistLoadedScene, Action<T, bool>? setupAction, bool loadActive = true) where T : Panel
    {
        if (namePanelDictionary.TryGetValue(panelName, out var open))
        {
            var panel = open as T ?? throw new InvalidOperationException(
                "Panel was previously loaded as a: " + open.GetType().Name + ": but is now being loaded as a: " + typeof(T).Name);
            return AssetManager.CreateAssetLoadGroup(
                new DefaultAsynchronousOperation(() => Open(panel, recycled: true, isActive: true), asynchronousOperation), parentHandle, finaliseAction, persistLoadedScene);
        }
        return Load(
            panelName, new DefaultAsynchronousOperation<T>(panel => Open(panel, recycled: false, loadActive), asynchronousOperation), parentHandle, finaliseAction, persistLoadedScene);

        void Open(T panel, bool recycled, bool isActive)
        {
            setupAction?.Invoke(panel, recycled);
            SetActive(panel, isActive);
            asynchronousOperation.OnComplete(panel);
        }
    }

    public override void Close(UiManager.Panel panel)
    {
        if (panel is not Panel kept)
        {
            base.Close(panel);
            return;
        }
        kept.OnClose(recycle: true);
        SetActive(kept, false);
    }
}
