/*
 * Checks how texts are measured, broken into lines, read for tags, shrunk and cut, and how points
 * on screen map to characters and links. Many tests call TextGraphic.Measure, which needs no label
 * or scene, and compare two measurements or divide the height by 24.2, the height of a line at
 * size 20. Those about a label put it on a canvas through Place. Where they count letters they run
 * a step first, which builds the mesh, and take four vertices for a letter.
 */
using System.Numerics;

namespace Tests.Engine.Ui;

public class TextTests : HostTest
{
    private static readonly TextSettings ordinary = new(20);

    [Test]
    public void TheSameTextNeedsTheSameRoomWithoutAWindow()
    {
        var size = TextGraphic.Measure("Bootcamp Bay", ordinary);

        // Inter Bold at 20 units; a change of the baked letters that moves this moves every screen.
        Assert.That(size.X, Is.EqualTo(140.4f).Within(.5f));
        Assert.That(size.Y, Is.EqualTo(24.2f).Within(.1f));
        Assert.That(TextGraphic.Measure("Bootcamp Bay", ordinary with { Size = 40 }).X, Is.EqualTo(size.X * 2).Within(.01f));
    }

    [Test]
    public void NeighboursStandCloserWhereTheirShapesAllow() =>
        Assert.That(TextGraphic.Measure("AV", ordinary).X, Is.LessThan(TextGraphic.Measure("A", ordinary).X + TextGraphic.Measure("V", ordinary).X - .5f));

    /// <summary>
    /// An empty line counts, a word wider than the room is broken inside, Japanese breaks without
    /// spaces, and an empty text is still one line high.
    /// </summary>
    [TestCase("one two three", 2)]
    [TestCase("one\ntwo\n\nthree", 4)]
    [TestCase("onetwothreefourfive", 3)]
    [TestCase("ジャングルで生きのびろ", 3)]
    [TestCase("", 1)]
    public void LongTextsWrap(string text, int lines)
    {
        var size = TextGraphic.Measure(text, ordinary with { Wraps = true }, 100);

        Assert.That(size.X, Is.LessThan(100.1f));
        Assert.That(size.Y / 24.2f, Is.EqualTo(lines).Within(.01f));
    }

    /// <summary>Marks need no room. Where there are any, Japanese breaks at them alone, and never before a small sign.</summary>
    [TestCase("コインを稼ぐ訓練場", 100, 2)]
    [TestCase("コインを|稼ぐ|訓練場", 200, 1)]
    [TestCase("コインを|稼ぐ|訓練場", 150, 2)]
    [TestCase("コインを|稼ぐ|訓練場", 90, 3)]
    [TestCase("コインを稼ぐ訓練|ー場", 170, 2)]
    [TestCase("Take the |bus", 100, 2)]
    public void WordsBreakAtTheirMarks(string text, float width, int lines)
    {
        // The bar makes the mark visible in the cases above. The text itself gets a zero-width
        // space, which is why its unwrapped width must equal that of the text without bars.
        var marked = text.Replace('|', '\u200B');
        Assert.That(TextGraphic.Measure(marked, ordinary).X, Is.EqualTo(TextGraphic.Measure(text.Replace("|", ""), ordinary).X));
        Assert.That(TextGraphic.Measure(marked, ordinary with { Wraps = true }, width).Y / 24.2f, Is.EqualTo(lines).Within(.01f));
    }

    /// <summary>Nobody reads "For / ever."</summary>
    [TestCase("Video rewards without the videos. For ever.", 400)]
    [TestCase("Video-Belohnungen ohne Videos. Für immer.", 210, 3)]
    [TestCase("One <b>more</b> word than fits", 220)]
    [TestCase("コインを稼ぐ訓練場がもう1つ。", 250)]
    public void CentredTextHasLinesOfLikeLength(string text, float width, int lines = 2)
    {
        RectArea Shown(Align align)
        {
            var label = new Label { text = text, size = 20, wraps = true, align = align };
            Host.Scenes.Active.Place(new Box("Canvas") { new Canvas(), new Box("Text", Rect.Centre(width, 80)) { label } });
            return label.ShownArea;
        }

        // Both labels have the same text and room and differ in alignment alone, so the left one
        // gives the width of lines that are not evened out.
        var (left, centred) = (Shown(Align.TopLeft), Shown(Align.Centre));

        Assert.That(centred.Height, Is.EqualTo(left.Height).And.EqualTo(lines * 24.2f).Within(.1f));
        // With two lines, evening out takes much from the longer one. With three there is less to
        // gain, so a widest line just below 95 percent is enough.
        Assert.That(centred.Width, Is.LessThan(left.Width * (lines == 2 ? .75f : .95f)));
    }

    /// <summary>
    /// No letter fits into a width of 0, yet each line has to take one, or wrapping would make no
    /// progress. The four characters give four lines.
    /// </summary>
    [Test]
    public void ARoomOfNothingStillEnds() =>
        Assert.That(TextGraphic.Measure("Hop!", ordinary with { Wraps = true }, 0).Y, Is.EqualTo(4 * 24.2f).Within(.1f));

    [TestCase("<b>Move</b>, <i>move</i>!", "Move, move!")]
    [TestCase("<color=#FF0000>red</color> <color=red>red</color>", "red red")]
    [TestCase("<alpha=#80>half</alpha>", "half")]
    [TestCase("one<br>two", "one\ntwo")]
    [TestCase("<link=\"shop\">Store</link>", "Store")]
    [TestCase("<b>never closed", "never closed")]
    public void TagsTakeNoRoom(string rich, string plain) => Assert.That(TextGraphic.Measure(rich, ordinary), Is.EqualTo(TextGraphic.Measure(plain, ordinary)));

    /// <summary>
    /// Unknown names, impossible values and unfinished brackets must measure the same as with Rich
    /// off, where nothing is read as a tag. A tag that was swallowed would make the text narrower.
    /// </summary>
    [TestCase("a < b and c > d")]
    [TestCase("<unknown>")]
    [TestCase("<color=nonsense>x")]
    [TestCase("<size=-3>x")]
    [TestCase("<size=1e30>x")]
    [TestCase("<b")]
    [TestCase("<>")]
    [TestCase("</")]
    [TestCase("<sprite name=\"no such picture\">")]
    [TestCase("<sprite index=99>")]
    [TestCase("<link>x")]
    [TestCase("<<<>>>")]
    public void WhatIsNoTagShowsAsItIsWritten(string text) =>
        Assert.That(TextGraphic.Measure(text, ordinary), Is.EqualTo(TextGraphic.Measure(text, ordinary with { Rich = false })));

    [Test]
    public void NamesThatPlayersTypeAreNoTags()
    {
        var typed = TextGraphic.Measure("<b>Tim</b>", ordinary with { Rich = false });

        // Written out, the name has ten characters instead of three, so more than twice the width
        // shows that the brackets were kept.
        Assert.That(typed.X, Is.GreaterThan(TextGraphic.Measure("Tim", ordinary).X * 2));
    }

    [Test]
    public void SizesCountInUnitsAndPercent()
    {
        var twice = TextGraphic.Measure("big", ordinary with { Size = 40 });

        // The percentage refers to the size of the settings: 200% of 20 is 40, the same as the
        // plain number in the next line.
        Assert.That(TextGraphic.Measure("<size=200%>big</size>", ordinary), Is.EqualTo(twice));
        Assert.That(TextGraphic.Measure("<size=40>big</size>", ordinary), Is.EqualTo(twice));
    }

    [Test]
    public void PicturesStandInTheText()
    {
        // The index counts from 0, so 1 is the coin. The three tags below reach it by sheet and
        // index, by sheet and name, and by name alone.
        TextSprites.Register("RaidTextIcons", [Sprite.Find("gem")!, Sprite.Find("coin")!]);

        foreach (var tag in new[] { "<sprite=\"RaidTextIcons\" index=1>", "<sprite=\"RaidTextIcons\" name=\"coin\">", "<sprite name=\"coin\">" })
            Assert.That(TextGraphic.Measure(tag, ordinary).X, Is.EqualTo(26.8f).Within(.1f), tag);
    }

    [Test]
    public void EveryCharacterOfTheGameHasALetter()
    {
        var missing = new List<string>();
        // Measuring returns a size even when a letter is missing and tells of it only through the
        // log, so the handler has to be in place before the first call.
        Host.Log.Handler = (_, text) => missing.Add(text);

        TextGraphic.Measure("ÀÇĞŁŚŻñß Ωλ Жщ €£¥₺₽ “…” — 日本語 한국어 简体", ordinary);
        Assert.That(missing, Is.Empty);
        TextGraphic.Measure("\u16A0\u16A0", ordinary);
        Assert.That(missing, Has.Count.EqualTo(1), "An unknown one is reported once and shows as a box.");
    }

    [Test]
    public void NoTextOfAnyLanguageNeedsALetterThatIsMissing()
    {
        var missing = new SortedSet<string>();
        foreach (var file in Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "Sheets"), "*.csv", SearchOption.AllDirectories))
        {
            // Runes join surrogate pairs into one character, so signs beyond U+FFFF are looked up
            // whole.
            foreach (var rune in File.ReadAllText(file).EnumerateRunes().Distinct())
            {
                // Spaces and control characters, the byte order mark and the zero-width space need
                // no letter. Others count as missing if neither typeface has them, which Find
                // tells by a negative result.
                if (rune.Value > ' ' && rune.Value is not (0xFEFF or 0x200B) && Typeface.Bold.Find(rune.Value) < 0 && Typeface.Asian.Find(rune.Value) < 0)
                    missing.Add($"{rune} U+{rune.Value:X4} in {Path.GetFileName(file)}");
            }
        }

        Assert.That(missing, Is.Empty, "Build Tools/Baker, which bakes the letters that texts use, and commit the pages.");
    }

    [Test]
    public void TooLongATextShrinksThenEndsInDots()
    {
        var label = Place(new Label { text = "Obstacle Course", size = 30 }, 1000, 40);
        // Taken while the box is wide enough for the full size of 30, this is the measure for the
        // narrower boxes below.
        var width = label.SizeFor().X;

        label.Object.As(out var box);
        ((Box)box).BoxTransform.SetSize(new Vector2(width * .9f, 40));
        // Nine tenths of the width are met by shrinking alone: 30 * .9 = 27.
        Assert.That(label.ShownSize, Is.EqualTo(27).Within(.2f));
        Assert.That(label.LettersWithin(new Vector2(width * .5f, 40)), Is.InRange(6, 8));

        ((Box)box).BoxTransform.SetSize(new Vector2(width * .5f, 40));
        // Half the width would need size 15, but shrinking stops at 22.5, three quarters of 30.
        // The rest of the text has to be cut.
        Assert.That(label.ShownSize, Is.EqualTo(22.5f).Within(.01f));
        Host.Step(0);
        // Positions count from the middle of the box, so its right edge lies at a quarter of the
        // full width. Only the first VertexCount entries of the mesh belong to the current text.
        var right = label.Mesh.Take(label.VertexCount).Max(v => v.Position.X);
        Assert.That(right, Is.LessThanOrEqualTo(width * .25f + 2));
        Assert.That(label.VertexCount / 4, Is.LessThan("Obstacle Course".Length));
    }

    [Test]
    public void ATypewriterShowsLettersAndWordsOneByOne()
    {
        var label = Place(new Label { text = "Move, <b>move</b>, move!" }, 500, 40);
        int Shown()
        {
            Host.Step(0);
            return label.VertexCount / 4;
        }

        // Spaces and tags have no vertices, which leaves three words of four letters and a sign
        // each, 3 * 5 = 15.
        Assert.That(Shown(), Is.EqualTo(15));
        label.visibleLetters = 3;
        Assert.That(Shown(), Is.EqualTo(3));
        // Both limits hold at once. With 3 letters still set, the limit of two words could not
        // show its 10.
        label.visibleLetters = int.MaxValue;
        label.visibleWords = 2;
        Assert.That(Shown(), Is.EqualTo(10));
    }

    [Test]
    public void ALinkIsFoundWhereItStands()
    {
        var label = Place(new Label { text = "See <link=\"terms\">the terms</link> first", wraps = false }, 400, 40);
        // LinkAt takes a point in the world, so the middle of the area's left edge is converted
        // before distances are added to it.
        var corner = label.Transform.ToWorld(new Vector3(label.Area.X, label.Area.Centre.Y, 0));
        var before = TextGraphic.Measure("See ", new TextSettings(24)).X;

        Assert.That(label.LinkAt(new Vector2(corner.X + before + 20, corner.Y)), Is.EqualTo("terms"));
        Assert.That(label.LinkAt(new Vector2(corner.X + 5, corner.Y)), Is.Null);
    }

    [Test]
    public void ACaretFindsItsWayThereAndBack()
    {
        var label = Place(new Label { text = "one two\nthree", rich = false, wraps = true, smallest = 1, cutsEnd = false, align = Align.TopLeft }, 300, 100);

        // The last round asks for the place behind the final character, where a caret stands at
        // the end of a text.
        for (var i = 0; i <= label.text.Length; i++)
        {
            var caret = label.CaretAt(i);
            // A caret lies on the border between two characters, so the point is moved .1 to the
            // right, and to half the height to stay within the line.
            Assert.That(label.CharacterAt(new Vector2(caret.X + .1f, caret.Y + caret.Height / 2)), Is.EqualTo(i));
        }
        // Character 7 is the line break itself, so its caret ends the first line and that of 8
        // starts the second. Y runs upward, so the lower line has the smaller value.
        Assert.That(label.CaretAt(8).Y, Is.LessThan(label.CaretAt(7).Y), "Behind the line break a new line begins.");
        label.text = "";
        Assert.That(label.CaretAt(0).X, Is.EqualTo(label.Area.X));
        Assert.That(label.CharacterAt(Vector2.Zero), Is.Zero);
    }

    /// <summary>
    /// Puts the text on a canvas of its own, in a box of the given size around the middle of the
    /// screen, and hands it back so that a test can create and place it in one expression.
    /// </summary>
    private static T Place<T>(T text, float width, float height) where T : TextGraphic
    {
        Host.Scenes.Active.Place(new Box("Screen") { new Canvas(), new Box("Text", Rect.Centre(width, height)) { text } });
        return text;
    }
}
