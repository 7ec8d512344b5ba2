/*
 * Runs the account panel: a greeting, one section each for details, email, phone and signing out,
 * and the questions and messages over them. ShowPanel packs the caller's actions into an Opening,
 * whose Begin hands set-up, greeting, end condition and completion to ShowElement. Buttons start a
 * section through Open. CloseSection and LeavePanel raise flags that the conditions given to
 * ShowElement read, so closing takes effect later, and the completions put the state back. The
 * flags belong to one Opening but the dialogs to the LoginUi, so what one use has locked must be
 * unlocked for the next.
 */
using System.Collections;
using Engine;
using Question = System.Action<Template.LoginManager.Confirmation, System.Action<bool>>;

namespace Template;

/// <summary>
/// The panel on which a player sees what is linked, links more, and signs out. It knows no service: each request goes out through
/// an action, and what has come of it comes back as the key of a text.
/// </summary>
public partial class LoginUi
{
    /// <summary>
    /// The callbacks are told apart by position alone. Email takes the failure key before success;
    /// verifying and signing out take success before the failure key. A phone link takes the
    /// number, then what to do once the code is sent, when it may be sent again, the question, an
    /// action that does nothing here, and the failure key.
    /// </summary>
    public void ShowPanel(
        Action<bool, string, string, Question, Action<string>, Action> onEmailLogin, Action<Question, Action<string>> onUnlinkEmail,
        Action<string, Action, Action, Question, Action, Action<string>> onPhoneLink, Action<string, Action, Question, Action, Action<string>> onPhoneVerify, Action onPhoneCancel,
        Action<Question, Action<string>> onUnlinkPhone, Action<Question, Action, Action<string>> onSignOut, Action? onComplete)
    {
        PhoneBook.Prepare();
        new Opening(this)
        {
            LinkEmail = onEmailLogin, UnlinkEmail = onUnlinkEmail, LinkPhone = onPhoneLink, VerifyPhone = onPhoneVerify, CancelPhone = onPhoneCancel,
            UnlinkPhone = onUnlinkPhone, SignOut = onSignOut, Completed = onComplete,
        }.Begin();
    }

    /// <summary>
    /// The panel from its opening to its end. One section is open at a time. Answers may come when their section, or all of it, has long closed:
    /// then they are told if somebody can still read them, and change nothing else.
    /// </summary>
    private sealed class Opening(LoginUi ui)
    {
        private readonly Panel panel = ui.panel!;
        private readonly Presses presses = new(), sectionPresses = new();
        /// <summary>
        /// The close flags are wishes and the showing flags are facts: a wish is raised first, and
        /// the fact falls when the element has completed. Only closeDialog is lowered again, since
        /// sections come many times but the notice and the end come once.
        /// </summary>
        private bool showingNotice, closeNotice, showingDialog, closeDialog, closePanel, showingInformation, showingPhone, isOver;

        public required Action<bool, string, string, Question, Action<string>, Action> LinkEmail { get; init; }
        public required Action<Question, Action<string>> UnlinkEmail { get; init; }
        public required Action<string, Action, Action, Question, Action, Action<string>> LinkPhone { get; init; }
        public required Action<string, Action, Question, Action, Action<string>> VerifyPhone { get; init; }
        public required Action CancelPhone { get; init; }
        public required Action<Question, Action<string>> UnlinkPhone { get; init; }
        public required Action<Question, Action, Action<string>> SignOut { get; init; }
        public required Action? Completed { get; init; }

        private LoginManager Manager => ui.Manager;
        private bool ShowingConfirmation => panel.simpleConfirmationDialog is { Active: true };

        /// <summary>
        /// A wish to close is not enough: the panel waits for its section and for an open question.
        /// After an email link, closePanel is set while showingDialog is still true, and the panel
        /// goes once the section's completion has cleared it.
        /// </summary>
        public void Begin() => ui.ShowElement(panel, SetUp, null, Greet, () => closePanel && !showingDialog && !ShowingConfirmation, End);

        private void SetUp()
        {
            panel.SetText();
            ShowWays();
            AllowWays(true);
            // An earlier opening may have left with these buttons locked, as LeavePanel locks the
            // ways.
            Allow(true, panel.closeButton);
        }

        private void Greet()
        {
            // Somebody who went to look for the code comes back to where it is typed in.
            if (Manager.SupportsPhoneAccount && Manager.PhoneVerificationSent)
            {
                OpenPhone();
            }
            else
            {
                ui.ShowElement(panel.notice, () =>
                {
                    // Open holds a section back while this is true, so the first section follows
                    // the notice instead of covering it.
                    showingNotice = true;
                    panel.notice!.SetText("notice");
                }, null, null, () => closeNotice, () => showingNotice = false);
            }
            // These presses last as long as the panel. Those of a section are kept in
            // sectionPresses, so that closing it leaves these alone.
            presses.Hear(panel.closeButton, Close);
            presses.Hear(panel.emailButton, () =>
            {
                // Asked at each press and not once at set-up, so the same button leads to the
                // details as soon as an account has been linked.
                if (Manager.EmailAccountConnected)
                    OpenDetails("emailaccount", "emailaddress", Manager.EmailAccountId, Manager.SupportsEmailUnlink, UnlinkEmail);
                else
                    OpenEmail();
            });
            presses.Hear(panel.phoneButton, () =>
            {
                if (Manager.PhoneAccountConnected)
                    OpenDetails("phoneaccount", "phonenumber", Manager.PhoneAccountId, Manager.SupportsPhoneUnlink, UnlinkPhone);
                else
                    OpenPhone();
            });
            presses.Hear(panel.signOutButton, OpenSignOut);
        }

        private void Close()
        {
            if (showingDialog)
                CloseSection();
            else
                LeavePanel();
        }

        private void LeavePanel()
        {
            closePanel = closeNotice = true;
            AllowWays(false);
        }

        private void End()
        {
            // Set before Completed runs, so that from then on Confirm answers no and Tell stays
            // silent.
            isOver = true;
            presses.End();
            Completed?.Invoke();
        }

        private void ShowWays()
        {
            Show(panel.emailButtonObject, Manager.SupportsEmailAccount);
            Show(panel.phoneButtonObject, Manager.SupportsPhoneAccount);
            Show(panel.facebookButtonObject, false);
            Show(panel.signOutButtonObject, Manager.SupportsSignOut);
        }

        /// <summary>On its way out, the panel opens nothing any more.</summary>
        private void AllowWays(bool isAllowed) => Allow(isAllowed && !closePanel, panel.emailButton, panel.phoneButton, panel.facebookButton, panel.signOutButton);

        // ---- Sections ----

        private void Open(IAnimatedElement? dialog, Action setUp, Action shown, Action? completed = null) => ui.ShowElement(dialog, () =>
        {
            // From here on the cross closes the section: the panel would leave it behind half open.
            showingDialog = closeNotice = true;
            AllowWays(false);
            setUp();
        }, () => !showingNotice, () =>
        {
            // The cross may have been pressed while the section was still coming in. CloseSection
            // has then already ended the presses, and new ones must not be added.
            if (!closeDialog)
                shown();
        }, () => closeDialog, () =>
        {
            // If closeDialog stayed true, the next section would close as soon as it came.
            closeDialog = showingDialog = false;
            AllowWays(true);
            // What has just been linked may be signed out of.
            ShowWays();
            completed?.Invoke();
        });

        private void CloseSection()
        {
            // Copies showingDialog instead of setting true: with no section open the wish stays
            // false, and a late answer can't shut the section that is opened next. A second call
            // while one is closing changes nothing.
            closeDialog = showingDialog;
            sectionPresses.End();
        }

        private void OpenDetails(string message, string type, string id, bool canUnlink, Action<Question, Action<string>>? unlink)
        {
            var details = panel.accountDetails;
            Open(details, () =>
            {
                Show(details!.unlinkButtonObject, canUnlink);
                details.SetText(message, type, id);
            }, () =>
            {
                sectionPresses.Hear(details!.button, CloseSection);
                sectionPresses.Hear(details.unlinkButton, () =>
                {
                    // The section closes without waiting for the outcome. The question comes up in
                    // the confirmation dialog, which keeps the panel from ending, and the result
                    // arrives through Tell.
                    unlink?.Invoke(Confirm, Tell);
                    CloseSection();
                });
            });
        }

        private void OpenEmail()
        {
            var dialog = panel.emailDialog;
            Open(dialog, () => dialog!.SetText("emailmessage", "emailaddress", "password", "emaillogin", "emailcreate"), () =>
            {
                sectionPresses.Hear(dialog!.button, () => Submit(create: false));
                sectionPresses.Hear(dialog.createAccountButton, () => Submit(create: true));
            }, () => Clear(dialog!.passwordInputField));

            void Submit(bool create)
            {
                if (!ui.ReadEmail(dialog!, out var email, out var password))
                    return;
                // Locked until the answer comes, so the request can't be sent twice and the cross
                // can't close the section under it. Finish unlocks the same three.
                Allow(false, panel.closeButton, dialog!.button, dialog.createAccountButton);
                // Failure closes the section but leaves the panel, so the player can open the form
                // again; success closes both.
                LinkEmail(create, email, password, Confirm, key =>
                {
                    if (key == "incorrectpassword")
                        ui.Refuse(dialog.passwordInputField);
                    Tell(key);
                    Finish();
                }, () =>
                {
                    Finish();
                    LeavePanel();
                });
            }

            void Finish()
            {
                Allow(true, panel.closeButton, dialog!.button, dialog.createAccountButton);
                CloseSection();
            }
        }

        private void OpenSignOut()
        {
            var dialog = panel.signOutDialog;
            Open(dialog, () => dialog!.SetText("signoutmessage", "signout", "cancel"), () =>
            {
                sectionPresses.Hear(dialog!.button, () =>
                {
                    // Unlocked only in the section's completion below, so nothing can be pressed
                    // between the answer and the end of the closing, whichever answer it was.
                    Allow(false, panel.closeButton, dialog.button, dialog.ignoreButton);
                    SignOut(Confirm, () =>
                    {
                        CloseSection();
                        LeavePanel();
                    }, key =>
                    {
                        CloseSection();
                        Tell(key);
                    });
                });
                sectionPresses.Hear(dialog.ignoreButton, CloseSection);
            }, () => Allow(true, panel.closeButton, dialog!.button, dialog.ignoreButton));
        }

        // ---- The phone: a number, then the code that was sent to it ----

        private void OpenPhone()
        {
            var dialog = panel.phoneDialog;
            Open(dialog, () =>
            {
                // Tells late answers that the phone section is there to be changed. It is true
                // from set-up to completion.
                showingPhone = true;
                Word(dialog!, "phonesend");
                dialog!.phoneInputField.Live?.text = Manager.PhoneNumber;
                Clear(dialog.codeInputField);
                // Number and code are open in turn. With no code sent, the number, its button and
                // the cross are allowed and the code is not; with one sent, it is the other way
                // round.
                AllowNumber(dialog, !Manager.PhoneVerificationSent);
                AllowCode(dialog, Manager.PhoneVerificationSent);
            }, () =>
            {
                sectionPresses.Hear(dialog!.button, () => SendCode(dialog));
                sectionPresses.Hear(dialog.verifyButton, () => Verify(dialog));
                sectionPresses.Hear(dialog.cancelButton, () =>
                {
                    // Cancelling keeps the section open and leads back to entering a number, with
                    // the cross allowed again.
                    CancelPhone();
                    Reset(dialog);
                });
                // A named method, so that the completion can take the same handler off again.
                // Otherwise each opening would add one more to the shared field.
                dialog.phoneInputField.Live?.Changed += FollowNumber;
            }, () =>
            {
                showingPhone = false;
                dialog!.phoneInputField.Live?.Changed -= FollowNumber;
                Allow(true, panel.closeButton);
            });
        }

        private void FollowNumber(string typed) => Follow(typed, panel.phoneDialog!);

        private void SendCode(PhoneLoginDialog dialog)
        {
            if (ui.ReadNumber(dialog) is not { } number)
                return;
            // The cross stays as it is here, so the section may be gone when an answer comes. This
            // is why the answers below look at showingPhone first.
            Allow(false, dialog.button, dialog.phoneInputField);
            LinkPhone(number, () =>
            {
                if (!showingPhone)
                    return;
                Allow(false, panel.closeButton);
                // The field shows the number as the manager holds it, which is also what a section
                // opened later would show.
                dialog.phoneInputField.Live?.text = Manager.PhoneNumber;
                AllowCode(dialog, true);
            }, () =>
            {
                if (!showingPhone)
                    return;
                Word(dialog, "phonesendagain");
                // Only the button comes back. The number field stays locked, so pressing again
                // sends to the number that it shows.
                Allow(true, dialog.button);
                Tell("phonemessagesendagain");
            }, Confirm, () => { }, key =>
            {
                // Number, button and cross are given back only if the section still shows, but the
                // player is told either way as long as the panel is there.
                if (showingPhone)
                {
                    Word(dialog, "phonesend");
                    AllowNumber(dialog, true);
                }
                Tell(key);
            });
        }

        private void Verify(PhoneLoginDialog dialog)
        {
            if (ui.ReadCode(dialog) is not { } code)
                return;
            Allow(false, dialog.verifyButton);
            VerifyPhone(code, () =>
            {
                ui.Refuse(dialog.codeInputField);
                Tell("phonewrongcode");
                // A wrong code may be tried again, but only while the section shows and a code is
                // still awaited; otherwise the button stays locked.
                Allow(showingPhone && Manager.PhoneVerificationSent, dialog.verifyButton);
            }, Confirm, () =>
            {
                // Reset comes first because it works only while the section shows; it empties both
                // fields and frees the cross.
                Reset(dialog);
                CloseSection();
                LeavePanel();
            }, key =>
            {
                Tell(key);
                // Any failure other than a wrong code leads back to the number, so a new code has
                // to be sent.
                Reset(dialog);
            });
        }

        private void Reset(PhoneLoginDialog dialog)
        {
            // Once the section has closed there is nothing to put right, as OpenPhone sets words,
            // fields and buttons afresh.
            if (!showingPhone)
                return;
            Word(dialog, "phonesend");
            Clear(dialog.phoneInputField);
            Clear(dialog.codeInputField);
            AllowNumber(dialog, true);
            AllowCode(dialog, false);
        }

        private static void Word(PhoneLoginDialog dialog, string send) => dialog.SetText("phonemessage", send, "cancel", "phoneverify");

        /// <summary>While a code is awaited the panel can't be closed: the player has to cancel it first.</summary>
        private void AllowNumber(PhoneLoginDialog dialog, bool isAllowed) => Allow(isAllowed, panel.closeButton, dialog.button, dialog.phoneInputField);

        /// <summary>
        /// The cancel button goes with the code, so it can be pressed just when there is a code to
        /// give up.
        /// </summary>
        private static void AllowCode(PhoneLoginDialog dialog, bool isAllowed) => Allow(isAllowed, dialog.cancelButton, dialog.codeInputField, dialog.verifyButton);

        // ---- Questions and notices over all of it ----

        private void Confirm(LoginManager.Confirmation question, Action<bool> answer)
        {
            // With the panel gone nobody can be asked, and the request still needs its answer, so
            // it gets a no at once.
            if (isOver)
            {
                answer(false);
                return;
            }
            var dialog = panel.simpleConfirmationDialog;
            ui.Ask(dialog, () => dialog!.SetText(question.Message, question.Confirm, question.Cancel, question.SubstitutionMap), answer);
        }

        private void Tell(string key)
        {
            if (!isOver)
                ui.Run(TellInTurn(key));
        }

        private IEnumerator TellInTurn(string key)
        {
            // The flag covers a message of this opening from its request to its completion, even
            // while it is held back and not yet active. The look at the element itself also
            // catches one left by an earlier opening, whose flag can't be seen here.
            while (showingInformation || panel.information is { Active: true })
                yield return null;
            // The panel may have ended during the wait.
            if (isOver)
                yield break;
            // Set with no yield since the check, so of several waiting messages only one gets
            // through and the others go on waiting.
            showingInformation = true;
            var begun = Host.Clock.Real;
            // Held back while a question is open. It goes after informationDisplayDuration in real
            // seconds, or at once when the panel is over.
            ui.ShowElement(panel.information, () => panel.information!.SetText(key), () => !ShowingConfirmation, null,
                () => isOver || Host.Clock.Real - begun > ui.informationDisplayDuration, () => showingInformation = false);
        }
    }
}
