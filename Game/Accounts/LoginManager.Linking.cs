/*
 * Links the account to an e-mail address, a phone number or Facebook, either from the panel, which
 * gets its handlers in ShowLoginPanel, or from single dialogs with a method each. Both ways hand
 * the input to the backend's abstract methods and turn the Error that comes back into a text or
 * the next step. A phone takes two calls in order: the first sends a code and leaves PhoneId, the
 * second hands the typed code over with it. Panel and dialog share PhoneNumber and PhoneId, but
 * each runs its own wait before another code is offered.
 */
using System.Collections;
using Engine;
using Halvik;
using Halvik.Extensions;
using Question = System.Action<Template.LoginManager.Confirmation, System.Action<bool>>;

namespace Template;

/// <summary>The ways in which a player links the account to an address, a number or another login. What they show are keys of the sheet "login".</summary>
public abstract partial class LoginManager
{
    private const double ResendSeconds = 15;

    private const string LinkFailed = "An error occured while linking the account. Please try again";

    /// <summary>
    /// Set from the opening of the phone dialog until its closing callback. It keeps a second one
    /// from opening, and tells Reopen whether it has to wait.
    /// </summary>
    private bool showingPhoneLoginDialog;
    private Routine? panelResend, dialogResend;
    /// <summary>
    /// Only the panel's wait reads this: VerifyCode sets it, and WaitToResend then adds another
    /// round.
    /// </summary>
    private bool delayResend;

    // ---- The panel, with everything in one place ----

    public void ShowLoginPanel(Action<Error>? onComplete)
    {
        if (Ui.Live is not { } ui)
        {
            onComplete.SafeInvoke(Error.None);
            return;
        }
        ShowingLoginPanel = true;
        ui.ShowPanel(LinkEmail, UnlinkEmail, SendCode, VerifyCode, AbandonPhone, UnlinkPhone, LeaveAccount, () =>
        {
            // It may have been open already.
            ShowingLoginPanel = ui.ShowingPanel;
            onComplete.SafeInvoke(Error.None);
        });
    }

    /// <summary>
    /// Each outcome ends in one callback: a swapped account in onAccountSwapped, everything else as
    /// a text key in onEmailLoginComplete. Errors without a key of their own become "unknownerror".
    /// </summary>
    private void LinkEmail(bool create, string email, string password, Question onConfirmation, Action<string> onEmailLoginComplete, Action onAccountSwapped)
    {
        if (string.IsNullOrEmpty(email) || string.IsNullOrEmpty(password))
        {
            onEmailLoginComplete("invalidemailpassword");
            return;
        }
        ConnectEmailAccount(create, email, password, onConfirmation, error =>
        {
            if (error == Error.AccountSwapped)
            {
                onAccountSwapped();
                return;
            }
            onEmailLoginComplete(error switch
            {
                Error.None => "emaillinked",
                Error.Cancelled => "cancelled",
                Error.UserNotFound => "emailnotfound",
                Error.EmailAlreadyInUse => "alreadyinuse",
                Error.WrongPassword => "incorrectpassword",
                Error.TooManyRequests => "toomanyrequests",
                Error.NotReady => "notready",
                _ => "unknownerror",
            });
        });
    }

    private void UnlinkEmail(Question onConfirmation, Action<string> onEmailUnlinked) =>
        UnlinkEmailAccount(onConfirmation, error => onEmailUnlinked(error == Error.None ? "unlinkedemail" : "unlinkemailfailed"));

    private void SendCode(string phoneNumber, Action onSent, Action onEnableSendAgain, Question onConfirmation, Action onSuccess, Action<string> onError)
    {
        // Kept because VerifyCode has to send the number again together with the code.
        PhoneNumber = phoneNumber;
        ConnectPhoneAccount(phoneNumber, id =>
        {
            PhoneId = id;
            // True when there is no wait yet or the last one is over. A second code sent during a
            // wait therefore doesn't start another routine beside it.
            if (panelResend is not { IsOver: false })
                panelResend = Run(WaitToResend(onEnableSendAgain));
            onSent();
        }, onConfirmation, (error, _) =>
        {
            switch (error)
            {
                // The code is on its way, and whoever sends it has said so.
                case Error.None:
                    break;
                // The number was accepted without a typed code, so no verification follows and
                // number and id can go.
                case Error.AccountSwapped:
                    ForgetPhone();
                    onSuccess();
                    break;
                default:
                    // Without a word the form would look dead.
                    onError(error switch { Error.TooManyRequests => "toomanyrequests", Error.CodeNotSent => "phonecodenotsent", Error.Cancelled => "cancelled", _ => "phonefailed" });
                    break;
            }
        });
    }

    private void VerifyCode(string code, Action onRetry, Question onConfirmation, Action onSuccess, Action<string> onError)
    {
        delayResend = true;
        ConnectPhoneAccount(PhoneNumber, PhoneId, code, onConfirmation, (error, _) =>
        {
            switch (error)
            {
                case Error.None or Error.AccountSwapped:
                    ForgetPhone();
                    onSuccess();
                    break;
                // Number and id stay, so the player can type another code for the same message.
                case Error.InvalidVerificationCode:
                    onRetry();
                    break;
                default:
                    // Any other failure also drops the attempt in the backend; the player starts
                    // again from the number.
                    AbandonPhone();
                    onError("phonefailed");
                    break;
            }
        });
    }

    private void AbandonPhone()
    {
        ForgetPhone();
        CancelConnectPhoneAccount();
    }

    /// <summary>
    /// Used alone after success, when nothing is left to cancel. The fields also belong to the
    /// phone dialog, which then opens with an empty number.
    /// </summary>
    private void ForgetPhone()
    {
        PhoneId = PhoneNumber = "";
        panelResend?.Stop();
    }

    private void UnlinkPhone(Question onConfirmation, Action<string> onPhoneUnlinked) =>
        UnlinkPhoneAccount(onConfirmation, error => onPhoneUnlinked(error == Error.None ? "unlinkedphone" : "unlinkphonefailed"));

    private void LeaveAccount(Question onConfirmation, Action onSignedOut, Action<string> onError) => SignOut(onConfirmation, error =>
    {
        // Here AccountSwapped is the success, since signing out leaves the player with another
        // account. Even None counts as "signoutfailed".
        if (error == Error.AccountSwapped)
            onSignedOut();
        else
            onError(error == Error.Cancelled ? "signoutcancelled" : "signoutfailed");
    });

    /// <summary>Offers another code after a while, counted anew when a code was tried.</summary>
    private IEnumerator WaitToResend(Action onEnableSendAgain)
    {
        // A try doesn't cut the current round short but adds a full one. With a code tried at
        // second 10, the round ends at 15, the flag is found set, and the button comes at 30.
        // Several tries within one round add only one more.
        do
        {
            delayResend = false;
            for (var until = Host.Clock.Real + ResendSeconds; Host.Clock.Real < until;)
                yield return null;
        }
        while (delayResend);
        onEnableSendAgain();
    }

    // ---- The e-mail dialog alone ----

    public void ShowEmailLoginDialog(Action<Error>? onComplete)
    {
        // A linked address answers EmailAlreadyInUse, a missing UI Cancelled; in both cases no
        // dialog opens.
        if (EmailAccountConnected || Ui.Live is not { } ui)
        {
            onComplete.SafeInvoke(EmailAccountConnected ? Error.EmailAlreadyInUse : Error.Cancelled);
            return;
        }
        ui.ShowEmailLoginDialog("Log in with email and password to preserve your save-game progress", "Login", "Create Account", (create, email, password) =>
        {
            // Empty fields end the attempt as Cancelled, and the backend isn't called.
            if (string.IsNullOrEmpty(email) || string.IsNullOrEmpty(password))
                onComplete.SafeInvoke(Error.Cancelled);
            else
                ConnectEmailAccount(create, email, password, Ask, Answer);
        });

        void Ask(Confirmation question, Action<bool> answer) => ui.ShowLoginDialog(question.Message, question.Confirm, question.Cancel, answer, question.SubstitutionMap);

        // Opens the dialog with the same onComplete, so the caller hears nothing of a wrong
        // password that is tried again, only of how the later attempt ends.
        void Again() => ShowEmailLoginDialog(onComplete);

        void Answer(Error error)
        {
            switch (error)
            {
                case Error.UserNotFound:
                    ui.ShowNetworkMessage("Email address not found.", "OK", Again);
                    break;
                case Error.WrongPassword:
                    ui.ShowNetworkMessage("Incorrect password.", "OK", Again);
                    break;
                case Error.EmailAlreadyInUse:
                    ui.ShowLoginDialog("emailcreateinuse", "emaillogin", "cancel", agrees =>
                    {
                        if (agrees)
                            Again();
                        else
                            onComplete.SafeInvoke(Error.Cancelled);
                    });
                    break;
                case Error.TooManyRequests:
                    ui.ShowNetworkMessage("Too many requests. Please try again later", "OK", () => onComplete.SafeInvoke(error));
                    break;
                // A swap ends here without a message and without calling onComplete; the Facebook
                // way below treats it alike.
                case Error.AccountSwapped:
                    break;
                default:
                    onComplete.SafeInvoke(error);
                    break;
            }
        }
    }

    // ---- Facebook ----

    public void ShowFacebookLoginDialog(Action<Error>? onComplete)
    {
        // A missing FacebookManager or UI gives the same answer as an existing link. Past this
        // check both variables are set, and the local functions rely on that.
        if (FacebookAccountConnected || FacebookManager.Live is not { } facebook || Ui.Live is not { } ui)
            onComplete.SafeInvoke(Error.AlreadyConnected);
        else if (facebook.LoggedIn)
            Connect();
        else
            ui.ShowLoginDialog("loginwithfacebook", "facebooklogin", "cancel", agrees =>
            {
                if (agrees)
                    facebook.Login(FacebookManager.LoginOption.Profile, ConnectOrCancel);
                else
                    onComplete.SafeInvoke(Error.Cancelled);
            });

        void ConnectOrCancel(bool hasLoggedIn)
        {
            if (hasLoggedIn)
                Connect();
            else
                onComplete.SafeInvoke(Error.Cancelled);
        }

        // Needs a finished Facebook login, because the access token is what the account gets
        // linked with.
        void Connect() => ConnectFacebookAccount(facebook.AccessToken, error =>
        {
            if (error != Error.AccountSwapped)
                onComplete.SafeInvoke(error);
        });
    }

    // ---- The phone dialog alone. It closes after each step, and comes again if there is another one ----

    public void ShowPhoneLoginDialog(Action<Error>? onComplete)
    {
        if (showingPhoneLoginDialog)
            return;
        if (PhoneAccountConnected || Ui.Live is not { } ui)
        {
            onComplete.SafeInvoke(PhoneAccountConnected ? Error.AlreadyConnected : Error.Cancelled);
            return;
        }
        showingPhoneLoginDialog = true;
        // Belongs to this one opening. If the code is sent while the dialog still shows, Reopen
        // only sets this, and the closing callback then opens the dialog for the next step.
        var reopens = false;
        ui.ShowPhoneLoginDialog("phonemessage", "phonesend", "phoneverify", PhoneNumber, PhoneVerificationSent, Send, Verify, isClosed =>
        {
            // Must come first: ShowPhoneLoginDialog returns at once while the flag is set, so the
            // reopening below would do nothing.
            showingPhoneLoginDialog = false;
            if (isClosed)
            {
                ForgetDialogPhone();
                CancelConnectPhoneAccount();
            }
            else if (reopens)
            {
                ShowPhoneLoginDialog(onComplete);
            }
        });

        void Send(string phone)
        {
            PhoneNumber = phone;
            // The null means that no question can be put to the player from this dialog, unlike
            // from the panel.
            ConnectPhoneAccount(phone, id =>
            {
                PhoneId = id;
                if (dialogResend is not { IsOver: false })
                    dialogResend = Run(WaitToResendInDialog());
                Reopen();
            }, null, (error, description) =>
            {
                // The backend's own description goes before the general text. The caller hears of
                // the error only after the message is confirmed.
                if (error is not (Error.None or Error.AccountSwapped))
                    ui.ShowNetworkMessage(string.IsNullOrEmpty(description) ? LinkFailed : description, "OK", () => onComplete.SafeInvoke(error));
            });
        }

        void Verify(string code) => ConnectPhoneAccount(PhoneNumber, PhoneId, code, null, (error, _) =>
        {
            switch (error)
            {
                case Error.None or Error.AccountSwapped:
                    // The next number begins anew.
                    ForgetDialogPhone();
                    break;
                // Number and id are kept, so after OK the dialog returns for another try with the
                // same code request.
                case Error.InvalidVerificationCode:
                    ui.ShowNetworkMessage("The code does not match. Please renter the code that was sent", "OK", Reopen);
                    break;
                default:
                    ui.ShowNetworkMessage(LinkFailed, "OK", () => onComplete.SafeInvoke(error));
                    break;
            }
        });

        void Reopen()
        {
            if (showingPhoneLoginDialog)
                reopens = true;
            else
                ShowPhoneLoginDialog(onComplete);
        }
    }

    /// <summary>
    /// Does for the dialog what ForgetPhone does for the panel; each stops only its own wait.
    /// </summary>
    private void ForgetDialogPhone()
    {
        PhoneId = PhoneNumber = "";
        dialogResend?.Stop();
    }

    /// <summary>
    /// Waits a single round, whatever codes are tried meanwhile. The UI is looked up afterwards
    /// because it may have gone during the wait.
    /// </summary>
    private IEnumerator WaitToResendInDialog()
    {
        for (var until = Host.Clock.Real + ResendSeconds; Host.Clock.Real < until;)
            yield return null;
        Ui.Live?.EnablePhoneLoginResend("Log in with phone number to preserve your save-game progress", "Send Again");
    }
}
