/*
 * Works the login panel through its own fields and buttons, against an account service that
 * answers inside the game. Each test calls Begin from the base class and then steps frames until a
 * message or state appears. Server.Insists sets the error the service answers with, and Error.None
 * lets it answer normally. The last test presses buttons at random, where PressAny and IsInReach
 * keep to those a player could hit.
 */
using Halvik;
using Halvik.Helper;
using Halvik.Ui;
using Template;
using Error = Template.LoginManager.Error;

namespace Tests.Content.Accounts;

public class LoginPanelTests : LoginTest
{
    /// <summary>
    /// The spaced form in which panel, server and account give the number back, even when it was
    /// typed without spaces.
    /// </summary>
    private const string Number = "+44 7400 123456";

    private LoginUi.PhoneLoginDialog Phone => Panel.phoneDialog!;

    [Test]
    public void ANumberIsLinkedWithTheCodeThatCame()
    {
        Begin();
        OpenPanel();
        Open(Panel.phoneButton, Phone);
        // DE is the device region that Begin sets. The +44 typed next moves the dropdown to GB
        // without anyone touching it.
        Assert.That(Phone.regionCodeDropdown!.SelectedCode, Is.EqualTo("DE"));
        Phone.phoneInputField!.text = "+447400123456";
        Assert.That(Phone.regionCodeDropdown.SelectedCode, Is.EqualTo("GB"));
        Press(Phone.button);
        StepUntil(() => Phone.verifyButton!.IsInteractable, Frame);
        // While a code is awaited, the panel's cross is switched off.
        Assert.That((Phone.phoneInputField.text, Panel.closeButton!.IsInteractable), Is.EqualTo((Number, false)));

        var code = Server.CodeFor(Number)!;
        // A code that is wrong for certain: 111111, or 222222 should 111111 happen to be the right
        // one.
        Phone.codeInputField!.text = code == "111111" ? "222222" : "111111";
        Press(Phone.verifyButton);
        StepUntil(() => Told == Say("phonewrongcode"), Frame);
        Server.TypeCode(code);
        Assert.That(Phone.codeInputField.text, Is.EqualTo(code));
        Press(Phone.verifyButton);
        StepUntil(() => !Ui.Object.Active, Frame);

        // PhoneNumber holds the number only while a code is awaited; once linked, it is found in
        // PhoneAccountId and PhoneNumber is empty again.
        Assert.That((Account.PhoneAccountId, Account.PhoneNumber, Account.PhoneVerificationSent, Account.ShowingLoginPanel), Is.EqualTo((Number, "", false, false)));
    }

    /// <summary>
    /// A failed network request is told here as an unknown error, whereas the phone form has a text
    /// of its own for it.
    /// </summary>
    [TestCase(Error.None, "emaillinked")]
    [TestCase(Error.Unknown, "unknownerror")]
    [TestCase(Error.Cancelled, "cancelled")]
    [TestCase(Error.UserNotFound, "emailnotfound")]
    [TestCase(Error.EmailAlreadyInUse, "alreadyinuse")]
    [TestCase(Error.WrongPassword, "incorrectpassword")]
    [TestCase(Error.TooManyRequests, "toomanyrequests")]
    [TestCase(Error.NetworkRequestFailed, "unknownerror")]
    [TestCase(Error.NotReady, "notready")]
    public void EveryAnswerToAnAddressIsTold(Error error, string key)
    {
        Begin();
        OpenPanel();
        Server.Insists = error;
        Link(create: true, "recruit@bay.example", "parade");
        StepUntil(() => Told == Say(key), Frame);
        // The section closes after success and failure alike, so the connected flag below has to
        // tell them apart.
        StepUntil(() => !Panel.emailDialog!.Active, Frame);
        Assert.That((Account.EmailAccountConnected, Panel.emailButton!.IsInteractable, Panel.closeButton!.IsInteractable), Is.EqualTo((error == Error.None, true, true)));
        // The password must not wait in the form for whoever opens it next.
        Assert.That(Panel.emailDialog!.passwordInputField!.text, Is.Empty);
    }

    [TestCase(Error.TooManyRequests, "toomanyrequests")]
    [TestCase(Error.CodeNotSent, "phonecodenotsent")]
    [TestCase(Error.Cancelled, "cancelled")]
    [TestCase(Error.NetworkRequestFailed, "phonefailed")]
    public void ACodeThatCannotBeSentLeavesAFormThatWorks(Error error, string key)
    {
        Begin();
        OpenPanel();
        Open(Panel.phoneButton, Phone);
        // Without a country code the number takes that of the chosen region, here DE: the leading
        // zero goes and 0170 1234567 becomes +49 170 1234567.
        Phone.phoneInputField!.text = "0170 1234567";
        Server.Insists = error;
        Press(Phone.button);
        StepUntil(() => Told == Say(key), Frame);
        // The second press follows without any new typing, so the refusal must have left both the
        // number and the button usable.
        Server.Insists = Error.None;
        Press(Phone.button);
        StepUntil(() => Phone.verifyButton!.IsInteractable, Frame);
        Assert.That(Account.PhoneNumber, Is.EqualTo("+49 170 1234567"));
    }

    [Test]
    public void AnotherAccountIsEnteredOnlyAfterAQuestion()
    {
        Begin();
        OpenPanel();
        Link(create: true, "recruit@bay.example", "parade");
        StepUntil(() => Account.EmailAccountConnected && !Panel.emailDialog!.Active, Frame);
        var first = Account.Id;
        Open(Panel.signOutButton, Panel.signOutDialog);
        Press(Panel.signOutDialog!.button);
        StepUntil(() => !Ui.Object.Active, Frame);
        // Signing out has to give a new anonymous account. The second half pins Anonymous to true,
        // so the first half can only fail when the id is still the old one.
        Assert.That((Account.Id, Account.Anonymous), Is.Not.EqualTo((first, true)).And.EqualTo((Account.Id, true)));

        OpenPanel();
        // Refusing comes first, because it leaves the new account and the open panel as they were
        // and the question can be asked again. Agreeing leads back to the first account and closes
        // the window.
        foreach (var agrees in new[] { false, true })
        {
            Link(create: false, "recruit@bay.example", "parade");
            var question = Panel.simpleConfirmationDialog!;
            StepUntil(() => question.Active, Frame);
            Assert.That(question.text!.text, Is.EqualTo(Say("swapaccount")));
            Steps(30, Frame);
            Press(agrees ? question.button : question.ignoreButton);
            StepUntil(() => agrees ? !Ui.Object.Active : Told == Say("cancelled"), Frame);
            Assert.That(Account.Id == first, Is.EqualTo(agrees));
        }
    }

    /// <summary>Seconds after the code was sent at which others were tried, and when it may be sent again.</summary>
    [TestCase(15)]
    [TestCase(30, 10)]
    [TestCase(30, 10, 12)]
    [TestCase(45, 10, 20)]
    public void ACodeIsSentAgainAfterAWhileWithoutATry(int expected, params int[] tries)
    {
        Begin();
        OpenPanel();
        Open(Panel.phoneButton, Phone);
        Phone.phoneInputField!.text = Number;
        Press(Phone.button);
        StepUntil(() => Phone.verifyButton!.IsInteractable, Frame);
        // The expected times fit waits of 15 seconds, where a wait with a try in it is followed by
        // another. Tries at 10 and 12 both fall into the first wait and give 30; tries at 10 and
        // 20 fall into the first and the second and give 45.
        var sent = Host.Clock.Real;
        Phone.codeInputField!.text = Server.CodeFor(Number) == "111111" ? "222222" : "111111";
        foreach (var moment in tries)
        {
            // Steps of a tenth of a second are enough here, as the final check allows half a
            // second either way.
            StepUntil(() => Host.Clock.Real - sent >= moment, .1);
            Press(Phone.verifyButton);
            // The answer to this try has to be in before the next one, since Press fails on a
            // button that is off.
            StepUntil(() => Phone.verifyButton!.IsInteractable);
        }
        StepUntil(() => Phone.button!.IsInteractable, .1);
        Assert.That(Host.Clock.Real - sent, Is.EqualTo(expected).Within(.5));
    }

    [TestCase("id", true, true)]
    [TestCase("id", false, false)]
    [TestCase("", true, false)]
    public void WhoWentToLookForTheCodeComesBackToIt(string id, bool wasOpen, bool opens)
    {
        // These stand for what an earlier session left behind, so they are written before Begin
        // loads the account. The form comes back only with both a phone id and the flag: an empty
        // id or a closed panel keeps everything shut.
        Host.Preferences.SetText("LoginManager_PhoneId", id);
        Host.Preferences.SetText("LoginManager_PhoneNumber", Number);
        PlayerPrefsHelper.SetBoolean("LoginManager_ShowingLoginPanel", wasOpen);
        Begin();
        // A whole second, because the cases in which nothing opens offer no event to wait for.
        Steps(60, Frame);
        Assert.That((Panel.Active, Phone.Active), Is.EqualTo((opens, opens)));
        if (!opens)
            return;
        Assert.That((Phone.phoneInputField!.text, Phone.button!.IsInteractable, Phone.verifyButton!.IsInteractable), Is.EqualTo((Number, false, true)));
        // Cancelling gives up the awaited code and must free the cross at once, or the next Press
        // fails. The cross then closes the form first and, pressed again, the panel.
        Press(Phone.cancelButton);
        Press(Panel.closeButton);
        StepUntil(() => !Phone.Active, Frame);
        Press(Panel.closeButton);
        StepUntil(() => !Ui.Object.Active, Frame);
        Assert.That((Account.PhoneVerificationSent, Account.ShowingLoginPanel), Is.EqualTo((false, false)));
    }

    [Test]
    public void EveryPartOfTheDialogsIsThereAndTheDebugMenuOpensThem()
    {
        Begin();
        // The fields are read by reflection, so one added to an element later is checked without a
        // change here.
        foreach (var element in (UiPrefab.Element?[])[Ui.networkMessage, Ui.loginDialog, Ui.emailLoginDialog, Ui.phoneLoginDialog, Ui.information, Panel, .. Panel.Parts])
        {
            // The panel's cross closes its sections, too.
            foreach (var field in element!.GetType().GetFields().Where(field => element != Panel.emailDialog || field.Name != nameof(Panel.closeButton)))
                Assert.That(field.GetValue(element), Is.Not.Null, $"{element.GetType().Name} has no {field.Name}.");
        }
        DebugOption.Of(Account).Single(option => option.Name == "Panel").Press();
        Assert.That(Ui.ShowingPanel);
    }

    [Test]
    public void WhereEveryFrameIsLongDialogsOpenAndCloseAllTheSame()
    {
        Begin();
        var closed = false;
        Ui.ShowNetworkMessage("noconnection", "OK", () => closed = true);
        // Each step lasts half a second, so an animation can be over within a frame or two. The
        // button must still end up pressable and the callback must still come.
        Steps(8, .5);
        Press(Ui.networkMessage!.button);
        Steps(8, .5);
        Assert.That((closed, Ui.Object.Active), Is.EqualTo((true, false)));
    }

    [Test]
    public void WhateverIsPressedThereIsAWayOut([Values(1, 2, 3, 4)] int seed)
    {
        Begin();
        // The seed fixes the order of the draws, so a round that fails can be played again.
        var luck = new Random(seed);
        var errors = Enum.GetValues<Error>();
        for (var round = 0; round < 12; round++)
        {
            var closed = false;
            StepUntil(() => !Ui.ShowingDialog, Frame);
            Account.ShowLoginPanel(_ => closed = true);
            for (var press = 0; press < 25; press++)
            {
                // About one press in three gets an error drawn from all values, Error.None among
                // them.
                Server.Insists = luck.Next(3) == 0 ? errors[luck.Next(errors.Length)] : Error.None;
                foreach (var field in Ui.Object.GetAllBelow<TextField>())
                {
                    // The server's own code is among the choices, so that a verification can
                    // succeed now and then; 123456 takes its place while there is none.
                    if (field.IsInteractable && luck.Next(2) == 0)
                        field.text = new[] { "", "a@bay.example", "0170 1234567", Server.CodeFor("+49 170 1234567") ?? "123456", "12" }[luck.Next(5)];
                }
                PressAny(luck);
                Steps(luck.Next(40), Frame);
            }
            Server.Insists = Error.None;
            // Now only the ways out are pressed, one at a time and five seconds apart: the
            // question's refusal, then the phone form's cancel, then the cross. The round passes
            // once the panel's callback has come, within 20 tries.
            for (var tries = 0; !closed; tries++)
            {
                Assert.That(tries, Is.LessThan(20), $"Round {round}: there is no way out of {string.Join(", ", Ui.Object.GetAllBelow<ClipPlayer>().Select(one => one.Object.Name))}.");
                Steps(300, Frame);
                new[] { Panel.simpleConfirmationDialog!.ignoreButton!, Phone.cancelButton!, Panel.closeButton! }.FirstOrDefault(IsInReach).Live?.Click();
            }
            Steps(60, Frame);
            Assert.That(Ui.Object.Active, Is.False);
        }
    }

    private void PressAny(Random luck)
    {
        var buttons = Ui.Object.GetAllBelow<PressButton>().Where(IsInReach).ToArray();
        // With no button in reach there is nothing to index, and the press is left out.
        if (buttons.Length > 0)
            buttons[luck.Next(buttons.Length)].Click();
    }

    /// <summary>
    /// WouldPress tells what a press at the button's middle would really hit, so a button that
    /// works but lies under another dialog doesn't count.
    /// </summary>
    private static bool IsInReach(PressButton button) =>
        button.IsInteractable && button.ActiveAndEnabled && Host.Events.WouldPress(button.OnScreen().Centre) == button.Object;
}
