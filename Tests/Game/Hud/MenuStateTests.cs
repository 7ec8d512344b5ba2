/*
 * Checks which popup of the main screen is open after any mix of openers, closers and the Escape
 * key. The first test makes 300 random moves and compares the screen with a small model after
 * each. The others look at single rules: what Escape may close, when the tiles give way, and when
 * a waiting question gets its turn.
 */
using State = Template.IdleTemplateGameManager.MenuState;

namespace Tests.Game.Hud;

/// <summary>One popup at a time, whoever opens it, and nothing of it is left behind.</summary>
public class MenuStateTests : HudTest
{
    /// <summary>Random openers and closers against what a player would expect of each.</summary>
    [Test]
    public void PopupsFollowASimpleModel([Range(1, 3)] int seed)
    {
        OpenGame();
        Base.DebugNoAds = true;
        var luck = new Random(seed);
        // The model: the popup that should be open, how often the content's callback ran, and how
        // often it should have run.
        var (open, told, closedByPlayer) = (State.None, 0, 0);
        (Action Do, State Then, bool IsForced)[] moves =
        [
            (() => Press(Nodes.settingsButton), State.Settings, true), (() => Press(Nodes.languageButton), State.Language, true), (() => Press(Nodes.managerMenuButton), State.Manager, true),
            (() => Hud.ShowPrestige(400, 100), State.Prestige, true), (() => Hud.ShowManagerIap(), State.Manager, false), (() => Hud.ShowNoAdvertsIAP(), State.NoAds, false),
            (() => Hud.ShowDoubleMoneyIAP(), State.DoubleMoney, false), (() => Hud.ShowCampaign(), State.Campaign, false), (() => Hud.ShowJoinDiscord(), State.Discord, false),
            (() => Base.ShowPopup("title", new SceneObject("Content"), () => told++), State.Popup, false), (() => Hud.CloseAll(), State.None, true), (Leave, State.None, true), (Leave, State.None, true),
        ];
        for (var step = 0; step < 300; step++)
        {
            var (act, then, isForced) = moves[luck.Next(moves.Length)];
            act();
            // A forced move replaces whatever is open; others only succeed on a free screen. With
            // Settings open, ShowCampaign changes nothing, while ShowPrestige takes over.
            open = isForced || open == State.None ? then : open;
            Assert.That((step, Hud.CurrentMenuState, told), Is.EqualTo((step, open, closedByPlayer)));
            // Waiting for 1 to 11 steps, or not at all, lets moves also fall into the middle of an
            // opening or closing.
            if (luck.Next(3) == 0)
                Steps(luck.Next(1, 12));
        }
        Hud.CloseAll();
        PlayFor(1);
        // Buttons of closed popups are pressed next, and neither may extend the campaign, block
        // input or open a menu.
        var hours = Base.CampaignEndTime;
        Press(Nodes.campaignButton);
        Press(Nodes.purchaseManagerButton);
        Assert.That((Base.CampaignEndTime, Base.UiManager.InputBlocked, Base.DisplayingMenu), Is.EqualTo((hours, false, false)), "A closed popup hears no press.");

        // Whoever showed some content hears when the player closes it, and not when another popup takes its place.
        void Leave()
        {
            // Runs before the model is updated, so open still names the popup that is being left.
            closedByPlayer += open == State.Popup ? 1 : 0;
            Press(Nodes.closeMenuButton);
        }
    }

    /// <summary>By Escape from the very keys, so that everything between key and popup is tried, too.</summary>
    [TestCase(State.Settings, State.None)]
    [TestCase(State.Manager, State.None)]
    [TestCase(State.SaveGame, State.SaveGame)]
    public void EscapeClosesWhatMayBeLeft(State open, State then)
    {
        OpenGame();
        // SaveGame is the one state here that Escape must not close.
        Hud.CurrentMenuState = open;
        PlayFor(1);
        Finger.Escape();
        Assert.That(Hud.CurrentMenuState, Is.EqualTo(then));
        Finger.Escape();
        Assert.That(Hud.CurrentMenuState, Is.EqualTo(then), "Over the plain base it does nothing.");
    }

    /// <summary>Half of one would stick out, with half a word.</summary>
    [Test]
    public void TilesMakeRoomForPopupsOfBothKinds()
    {
        OpenGame();
        var tiles = Host.Scenes.FindNamed("Ways")!;
        Hud.CurrentMenuState = State.Settings;
        PlayFor(1);
        Assert.That(CanvasGroup.AlphaOf(tiles), Is.Zero);
        Hud.CloseAll();
        PlayFor(1);
        Assert.That(CanvasGroup.AlphaOf(tiles), Is.EqualTo(1));
        // This one is opened as a panel and not through the menu state, and the tiles have to fade
        // for it, too.
        Base.OpenPanel("PrestigeToast");
        PlayFor(1);
        Assert.That(CanvasGroup.AlphaOf(tiles), Is.Zero);
    }

    [Test]
    public void ASavedGameWaitsForAFreeScreenAndAsksUntilItIsAnswered()
    {
        OpenGame();
        Hud.CurrentMenuState = State.Settings;
        var answered = 0;
        Hud.WhenFree(() => answered++);
        PlayFor(.5);
        Assert.That(answered, Is.Zero);
        // One popup follows the other directly, so the screen was never free and the callback must
        // go on waiting.
        Hud.OpenLanguage();
        PlayFor(.5);
        Assert.That(answered, Is.Zero);
        Hud.CloseAll();
        PlayFor(.5);
        Assert.That(answered, Is.EqualTo(1));
    }
}
