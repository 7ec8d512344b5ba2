/*
 * Presses at random through the whole game, and then opens every listed menu in order, to show
 * that the player can always get back to the base. The random test lets Act choose one action at a
 * time, keeps the latest ones for its message, and afterwards presses Escape until IsFree holds.
 * The second test looks in each menu for buttons without a listener and closes it with a single
 * Escape. Both begin with the same window, sample book and scene.
 */
using System.Numerics;
using Content;
using Game;
using Game.Services;
using Halvik.Ui;
using Template;
using Tests.Game.Base;
using Main = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Tests.Game.Hud;

/// <summary>
/// Somebody presses whatever can be pressed, faster than anything can open, while videos fail, payments come later, the window
/// changes its shape and the game its language. In the end Escape leads back to a base that lives.
/// </summary>
public class WayBackTests : LineTest
{
    private static readonly Vector2[] windows = [new(1280, 720), new(540, 960), new(640, 360)];
    private static readonly string[] languages = ["en", "de", "ru", "ja"];

    [Test]
    public void NothingBreaksAndTheWayBackStaysOpen([Values(1, 22)] int seed)
    {
        // All choices come from this one generator, so a seed that fails can be run again with the
        // same choices.
        var luck = new Random(seed);
        Host.Drawing.ScreenSize = windows[0];
        SampleBook.Register(static _ => { });
        StartGame(scene: "menus");
        PlayFor(1);
        var trail = new Queue<string>();
        for (var press = 0; press < 2500; press++)
        {
            // Trimmed before the new entry is added, so the message shows the last 13 actions at
            // most.
            if (trail.Count > 12)
                trail.Dequeue();
            trail.Enqueue(Act(luck));
            // Three times in four only 1 to 3 steps pass, too few for much to open; otherwise 5 to
            // 39, so that deeper menus are reached as well.
            Steps(luck.Next(4) == 0 ? luck.Next(5, 40) : luck.Next(1, 4));
            // A restart or another save begins the game anew.
            if (Base.Live is null)
                WaitForStart();
        }

        // Stops at the first moment that is free. More than 25 presses of Escape count as a
        // blocked way.
        for (var step = 0; step < 25 && !IsFree; step++)
        {
            Finger.Escape(after: 90);
        }
        Assert.That(IsFree, $"The way back is blocked. Popup {Hud.CurrentMenuState}, menu {Base.GameMenuController!.CurrentMenu.Live?.Object.Name}, store {Base.IapVisible}, input blocked {Base.UiManager.InputBlocked}, scale {Host.Clock.Scale}, over the cross {OverTheCross()}. Before: {string.Join(" | ", trail)}");
        Assert.That(Base.MainCam!.layers, Is.Not.Zero, "The world is not drawn.");
        // Counts only from here on, so earlier sales can't hide a base that has come to a
        // standstill.
        var paid = 0;
        Base.ProductHasProcessed += (_, _, _) => paid++;
        PlayFor(60);
        Assert.That(paid, Is.GreaterThan(0), Tell());
    }

    [Test]
    public void EveryMenuHearsAllItsButtonsAndClosesByEscape()
    {
        Host.Drawing.ScreenSize = windows[0];
        SampleBook.Register(static _ => { });
        StartGame(scene: "menus");
        PlayFor(1);
        // Gathers the failures of all menus, so one broken menu doesn't hide those after it.
        Assert.Multiple(() =>
        {
            // The others ask for more than a name, or come by themselves.
            foreach (var menu in Base.GameMenuController!.menuPrefabs.Select(entry => entry.key).Except(["Rush Construction", "Video Reward", "DominationToast", "PrestigeToast", SeasonPassEventEndMenu.Id]))
            {
                // These two belong to an area and are opened by its id instead of by their name.
                if (menu is "Building" or "Entrance")
                    Base.OpenPanel(menu == "Building" ? AreaId.Area_Excercise : AreaId.Entrance);
                else
                    Base.OpenPanel(menu);
                PlayFor(.8);
                Assert.That(Base.GameMenuController.MenuFullyOpened, $"{menu} is open");
                // Copies of a template lose what was added to it by code.
                Assert.That(Base.GameMenuController.CurrentMenu!.Object.GetAllBelow<PressButton>(inactive: true).Where(button => !button.IsHeard && !IsTemplate(button.Object)).Select(button => button.Object.Name), Is.Empty, $"{menu}: buttons that do nothing");
                Finger.Escape();
                Assert.That(Base.GameMenuController.MenuFullyClosed, $"{menu} has closed");
                Base.CloseAllMenus();
                PlayFor(.2);
            }
        });
    }

    private static bool IsTemplate(SceneObject? part)
    {
        // Climbs from the part itself towards the root. It ends either at a parent named
        // "Templates", which gives true, or past the root with nothing live, which gives false.
        while (part.Live is not null && part!.Name != "Templates")
            part = part.Parent;
        return part.Live is not null;
    }

    private string OverTheCross()
    {
        if (Base.GameMenuController!.CurrentMenu.Live?.closeButton.Live is not { } cross)
            return "-";
        var path = "";
        // Built from the hit object upwards, each name put in front: a hit on "Icon" within
        // "Panel" reads "Panel/Icon/". It serves the failure message, to show what catches a press
        // meant for the close button.
        for (var part = Host.Events.WouldPress(cross.OnScreen().Centre); part.Live is not null; part = part!.Parent)
            path = $"{part!.Name}/{path}";
        return path;
    }

    private static Main Hud => Host.Scenes.Find<TemplateUiManager>()!.GetManagedObjects<Main>().Single();

    /// <summary>
    /// All of these must hold at once; a scale other than 1 would mean that the game still stands
    /// paused or runs at another speed.
    /// </summary>
    private bool IsFree => Hud.CurrentMenuState == IdleTemplateGameManager.MenuState.None && Base.GameMenuController!.MenuFullyClosed && !Base.IapVisible && !Base.UiManager.InputBlocked && Host.Clock.Scale == 1;

    private string Act(Random luck)
    {
        // Of 30 draws, 0 to 4 are the special cases and the other 25 fall through to a tap, so
        // about five actions in six are presses.
        switch (luck.Next(30))
        {
            case 0:
                Host.Drawing.ScreenSize = windows[luck.Next(windows.Length)];
                return "window";
            case 1:
                Base.SetLanguage(languages[luck.Next(languages.Length)]);
                return "language";
            case 2 or 3:
                Finger.Escape(1, 0);
                return "Escape";
            case 4:
                // Presses nothing itself. It only prepares how the next video and the next
                // purchase will end.
                Outside.Here.Adverts.ShowRewarded.Next(luck.Next(2) == 0 ? Outcome.Fail : Outcome.Cancel);
                Outside.Here.Store.Buy.Next(luck.Next(2) == 0 ? Outcome.Fail : Outcome.Succeed, luck.Next(2) == 0 ? AppMarket.Later : "");
                return "luck";
        }
        // Covered buttons are included on purpose of the test's idea: the tap goes to a place, and
        // whatever lies in front there gets it.
        var buttons = Host.Scenes.FindAll<PressButton>().FindAll(static button => button.interactable && button.Transform.Live is BoxTransform);
        var size = Host.Drawing.ScreenSize;
        var (place, name) = (new Vector2(luck.NextSingle() * size.X, luck.NextSingle() * size.Y), "anywhere");
        // Four taps in five aim at a button. The name returned is the one aimed at, which needn't
        // be the one that was hit.
        if (buttons.Count > 0 && luck.Next(5) > 0)
        {
            var button = buttons[luck.Next(buttons.Count)];
            (place, name) = (button.OnScreen().Centre, button.Object.Name);
        }
        Finger.Tap(place, luck.Next(3) == 0 ? luck.Next(1, 20) : 0, 0);
        return name;
    }
}
