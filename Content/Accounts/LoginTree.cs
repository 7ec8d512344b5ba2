/*
 * Puts together the whole account interface and registers the ways to get it: a resource that
 * makes the account manager with its LoginUi, and a scene that starts with the log-in. Build
 * creates the LoginUi and its dialog objects, lets the builders fill them with controls, and hangs
 * panel, dialogs, network sign and facts under one canvas. Popup, Section, Heading, Cross and
 * Question are shared with LoginPanelTree. What Popup and Section make starts inactive, with an
 * animation that doesn't play by itself, so whoever shows a dialog must activate it and drive its
 * clip.
 */
using Engine;
using Template;
using static Content.Shapes;

namespace Content.Accounts;

/// <summary>Panel and dialogs of the account. The manager's template carries them, so they exist only where somebody has one.</summary>
public static class LoginTree
{
    /// <summary>Above the splash and the game, below outside services.</summary>
    public const int Order = 600;

    /// <summary>
    /// The frame's size and place in a wide and in a tall window. The first page's grid is measured
    /// to these widths.
    /// </summary>
    internal static readonly Rect Wide = Rect.Centre(640, 560, y: -14), Tall = Rect.Centre(508, 720, y: -10);

    /// <summary>What stands in a large frame, below its header.</summary>
    internal static readonly Rect Inside = Rect.Fill(24, 92, 24, 26);

    /// <summary>
    /// Both fade the object that carries the clip, but rise scales only its child called Frame, so
    /// the dimmed screen behind keeps its size. Grow scales the section itself. A frame given to
    /// Popup has to be found under that name.
    /// </summary>
    private static readonly AnimationClip rise = Rise("Frame"), grow = Rise("");

    public static void Register()
    {
        // The tree is built when the resource is asked for, not here. The manager is a component
        // of the new object, so returning it is enough to reach the rest.
        Host.Resources.Register("Managers/Account", static () =>
        {
            _ = new SceneObject("Account") { new AccountServiceManager { loginUi = Build() }.As(out var manager) };
            return manager;
        });
        Host.Scenes.Register("login", "The whole start with an account: splash, log-in, game",
            static () => new SceneObject("Initialiser") { new LoginInitialiser(), new EventSystem() }, SceneData.OfPlayer);
    }

    public static LoginUi Build()
    {
        // The panel isn't among these: LoginPanelTree.Build creates it and sets ui.panel. The
        // others must be here already, because the builders below write into them.
        var ui = new LoginUi { networkMessage = new(), loginDialog = new(), emailLoginDialog = new(), phoneLoginDialog = new(), information = new() };
        var panel = LoginPanelTree.Build(ui, out var feedback);
        // The order is the order of drawing: the dialogs lie over the panel, and network sign and
        // facts over the dialogs. The ui and its feedback sit on the same object as the canvas.
        new Box("Account")
        {
            new Canvas { order = Order }, new WindowScaler(), new CanvasRayCaster(),
            panel, Email(ui), Phone(ui), Question("Question", ui.loginDialog), Message(ui.networkMessage), Status(ui), Facts(ui.information),
            ui, feedback,
        };
        // Only now do both fields exist: the panel's came with LoginPanelTree.Build, the dialog's
        // with Phone above. A tapped code is typed only into those that are active and can be
        // used, so a hidden form is left alone.
        feedback.codes = [ui.panel!.phoneDialog!.codeInputField!, ui.phoneLoginDialog.codeInputField!];
        return ui;
    }

    /// <summary>Grows as it fades in. The code poses the clip from its start, which is out, to its end.</summary>
    private static AnimationClip Rise(string grows) => new AnimationClip("Rise", 1, loops: false)
        .Drive("", Animated.Alpha, Curve.Through(Joint.Straight, (0, 0), (1, 1)))
        .Scale(grows, (0, new(.8f, .8f, 1)), (.75f, new(1.03f, 1.03f, 1)), (1, new(1, 1, 1)));

    /// <summary>A dimmed screen with a frame on it.</summary>
    internal static Box Popup(string name, Box frame, out ClipPlayer animation) => new(name, active: false)
    {
        new CanvasGroup(), new ClipPlayer { clips = [rise], playsAutomatically = false }.As(out animation),
        new SoundOnShow { clip = "ui-popup-in" }, new SoundOnLeave { clip = "ui-popup-out" },
        Dim(), frame,
    };

    /// <summary>A page that takes the place of another one in the same frame.</summary>
    internal static Box Section(string name, Rect place, out ClipPlayer animation, out CanvasGroup group, params SceneObject[] inside) =>
        new(name, place, active: false)
        {
            new CanvasGroup().As(out group), new ClipPlayer { clips = [grow], playsAutomatically = false }.As(out animation), inside,
        };

    /// <summary>
    /// The title is empty until its caption is enabled. The caption then looks up the key through
    /// the ui, and does so again on a later showing if the language has changed.
    /// </summary>
    internal static Box Heading(LoginUi ui, string key)
    {
        var title = Title("", Rect.Fill(), out var label, 38);
        title.Add(new LoginCaption { ui = ui, label = label, key = key });
        return title;
    }

    internal static Box Cross(out PressButton? press)
    {
        var cross = Button("", Colours.Stop, Rect.TopRight(-12, -8, 64, 64), out var button, "close", 22);
        // Escape does the same as a press on the cross, so closing has one path whichever way it
        // is asked for.
        cross.Add(new PressedByEscape { button = button });
        press = button;
        return cross;
    }

    /// <summary>A question with two answers: the careful one on the left, or below.</summary>
    internal static Box Question(string name, LoginUi.LoginDialog dialog)
    {
        // In a tall window the answers are stacked: Log in from 236 to 326, Cancel from 334 to
        // 418, within a frame 450 high. The texts given here are only a start; the labels go to
        // the dialog, which can set others.
        var frame = new Seat("Frame", Rect.Centre(560, 344), Rect.Centre(492, 450))
        {
            new Picture { sprite = "popup", colour = Colours.Cream }, Icon("safe", Rect.TopCentre(92, 92, 24)),
            new Seat("Message", Rect.Top(84, 124, 56), Rect.Top(96, 126, 28))
            {
                Text("", Rect.Fill(), out dialog.text, 25, align: Align.Centre).Wrapped().Shrinking(),
            },
            LoginForms.Answer("Cancel", Colours.Neutral, Half(0, 222, 88, 26, 12), Rect.Top(84, 334, 26), out dialog.ignoreButton, out dialog.ignoreButtonText),
            LoginForms.Answer("Log in", Colours.Buy, Half(1, 222, 88, 26, 12), Rect.Top(90, 236, 26), out dialog.button, out dialog.buttonText),
        };
        // Escape gives the careful answer, never the other one. This has to follow the frame,
        // whose building sets ignoreButton.
        frame.Add(new PressedByEscape { button = dialog.ignoreButton! });
        return (Box)(dialog.gameObject = Popup(name, frame, out dialog.animation!));
    }

    private static Box Message(LoginUi.NetworkMessage message)
    {
        var button = Button("OK", Colours.Buy, Rect.TopCentre(320, 86), new PressButton().As(out message.button), out var words, size: 30);
        message.buttonText = words;
        // A vertical group stacks icon, words and button, so the words move when the button is
        // switched off.
        var frame = new Seat("Frame", Rect.Centre(560, 340), Rect.Centre(492, 360))
        {
            new Picture { sprite = "popup", colour = Colours.Cream },
            // Some messages have no button, and then the words move into its room.
            new Box("Content", Rect.Fill(32, 26, 32, 28))
            {
                new VerticalGroup { spacing = 10, align = Align.Centre },
                Icon("info", Rect.TopCentre(88, 88)), Text("", Rect.Top(90), out message.text, 25, align: Align.Centre).Wrapped().Shrinking(), button,
            },
        };
        return (Box)(message.gameObject = Popup("Message", frame, out message.animation!));
    }

    private static Box Email(LoginUi ui)
    {
        var dialog = ui.emailLoginDialog!;
        // The same form as in the panel's section, but with controls of its own, as it fills
        // another dialog object.
        var frame = PopupFrame(Heading(ui, "email"), Colours.Hud, Wide, Tall, new Box("Form", Inside) { LoginForms.Email(dialog) }).WithoutRivets();
        frame.Add(Cross(out dialog.closeButton));
        return (Box)(dialog.gameObject = Popup("E-mail", frame, out dialog.animation!));
    }

    /// <summary>The game gives it no words: they stand here.</summary>
    private static Box Phone(LoginUi ui)
    {
        var dialog = ui.phoneLoginDialog!;
        var form = new Box("Form", Inside) { LoginForms.Phone(dialog) };
        // The labels are read here, once, so the form must be built before. The message comes from
        // the form's head, and phoneText and codeText are the hints within the fields. Each label
        // gets its own caption on the form, which fills it when the dialog is shown.
        foreach (var (label, key) in new[]
        {
            (dialog.text, "phonemessage"), (dialog.buttonText, "phonesend"), (dialog.cancelButtonText, "cancel"), (dialog.verifyButtonText, "phoneverify"),
            (dialog.phoneText, "phonenumber"), (dialog.codeText, "verificationcode"),
        })
        {
            form.Add(new LoginCaption { ui = ui, label = label!, key = key });
        }
        return (Box)(dialog.gameObject = Popup("Phone", PopupFrame(Heading(ui, "phone"), Colours.Hud, Wide, Tall, form), out dialog.animation!));
    }

    /// <summary>A cloud in the corner while there is no network.</summary>
    private static Box Status(LoginUi ui)
    {
        // One flag moves the animator between two states, and each sets at its very start whether
        // the sign is active. When Disconnected turns true the sign appears, and when it turns
        // false it goes. The animator sits on the outer box, which stays active; on the sign
        // itself it would be switched off along with it.
        var controller = new AnimatorController("Network").Bool("Disconnected");
        var connected = controller.State("Connected", new AnimationClip("Connected", 1).Show("Sign", (0, false)));
        var disconnected = controller.State("Disconnected", new AnimationClip("Disconnected", 1).Show("Sign", (0, true)));
        connected.To(disconnected).When("Disconnected");
        disconnected.To(connected).Unless("Disconnected");
        // The sign starts inactive, which matches the connected state. Ignoring the time scale
        // lets it change while the game's time stands still.
        var status = new Box("Network")
        {
            new Animator { controller = controller, keepsState = true, ignoresTimeScale = true }.As(out var animator),
            new Box("Sign", Rect.TopLeft(16, 16, 72, 72), active: false)
            {
                Plate("circle", Colours.Slate), Icon("cloud", Rect.Fill(12)), Icon("close", Rect.BottomRight(-4, -4, 32, 32)), new PopIn(),
            },
        };
        ui.statusAnimator = animator;
        return status;
    }

    private static Box Facts(LoginUi.Information information)
    {
        // One line of the facts: the title has a column of 120, and the value starts at 124 and is
        // aligned right. The component holds both labels, and information.field points to it.
        var field = new LoginUiInformationField();
        var fact = new Box("Fact")
        {
            new LayoutElement { preferredHeight = 28 },
            Text("", Rect.LeftColumn(120), out field.title, 18, Colours.Gold),
            Text("", Rect.Fill(124, 0, 0, 0), out field.body, 18, Colour.White, Align.Right, Weight.Medium).Shrinking().Plain(),
            field,
        };
        information.field = field;
        return (Box)(information.gameObject = new Box("Facts", Rect.TopRight(16, 70, 380, 90), active: false)
        {
            new Picture { sprite = "card", colour = Colours.Slate, takesPointers = false },
            new Box("Lines", Rect.Fill(14, 12, 14, 12))
            {
                new VerticalGroup { spacing = 4, controlsWidth = true, controlsHeight = true, expandsWidth = true }, fact,
            },
        });
    }

    /// <summary>Heard whenever it disappears.</summary>
    private sealed class SoundOnLeave : Component
    {
        public string clip = "";

        protected override void DisableHook() => Host.Audio.Play(clip, SoundGroups.Interface);
    }
}
