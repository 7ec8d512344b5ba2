/*
 * Drives the tour of panels as a player would, with taps, keys and changes of the window, and
 * checks that nothing stays open, blocked or forgotten. OpenMainScreen loads the scene and stores
 * the PanelTour, which the tests use to open and close pages. Opening and closing take several
 * steps, so the tests mostly wait with StepUntil for a page to come or go. Press and Tap send real
 * finger input, while Opened and Leave wrap the waiting.
 */
using System.Numerics;
using Content;
using Content.Panels;
using Halvik.Ui;

namespace Tests.Content.Panels;

public class PanelTourTests : HostTest
{
    private PanelTour tour = null!;

    [Test]
    public void OpeningAndClosingAsFastAsOneCanLeavesNothingBehind()
    {
        // The fixed seed repeats the same order of calls in every run, so a failure can be
        // followed up.
        var random = new Random(7);
        string[] popups = ["settings", "language", "support", "offline"];
        var seen = new HashSet<string>();
        for (var i = 0; i < 600; i++)
        {
            // Opens and closes come at even odds, one per step, so a call often meets a panel that
            // is still on its way in or out.
            if (random.Next(2) == 0)
                tour.Open(popups[random.Next(popups.Length)]);
            else
                tour.Back();
            Host.Step(1 / 60.0);
            seen.UnionWith(tour.Ui.GetManagedObjects<UiManager.Panel>().Select(panel => panel.Name));
        }
        // The four popups and the main screen make five; fewer would mean that some popup was not
        // reached.
        Assert.That(seen, Has.Count.EqualTo(popups.Length + 1));
        // Two seconds of Back calls close whatever is open or still arriving. Yielding gives other
        // threads a turn meanwhile.
        for (var i = 0; i < 120; i++)
        {
            tour.Back();
            Host.Step(1 / 60.0);
            Thread.Yield();
        }
        Assert.That(tour.Ui.InputBlocked, Is.False);
        Assert.That(tour.Ui.GetManagedObjects<UiManager.Panel>().Select(panel => panel.Name), Is.EqualTo(new[] { "panel-hud" }));
        // Looks at the loaded scenes as well as the manager's panels, since a closed panel could
        // leave its scene behind.
        Assert.That(Host.Scenes.Loaded.Count(scene => scene.Name.StartsWith("panel-")), Is.EqualTo(1));

        // And the main screen hears presses again.
        Press("Settings");
        StepUntil(() => tour.Ui.GetManagedObjects<SettingsPage>().Any(), 1 / 60.0);
    }

    [Test]
    public void EveryPageOpensAndClosesInBothShapes()
    {
        // The main screen is left out because it is already open; it is the one page that must
        // remain after Back.
        foreach (var name in PanelTour.Names.Where(name => name is not "hud" and not "splash"))
        {
            tour.Open(name);
            StepUntil(() => tour.Ui.GetManagedObjects<TourPage>().Any(page => page.Name == "panel-" + name), 1 / 60.0);
            Steps(10, 1 / 60.0);
            // The window turns upright and back while the page is open, with ten steps in each
            // shape for the layout to follow.
            Host.Drawing.ScreenSize = new Vector2(540, 960);
            Steps(10, 1 / 60.0);
            Host.Drawing.ScreenSize = new Vector2(1280, 720);
            tour.Back();
            StepUntil(() => tour.Ui.GetManagedObjects<TourPage>().Count() == 1, 1 / 60.0);
        }
    }

    [Test]
    public void ATapBesideClosesSettings()
    {
        tour.Open("settings");
        StepUntil(() => tour.Ui.GetManagedObjects<SettingsPage>().Any(), 1 / 60.0);
        Steps(30, 1 / 60.0);
        // In a window 1280 wide, 60 is close to the left edge and so beside the settings.
        Tap(new Vector2(60, 400));
        StepUntil(() => !tour.Ui.GetManagedObjects<SettingsPage>().Any(), 1 / 60.0);
    }

    [Test]
    public void TheSettingsStayAsThePlayerLeftThem()
    {
        // Sound and vibration start on, notifications off. Each press turns one round, so the page
        // must come back with false, false, true.
        var settings = Opened<SettingsPage>("settings").Nodes;
        Assert.That((settings.sound.ticked.Value, settings.vibration.ticked.Value, settings.notifications.ticked.Value), Is.EqualTo((true, true, false)));
        foreach (var name in (string[])["sound", "vibration", "notifications"])
            Press(name);
        Assert.That(Host.Audio.Volume, Is.Zero);
        Leave<SettingsPage>();

        // The nodes are fetched again because they belong to the page just opened, not to the one
        // that was left.
        settings = Opened<SettingsPage>("settings").Nodes;
        Assert.That((settings.sound.ticked.Value, settings.vibration.ticked.Value, settings.notifications.ticked.Value), Is.EqualTo((false, false, true)));
        Press("sound");
        Assert.That(Host.Audio.Volume, Is.EqualTo(1));
        Leave<SettingsPage>();

        var support = Opened<SupportPage>("support");
        Host.Scenes.FindAll<TextField>().Single().text = "Fox";
        // The mail goes in through its node and the name through the text field. After saving, the
        // page must show both, and "3 / 16" for the three letters of Fox.
        support.Nodes.mail.OnChanged("fox@base.example");
        Press("Button loc shared save");
        StepUntil(() => !tour.Ui.GetManagedObjects<SupportPage>().Any(), 1 / 60.0);
        support = Opened<SupportPage>("support");
        Assert.That((Host.Scenes.FindAll<TextField>().Single().text, support.Nodes.mailShown.text.Value, support.Nodes.left.text.Value),
            Is.EqualTo(("Fox", "fox@base.example", "3 / 16")));
    }

    /// <summary>
    /// Single throws if two such pages exist, so an earlier one must be gone before this is called.
    /// </summary>
    private TPage Opened<TPage>(string name) where TPage : TourPage
    {
        tour.Open(name);
        StepUntil(() => tour.Ui.GetManagedObjects<TPage>().Any(), 1 / 60.0);
        Steps(30, 1 / 60.0);
        return tour.Ui.GetManagedObjects<TPage>().Single();
    }

    /// <summary>
    /// Waits until the page is gone, so that a following Opened finds the new one alone.
    /// </summary>
    private void Leave<TPage>() where TPage : TourPage
    {
        tour.Back();
        StepUntil(() => !tour.Ui.GetManagedObjects<TPage>().Any(), 1 / 60.0);
    }

    /// <summary>
    /// NUnit runs this once for each value. Collect is also the name of the button and reaches
    /// Press through the default case.
    /// </summary>
    [Test]
    public void TheWelcomeIsPaidOnceWhicheverWayItIsLeft([Values("beside", "escape", "Collect")] string way)
    {
        tour.Open("offline");
        StepUntil(() => tour.Ui.GetManagedObjects<OfflinePage>().Any(), 1 / 60.0);
        Steps(30, 1 / 60.0);
        var before = tour.Purse.Coins;
        switch (way)
        {
            case "beside": Tap(new Vector2(60, 400)); break;
            // The key stays down for one step, so that the press is there when the step runs.
            case "escape": Host.Input.Key(InputKey.Escape, true); Steps(1); Host.Input.Key(InputKey.Escape, false); break;
            default: Press(way); break;
        }
        StepUntil(() => !tour.Ui.GetManagedObjects<OfflinePage>().Any(), 1 / 60.0);
        // Four seconds let the purse reach its final sum. Being paid twice would give 9,640,000,
        // far outside the tolerance.
        Steps(240, 1 / 60.0);
        // Whatever the base earned meanwhile is far less than the pay.
        Assert.That(tour.Purse.Coins - before, Is.EqualTo(4_820_000).Within(100_000));
    }

    [Test]
    public void PlayingWildlyWithTwoFingersBreaksNothing([Values(1, 2)] int seed)
    {
        var random = new Random(seed);
        var seen = new HashSet<string>();
        // The last place of each finger, so that a move starts from there and a release happens
        // there.
        var places = new Vector2[2];
        for (var step = 0; step < 4000; step++)
        {
            var size = Host.Drawing.ScreenSize;
            var finger = random.Next(2);
            // Of 14 numbers, five press, four release and three move. Escape comes at 1 in 56 and
            // a turn of the window at 1 in 280, about 14 times in 4000 steps; when a guard fails,
            // nothing is done in that step.
            switch (random.Next(14))
            {
                case < 5:
                    // Mostly on something that can be pressed.
                    var buttons = Host.Scenes.FindAll<HalvikButton>();
                    // One press in four goes to a random place, as does any press while there is
                    // no button.
                    places[finger] = random.Next(4) == 0 || buttons.Count == 0
                        ? new Vector2(random.Next((int)size.X), random.Next((int)size.Y))
                        : ((BoxTransform)buttons[random.Next(buttons.Count)].Transform).GetScreenRectangle(null).Centre;
                    Host.Input.Press(finger, places[finger]);
                    break;
                case < 9:
                    Host.Input.Release(finger, places[finger]);
                    break;
                case < 12:
                    places[finger] += new Vector2(random.Next(-60, 60), random.Next(-60, 60));
                    Host.Input.Move(finger, places[finger]);
                    break;
                case 12 when random.Next(4) == 0:
                    Host.Input.Key(InputKey.Escape, true);
                    Host.Step(1 / 60.0);
                    Host.Input.Key(InputKey.Escape, false);
                    break;
                case 13 when random.Next(20) == 0:
                    Host.Drawing.ScreenSize = new Vector2(size.Y, size.X);
                    break;
            }
            Host.Step(1 / 60.0);
            seen.UnionWith(tour.Ui.GetManagedObjects<UiManager.Panel>().Select(panel => panel.Name));
            // Every fiftieth step both fingers are lifted first, because a purchase being held may
            // rightly lock its list.
            if (step % 50 != 0)
                continue;
            Host.Input.Release(0, places[0]);
            Host.Input.Release(1, places[1]);
            Steps(3, 1 / 60.0);
            Assert.That(Host.Scenes.FindAll<ScrollView>().All(list => list.enabled), "No list stays locked by a purchase.");
        }
        Assert.That(seen, Has.Count.GreaterThan(6), "It came around.");
        for (var i = 0; i < 400; i++)
        {
            tour.Back();
            Host.Step(1 / 60.0);
            Thread.Yield();
        }
        Assert.That(tour.Ui.InputBlocked, Is.False);
        Assert.That(tour.Ui.GetManagedObjects<UiManager.Panel>().Select(panel => panel.Name), Is.EqualTo(new[] { "panel-hud" }));
    }

    /// <summary>
    /// Runs before each test. The tour is looked up last, when its scene is loaded and the main
    /// screen has had half a second to settle.
    /// </summary>
    [SetUp]
    public void OpenMainScreen()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        GameData.Register();
        SceneBook.Register();
        Host.Scenes.Load("panels");
        StepUntil(() => Host.Scenes.Find<UiManager>().Live?.GetManagedObjects<HudPage>().Any() == true, 1 / 60.0);
        Steps(30, 1 / 60.0);
        tour = Host.Scenes.Find<PanelTour>()!;
    }

    /// <summary>
    /// Finds the object by name and taps its centre on the screen, so the press goes through the
    /// input and not straight to a handler.
    /// </summary>
    private void Press(string button) =>
        Tap(((BoxTransform)Host.Scenes.FindNamed(button)!.Transform).GetScreenRectangle(Canvas.Of(Host.Scenes.FindNamed(button)!)).Centre);

    private void Tap(Vector2 place)
    {
        Host.Input.Press(0, place);
        Steps(2, 1 / 60.0);
        Host.Input.Release(0, place);
        Steps(2, 1 / 60.0);
    }
}
