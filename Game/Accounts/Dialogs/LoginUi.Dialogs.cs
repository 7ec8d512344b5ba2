using Engine;
using Halvik.Extensions;

namespace Template;

/// <summary>The dialogs that stand alone, and how forms read their fields.</summary>
public partial class LoginUi
{
    private static readonly Colour wrong = new(1, 0, 0);

    /// <summary>Without a text for its button it has none, and stays.</summary>
    public void ShowNetworkMessage(string message, string buttonText, Action? onComplete)
    {
        var presses = new Presses();
        var isClicked = false;
        ShowElement(networkMessage, () =>
        {
            networkMessage!.SetText(message, buttonText, null);
            Show(networkMessage.button.Live?.Object, buttonText.Length > 0);
        }, null, () => presses.Hear(networkMessage!.button, () =>
        {
            isClicked = true;
            presses.End();
        }), () => isClicked, onComplete);
    }

    /// <summary>Ends when the message has closed.</summary>
    public Task ShowNetworkMessage(string message, string buttonText)
    {
        var closed = new TaskCompletionSource();
        ShowNetworkMessage(message, buttonText, closed.SetResult);
        return closed.Task;
    }

    /// <summary>Answers whether the player agrees. While another question shows, this one is dropped without an answer.</summary>
    public void ShowLoginDialog(string message, string loginText, string ignoreText, Action<bool>? onComplete, IReadOnlyDictionary<string, string>? substitutionMap = null)
    {
        if (loginDialog is { Active: false } dialog)
            Ask(dialog, () => dialog.SetText(message, loginText, ignoreText, substitutionMap), onComplete);
    }

    /// <summary>Answers whether a new account is wanted, and with nothing if the player has closed it.</summary>
    public void ShowEmailLoginDialog(string message, string loginText, string createText, Action<bool, string?, string?>? onComplete)
    {
        var dialog = emailLoginDialog;
        var presses = new Presses();
        var (isClicked, isNew) = (false, false);
        string? email = null, password = null;
        ShowElement(dialog, () => dialog!.SetText(message, "emailaddress", "password", loginText, createText), null, () =>
        {
            presses.Hear(dialog!.button, () => Submit(create: false));
            presses.Hear(dialog.createAccountButton, () => Submit(create: true));
            presses.Hear(dialog.closeButton, () =>
            {
                (email, password) = (null, null);
                Close();
            });
        }, () => isClicked, () =>
        {
            Clear(dialog?.passwordInputField);
            onComplete.SafeInvoke(isNew, email, password);
        });

        void Submit(bool create)
        {
            if (!ReadEmail(dialog!, out email, out password))
                return;
            isNew = create;
            Close();
        }

        void Close()
        {
            isClicked = true;
            presses.End();
        }
    }

    /// <summary>
    /// Closes after each step, and whoever opened it brings it again when there is more to do; it answers whether the player has had enough.
    /// The three texts are left to the dialog, which keeps those it showed last.
    /// </summary>
    public void ShowPhoneLoginDialog(
        string message, string sendText, string verifyText, string phoneNumber, bool alreadySent, Action<string>? onSend, Action<string>? onVerify, Action<bool>? onComplete)
    {
        var dialog = phoneLoginDialog;
        var presses = new Presses();
        var (isCompleted, isClosed) = (false, false);
        ShowElement(dialog, () =>
        {
            dialog!.phoneInputField.Live?.text = phoneNumber;
            dialog.codeInputField.Live?.text = "";
            Allow(!alreadySent, dialog.button, dialog.phoneInputField);
            Allow(alreadySent, dialog.verifyButton, dialog.codeInputField);
        }, null, () =>
        {
            presses.Hear(dialog!.button, Send);
            presses.Hear(dialog.verifyButton, Verify);
            presses.Hear(dialog.cancelButton, () =>
            {
                isClosed = true;
                Complete();
            });
            dialog.phoneInputField.Live?.Changed += FollowNumber;
        }, () => isCompleted, () => onComplete.SafeInvoke(isClosed));

        void FollowNumber(string typed) => Follow(typed, dialog!);

        void Send()
        {
            if (ReadNumber(dialog!) is not { } number)
                return;
            Allow(false, dialog!.button, dialog.phoneInputField);
            onSend.SafeInvoke(number);
            Complete();
        }

        void Verify()
        {
            if (ReadCode(dialog!) is not { } code)
                return;
            Allow(false, dialog!.verifyButton);
            onVerify.SafeInvoke(code);
            Complete();
        }

        void Complete()
        {
            isCompleted = true;
            presses.End();
            dialog!.phoneInputField.Live?.Changed -= FollowNumber;
        }
    }

    /// <summary>The code has had time enough to come.</summary>
    public void EnablePhoneLoginResend(string message, string resendText)
    {
        if (phoneLoginDialog is not { Active: true } dialog)
            return;
        dialog.SetText(message, resendText, null);
        Allow(true, dialog.button);
    }

    /// <summary>Shows a question; without a place for it the answer is no.</summary>
    private void Ask(LoginDialog? dialog, Action setUp, Action<bool>? onComplete)
    {
        var presses = new Presses();
        bool? answer = null;
        ShowElement(dialog, setUp, null, () =>
        {
            presses.Hear(dialog!.button, () => Answer(true));
            presses.Hear(dialog.ignoreButton, () => Answer(false));
        }, () => answer is not null, () => onComplete.SafeInvoke(answer ?? false));

        void Answer(bool agrees)
        {
            answer = agrees;
            presses.End();
        }
    }

    // ---- Fields ----

    private bool ReadEmail(EmailLoginDialog dialog, out string email, out string password)
    {
        var (emailField, passwordField) = (dialog.emailInputField, dialog.passwordInputField);
        (email, password) = (emailField.Live?.text ?? "", passwordField.Live?.text ?? "");
        if (email.Length == 0 || password.Length == 0)
        {
            Redden(emailField, isEmpty: true);
            Redden(passwordField, isEmpty: true);
            Refuse(email.Length == 0 ? emailField : passwordField);
            return false;
        }
        return IsFit(emailField, email) && IsFit(passwordField, password);

        bool IsFit(TextField? field, string text)
        {
            if (LoginManager.IsSendable(text))
                return true;
            Redden(field, isEmpty: false);
            Refuse(field);
            return false;
        }
    }

    /// <summary>The number as it is dialled from abroad, which the field shows, too. Null if there is none, and the field says so.</summary>
    private string? ReadNumber(PhoneLoginDialog dialog)
    {
        var field = dialog.phoneInputField;
        var typed = field.Live?.text ?? "";
        if (typed.Length > 0 && LoginManager.IsSendable(typed) && PhoneBook.TryRead(typed, dialog.regionCodeDropdown.Live?.SelectedCode ?? "", out var number, out _))
        {
            field.Live?.text = number;
            return number;
        }
        Redden(field, isEmpty: typed.Length == 0);
        Refuse(field);
        return null;
    }

    private string? ReadCode(PhoneLoginDialog dialog)
    {
        var field = dialog.codeInputField;
        var code = field.Live?.text ?? "";
        if (LoginManager.IsSendable(code))
            return code;
        Redden(field, isEmpty: code.Length == 0);
        Refuse(field);
        return null;
    }

    /// <summary>A number that is typed with the code of its country chooses that country.</summary>
    private static void Follow(string typed, PhoneLoginDialog dialog)
    {
        if (dialog.regionCodeDropdown.Live is { } regions && PhoneBook.TryRead(typed, regions.SelectedCode, out _, out var region) && !PhoneBook.ShareCode(region, regions.SelectedCode))
            regions.SelectedCode = region;
    }

    private void Refuse(TextField? field)
    {
        if (field.Live is { } refused)
            HasRefused.SafeInvoke(refused);
    }

    /// <summary>Until the player types something else.</summary>
    private static void Redden(TextField? field, bool isEmpty)
    {
        if (field.Live is not { } shown || (isEmpty ? shown.placeholder.Live?.Get<Label>() : shown.label).Live is not { } words || words.colour == wrong)
            return;
        var own = words.colour;
        words.colour = wrong;
        shown.Changed += Restore;

        void Restore(string typed)
        {
            shown.Changed -= Restore;
            words.colour = own;
        }
    }

    private static void Clear(TextField? field) => field.Live?.text = "";
}
