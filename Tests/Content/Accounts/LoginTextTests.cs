/*
 * Shows the texts of the account dialogs in each supported language and collects those that have
 * no room. Sections with a button on the panel are really opened, while Look puts up the others
 * without the steps that lead to them. Read measures both a tall and a wide window and adds what
 * it finds to problems. That list is checked only at the end, so one run names all the texts to be
 * shortened.
 */
using System.Numerics;
using Halvik;
using Halvik.Ui;
using Template;

namespace Tests.Content.Accounts;

public class LoginTextTests : LoginTest
{
    /// <summary>
    /// Keys for the panel's information box. A new notice is measured only once it is added here.
    /// </summary>
    private static readonly string[] notices =
    [
        "emaillinked", "cancelled", "emailnotfound", "alreadyinuse", "incorrectpassword", "toomanyrequests", "notready", "unknownerror", "unlinkedemail", "unlinkemailfailed",
        "phonecodenotsent", "phonewrongcode", "phonefailed", "phonemessagesendagain", "unlinkedphone", "unlinkphonefailed", "signoutcancelled", "signoutfailed",
    ];

    /// <summary>
    /// Some of these are whole sentences, and ShowNetworkMessage is given them exactly as spelt
    /// here.
    /// </summary>
    private static readonly string[] messages =
    [
        "noconnection", "Email address not found.", "Incorrect password.", "Too many requests. Please try again later", "An error occured while linking the account. Please try again",
        "The code does not match. Please renter the code that was sent", "Bootcamp Bay requires an update before it can be played",
    ];

    private readonly List<string> problems = [];

    [Test]
    public void EveryTextOfTheAccountHasRoom()
    {
        Begin();
        var texts = Host.Scenes.Find<TemplateDataManager>()!;
        foreach (var language in texts.SupportedLanguages)
        {
            // LanguageChanged takes no argument, so the language has to be set before it. The
            // panel is opened after both.
            Locale.Language = language;
            texts.LanguageChanged();
            OpenPanel();
            Steps(30, Frame);
            Read("panel", language);
            foreach (var (way, section) in new (PressButton?, UiPrefab.Element?)[] { (Panel.emailButton, Panel.emailDialog), (Panel.phoneButton, Panel.phoneDialog) })
            {
                Open(way, section);
                Read(section!.gameObject!.Name, language);
                Close(section);
            }
            var details = Panel.accountDetails!;
            // The same box shows the phone and the email account, so it is measured once with
            // each; the long address tries its width.
            Look(details, () => details.SetText("phoneaccount", "phonenumber", "+44 7400 123456"), language);
            Look(details, () => details.SetText("emailaccount", "emailaddress", "sergeant.moustache@bootcampbay.example"), language);
            Look(Panel.signOutDialog!, () => Panel.signOutDialog!.SetText("signoutmessage", "signout", "cancel"), language);
            Look(Panel.simpleConfirmationDialog!, () => Panel.simpleConfirmationDialog!.SetText("swapaccount", "Login", "cancel"), language);
            foreach (var key in notices)
                Look(Panel.information!, () => Panel.information!.SetText(key), language);
            // The window has to be closed here, because the question and the messages below open
            // it by themselves.
            Press(Panel.closeButton);
            StepUntil(() => !Ui.Object.Active, Frame);

            Ui.ShowLoginDialog("emailcreateinuse", "emaillogin", "cancel", null);
            Steps(30, Frame);
            Read("question", language);
            Press(Ui.loginDialog!.ignoreButton);
            StepUntil(() => !Ui.Object.Active, Frame);
            foreach (var key in messages)
            {
                Ui.ShowNetworkMessage(key, "Retry", null);
                Steps(20, Frame);
                Read(key, language);
                Press(Ui.networkMessage!.button);
                StepUntil(() => !Ui.Object.Active, Frame);
            }
        }
        Assert.That(problems, Is.Empty, string.Join('\n', problems));
    }

    /// <summary>As if it had been opened: only its words count here.</summary>
    private void Look(UiPrefab.Element element, Action setText, string language)
    {
        // Switched on by hand, the element doesn't go through its opening animation, so its
        // opacity is set to 1 here. It is switched off again at the end, so that the next reading
        // doesn't measure it too.
        element.SetActive(true);
        setText();
        ((LoginUi.IAnimatedElement)element).Animation!.Object.Get<CanvasGroup>()!.alpha = 1;
        Steps(2, Frame);
        Read(element.gameObject!.Name, language);
        element.SetActive(false);
    }

    private void Close(UiPrefab.Element section)
    {
        // While a section is open, the panel's cross closes that section and leaves the panel
        // standing.
        Press(Panel.closeButton);
        StepUntil(() => !section.Active, Frame);
    }

    private void Read(string name, string language)
    {
        // The wide size comes last because Begin sets the same one, so each reading leaves the
        // window as it found it.
        foreach (var size in (Vector2[])[new(540, 960), new(1280, 720)])
        {
            Host.Drawing.ScreenSize = size;
            // The layout needs to follow the new size before the texts are measured.
            Steps(2, Frame);
            problems.AddRange(TextCheck.Problems($"{name} in {language} at {size.X}x{size.Y}", Ui.Object));
        }
    }
}
