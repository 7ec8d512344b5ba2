/*
 * Checks the places of the main screen, first on a plan and then in the running game. The plan
 * test puts a seat at each place that ScreenPlan names and lets none leave the window or lie on
 * another. The next test asks the event system which button a press would hit, and the last
 * follows which buttons appear with the second area.
 */
using System.Numerics;
using Content;
using Halvik.Ui;
using Template;
using Tests.Game.Base;
using Places = (Engine.Rect Wide, Engine.Rect Tall);

namespace Tests.Content.Hud;

public class ScreenPlanTests : LineTest
{
    /// <summary>
    /// Wide, tall and square windows, since each place comes as a pair for wide and tall.
    /// </summary>
    private static readonly Vector2[] screens = [new(1280, 720), new(960, 540), new(1024, 768), new(2520, 1080), new(540, 960), new(720, 1280), new(900, 900)];

    /// <summary>What the game shows at the same time.</summary>
    [TestCaseSource(nameof(screens))]
    public void NothingOnThePlanLiesOnAnother(Vector2 screen)
    {
        Host.Drawing.ScreenSize = screen;
        // The seats are found by reflection, so a place added to ScreenPlan is checked too. It has
        // to be a static field holding such a pair, or reading it fails.
        var sheet = new Box("Plan") { new Canvas(), new WindowScaler() };
        // The sergeant's legs are behind the tiles.
        foreach (var field in typeof(ScreenPlan).GetFields().Where(static field => field.Name != nameof(ScreenPlan.Sergeant)))
            sheet.Add(new Seat(field.Name, (Places)field.GetValue(null)!));
        // The banner isn't among the fields but takes up room as well, so it gets its seat by
        // hand.
        sheet.Add(new Box("Banner", Rect.BottomCentre(480, BannersPlace.Height)));
        Host.Scenes.Active.Place(sheet);
        // One frame lets the layout be worked out before the areas are read.
        Host.Step(Frame);

        var seats = sheet.Children.Select(static seat => (seat.Name, Area: ((BoxTransform)seat.Transform).OnScreen())).ToArray();
        // Keeps the test from passing only because hardly any places were found.
        Assert.That(seats, Has.Length.GreaterThan(20));
        Assert.Multiple(() =>
        {
            for (var i = 0; i < seats.Length; i++)
            {
                var (name, area) = seats[i];
                Assert.That(area is { X: >= 0, Y: >= 0 } && area.Maximum.X <= screen.X && area.Maximum.Y <= screen.Y, $"{name} leaves the window");
                // Starting after the current seat takes each pair once and compares no seat with
                // itself.
                foreach (var (other, taken) in seats.Skip(i + 1))
                    Assert.That(Touches(area, taken), Is.False, $"{name} lies on {other}");
            }
        });
    }

    private static bool Touches(RectArea one, RectArea other)
    {
        const float edge = 1;
        // Areas touch when they overlap by more than one unit both across and down. 0 to 100 and
        // 99 to 200 are still apart, as 99 is not less than 100 - 1.
        return one.X < other.Maximum.X - edge && other.X < one.Maximum.X - edge && one.Y < other.Maximum.Y - edge && other.Y < one.Maximum.Y - edge;
    }

    [TestCase(1280, 720)]
    [TestCase(540, 960)]
    public void WithEverythingThereAtOnceEachButtonTakesItsPresses(int width, int height)
    {
        const float finger = 56;
        Host.Drawing.ScreenSize = new(width, height);
        Host.Clock.Wall = new(2026, 11, 5, 12, 0, 0, DateTimeKind.Utc);
        SampleBook.Register(static _ => { });
        StartGame(scene: "offers");
        PlayFor(20);

        string[] sheets = ["Below menus", "Lasting goods", "Offers", "Gems", "Settings"];
        // Buttons that are faded out stay in the tree, so they are left out by their opacity.
        var buttons = sheets.SelectMany(static sheet => ObjectNamed(sheet).GetAllBelow<HalvikButton>())
            .Where(static button => CanvasGroup.AlphaOf(button.Object) > 0).ToArray();
        Assert.That(buttons, Has.Length.GreaterThanOrEqualTo(24));
        Assert.Multiple(() =>
        {
            foreach (var button in buttons)
            {
                var middle = button.OnScreen().Centre;
                // 25.2 units, a little less than half a finger. The middle and the four points
                // around it must all lead to this button, so a neighbour that reaches too close is
                // found.
                var reach = .45f * finger;
                foreach (var aside in (Vector2[])[default, new(-reach, 0), new(reach, 0), new(0, -reach), new(0, reach)])
                    Assert.That(Host.Events.WouldPress(middle + aside), Is.SameAs(button.Object), $"{button.Path}, {aside} beside its middle");
            }
        });
    }

    [Test]
    public void StoreAndRaidsWaitForTheSecondArea()
    {
        StartGame();
        PlayFor(1);
        // Missions and spin are there from the start, which also shows that the search by name
        // works and the two others are truly missing.
        Assert.That((IsSeen("store"), IsSeen("raid"), IsSeen("missions"), IsSeen("spin")), Is.EqualTo((false, false, true, true)));
        Base.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse));
        PlayFor(1);
        Assert.That((IsSeen("store"), IsSeen("raid")), Is.EqualTo((true, true)));

        // An object that isn't found counts as unseen, just like one that is switched off.
        static bool IsSeen(string word) => ObjectNamed("Below menus").FindNamed($"loc idle hud {word}") is { Live: { ActiveInHierarchy: true } };
    }
}
