/*
 * Checks how populators carry data nodes into pictures and labels: an image sequence run by the
 * clock, one run by an index, an image chosen by a transform's place among its siblings, and a
 * text chosen by a selector's state. The tests open a panel over FlagData, write to its nodes, let
 * frames pass or refresh by hand, and look at the widget. Both also check that the designed
 * picture or text comes back when the data offers nothing.
 */
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class SequenceTests : PanelTest
{
    /// <summary>
    /// Eight sprites, told apart by reference, so an expected picture is written as its index here.
    /// The 256 bytes are 8 × 8 pixels of four bytes.
    /// </summary>
    private static readonly Sprite[] flags = [.. Enumerable.Range(0, 8).Select(i => new Sprite($"flag {i}", new SpritePage("page", new Texture("page", 8, 8, new byte[256])), new RectArea(0, 0, 8, 8)))];

    private sealed class FlagData : UiDataStorageNodePanel
    {
        public UiDataStorageNodeImageSequence drummer = new();
        public UiDataStorageNodeImageSequence byHand = new();
        public UiDataStorageNodeImage odd = new();
        public UiDataStorageNodeSelectorGeneric parcel = new();
        public UiDataStorageNodeRawText packed = new();
        public UiDataStorageNodeRawText here = new();
    }

    [Test]
    public void PicturesFollowClockHandAndPlace()
    {
        Picture drummer = null!, byHand = null!, phase = null!;
        Box row = null!;
        // The designed sprites, flags[7] and flags[6], are ones the data doesn't choose while they
        // are expected, so a wrong fallback shows. The box called "Third" is what row holds; it
        // starts at sibling index 2, past the two entries of stateList.
        var panel = Open<FlagData>("Flags", data => new Box("Flags")
        {
            new Canvas(),
            new Box("Drummer") { new Picture { sprite = flags[7] }.As(out drummer), new UiImageSequencePopulator { image = drummer, imageSequenceData = data.drummer } },
            new Box("Hand") { new Picture().As(out byHand), new UiManualImageSequencePopulator { image = byHand, imageSequenceData = data.byHand } },
            new Box("Row")
            {
                new Box("First"), new Box("Second"),
                new Box("Third")
                {
                    new Picture { sprite = flags[6] }.As(out phase),
                }.As(out row),
            },
            new UiPhasePopulatorImage { phaseTransform = row.BoxTransform, image = phase, stateList = [new(), new() { imageData = data.odd }] },
        }).GetPanelData<FlagData>()!;
        Steps(1);
        Assert.That(drummer.sprite, Is.SameAs(flags[7]), "the designed one until there are others");

        panel.drummer.spriteArray.Value = panel.byHand.spriteArray.Value = flags;
        panel.odd.sprite.Value = flags[1];
        // The picture is moment × speed, cut to a whole number and wrapped at eight: 10.126 × 24 =
        // 243.02, and 243 leaves 3. Backwards, -243 wraps to 5, so the cut goes towards zero;
        // rounding down would give 4. Speed 0 stays on the first picture.
        foreach (var (speed, moment, shown) in new[] { (24f, 10.126, 3), (24, 10.2, 4), (-24, 10.126, 5), (0, 99, 0) })
        {
            panel.drummer.speed.Value = speed;
            Host.Clock.Real = moment;
            // Refreshed directly rather than by a step, so the result rests on the moment just
            // set.
            drummer.Object.Get<UiImageSequencePopulator>()!.Refresh();
            Assert.That(drummer.sprite, Is.SameAs(flags[shown]), $"at {moment} and speed {speed}");
        }
        // An index outside the array is held at its ends, not wrapped: -3 shows 0 and 99 shows 7.
        foreach (var (index, shown) in new[] { (-3, 0), (4, 4), (99, 7) })
        {
            panel.byHand.index.Value = index;
            Steps(1);
            Assert.That(byHand.sprite, Is.SameAs(flags[shown]));
        }
        Assert.That(phase.sprite, Is.SameAs(flags[6]));
        // Index 1 has an entry with imageData, so the node's flags[1] replaces the designed
        // picture.
        row.SiblingIndex = 1;
        Steps(1);
        Assert.That(phase.sprite, Is.SameAs(flags[1]));
        panel.drummer.spriteArray.Value = [];
        Steps(1);
        Assert.That(drummer.sprite, Is.SameAs(flags[7]));
    }

    [Test]
    public void ATextFollowsTheStateOfItsSelector()
    {
        Label shown = null!;
        var panel = Open<FlagData>("Parcel", data => new Box("Parcel")
        {
            new Canvas(),
            new Box("Text")
            {
                new Label { text = "Nowhere", colour = Colour.Black }.As(out shown),
                new UiSelectorPopulatorRawTextMeshPro
                {
                    text = shown, selectorData = data.parcel, mode = UiSelectorPopulatorRawTextMeshPro.DisplayMode.UpperCase,
                    stateList = [new() { state = "packed", textData = data.packed }, new() { state = "here", textData = data.here }],
                },
            },
        }).GetPanelData<FlagData>()!;
        panel.packed.text.Value = "On its way";
        panel.packed.colour.Value = Colour.White;
        panel.packed.prefix.Value = "> ";
        // The order matters: "packed" leaves foreign words and white behind, so the next two prove
        // the return to the design. "here" is listed but its node is empty, "lost" isn't listed.
        // The upper case applies to designed words too.
        foreach (var (state, text, colour) in new[] { ("packed", "> ON ITS WAY", Colour.White), ("here", "NOWHERE", Colour.Black), ("lost", "NOWHERE", Colour.Black) })
        {
            panel.parcel.CurrentStateString = state;
            Steps(1);
            Assert.That((shown.text, shown.colour), Is.EqualTo((text, colour)), state);
        }
    }
}
