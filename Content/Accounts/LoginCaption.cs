using Engine;
using Halvik;
using Template;

namespace Content.Accounts;

/// <summary>A fixed text of the account's dialogs. They also show where the game has not begun, and so they find their texts themselves.</summary>
public class LoginCaption : Component
{
    [Needed] public LoginUi ui = null!;
    [Needed] public Label label = null!;
    public string key = "";

    private string language = "";

    protected override void EnableHook()
    {
        // Somebody may have put other words there since.
        if (language == Locale.Language)
            return;
        language = Locale.Language;
        label.text = ui.Localise(key);
    }
}
