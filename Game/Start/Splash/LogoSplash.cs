using Engine;
using Halvik;

namespace Template;

/// <summary>
/// What stands on the screen until the game has started. It brings its own translations, since the text tables come later,
/// and says what to do when the start fails.
/// </summary>
public class LogoSplash : UiPrefab
{
    public Label? loadingText;
    public Label? loginID;
    public Label? versionText;
    public Translation[]? loadingTextLocalisation;
    public BootError? bootError;

    private Action? bootErrorAction;

    /// <summary>A step of the start is done. The bar never goes back.</summary>
    public event Action<StartStep>? HasReached;

    /// <summary>The start has failed: the splash stands still.</summary>
    public event Action? HasFailed;

    /// <summary>The game has begun, and this object goes within the same call. Whatever should swing out must leave it now.</summary>
    public event Action? IsLeaving;

    public string VersionText
    {
        set
        {
            if (versionText.Live is { } label)
                label.text = value;
        }
    }

    public string LoginIDText
    {
        set
        {
            if (loginID.Live is { } label)
                label.text = "ID: " + value;
        }
    }

    public override string Localise(string key, IReadOnlyDictionary<string, string>? substitutionMap) => key;

    public void Reach(StartStep step) => HasReached?.Invoke(step);

    /// <summary>The action runs at every press of the message's button. A second failure replaces it.</summary>
    /// <param name="buttonPressedAction">What the message's button does.</param>
    /// <param name="hasLostSave">There is no use in trying again: the next start begins a new game.</param>
    public void ShowBootError(Action? buttonPressedAction, bool hasLostSave = false)
    {
        if (bootError is not { } error)
            return;
        error.SetActive(true);
        Translate(error.text, hasLostSave ? error.lostSaveLocalisation : error.localisation);
        HasFailed?.Invoke();
        if (error.button.Live is not { } button)
            return;
        Translate(error.buttonText, error.buttonLocalisation);
        BringEventSystem();
        if (bootErrorAction is null)
            button.Clicked += () => bootErrorAction?.Invoke();
        bootErrorAction = buttonPressedAction ?? (static () => { });
    }

    internal void Leave()
    {
        IsLeaving?.Invoke();
        Object.Destroy();
    }

    protected override void CreateHook()
    {
        Translate(loadingText, loadingTextLocalisation);
        bootError?.SetActive(false);
    }

    /// <summary>Without one the button would be dead. The interface brings it, but a start may fail before.</summary>
    private void BringEventSystem()
    {
        if (Host.Events.Current == null)
            Object.Add(new EventSystem());
    }

    private static void Translate(Label? label, Translation[]? translations)
    {
        if (label.Live is not { } shown || translations is null)
            return;
        foreach (var translation in translations)
        {
            if (translation.language.ToLowerInvariant() != Locale.Language)
                continue;
            shown.text = translation.text;
            return;
        }
    }

    public class Translation : IRecord
    {
        public string language = "";
        public string text = "";
    }

    /// <summary>The message about a failed start.</summary>
    public class BootError : Message
    {
        public Translation[]? localisation;
        public Translation[]? lostSaveLocalisation;
        public Translation[]? buttonLocalisation;
    }
}
