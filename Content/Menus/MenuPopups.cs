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

    public static SceneObject Rush()
    {
        var button = new HalvikButton();
        var buy = Button("0", Colours.Gems, Rect.BottomCentre(320, 92), button, size: 36);
        var menu = new RushConstructionPopup { fullScreen = false, buyButton = button, buyText = buy.GetBelow<Label>(inactive: true) };
        var tree = Frame("Hurry", menu, Colours.Hud, new(600, 400),
            new Box("Icon", Rect.TopCentre(110, 110)) { Plate("icon-tile", Colours.Neutral).As(out var tile), new Box("Sign", Rect.Fill(12)) { new Picture { takesPointers = false, keepsProportions = true }.As(out var icon) } },
            Text("", Rect.Fill(10, 118, 10, 100), out var words, 26, align: Align.Centre).Wrapped(), buy);
        (menu.icon, menu.leftGradientImage, menu.descriptionText) = (icon, tile, words);
        menu.animator = new Animator { controller = offer };
        tree.Add(menu.animator);
        return tree;
    }

    public static SceneObject NotificationRequest()
    {
        var button = new HalvikButton();
        var yes = Button("0", Colours.Buy, Rect.BottomCentre(320, 92), button, size: 32);
        var menu = new NotificationRequestPopUp { fullScreen = false, buyButton = button, buyText = yes.GetBelow<Label>(inactive: true) };
        var tree = Frame("Reminders", menu, Colours.Hud, new(600, 420), Icon("bell", Rect.TopCentre(120, 120)), Text("", Rect.Fill(10, 126, 10, 100), out var words, 26, align: Align.Centre).Wrapped(), yes);
        menu.descriptionText = words;
        tree.Add(new Canvas { ownOrder = true, order = ScreenOrder.Popups });
        return tree;
    }

    /// <summary>A frame in the middle of the dimmed screen. A press beside it closes it, too.</summary>
    public static SceneObject Frame<T>(string name, T menu, Colour theme, Vector2 size, params SceneObject[] content) where T : GameMenu
    {
        var cross = Button("", Colours.Stop, Rect.TopRight(-12, -8, 64, 64), new HalvikButton(), "close", 22);
        var title = Title("", Rect.Fill(), out var heading, 38);
        var tree = new Box(name)
        {
            Ground(cross.Get<HalvikButton>()),
            PopupFrame(title, theme, Rect.Centre(size.X, size.Y + 100, 0, -28), Rect.Centre(508, size.Y + 130), new Box("Inside", Rect.Fill(28, 100, 28, 32)) { content }).As(out var frame),
            FirstMoment.Build(), new SoundOnShow { clip = "ui-popup-in" }, menu,
        };
        frame.WithoutRivets().Add(cross);
        (menu.closeButton, menu.titleText, menu.topPanelColour, menu.closeSoundClip) = (cross.Get<HalvikButton>(), heading, theme, "ui-close");
        return tree;
    }

    /// <summary>The dimmed screen behind a menu that leaves the world in sight.</summary>
    /// <param name="close">A press beside the frame presses it.</param>
    public static Box Ground(HalvikButton? close)
    {
        var dim = new Box("Dim", Rect.Fill(-200)) { new Picture().As(out var shade) };
        dim.Add(new GroundOfMenu { shade = shade, close = close });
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
}
