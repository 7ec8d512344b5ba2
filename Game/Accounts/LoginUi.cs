using Engine;
using Halvik.Extensions;

namespace Template;

/// <summary>Panel and dialogs of the account. So far it has its one message.</summary>
public class LoginUi : UiPrefab
{
    public UiPrefab.Message? networkMessage;

    public LoginManager Manager { get; private set; } = null!;

    public bool ShowingInformation { get; private set; }

    /// <summary>Its message is on the screen, so another one would count as closed at once.</summary>
    public bool ShowingNetworkMessage => networkMessage is { Active: true };

    /// <summary>Panel, dialog or message is open. The information block alone doesn't count.</summary>
    public bool ShowingDialog => ShowingNetworkMessage;

    public void Initialise(LoginManager loginManager) => Manager = loginManager;

    public override string Localise(string key, IReadOnlyDictionary<string, string>? substitutionMap = null) => Manager.Localise(key, substitutionMap);

    public void ShowInformation() => ShowingInformation = true;
    public void HideInformation() => ShowingInformation = false;

    /// <summary>Without a text for its button it has none, and stays.</summary>
    public void ShowNetworkMessage(string message, string buttonText, Action? onComplete)
    {
        if (networkMessage is not { } shown || !shown.SetActive(true))
        {
            onComplete.SafeInvoke();
            return;
        }
        shown.SetText(message, buttonText, null);
        if (shown.button.Live is not { } button)
            return;
        button.Object.Active = buttonText.Length > 0;
        button.Clicked += Close;

        void Close()
        {
            button.Clicked -= Close;
            shown.SetActive(false);
            onComplete.SafeInvoke();
        }
    }
}
