/*
 * Runs a loading screen through load, display, hide and disposal on a simulated clock, checking
 * that callbacks arrive and input ends up unblocked. Register describes the scene "Fog", which
 * Load then asks for by name, and empties the list the callbacks write to. A screen loads over
 * several steps, so the tests wait for Ready before they call Display or Hide.
 */
using Halvik;
using Halvik.Ui;
using static Halvik.Ui.LoadingScreen;

namespace Tests.Framework.Ui;

public class LoadingScreenTests : PanelTest
{
    private readonly List<string> heard = [];

    [SetUp]
    public void Register()
    {
        heard.Clear();
        PanelScenes.Register<UiDataPanelLoadingScreen>("Fog", "", data => new Box("Fog")
        {
            new Canvas().As(out var canvas), new UiCanvasPopulator { canvas = canvas, canvasData = data.canvas },
            new Box("Mist") { new CanvasGroup().As(out var mist), new UiAnimatePopulatorAlpha { canvasGroup = mist, animationData = data.mainLoadingTransition, curve = Curve.Linear(0, 0, .5f, 1) } },
        });
    }

    [Test]
    public void WhateverHappensInputIsFreeAndEachHearsOnce()
    {
        for (var seed = 0; seed < 30; seed++)
        {
            heard.Clear();
            // The seed makes a run repeatable: a failure that reports "luck 7" can be replayed
            // with seed 7 alone.
            var luck = new Random(seed);
            var (asked, screen) = (0, Load());
            for (var i = 0; i < 12; i++)
            {
                // Zero to 39 steps of .07 pass, while the mist's curve ends at .5, so a request
                // can land before, during or after a fade.
                Steps(luck.Next(40), .07);
                if (!screen.Ready)
                    continue;
                // The copy in a local gives each callback its own number; capturing the counter
                // itself would make late callbacks report a later one.
                var name = $"{asked++}";
                if (luck.Next(2) == 0)
                    screen.Display((DisplayFlags)luck.Next(2), _ => heard.Add(name));
                else
                    screen.Hide(_ => heard.Add(name));
            }
            if (screen.Ready)
            {
                // This last round has no callbacks, so it adds nothing to the list, but it gives
                // requests still pending the time to report before they are counted.
                screen.Display();
                Steps(60, .07);
                screen.Hide();
                Steps(60, .07);
                Assert.That(heard, Is.Unique.And.Count.EqualTo(asked), $"luck {seed}");
            }
            screen.Dispose();
            Steps(10);
            Assert.That(Manager.InputBlocked, Is.False);
            Assert.That(Host.Scenes.Loaded.Count(scene => scene.Name == "Fog"), Is.Zero, $"luck {seed}");
        }
    }

    [Test]
    public void InstantlyMeansNow()
    {
        var screen = Load();
        StepUntil(() => screen.Ready);
        // No step lies between this call and the check, so the callback has to run inside Display
        // itself.
        screen.Display(DisplayFlags.Instant | DisplayFlags.DisposeWhenHidden, _ => heard.Add("visible"));
        Assert.That(heard, Is.EqualTo(new[] { "visible" }));
        screen.Hide();
        Steps(60, .07);
        Assert.That(screen.Ready, Is.False);
    }

    [Test]
    public void AScreenShownAgainAsSoonAsItIsHiddenStays([Values] DisplayFlags flags)
    {
        var screen = Load();
        StepUntil(() => screen.Ready);
        screen.Display(flags);
        // Display is called from within the hidden callback, at the moment when a screen with
        // DisposeWhenHidden would otherwise go away.
        screen.Hide(hidden => hidden.Display());
        Steps(60, .07);
        Assert.That(Host.Scenes.FindAll<Canvas>(), Has.One.Items);
    }

    private LoadingScreen Load() => Create<LoadingScreen>(Manager.Initialiser!, Manager, "Fog", new DefaultAsynchronousOperation<LoadingScreen>(static _ => { }));
}
