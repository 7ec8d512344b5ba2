/*
 * Checks the bubble that carries an offer across the screen: where it enters, where it rests and
 * how it leaves. The first test switches the offer through its data node and follows the bubble's
 * centre step by step. The second calls Show and Hide directly and switches the surrounding panel
 * off and on in between. Both build the bubble with Drifting, and RestsOf turns its movement into
 * a list of resting places.
 */
using System.Numerics;
using Halvik.Ui;
using Template;
using Tests.Framework.Ui;

namespace Tests.Game.Hud;

public class OfferBubbleTests : PanelTest
{
    /// <summary>
    /// Spans 100 to 1100 across and 50 to 450 upwards; the limits below follow from it.
    /// </summary>
    private readonly RectArea area = new(100, 50, 1000, 400);

    [Test]
    public void AnOfferDriftsFromPlaceToPlaceAndLeavesThroughACorner()
    {
        var bubble = new Box("Bubble", Rect.Centre(60, 60), active: false);
        var panel = Open<BubbleData>("bubble", nodes => new Box("Panel")
        {
            new Canvas(),
            new Box("Sea", Rect.BottomLeft(area.X, area.Y, area.Width, area.Height)) { bubble },
            new UiSelectorPopulatorRandomAdvert { selectorData = nodes.offer, onState = "On", randomAdvert = Drifting(bubble, nodes.bubble) },
        });
        var offer = panel.GetPanelData<BubbleData>()!.offer;
        Steps(2);
        Assert.That(bubble.Active, Is.False);

        offer.CurrentBooleanState = true;
        Steps(1);
        Assert.That(area.Contains(Place()), Is.False, "It comes from outside.");
        // With the pointer at the lower left it enters near the opposite corner, (1100, 450),
        // about 40 outside.
        Assert.That(Vector2.Distance(Place(), area.Maximum), Is.EqualTo(40).Within(5), "The pointer is at the lower left.");

        // Several flights, since not every one would end in circles round a place.
        var drift = bubble.Get<UiIdleRandomRewardAdvertPopulator>()!;
        for (var flight = 0; flight < 12; flight++)
        {
            drift.Trigger();
            var rests = RestsOf(Place);
            Assert.That(rests, Has.Count.EqualTo(6), "It reaches each of its places.");
            // The limits lie 35 inside each edge of the area.
            Assert.That(rests, Has.All.Matches<Vector2>(rest => rest.X is > 135 and < 1065 && rest.Y is > 85 and < 415), "It keeps off the edges.");
            // Six rests make five ways, and Take(4) leaves the last one out of the rule for the
            // distance.
            Assert.That(rests.Zip(rests.Skip(1)).Take(4), Has.All.Matches<(Vector2 A, Vector2 B)>(way => Vector2.Distance(way.A, way.B) > 190));
        }

        var last = Place();
        offer.CurrentBooleanState = false;
        Steps(30);
        Assert.That((bubble.Active, Place() != last), Is.EqualTo((true, true)), "Its rest is over, and it is on its way.");
        for (var i = 0; i < 30 * 20 && bubble.Active; i++)
        {
            // The place is read before the step, so after the loop last is where the bubble was
            // just before it vanished, which must be outside the area. The loop gives up after 600
            // steps.
            last = Place();
            Steps(1);
        }
        Assert.That((bubble.Active, area.Contains(last)), Is.EqualTo((false, false)));

        Vector2 Place() => bubble.BoxTransform.GetScreenRectangle(null).Centre;
    }

    [Test]
    public void AnOfferThatWasLeavingIsNotBackWithItsPanel()
    {
        var bubble = new Box("Bubble", Rect.Centre(60, 60), active: false);
        var panel = new Box("Panel") { bubble };
        Open<BubbleData>("bubble", nodes =>
        {
            Drifting(bubble, nodes.bubble);
            return new Box("Screen") { new Canvas(), panel };
        });
        var drift = bubble.Get<UiIdleRandomRewardAdvertPopulator>()!;
        drift.Show();
        Steps(30);
        drift.Hide();
        drift.Show();
        // Switching the panel off cuts any flight short. Afterwards the last call counts: Show
        // keeps the bubble, Hide leaves it gone.
        panel.Active = false;
        panel.Active = true;
        Assert.That(bubble.Active, "It was called back in time.");
        drift.Hide();
        panel.Active = false;
        panel.Active = true;
        Assert.That(bubble.Active, Is.False);
        drift.Show();
        Steps(2);
        Assert.That(bubble.Active);
    }

    private static List<Vector2> RestsOf(Func<Vector2> place)
    {
        var rests = new List<Vector2>();
        var last = place();
        for (var i = 0; i < 30 * 120 && rests.Count < 6; i++)
        {
            Steps(1);
            // A rest is a place that did not change during one step. Comparing with the last entry
            // keeps a long rest from being listed again at each step. The search ends after six
            // rests or 3600 steps, so a bubble that never rests gives a short list and not an
            // endless loop.
            if (place() == last && (rests.Count == 0 || rests[^1] != last))
                rests.Add(last);
            last = place();
        }
        return rests;
    }

    private static UiIdleRandomRewardAdvertPopulator Drifting(Box box, UiDataStorageNodeIdleRandomRewardAdvert node)
    {
        var drift = new UiIdleRandomRewardAdvertPopulator { randomRewardAdvertData = node };
        box.Add(drift);
        return drift;
    }

    private sealed class BubbleData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeIdleRandomRewardAdvert bubble = new();
        /// <summary>
        /// The offer begins switched off, so the bubble has to stay hidden at first.
        /// </summary>
        public readonly UiDataStorageNodeSelectorToggle offer = new() { state = UiDataStorageNodeSelectorToggle.State.Off };
    }
}
