/*
 * Builds the e-mail and phone forms as lists of scene objects, and writes the fields, buttons and
 * labels it makes into the given dialog through out arguments. LoginPanelTree puts these lists
 * into sections of the panel and LoginTree into dialogs of their own, so a change here shows in
 * both. The dialog must exist before the call, as its members are assigned while the list is being
 * built. Typed and Answer wrap what they make in a Seat with two places, one for a wide window and
 * one for a tall one.
 */
using Engine;
using Template;
using static Content.Shapes;

namespace Content.Accounts;

/// <summary>The forms for address and number. The panel shows them as sections, and each also stands alone.</summary>
internal static class LoginForms
{
    /// <summary>
    /// The step from one row of the country list to the next. A row itself is 4 less, so 48 high,
    /// and the rest is the gap between two countries.
    /// </summary>
    private const float ListRow = 52;

    private static readonly Colour list = Colour.White;

    /// <summary>
    /// In a tall window the answers stand one below the other: Log in reaches from 348 to 438, and
    /// Create account starts at 444.
    /// </summary>
    public static SceneObject[] Email(LoginUi.EmailLoginDialog dialog) =>
    [
        .. Head("mail", dialog),
        Typed("Address", "E-mail", Rect.Top(60, 152), Rect.Top(64, 192), TextContent.Email, out dialog.emailInputField, out dialog.emailText),
        Typed("Password", "Password", Rect.Top(60, 224), Rect.Top(64, 268), TextContent.Password, out dialog.passwordInputField, out dialog.passwordText),
        Answer("Create account", Colours.Neutral, Half(0, 304, 92, 0, 12), Rect.Top(84, 444),
            out dialog.createAccountButton, out dialog.createAccountButtonText),
        Answer("Log in", Colours.Buy, Half(1, 304, 92, 0, 12), Rect.Top(90, 348), out dialog.button, out dialog.buttonText),
    ];

    public static SceneObject[] Phone(LoginUi.PhoneLoginDialog dialog)
    {
        // Called ahead of the list because it makes two objects, the closed field and the list
        // that opens, and both have to go in at the end.
        var regions = Regions(out dialog.regionCodeDropdown, out var countries);
        // The number's field is narrowed by 176 and moved right by half of that, 88, so its right
        // edge stays and its left edge comes to 176: 12 beyond the region's field, which is 164
        // wide. In a tall window it is 160 against 150.
        return
        [
            .. Head("phone", dialog),
            Typed("Number", "Phone number",
                Rect.Top(62, 152) with { Position = new(88, -152), SizeDelta = new(-176, 62) },
                Rect.Top(64, 190) with { Position = new(80, -190), SizeDelta = new(-160, 64) },
                TextContent.Standard, out dialog.phoneInputField, out dialog.phoneText),
            Answer("Cancel", Colours.Stop, Half(0, 226, 80, 0, 12), Rect.Top(64, 522), out dialog.cancelButton, out dialog.cancelButtonText),
            Answer("Send code", Colours.Buy, Half(1, 226, 80, 0, 12), Rect.Top(80, 266), out dialog.button, out dialog.buttonText),
            Typed("Code", "Code", Half(0, 334, 64, 0, 12), Rect.Top(64, 362), TextContent.Code, out dialog.codeInputField, out dialog.codeText),
            Answer("Confirm", Colours.Buy, Half(1, 326, 80, 0, 12), Rect.Top(80, 436), out dialog.verifyButton, out dialog.verifyButtonText),
            // Last, since its list lies over the rest.
            regions, countries,
        ];
    }

    /// <summary>A picture that says what it is about, and the words below it.</summary>
    public static SceneObject[] Head(string icon, UiPrefab.Message message) =>
    [
        Icon(icon, Rect.TopCentre(80, 80, 2)),
        new Seat("Message", Rect.Top(58, 88, 30), Rect.Top(84, 92, 10))
        {
            Text("", Rect.Fill(), out message.text, 23, align: Align.Centre, weight: Weight.Medium).Wrapped().Shrinking(),
        },
    ];

    /// <summary>
    /// The button fills the seat, and only the seat knows the two places. Move or resize the seat,
    /// not the button.
    /// </summary>
    public static Seat Answer(string words, Colour colour, Rect wide, Rect tall, out PressButton? button, out Label? label, float size = 28)
    {
        var plate = Button(words, colour, Rect.Fill(), new PressButton().As(out button), out var made, size: size);
        label = made;
        return new Seat(words + " place", wide, tall) { plate };
    }

    private static Seat Typed(string name, string hint, Rect wide, Rect tall, TextContent content, out TextField? field, out Label? words)
    {
        // The label handed out is the placeholder, not what the player types: a text set on it
        // changes the hint.
        var typed = Field(hint, Rect.Fill(), out var made, out var placeholder, content, LoginManager.LongestText);
        (field, words) = (made, placeholder);
        return new Seat(name, wide, tall) { typed };
    }

    /// <summary>One row for each country that can be seen; there are hundreds.</summary>
    private static Seat Regions(out PhoneRegionDropdown? dropdown, out Seat countries)
    {
        // Made first, because the rows and the closing press below refer to it. Its own references
        // are set once those objects exist.
        var regions = new PhoneRegionDropdown();
        var row = new Box("Country", Rect.Top(ListRow - 4), active: false)
        {
            new Picture { sprite = "round-8", colour = list }.As(out var ground),
            Text("", Rect.Fill(14, 2, 10, 2), out var name, 22, weight: Weight.Medium).Shrinking(),
            new PressButton { target = ground }.As(out var choose), new PhoneRegionRow { regions = regions, label = name, button = choose },
        };
        // Beside reaches 1500 past the list on each side, so a press next to the list closes it.
        // It comes first, so that the card and the rows lie over it and get their own presses.
        countries = new Seat("Countries", Rect.TopLeft(0, 218, 430, 222), Rect.TopLeft(0, 258, 460, 300))
        {
            new Box("Beside", Rect.Fill(-1500)) { new PointerArea(), new PressButton { pressed = Press.To(regions, static one => one.Close()) } },
            new Picture { sprite = "card", colour = list },
            new Box("View", Rect.Fill(10, 10, 10, 14))
            {
                new BoxMask(), new PointerArea(), new Box("Rows", Rect.Top(100)) { row }.As(out var content),
                new RecyclingList { content = content, template = row, step = ListRow }.As(out var rows),
            },
        };
        // The list starts closed, and the dropdown gets a reference to it.
        countries.Active = false;
        (regions.rows, regions.list, regions.template, dropdown) = (rows, countries, row, regions);
        var words = Text("", Rect.Fill(14, 2, 40, 2), out var caption, 23).Shrinking();
        regions.caption = caption;
        return new Seat("Region", Rect.TopLeft(0, 152, 164, 62), Rect.TopLeft(0, 190, 150, 64))
        {
            new Picture { sprite = "chip", colour = Colour.White }, words,
            new Box("Arrow", Rect.Right(14, 18, 12)) { new Polygon { colour = Colours.Slate, corners = [new(0, 0), new(1, 0), new(.5f, 1)] } }, regions,
        };
    }
}
