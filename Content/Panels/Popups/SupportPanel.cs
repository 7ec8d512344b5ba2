/*
 * Lets the player edit a name and an e-mail address, and shows a link for writing to support.
 * Begin copies both values from the player into local variables, and the field handlers change
 * these drafts alone. Save writes them back and leaves; closing the popup another way drops them.
 */
using Engine;
using Halvik;
using Halvik.Localisation;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

public class SupportNodes : PopupNodes
{
    /// <summary>
    /// Used both as the input's limit and in the counter beside it, so the two can't drift apart.
    /// </summary>
    public const int LongestName = 16;

    public readonly UiDataStorageNodeLocalisationValue mailHint = new() { value = new LocalisationString("loc_login_emailaddress") };
    public readonly UiDataStorageNodeRawText mailShown = new();
    public readonly UiDataStorageNodeTextEntryButton mail;
    public readonly UiDataStorageNodeInput name = new();
    public readonly UiDataStorageNodeRawText left = new();
    public readonly UiDataStorageNodeButton save = new();
    public readonly UiDataStorageNodeLocalisationValue address = new() { value = new LocalisationString(Address) };
    public readonly UiDataStorageNodeUrlButton write;

    private const string Address = "support@bootcampbay.example";

    public SupportNodes()
    {
        mail = new() { unsetText = mailHint };
        write = new() { displayText = address, url = "mailto:" + Address };
    }
}

public static class SupportPanel
{
    public static void Register() => PanelTour.Page<SupportPage, SupportNodes>("support", "A name with a limit, an e-mail address with a warning, and an address that opens", Build);

    /// <summary>
    /// The name's label and its counter share one place: the label stands at the left and the
    /// counter is aligned right, so a long translation may run into it.
    /// </summary>
    private static SceneObject Build(SupportNodes support) => Popup(
        support, "loc_idle_settings_support", Colours.Hud, Rect.Centre(576, 472), Rect.Centre(508, 472), canBeLeft: true,
        Text("loc_idle_customization_base_name", Rect.Top(32, 98, 28), 24),
        Text(support.left, Rect.Top(32, 98, 28), 20, Colours.Soft, Align.Right, Weight.Medium),
        Field(support.name, "loc_idle_customization_base_name_enter", Rect.Top(60, 134, 24)),
        Text("loc_login_email", Rect.Top(32, 210, 28), 24),
        MailField(support.mail, support.mailShown, Rect.Top(60, 246, 24)),
        Button(support.save, "loc_shared_save", Colours.Buy, Rect.Top(80, 330, 24), size: 32),
        Link(support.write, Rect.Top(32, 418, 24)));
}

public class SupportPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : PopupPage<SupportNodes>(scene, data, secondaryDataList)
{
    public override void Begin()
    {
        base.Begin();
        var player = Tour.Player;
        var (name, mail) = (player.Name, player.Mail);
        Nodes.name.characterLimitValue.Value = SupportNodes.LongestName;
        Nodes.name.stringValue.Value = name;
        // The assignment inside the call updates the draft that Save will store, and the same text
        // sets the counter.
        Nodes.name.StringValueHasChanged += typed => ShowRoom(name = typed);
        Nodes.mail.changedActionWithValue += address =>
        {
            mail = address;
            Nodes.mailShown.colour.Value = address.Length > 0 ? Colours.Ink : Colours.Off;
        };
        // Called after the handler is attached, so the stored address passes through it and the
        // colour is right from the start. The address may be empty but not null, since its length
        // is read.
        Nodes.mail.OnChanged(mail);
        Nodes.save.pressedAction += () =>
        {
            (player.Name, player.Mail) = (name, mail);
            Tour.Back();
        };
        // The name was filled in before its handler was attached, so the counter needs this first
        // call.
        ShowRoom(name);
    }

    /// <summary>
    /// A name of three letters shows as 3 / 16. Length counts UTF-16 units, so an emoji usually
    /// takes two or more.
    /// </summary>
    private void ShowRoom(string name) => Nodes.left.text.Value = $"{name.Length} / {SupportNodes.LongestName}";
}
