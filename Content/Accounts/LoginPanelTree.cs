/*
 * Builds the account panel: a first page with the safe and the ways to link, four sections that
 * cover it in the same frame, and a confirmation and an information plate over the frame. Build
 * creates the panel's dialog objects, has each builder fill in the controls it makes, and stores
 * the finished tree in panel.gameObject. The groups of the sections go to GivesWayToSections,
 * which fades the first page, and the ticks and the safe go to LoginFeedback, which keeps them in
 * step with the linked accounts. The feedback is handed back unplaced and without its code fields;
 * LoginTree.Build sees to both.
 */
using Engine;
using Template;
using static Content.Shapes;

namespace Content.Accounts;

/// <summary>A safe with the player's progress, the ways to lock it, and a page for each of them in the same frame.</summary>
internal static class LoginPanelTree
{
    /// <summary>
    /// Shared by the three ways to link. Its size, 290 by 96, is also the grid's cell size for a
    /// wide window, so change the two together.
    /// </summary>
    private static readonly Rect way = Rect.TopLeft(0, 0, 290, 96);
    private static readonly Colour light = Colour.Hex("#D6F0FB"), rays = Colour.Hex("#ACE0F5");

    public static Box Build(LoginUi ui, out LoginFeedback feedback)
    {
        // These have to exist before the builders below run, since those assign buttons, labels
        // and animations to members of them.
        var panel = ui.panel = new()
        {
            notice = new(), emailDialog = new(), phoneDialog = new(), simpleConfirmationDialog = new(),
            information = new(), accountDetails = new(), signOutDialog = new(),
        };
        Box email = Section(panel.emailDialog, "E-mail section", out var emailGroup, LoginForms.Email(panel.emailDialog)),
            phone = Section(panel.phoneDialog, "Phone section", out var phoneGroup, LoginForms.Phone(panel.phoneDialog)),
            details = Section(panel.accountDetails, "Details", out var detailsGroup, Details(panel.accountDetails)),
            signOut = Section(panel.signOutDialog, "Sign out", out var signOutGroup, SignOut(panel.signOutDialog));
        var first = First(panel, out var group, out var emailMark, out var phoneMark, out var safe);
        var title = LoginTree.Heading(ui, "account");
        // The first page goes in before the sections, so that they lie over it when they are
        // shown.
        var frame = PopupFrame(title, Colours.Hud, LoginTree.Wide, LoginTree.Tall, first, email, phone, details, signOut).WithoutRivets();
        frame.Add(LoginTree.Cross(out panel.closeButton));
        // The first page gets 1 minus the highest alpha among the active sections: with the e-mail
        // section at .25 it is drawn at .75, and with no section active it is back at 1.
        frame.Add(new GivesWayToSections { first = group, sections = [emailGroup, phoneGroup, detailsGroup, signOutGroup] });
        // The codes stay empty here, because one of their fields belongs to the separate phone
        // dialog, which is built after this panel.
        feedback = new LoginFeedback { ui = ui, emailMark = emailMark, phoneMark = phoneMark, safe = safe };
        // Question and information are added to the popup after its frame, so they lie over the
        // page or section that is showing.
        var whole = LoginTree.Popup("Panel", frame, out panel.animation!);
        whole.Add(LoginTree.Question("Confirmation", panel.simpleConfirmationDialog));
        whole.Add(Told(panel.information));
        return (Box)(panel.gameObject = whole);
    }

    /// <summary>
    /// Gives the dialog its object and its animation in one go, and hands out the group whose alpha
    /// tells how far the section has come in.
    /// </summary>
    private static Box Section(LoginUi.NetworkMessage dialog, string name, out CanvasGroup group, SceneObject[] inside) =>
        (Box)(dialog.gameObject = LoginTree.Section(name, LoginTree.Inside, out dialog.animation!, out group, inside));

    private static Box First(LoginUi.Panel panel, out CanvasGroup group, out Box emailMark, out Box phoneMark, out Safe safe)
    {
        var notice = panel.notice!;
        var words = LoginTree.Section("Notice", Rect.Fill(), out notice.animation!, out _,
            Text("", Rect.Fill(), out notice.text, 23, align: Align.Centre, weight: Weight.Medium).Wrapped().Shrinking());
        // The vertical group takes the height from here, so the notice has 56 while it is active
        // and takes no room while it isn't.
        words.Add(new LayoutElement { preferredHeight = 56 });
        notice.gameObject = words;
        // The outer box is what the panel switches on and off. The group may stretch it to the
        // full width, while the button inside keeps its 300 in the middle.
        panel.signOutButtonObject = new Box("Leaves")
        {
            new LayoutElement { preferredHeight = 76 },
            Way("Sign out", null, Colours.Stop, Rect.TopCentre(300, 76), out panel.signOutButton, out panel.signOutButtonText, out _),
        };
        // In a wide frame of 640 the margins of 24 leave 592 for the links, just enough for two
        // cells of 290 with 12 between them. In a tall frame of 508 they leave 460, which holds
        // one cell of 440. A wider cell or gap would no longer fit two in a row.
        return new Box("First page")
        {
            new CanvasGroup().As(out group),
            PopupTree.Band(light, rays, Safe.Build(Rect.Centre(164, 164, y: 2), out safe)),
            // Whatever has nothing to offer leaves no gap.
            new Box("Ways", Rect.Fill(24, 278, 24, 24))
            {
                new VerticalGroup { spacing = 14, align = Align.Centre, controlsWidth = true, controlsHeight = true, expandsWidth = true }, words,
                new Box("Links")
                {
                    new GridGroup { spacing = new(12, 12), align = Align.Top }.As(out var grid),
                    new GridForWindow { grid = grid, wide = new(290, 96), tall = new(440, 92), wideColumns = 2, tallColumns = 1 },
                    Way("E-mail", "mail", Colours.Neutral, way, out panel.emailButton, out panel.emailButtonText, out emailMark)
                        .As(out panel.emailButtonObject),
                    Way("Phone", "phone", Colours.Neutral, way, out panel.phoneButton, out panel.phoneButtonText, out phoneMark)
                        .As(out panel.phoneButtonObject),
                    Way("Facebook", "chat", Colours.Hud, way, out panel.facebookButton, out panel.facebookButtonText, out _)
                        .As(out panel.facebookButtonObject),
                },
                panel.signOutButtonObject,
            },
        };
    }

    /// <summary>
    /// The tick starts hidden. LoginFeedback switches those for e-mail and phone; the ones for
    /// Facebook and signing out are discarded by the caller, so they stay hidden.
    /// </summary>
    private static Box Way(string word, string? icon, Colour colour, Rect place, out PressButton? press, out Label? label, out Box mark)
    {
        var plate = Button(word, colour, place, new PressButton().As(out press), out var words, icon, 30);
        plate.Add(Icon("check", Rect.TopRight(-6, -10, 46, 46)).As(out mark));
        (mark.Active, label) = (false, words);
        return plate;
    }

    /// <summary>
    /// In a tall window OK comes first, from 360 to 452, and Unlink stands below it from 462. The
    /// whole seat is kept as unlinkButtonObject, so hiding that takes the button along with its
    /// place.
    /// </summary>
    private static SceneObject[] Details(LoginUi.AccountDetails details)
    {
        return
        [
            .. LoginForms.Head("safe", details),
            new Seat("Account", Rect.Top(112, 166), Rect.Top(112, 204))
            {
                Plate("round-16", Colour.Hex("#DDD6C8")), new Box("Inside", Rect.Fill(3)) { Plate("round-16", Colour.White) },
                Icon("check", Rect.Left(18, 56, 56)),
                Text("", Rect.Top(30, 18, 16) with { Position = new(40, -18), SizeDelta = new(-112, 30) },
                    out details.accountType, 20, Colours.Soft, weight: Weight.Medium).Shrinking(),
                Text("", Rect.Top(44, 50, 16) with { Position = new(40, -50), SizeDelta = new(-112, 44) }, out details.accountId, 28).Shrinking(.5f).Plain(),
            },
            LoginForms.Answer("Unlink", Colours.Stop, Half(0, 304, 92, 0, 12), Rect.Top(84, 462), out details.unlinkButton, out details.unlinkButtonText)
                .As(out details.unlinkButtonObject),
            LoginForms.Answer("OK", Colours.Buy, Half(1, 304, 92, 0, 12), Rect.Top(92, 360), out details.button, out details.buttonText),
        ];
    }

    private static SceneObject[] SignOut(LoginUi.LoginDialog dialog) =>
    [
        Icon("alert", Rect.TopCentre(120, 120, 16)),
        new Seat("Message", Rect.Top(110, 154, 10), Rect.Top(140, 160))
        {
            Text("", Rect.Fill(), out dialog.text, 26, align: Align.Centre).Wrapped().Shrinking(),
        },
        LoginForms.Answer("Cancel", Colours.Neutral, Half(0, 304, 92, 0, 12), Rect.Top(92, 340), out dialog.ignoreButton, out dialog.ignoreButtonText),
        LoginForms.Answer("Sign out", Colours.Stop, Half(1, 304, 92, 0, 12), Rect.Top(84, 444), out dialog.button, out dialog.buttonText),
    ];

    /// <summary>What has come of a request, on a plate over the frame's upper edge.</summary>
    private static Seat Told(LoginUi.Notice notice)
    {
        // The section fills the seat, and the seat alone holds the places for wide and tall
        // windows. The notice gets the section as its object, so the seat stays active while the
        // plate comes and goes.
        var words = LoginTree.Section("Information", Rect.Fill(), out notice.animation!, out _,
            new Box("Plate") { Plate("card", Colours.Gold) }, Icon("info", Rect.Left(16, 44, 44)),
            Text("", Rect.Fill(70, 6, 16, 10), out notice.text, 22, align: Align.Left).Wrapped().Shrinking());
        notice.gameObject = words;
        return new Seat("Told", Rect.TopCentre(600, 72, 10), Rect.TopCentre(508, 84, 14)) { words };
    }
}
