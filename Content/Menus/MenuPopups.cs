/*
 * Builds popups that lie over the visible world, together with the frame and the dimmed ground
 * behind them. Rush and NotificationRequest make their button and menu first, pass them with their
 * content to Frame, and then fill the menu's remaining fields from what the helpers handed back.
 * SiteView keeps the rush popup's LiveView pointed at the building that its menu holds.
 */
using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>Menus that leave the world in sight.</summary>
public static class MenuPopups
{
    private static readonly AnimatorController offer = Offer();

    /// <summary>Its picture shows the site itself, with builders and crane.</summary>
    public static SceneObject Rush()
    {
        var button = new HalvikButton();
        var buy = new Box("Buy", Rect.BottomCentre(420, 92)) { MenuRow.PriceButton(button, Colours.Gems, 36, (46, 46), out var price, out var plate) };
        var verb = Title("rush_button", Rect.Centre(100, 46), 30).Shrinking();
        plate.words.Add(verb);
        // PriceButton has already put coin and price into the words, so Add leaves the verb last.
        // Index 0 moves it to the front, and the button reads verb, coin, price.
        verb.SiblingIndex = 0;
        var menu = new RushConstructionPopup { fullScreen = false, buyButton = button, buyText = price, animator = new Animator { controller = offer } };
        var site = new Box("Site", Rect.Top(PopupTree.BandHeight, 77, 5))
        {
            new Box("View") { new Photo { radius = 0 }.As(out var view), new LiveView { view = view, size = 9 }.As(out var live) },
            new Box("Line", Rect.Bottom(4, -2)) { new Picture { colour = Colours.Ink, takesPointers = false } },
            new Box("Icon", Rect.BottomCentre(84, 84, -38))
            {
                Plate("icon-tile", Colours.Neutral).As(out var tile),
                new Box("Sign", Rect.Fill(10)) { new Picture { takesPointers = false, keepsProportions = true }.As(out var icon) },
            },
        };
        var tree = Frame("Hurry", menu, Colours.Hud, new(600, 460), site,
            Text("", Rect.Fill(10, 222, 10, 104), out var words, 26, align: Align.Centre).Wrapped(), buy);
        (menu.icon, menu.leftGradientImage, menu.descriptionText) = (icon, tile, words);
        // The menu already refers to this animator, but until it is added here it belongs to no
        // object.
        tree.Add(menu.animator);
        tree.Add(new SiteView { menu = menu, live = live });
        return tree;
    }

    /// <summary>
    /// Unlike Rush, it has a band below the header and a canvas with an order of its own, which
    /// sorts it by ScreenOrder.Popups and not with the canvas that the menus share. Its button
    /// carries a plain word, which the menu reaches as buyText.
    /// </summary>
    public static SceneObject NotificationRequest()
    {
        var button = new HalvikButton();
        var yes = Button("0", Colours.Buy, Rect.BottomCentre(320, 92), button, out var word, size: 32);
        var menu = new NotificationRequestPopUp { fullScreen = false, buyButton = button, buyText = word };
        var band = PopupTree.Band(Colour.Hex("#FFE9B8"), Colour.Hex("#FFD98A"),
            new Box("Sergeant's place", Rect.Fill(0, 0, 0, 2)) { new BoxMask(), Sergeant.Standing(TutorialCharacter.Pose.pose_04, Rect.BottomCentre(250, 250, -72, -96)) },
            Icon("bell", Rect.Centre(130, 130, 104, 4)));
        var tree = Frame("Reminders", menu, Colours.Hud, new(600, 440), band,
            Text("", Rect.Fill(10, 188, 10, 104), out var words, 26, align: Align.Centre).Wrapped(), yes);
        menu.descriptionText = words;
        tree.Add(new Canvas { ownOrder = true, order = ScreenOrder.Popups });
        return tree;
    }

    /// <summary>A frame in the middle of the dimmed screen. A press beside it closes it, too.</summary>
    public static SceneObject Frame<T>(string name, T menu, Colour theme, Vector2 size, params SceneObject[] content) where T : GameMenu =>
        Frame(name, menu, theme, size, null, content);

    /// <param name="band">Lies below the header, from edge to edge.</param>
    private static SceneObject Frame<T>(string name, T menu, Colour theme, Vector2 size, Box? band, params SceneObject[] content) where T : GameMenu
    {
        // One button serves as the cross, as the menu's closeButton and as the target of presses
        // on the ground, so these ways out all end in the same click.
        var leave = new HalvikButton();
        var cross = Button("", Colours.Stop, Rect.TopRight(-12, -8, 64, 64), leave, "close", 22);
        var title = Title("", Rect.Fill(), out var heading, 38);
        var inside = new Box("Inside", Rect.Fill(28, 100, 28, 32)) { content };
        // The frame is taller than the size asked for: 600 by 460 gives a first rect of 600 by 560
        // and a second of 508 by 590, whose width does not depend on size.
        var tree = new Box(name)
        {
            Ground(leave),
            PopupFrame(title, theme, Rect.Centre(size.X, size.Y + 100, 0, -28), Rect.Centre(508, size.Y + 130), band.Live is null ? [inside] : [band!, inside])
                .As(out var frame),
            FirstMoment.Build(), new SoundOnShow { clip = "ui-popup-in" }, menu,
        };
        frame.WithoutRivets().Add(cross);
        (menu.closeButton, menu.titleText, menu.topPanelColour, menu.closeSoundClip) = (leave, heading, theme, "ui-close");
        return tree;
    }

    /// <summary>The dimmed screen behind a menu that leaves the world in sight.</summary>
    /// <param name="close">A press beside the frame presses it.</param>
    public static Box Ground(HalvikButton? close)
    {
        var dim = Dim();
        // GroundOfMenu writes this group's alpha from the slide of the menu: when the menu is a
        // quarter of its height below its place, alpha is .75.
        dim.Add(new CanvasGroup().As(out var group));
        dim.Add(new GroundOfMenu { group = group, close = close });
        dim.Add(new Nightfall { ground = group });
        // GroundOfMenu looks for this button on its own object and turns its clicks into clicks of
        // close. With nothing to close, none is added.
        if (close.Live is not null)
            dim.Add(new HalvikButton());
        return dim;
    }

    private static AnimatorController Offer()
    {
        var controller = new AnimatorController("Offer").Bool("Interactable");
        controller.State("Offer", new AnimationClip("Offer", 1));
        return controller;
    }

    /// <summary>Looks at the site whenever its popup opens, and again as it grows.</summary>
    private sealed class SiteView : Component
    {
        private const double Seconds = 2;

        [Needed] public RushConstructionPopup menu = null!;
        [Needed] public LiveView live = null!;

        private Building? shown;
        private double next;

        /// <summary>
        /// Forgets the building, so that the next opening looks at it at once, even if it is the
        /// same one and its two seconds are not over.
        /// </summary>
        protected override void DisableHook() => shown = null;

        protected override void LateFrameHook()
        {
            // Waits while there is no building, or while the same one was shown less than Seconds
            // ago. Another building passes at once; one shown at 10.0 comes again in the first
            // frame from 12.0 on.
            if (menu.CurrentBuilding.Live is not { } site || site == shown && Host.Clock.Time < next)
                return;
            (shown, next) = (site, Host.Clock.Time + Seconds);
            // Show only stores the place and marks the picture as stale. LiveView draws in its own
            // late frame, and once it has a picture it waits until no touch is left.
            live.Show(site.Transform.Position);
        }
    }
}
