/*
 * Builds a random tree of boxes, groups, fitters and labels from a seed and changes it forty times
 * at random. After each change the test steps one frame and notes where the boxes lie, then marks
 * the groups and fitters for layout, steps again and compares. Tree makes the boxes at the start
 * and also the new ones that Change adds. Both draw from the one Random that the test hands on, so
 * a seed repeats its whole run.
 */
using System.Numerics;

namespace Tests.Engine.Ui;

/// <summary>Groups in groups that change all the time: what was laid out step by step must look as if it were laid out anew.</summary>
public class WildLayoutTests : HostTest
{
    /// <summary>
    /// The lengths differ widely and one entry holds a line break, so that a new text can alter a
    /// label's height as well as its width.
    /// </summary>
    private static readonly string[] words = ["", "Coin", "A longer line of words", "1,234", "Recruits\nand boats"];

    [Test]
    public void ChangesLeaveTheSamePictureAsAFreshLayout([Range(1, 12)] int seed)
    {
        // Any draw added or removed in Tree or Change shifts the later ones, and every seed then
        // stands for another run.
        var random = new Random(seed);
        var page = Screens.Place(new Vector2(800, 600), Tree(random, 3));
        for (var step = 0; step < 40; step++)
        {
            Change(page, random);
            Steps(1);
            var before = Places(page);
            // Marking only takes effect with the next Steps(1), so the notes in before must be
            // taken ahead of this.
            foreach (var group in page.GetAllBelow<LayoutGroup>())
                ((BoxTransform)group.Transform).MarkLayout();
            foreach (var fitter in page.GetAllBelow<SizeFitter>())
                ((BoxTransform)fitter.Transform).MarkLayout();
            Steps(1);
            Assert.That(Places(page), Is.EqualTo(before), $"after change {step}");
        }
    }

    /// <summary>
    /// One line for each box, with one decimal: 10.01 and 10.04 both read 10.0, so small rounding
    /// differences do not count. The lists are compared in order, so a changed order of boxes
    /// counts as well.
    /// </summary>
    private static List<string> Places(SceneObject page) =>
        [.. page.GetAllBelow<BoxTransform>().Select(box => $"{box.Object.Path} {box.LocalPosition.X:0.0} {box.LocalPosition.Y:0.0} {box.Width:0.0} {box.Height:0.0}")];

    private static Box Tree(Random random, int depth)
    {
        var box = new Box($"{depth}{random.Next(100)}", Rect.Centre(random.Next(20, 200), random.Next(20, 120)));
        if (depth == 0 || random.Next(5) == 0)
        {
            box.Add(new Label { text = words[random.Next(words.Length)], size = 20, wraps = random.Next(2) == 0 });
            return box;
        }
        // Of five equally likely numbers, 0 makes a grid, 1 and 2 a row, 3 and 4 a column.
        LayoutGroup group = random.Next(5) switch
        {
            0 => new GridGroup { cellSize = new(random.Next(20, 60)), columns = random.Next(3) },
            < 3 => new HorizontalGroup { controlsWidth = Coin(), controlsHeight = Coin(), expandsWidth = Coin(), expandsHeight = Coin(), spacing = random.Next(9) },
            _ => new VerticalGroup { controlsWidth = Coin(), controlsHeight = Coin(), expandsWidth = Coin(), expandsHeight = Coin(), spacing = random.Next(9) },
        };
        group.align = (Align)random.Next(9);
        group.padding = random.Next(6);
        box.Add(group);
        if (random.Next(3) == 0)
            box.Add(new SizeFitter { width = (FitSize)random.Next(3), height = (FitSize)random.Next(3) });
        // The ranges reach below zero on purpose of the draw: -50 for the sizes and -1 for the
        // flexible width, so negative wishes are laid out, too.
        if (random.Next(4) == 0)
            box.Add(new LayoutElement { preferredWidth = random.Next(-50, 150), minimumHeight = random.Next(-50, 60), flexibleWidth = random.Next(-1, 3) });
        for (var i = random.Next(1, 5); i > 0; i--)
            box.Add(Tree(random, depth - 1));
        return box;

        bool Coin() => random.Next(2) == 0;
    }

    private static void Change(Box page, Random random)
    {
        // Boxes that are turned off are in the list, otherwise case 2 or 3 could never turn one on
        // again.
        var boxes = page.GetAllBelow<BoxTransform>(inactive: true).Skip(1).ToList();
        var box = boxes[random.Next(boxes.Count)];
        // A case whose condition fails changes nothing, and the step then compares an unchanged
        // page.
        switch (random.Next(9))
        {
            case 0 or 1:
                var texts = page.GetAllBelow<Label>(inactive: true);
                if (texts.Count > 0)
                    texts[random.Next(texts.Count)].text = words[random.Next(words.Length)];
                break;
            case 2 or 3:
                box.Object.Active = !box.Object.Active;
                break;
            case 4 when boxes.Count < 150:
                if (box.Object.Get<LayoutGroup>() != null)
                    box.Object.Add(Tree(random, 1));
                break;
            // What lies directly below the page is never destroyed, so there is always a box left
            // to pick.
            case 5 when boxes.Count > 5 && box.Object.Parent != page:
                box.Object.DestroyNow();
                break;
            // A group that controls even one of the two sizes rules this case out.
            case 6 when box.Object.Parent!.Get<LayoutGroup>().Live is null or LineGroup { controlsWidth: false, controlsHeight: false }:
                // Whoever sizes a box that its group sizes, too, has it until the group's next turn.
                box.SetSize(new Vector2(random.Next(20, 300), random.Next(20, 200)));
                break;
            case 7:
                Host.Drawing.ScreenSize = random.Next(2) == 0 ? new Vector2(800, 600) : new Vector2(540, 960);
                break;
            case 8:
                box.Object.SiblingIndex = random.Next(3);
                break;
        }
    }
}
