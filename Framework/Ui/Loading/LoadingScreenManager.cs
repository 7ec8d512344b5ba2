/*
 * Loads one default screen and makes sure that a newly shown screen takes the place of the one
 * before. OnRegister fetches the UiManager and has to run before Initialise, which hands it to the
 * screen. Show changes the current screen at once, while Hide lets go of it only when the screen
 * reports that it is fully hidden.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Keeps a game's loading screen, and knows which one is shown.</summary>
public abstract class LoadingScreenManager : Manager
{
    public static readonly string logCategory = "LoadingScreen/LoadingScreenManager";

    private LoadingScreen? defaultScreen, currentScreen;

    public UiManager UiManager { get; private set; } = null!;
    public bool Ready => defaultScreen.Live is { Ready: true };

    /// <summary>The panel of the default screen.</summary>
    protected abstract string LoadingScreenSceneName { get; }

    protected abstract UiManager AcquireUiManager();

    public virtual void Initialise(bool displayWhenLoaded = true)
    {
        if (defaultScreen != null)
            throw new InvalidOperationException("Loading screen is already loaded/loading");
        defaultScreen = LoadingScreen.Create<LoadingScreen>(Initialiser!, UiManager, LoadingScreenSceneName,
            new DefaultAsynchronousOperation<LoadingScreen>(screen => OnDefaultScreenLoadComplete(screen, displayWhenLoaded)));
    }

    /// <summary>The one shown before hides at the same time.</summary>
    public virtual void Show(
        LoadingScreen loadingScreen, LoadingScreen.DisplayFlags flags = LoadingScreen.DisplayFlags.None, Action<LoadingScreen>? onFullyVisible = null)
    {
        // Hide acts on the current screen, so it must run before the field names the new one.
        if (currentScreen != null)
            Hide();
        currentScreen = loadingScreen;
        loadingScreen.Display(flags, onFullyVisible);
    }

    public virtual void Display(LoadingScreen.DisplayFlags flags = LoadingScreen.DisplayFlags.None, Action<LoadingScreen>? onFullyVisible = null) =>
        Show(defaultScreen!, flags, onFullyVisible);

    /// <summary>With nothing shown, the answer comes at once and names no screen.</summary>
    public virtual void Hide(Action<LoadingScreen?>? onFullyHidden = null)
    {
        if (currentScreen.Live is not { } hiding)
        {
            onFullyHidden?.Invoke(null);
            return;
        }
        hiding.Hide(screen =>
        {
            // The answer comes late. If Show(B) has replaced A meanwhile, A's answer finds B here
            // and must leave it in place; only a screen that is still current is cleared.
            if (currentScreen == screen)
                currentScreen = null;
            onFullyHidden?.Invoke(screen);
        });
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        UiManager = AcquireUiManager();
    }

    private void OnDefaultScreenLoadComplete(LoadingScreen loadingScreen, bool displayWhenLoaded)
    {
        // The screen reports its load after taking over its panel, so it can be shown right here.
        if (displayWhenLoaded)
            Show(loadingScreen);
    }
}
