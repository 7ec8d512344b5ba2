/*
 * Checks text widgets and what drives them: style and size from a data node, scaling with a
 * reference box, best fit from a font group, fading, and the filter that decides which ray hits
 * count for a press. Most tests place a label, run a few steps so that populators and layout have
 * done their work, and then read the label's size, its mesh or the drawn sheets. Show opens the
 * panel for those that need a TextMeshPro label bound to a WordData node.
 */
using System.Numerics;
using Halvik.Ui;

namespace Tests.Framework.Ui;

public class TextWidgetTests : PanelTest
{
    private static readonly Vector2 screen = new(600, 400);

    [Test]
    public void AnItalicNodeLeansItsLetters([Values] bool isItalic)
    {
        var label = new HalvikTextMeshPro { text = "Hop" };
        var data = Show(label);
        data.word.proFontStyle.Value = isItalic ? UiDataStorageNode.TextStyle.Italic : UiDataStorageNode.TextStyle.Normal;
        Steps(2);

        // The first two corners of the first letter: the second stands further right than the
        // first just when the letter leans.
        Assert.That(label.Mesh[1].Position.X > label.Mesh[0].Position.X, Is.EqualTo(isItalic));
    }

    [TestCase(false, 12f)]
    [TestCase(true, 30f)]
    public void ANodesSizeCountsOnlyWhereTheTextDoesNotChooseItsOwn(bool choosesItself, float size)
    {
        var label = new HalvikTextMeshPro { text = "Hop" };
        // With a range of its own, the label takes the largest size that fits; three letters on a
        // 600 × 400 screen reach the upper end, 30, and the node's 12 has no effect.
        if (choosesItself)
            label.automaticSize = (10, 30);
        var data = Show(label);
        data.word.fontSize.Value = 12;
        Steps(2);

        Assert.That(label.ShownSize, Is.EqualTo(size));
    }

    [Test]
    public void LettersGrowWithTheirReferenceAlsoOutsideALayout()
    {
        // At 540 of the 1080 target the factor is one half, and halves go to the even number: 40
        // gives 20, 25 gives 12.5 and so 12, 27 gives 13.5 and so 14, 41 gives 20.5 and so 20.
        var reference = new Box("Reference", Rect.BottomLeft(0, 0, 100, 540));
        var usual = new ScaledTextMeshPro { referenceTransform = reference.BoxTransform, mode = ReferenceScaling.Height, targetSize = 1080, targetFontSize = 40 };
        var chooses = new ScaledTextMeshPro { referenceTransform = reference.BoxTransform, mode = ReferenceScaling.Height, targetSize = 1080, automaticSize = (25, 27) };
        var plain = new ScaledText { referenceTransform = reference.BoxTransform, mode = ReferenceScaling.Height, targetSize = 1080, targetFontSize = 41 };
        Screens.Place(screen, reference, new Box("Usual") { usual }, new Box("Chooses") { chooses }, new Box("Plain") { plain });
        Steps(2);
        Assert.That((usual.size, chooses.automaticSize, plain.size), Is.EqualTo((20f, ((float, float)?)(12, 14), 20f)));

        // The width of 1 shows that the height alone counts in this mode. Getting 41 and (25, 27)
        // back exactly requires scaling from the target values, not from the rounded sizes shown
        // before.
        reference.BoxTransform.SetSize(1, 1080);
        Steps(1);
        Assert.That((usual.size, chooses.automaticSize, plain.size), Is.EqualTo((40f, ((float, float)?)(25, 27), 41f)));
    }

    [Test]
    public void ATextOfSeveralLinesGetsRoomForAllOfThemInItsDesignedSize()
    {
        var label = new TextElement { text = "Recruits wait here until the bus has left", size = 20, wraps = true, resizeMaximumSize = 12 };
        label.bestFitFontGroup = new FontGroup { fontsBySize = [new() { nativeSize = 20 }] };
        Screens.Place(screen, new Box("Column", Rect.TopLeft(0, 0, 120, 300)) { new VerticalGroup { controlsWidth = true, controlsHeight = true }, new Box("Text") { label } });
        Steps(2);

        // The height reserved is that of the text wrapped at 120 in the designed size 20, although
        // the label then shows it at 12. Whoever measures with the shown size instead would
        // reserve less.
        Assert.That(label.Area.Height, Is.EqualTo(MathF.Ceiling(TextGraphic.Measure(label.text, new TextSettings(20, label.weight, Wraps: true), 120).Y)));
        Assert.That(label.size, Is.EqualTo(12));
    }

    [Test]
    public void ATextThatFitsItselfGoesOnDoingSoWithWordsOfANode()
    {
        var label = new TextElement { text = "Hop" };
        label.bestFitFontGroup = new FontGroup { fontsBySize = [new() { font = Weight.Medium, nativeSize = 20 }, new() { font = Weight.Bold, nativeSize = 40 }] };
        var data = Open<WordData>("fits", nodes => new Box("Screen")
        {
            new Canvas(), new Box("Text", Rect.Centre(200, 50)) { label, new UiRawTextPopulator { text = label, textData = nodes.word } },
        }).GetPanelData<WordData>()!;
        Steps(2);
        // The short word fits at 40, so the entry with nativeSize 40 supplies the weight as well.
        Assert.That((label.size, label.weight), Is.EqualTo((40f, Weight.Bold)));

        data.word.text.Value = "Recruits wait here until the bus has left";
        Steps(3);
        // The long sentence needs 10, below the smallest nativeSize in the group; the entry for 20
        // still supplies the weight. Words from a node thus start the fitting again.
        Assert.That((label.size, label.weight), Is.EqualTo((10f, Weight.Medium)));
    }

    [Test]
    public void AFadingTextShowsAgainWhileAnotherPopulatorWritesItsColour()
    {
        var label = new HalvikTextMeshPro { text = "Hop" };
        // The curve climbs from 0 to 1 within .5, and the populator sits on the same label as the
        // one that writes the node's text and colour.
        var data = Show(label, nodes => new UiAnimatePopulatorAlpha { graphic = label, animationData = nodes.clock, curve = Curve.Linear(0, 0, .5f, 1) });
        Steps(2);
        // Before the clock runs the alpha is 0, and a fully transparent text adds no vertices to
        // the sheet.
        Assert.That(Host.Ui.Sheets[^1].Vertices.Length, Is.Zero);

        data.clock.AnimateState = UiDataStorageNodeAnimate.State.Forward;
        Steps(30);
        // The top byte of a vertex colour is its alpha; 255 means that the colour written by the
        // other populator has not undone the fade.
        Assert.That(Host.Ui.Sheets[^1].Vertices.ToArray().Select(vertex => vertex.Colour >> 24), Is.All.EqualTo(255));
    }

    [Test]
    public void WhoFiltersWhatARayHitsAlsoDecidesWhoIsPressed()
    {
        var pressed = 0;
        Open<WordData>("button", _ => new Box("Screen")
        {
            new Canvas(), new GraphicRaycaster(), new Box("Button", Rect.Fill()) { new PointerArea(), new PressButton() },
        });
        ObjectNamed("Button").Get<PressButton>()!.Clicked += () => pressed++;
        Steps(2);
        Finger.Tap(new Vector2(50));
        Assert.That(pressed, Is.EqualTo(1));

        // Emptying the list of hits takes the button away from the pointer, so the same tap that
        // counted before leaves the number at 1.
        GraphicRaycaster.filterRaycastArrayDelegate = hits => hits.Clear();
        Finger.Tap(new Vector2(50));
        Assert.That(pressed, Is.EqualTo(1));
    }

    /// <summary>
    /// Opens a panel whose label fills a 600 × 400 screen and is bound to the word node, and
    /// returns the nodes for the test to write to. The callback more receives the nodes because
    /// they exist only once the panel is being built; its component joins the label's own box.
    /// </summary>
    private WordData Show(HalvikTextMeshPro label, Func<WordData, Component>? more = null)
    {
        Host.Drawing.ScreenSize = screen;
        var panel = Open<WordData>("word", nodes =>
        {
            var text = new Box("Text", Rect.Fill()) { label, new UiRawTextMeshProPopulator { text = label, textData = nodes.word } };
            if (more is not null)
                text.Add(more(nodes));
            return new Box("Screen") { new Canvas(), text };
        });
        return panel.GetPanelData<WordData>()!;
    }

    private sealed class WordData : UiDataStorageNodePanel
    {
        public readonly UiDataStorageNodeRawText word = new();
        public readonly UiDataStorageNodeAnimate clock = new();
    }
}
