/*
 * Builds the consent panel: ConsentNodes holds its texts and links, and ConsentPanel makes a popup
 * for each page. Register ties both to the panel's scene name, so it has to run before that scene
 * loads. Build then puts the popups into one tree and gives PopupPages a list that joins each mode
 * to a popup and, for some, to the node that leads back. The switches are bound to nodes that the
 * pages share, so Welcome and Settings work on the same three choices.
 */
using Engine;
using Halvik.Localisation;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;
using Mode = Template.BaseTemplateGameManager.GdprMode;

namespace Content;

/// <summary>Where the links of the consent panel lead.</summary>
public class ConsentNodes : UiDataPanelGdpr
{
    private const string Site = "https://bootcampbay.example/";

    public readonly UiDataStorageNodeLocalisationValue policyTitle = Words("loc_gdpr_policy"), partnersTitle = Words("loc_gdpr_partners"),
        resetTitle = Words("loc_gdpr_reset_id"), nameHint = Words("loc_gdpr_name"), emailHint = Words("loc_gdpr_email");

    /// <summary>
    /// The field initialisers above run before the base constructor, and this body runs after it.
    /// So Lead finds both the titles from here and the buttons that the base class has set up.
    /// </summary>
    public ConsentNodes()
    {
        Lead(policyButton, policyTitle, "privacy");
        Lead(partnerButton, partnersTitle, "partners");
        Lead(iosResetButton, resetTitle, "reset-advert-id");
        Lead(androidResetButton, resetTitle, "reset-advert-id");
        (nameButton.unsetText, nameButton.displayText) = (nameHint, nameText);
        (emailButton.unsetText, emailButton.displayText) = (emailHint, emailText);
    }

    private static UiDataStorageNodeLocalisationValue Words(string key) => new() { value = new LocalisationString(key) };

    /// <summary>
    /// One node serves as display text and as title, so a change to its value reaches both. The two
    /// reset buttons even share resetTitle.
    /// </summary>
    private static void Lead(UiDataStorageNodeUrlButton link, UiDataStorageNodeLocalisationValue title, string page)
    {
        // Site ends with a slash, so page is given without one.
        link.url = Site + page;
        link.displayText = link.titleText = title;
    }
}

/// <summary>Asks before anything is measured. Refusing is as easy as accepting, and nothing is ticked beforehand.</summary>
public static class ConsentPanel
{
    /// <summary>Above the splash, below the sheets of outside services.</summary>
    private const int Order = 500;

    public static void Register() => PanelScenes.Register<ConsentNodes>(BasicTemplateGameManager.GdprPanel.SceneName, "", Build);

    private static SceneObject Build(ConsentNodes consent)
    {
        // These two are built once and kept, since each serves two modes: BasicWelcome and Welcome
        // open the same popup, and so do BasicConfirm and Confirm. Building them again for the
        // list would give PopupPages a popup that isn't in the tree.
        var welcome = Welcome(consent);
        var confirm = Confirm(consent);
        return new Box("Consent")
        {
            new Canvas { order = Order }, new WindowScaler(), new GraphicRaycaster(),
            new Box("Dim")
            {
                new Picture { colour = Colours.Ink.WithAlpha(.62f) },
                new CanvasGroup().As(out var dim), new UiAnimatePopulatorAlpha { animationData = consent.fadeAnimate, canvasGroup = dim, curve = Curve.Linear(0, 0, .15f, 1) },
            },
            welcome, confirm,
            Settings(consent).As(out var settings), Information(consent).As(out var information), Access(consent).As(out var access),
            Sale(consent).As(out var sale), Options(consent).As(out var options),
            new PopupPages
            {
                selectorData = consent.modeSelector,
                stateList =
                [
                    Page(Mode.BasicWelcome, welcome), Page(Mode.Welcome, welcome), Page(Mode.BasicConfirm, confirm), Page(Mode.Confirm, confirm),
                    Page(Mode.Settings, settings, consent.closeButton), Page(Mode.CcpaSettings, sale, consent.closeButton),
                    Page(Mode.Information, information, consent.backButton), Page(Mode.Access, access, consent.backButton),
                    Page(Mode.UserMessagingPlatform, options, consent.backButton),
                ],
            },
        };
    }

    /// <summary>
    /// The state takes the name of the mode, so Mode.Settings becomes "Settings", and renaming a
    /// mode changes it. The page must come from Popup, which adds the PopupMotion read here.
    /// Welcome and Confirm pass no back node.
    /// </summary>
    private static PopupPages.State Page(Mode mode, Box page, UiDataStorageNodeButton? back = null) =>
        new() { state = $"{mode}", page = page.Get<PopupMotion>()!, back = back };

    /// <summary>
    /// The frame has one place for wide windows and one for narrow ones. The second is narrower and
    /// higher, since answers are stacked there: Welcome goes from 640 by 620 to 508 by 718.
    /// </summary>
    private static Box Popup(string name, Box title, Rect wide, Rect tall, params SceneObject[] inside)
    {
        var frame = PopupFrame(title, Colours.Neutral, wide, tall, inside);
        return new Box(name) { frame, new PopupMotion { frame = frame } };
    }

    /// <summary>
    /// For titles with a fixed key. Access uses the other overload, because its title comes from a
    /// node.
    /// </summary>
    private static Box Popup(string name, string title, Rect wide, Rect tall, params SceneObject[] inside) =>
        Popup(name, Title(title, Rect.Fill(), 38), wide, tall, inside);

    /// <summary>
    /// Rows are 88 high and 98 apart, so the last one ends at 442 and the answers begin at 460. In
    /// narrow windows the second answer runs from 556 to 644, which the height of 718 must hold
    /// together with the links. A new row has to move all of these numbers.
    /// </summary>
    private static Box Welcome(ConsentNodes consent) => Popup("Welcome", "loc_gdpr_title", Rect.Centre(640, 620), Rect.Centre(508, 718),
        Text("loc_gdpr_body", Rect.Top(56, 92, 36), 22, align: Align.Centre, weight: Weight.Medium).Wrapped(),
        Age(consent, 158), Statistics(consent, 256), Adverts(consent, 354),
        Answer(consent.closeButton, "loc_gdpr_continue", Colours.Neutral, 0, 460),
        Answer(consent.acceptButton, "loc_gdpr_accept", Colours.Buy, 1, 460),
        Links(Words(consent.rejectButton, "loc_gdpr_reject", Rect.Fill()), Link(consent.policyButton, Rect.Fill()), Link(consent.partnerButton, Rect.Fill())));

    /// <summary>
    /// The closeButton node also stands behind the continue answer in Welcome and the save answers
    /// in Settings and Sale, so a press alone doesn't tell which page it came from.
    /// </summary>
    private static Box Confirm(ConsentNodes consent) => Popup("Confirm", "loc_gdpr_confirm_title", Rect.Centre(640, 330), Rect.Centre(508, 440),
        Text("loc_gdpr_confirm_body", Rect.Top(90, 98, 36), 24, align: Align.Centre, weight: Weight.Medium).Wrapped(),
        Answer(consent.settingsButton, "loc_gdpr_settings", Colours.Neutral, 0, 206),
        Answer(consent.closeButton, "loc_gdpr_continue", Colours.Buy, 1, 206));

    private static Box Settings(ConsentNodes consent) => Popup("Settings", "loc_gdpr_settings_title", Rect.Centre(640, 568), Rect.Centre(508, 664),
        Age(consent, 98), Statistics(consent, 196), Adverts(consent, 294),
        Answer(consent.informationButton, "loc_gdpr_information", Colours.Neutral, 0, 404),
        Answer(consent.closeButton, "loc_shared_save", Colours.Buy, 1, 404),
        Links(Link(consent.policyButton, Rect.Fill()), Link(consent.partnerButton, Rect.Fill())));

    private static Box Sale(ConsentNodes consent) => Popup("Sale of data", "loc_gdpr_ccpa_title", Rect.Centre(640, 426), Rect.Centre(508, 522),
        SettingRow("shield", "loc_gdpr_ccpa_allow_sale", Rect.Top(88, 98, 22), Switch(consent.ccpaAllowSaleSwitch, Rect.Right(16, 96, 52)), wraps: true),
        Text("loc_gdpr_ccpa_body", Rect.Top(50, 194, 36), 20, Colours.Soft, Align.Centre, Weight.Medium).Wrapped(),
        Answer(consent.informationButton, "loc_gdpr_information", Colours.Neutral, 0, 262),
        Answer(consent.closeButton, "loc_shared_save", Colours.Buy, 1, 262),
        Links(Link(consent.policyButton, Rect.Fill()), Link(consent.partnerButton, Rect.Fill())));

    /// <summary>
    /// In narrow windows the second answer starts at 316 + 80 = 396 and ends at 468, so the back
    /// button moves from 404 down to 500. Inside Identifier, the words for the device's settings
    /// are enabled only in the "On" state of limitedSelector.
    /// </summary>
    private static Box Information(ConsentNodes consent) => Popup("Information", "loc_gdpr_information", Rect.Centre(640, 560), Rect.Centre(508, 700),
        Text("loc_gdpr_information_body", Rect.Top(120, 92, 36), 22, align: Align.Centre, weight: Weight.Medium).Wrapped(),
        Identifier(consent, 216),
        Answer(consent.accessButton, "loc_gdpr_access", Colours.Neutral, 0, 316, 76, 26), Answer(consent.forgetButton, "loc_gdpr_forget", Colours.Stop, 1, 316, 76, 26),
        new Seat("Back place", Rect.Top(76, 404, 22), Rect.Top(76, 500, 22)) { Button(consent.backButton, "loc_gdpr_back", Colours.Neutral, Rect.Fill(), size: 28) },
        Links(Link(consent.policyButton, Rect.Fill()), Link(consent.partnerButton, Rect.Fill()), Link(consent.androidResetButton, Rect.Fill())));

    /// <summary>
    /// Laid out like Information: the stacked answer ends at 360 in narrow windows, so the back
    /// button moves from 302 down to 396.
    /// </summary>
    private static Box Options(ConsentNodes consent) => Popup("Options", "loc_gdpr_settings_title", Rect.Centre(640, 470), Rect.Centre(508, 566),
        new Box("Options place", Rect.Top(92, 100, 22)) { Button(consent.privacyOptionsButton, "loc_gdpr_settings", Colours.Buy, Rect.Fill(), "shield", 30) },
        Answer(consent.accessButton, "loc_gdpr_access", Colours.Neutral, 0, 208, 76, 26), Answer(consent.forgetButton, "loc_gdpr_forget", Colours.Stop, 1, 208, 76, 26),
        new Seat("Back place", Rect.Top(76, 302, 22), Rect.Top(76, 396, 22)) { Button(consent.backButton, "loc_gdpr_close", Colours.Neutral, Rect.Fill(), size: 28) },
        Links(Link(consent.policyButton, Rect.Fill()), Link(consent.partnerButton, Rect.Fill())));

    /// <summary>
    /// Each field takes a button node and a text node. ConsentNodes has joined the two and given
    /// the button a hint for when the text is unset.
    /// </summary>
    private static Box Access(ConsentNodes consent) => Popup("Access", Title(consent.accessTitleText, Rect.Fill(), 38), Rect.Centre(640, 448), Rect.Centre(508, 544),
        Text("loc_gdpr_request_body", Rect.Top(56, 92, 36), 22, align: Align.Centre, weight: Weight.Medium).Wrapped(),
        EntryField(consent.nameButton, consent.nameText, Rect.Top(64, 158, 22)),
        MailField(consent.emailButton, consent.emailText, Rect.Top(64, 234, 22)),
        Answer(consent.backButton, "loc_gdpr_back", Colours.Neutral, 0, 322), Answer(consent.sendButton, "loc_gdpr_send", Colours.Buy, 1, 322));

    /// <summary>Needed for personal adverts.</summary>
    private static Box Age(ConsentNodes consent, float down) => SettingRow("calendar", "loc_gdpr_age", Rect.Top(88, down, 22), Switch(consent.ageSwitch, Rect.Right(16, 96, 52)), wraps: true);

    /// <summary>
    /// The distance from the top is a parameter because the same row stands at 256 in Welcome and
    /// at 196 in Settings.
    /// </summary>
    private static Box Statistics(ConsentNodes consent, float down) => SettingRow(
        "news", "loc_gdpr_analytics", Rect.Top(88, down, 22), Switch(consent.analyticsSwitch, Rect.Right(16, 96, 52)), "loc_gdpr_analytics_body");

    private static Box Adverts(ConsentNodes consent, float down) => SettingRow(
        "video", "loc_gdpr_adverts", Rect.Top(88, down, 22), Switch(consent.adsSwitch, Rect.Right(16, 96, 52)), "loc_gdpr_adverts_body");

    /// <summary>The identifier, and where it can be changed if the device limits it.</summary>
    private static Box Identifier(ConsentNodes consent, float down) => new("Identifier", Rect.Top(84, down, 22))
    {
        Text("loc_gdpr_advertising_id", Rect.Top(30), 22, align: Align.Centre),
        Text(consent.idfaText, Rect.Top(30, 30), 20, Colours.Soft, Align.Centre, Weight.Medium),
        new Box("Device settings", Rect.Bottom(28))
        {
            Words(consent.deviceSettingsButton, "loc_gdpr_device_settings", Rect.Fill()).As(out var settings),
            new UiSelectorPopulatorEnable { selectorData = consent.limitedSelector, stateList = [new() { state = "On", enableList = [settings] }, new() { state = "Off" }] },
        },
    };

    /// <summary>Two answers of one size: beside each other, or one below the other in narrow windows.</summary>
    private static Box Answer(UiDataStorageNodeButton node, string text, Colour colour, int side, float down, float height = 92, float size = 34) =>
        new Seat(text, Half(side, down, height, 22, 16), Rect.Top(height - 4, down + side * (height + 4), 22)) { Button(node, text, colour, Rect.Fill(), size: size) };

    private static Box Links(params Box[] links)
    {
        var row = new Box("Links", Rect.Bottom(44, 16, 24));
        // Each link fills an equal share of the row: of three, the second runs from 1/3 to 2/3.
        // The cast to float matters, since whole numbers would divide to 0 here. Without links the
        // loop doesn't run, and the row stays empty.
        for (var i = 0; i < links.Length; i++)
            row.Add(new Box($"Link {i + 1}", Rect.Part((float)i / links.Length, 0, (i + 1f) / links.Length, 1, 4)) { links[i] });
        return row;
    }
}
