/*
 * Opens the page of pictures in its own scene and works it through the nodes that its panel data
 * hold. The setup waits until the UiManager has the page, then keeps page and nodes for the tests.
 * These call the handlers of buttons and ticks directly, or drag with a simulated finger, step the
 * host and compare texts, places and colours with those from before. Two more check that a steady
 * frame allocates nothing and that closing the page unloads its preview scene.
 */
using System.Numerics;
using Content;
using Content.Panels;
using Halvik;
using Halvik.Ui;

namespace Tests.Samples.Panels;

public class PicturesPageTests : HostTest
{
    private PicturesPage page = null!;
    private PicturesNodes nodes = null!;

    [SetUp]
    public void OpenPage()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        GameData.Register();
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Scenes.Load("panels-pictures");
        // The page does not have to be there right after loading; without this wait the Single
        // below could find none and throw.
        StepUntil(() => Host.Scenes.Find<UiManager>().Live?.GetManagedObjects<PicturesPage>().Any() == true, 1 / 60.0);
        page = Host.Scenes.Find<UiManager>()!.GetManagedObjects<PicturesPage>().Single();
        nodes = page.GetPanelData<PicturesNodes>()!;
        Steps(20);
    }

    [Test]
    public void EveryTextHasRoomInAllItsStates()
    {
        var problems = new List<string>();
        var managers = Host.Scenes.Find<PanelsInitialiser>()!;
        nodes.film.OnVideoEndReached();
        Host.Scenes.Find<FilmScreen>()!.enabled = false;
        ObjectNamed("Problem").Active = true;
        for (var state = 0; state < 3; state++)
        {
            foreach (var language in managers.Texts.SupportedLanguages)
            {
                // The two calls that follow take no language, so the new one has to be set in
                // Locale first.
                Locale.Language = language;
                managers.Texts.LanguageChanged();
                managers.Ui.LanguageChanged();
                foreach (var size in (Vector2[])[new(1280, 720), new(540, 960)])
                {
                    Host.Drawing.ScreenSize = size;
                    Steps(3);
                    problems.AddRange(TextCheck.Problems($"{language} at {size.X}x{size.Y}", page.Scene.RootGameObjectList[0]));
                }
            }
            // Moves on to the next state only after every language and both sizes were read. The
            // press after the third state is not read any more.
            nodes.sendOn.OnPressed(null);
        }
        // The messages name language and size but not the state, so a problem present in all three
        // states would otherwise be listed three times.
        Assert.That(problems.Distinct(), Is.Empty, string.Join('\n', problems.Distinct()));
    }

    [Test]
    public void TheTankIsPaintedNumberedAndItsPennantsChangePlaces()
    {
        var tank = ObjectNamed("RenderTexture Camera");
        var turret = tank.FindNamed("Turret")!.Get<MeshRenderer>()!;
        var pennants = tank.GetAllBelow<SortingGroup>(inactive: true);
        // Only which of the two lies in front is kept, so the check after the swap works whichever
        // one it was.
        var (paint, covers) = (turret.tint, pennants[0].order > pennants[1].order);
        Assert.That(tank.GetBelow<WorldText>(inactive: true)!.text, Is.EqualTo("No. 7"));

        foreach (var button in (UiDataStorageNodeButton[])[nodes.repaint, nodes.renumber, nodes.swap])
        {
            button.OnPressed(null);
            Steps(1);
        }

        Assert.That(turret.tint, Is.Not.EqualTo(paint));
        Assert.That(pennants[0].order > pennants[1].order, Is.Not.EqualTo(covers));
        Assert.That(tank.GetBelow<WorldText>(inactive: true)!.text, Is.EqualTo("No. 8"));
    }

    [TestCase(120, 10, true)]
    [TestCase(10, 120, false)]
    public void ADragAcrossTheTankTurnsItAndOneUpwardsScrollsThePage(int right, int up, bool turns)
    {
        Host.Drawing.ScreenSize = new Vector2(540, 960);
        Steps(2);
        var scroll = Host.Scenes.Find<ScrollView>()!;
        scroll.VerticalPosition = .2f;
        Steps(2);
        var tank = Host.Scenes.Find<DragTurns>()!.Transform;
        // Taken before the finger goes down: the value of the turn and the height of the content
        // are the two things that a drag may change.
        var (corners, before, place) = (((BoxTransform)tank).GetWorldCorners(), nodes.turn.value.Value, scroll.content.Transform.Position.Y);
        var from = new Vector2(corners[0].X + corners[2].X, corners[0].Y + corners[2].Y) / 2;
        Finger.Drag(from, from + new Vector2(right, up), 10);
        Finger.Lift(from + new Vector2(right, up), 2);

        // Both halves flip together. For 120 right and 10 up the value changes and the page stays,
        // giving (true, true); for 10 right and 120 up it is the other way round, giving (false,
        // false).
        Assert.That((nodes.turn.value.Value != before, scroll.content.Transform.Position.Y == place), Is.EqualTo((turns, turns)));
    }

    [Test]
    public void NothingOnThePhoneLiesUnderItsNotchHoweverItIsTurned()
    {
        var glass = ObjectNamed("Glass");
        SceneObject[] parts = [.. ((string[])["Title", "Place", "Buttons"]).Select(name => glass.FindNamed(name)!)];
        var notch = glass.FindNamed("Notch")!;
        for (var turn = 0; turn < 8; turn++)
        {
            // Measured anew on each round, since turning the phone may move the parts.
            var designed = Places();
            nodes.notch.OnTickedChanged(true);
            Steps(30);
            foreach (var part in parts)
                Assert.That(Overlap(Area(part), Area(notch)), Is.False, $"{part.Name} after {turn} turns");
            nodes.notch.OnTickedChanged(false);
            // Without the notch the places must be back after a single step, while showing it and
            // turning the phone are given 30.
            Steps(1);
            Assert.That(Places(), Is.EqualTo(designed), "everything comes back exactly");
            nodes.turnPhone.OnPressed(null);
            Steps(30);
        }

        RectArea[] Places() => [.. parts.Select(Area)];

        static RectArea Area(SceneObject part)
        {
            var corners = ((BoxTransform)part.Transform).GetWorldCorners();
            return new RectArea(corners[0].X, corners[0].Y, corners[2].X - corners[0].X, corners[2].Y - corners[0].Y);
        }

        // Two areas overlap only if they do so along both axes and by more than .1. A part that
        // ends at 50.05 beside a notch starting at 50 merely touches it, as 50.05 is not above
        // 50.1.
        static bool Overlap(RectArea one, RectArea other) =>
            one.X + one.Width > other.X + .1f && other.X + other.Width > one.X + .1f && one.Y + one.Height > other.Y + .1f && other.Y + other.Height > one.Y + .1f;
    }

    [Test]
    public void ASteadyFrameAllocatesNothing()
    {
        // Soldiers, sky, plates, drummer and all that follows its node go on meanwhile.
        Steps(400);
        // What the first 400 steps allocated is left out by this reading.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Steps(300);

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    [Test]
    public void APageThatClosesTakesItsPreviewsWithIt()
    {
        page.Close();
        Steps(5);

        Assert.That(Host.Scenes.Loaded.Select(scene => scene.Name), Has.None.EqualTo("uirendertexturescene"));
    }
}
