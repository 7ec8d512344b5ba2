/*
 * Puts parts that throw beside healthy ones and checks that the healthy ones keep running while
 * the faults are collected. The small classes at the end each throw when the engine asks them for
 * something, and their common message "oops" lets a test tell these faults from unexpected ones.
 * TakeFaults fetches what was reported.
 */
using System.Numerics;

namespace Tests.Engine.Frame;

/// <summary>Whatever a part of the game's own does when the engine asks it something, the frame goes on for all others.</summary>
public class FaultTests : HostTest
{
    /// <summary>
    /// Each one fails at a different question: the sizes for the layout, the scale of a canvas, the
    /// preparing of a material and the material in use.
    /// </summary>
    private static readonly Component[] troublemakers = [new BadWish(), new BadScaler(), new BadMaterial(), new BadMask()];

    [TestCaseSource(nameof(troublemakers))]
    public void OneThatThrowsWhenAskedDisturbsNobody(Component bad)
    {
        var counter = new Counter();
        Host.Scenes.Active.Place(new Box("Bad page") { new Canvas(), new HorizontalGroup(), bad });
        Screens.Place(new Box("Row") { new HorizontalGroup { controlsWidth = true }, counter, new Box("Good") { new Label { text = "12" }.As(out var good) } });

        Steps(2);
        // The longer text changes the good row after the faults have begun, so its layout and
        // drawing must still work then.
        good.text = "12,000";
        Steps(2);

        Assert.That(TakeFaults(), Is.Not.Empty.And.All.Matches<Fault>(fault => fault.Exception.Message == "oops"));
        // Two steps before the change and two after it make four frames, none of them lost to the
        // bad page.
        Assert.That(counter.Frames, Is.EqualTo(4));
        Assert.That(Host.Ui.Sheets.Any(sheet => sheet.Has(VertexKind.Letter)), "the text is drawn");
    }

    [Test]
    public void AValueThatCannotBeWrittenStopsItsOwnClipOnly()
    {
        // Reading gives 0 and works. Only writing the value throws.
        var worse = new AnimatedValue<Counter>(_ => 0, (_, _) => throw new InvalidOperationException("oops"));
        var clip = new AnimationClip("Bad", 1).Drive("", worse, Curve.Linear(0, 0, 1, 1));
        var controller = new AnimatorController("Bad");
        controller.State("Bad", clip);
        Host.Scenes.Active.Place(new SceneObject("Bad") { new Counter(), new Animator { controller = controller }, new ClipPlayer { clips = [clip] } });
        var good = new SceneObject("Good") { new ClipPlayer { clips = [new AnimationClip("Rise", 1).Move("", (0, default), (1, Vector3.UnitY))] } };
        Host.Scenes.Active.Place(good);

        Steps(3);

        // The same clip is played by the animator and by the clip player, so two faults in each of
        // three frames make six.
        Assert.That(TakeFaults(), Has.Count.EqualTo(6));
        Assert.That(good.Transform.Position.Y, Is.GreaterThan(0));
    }

    /// <summary>
    /// The error stream belongs to the whole process, so no other test may run while it is swapped.
    /// </summary>
    [Test, NonParallelizable]
    public void ATerminalThatIsGoneDisturbsNobody()
    {
        var terminal = Console.Error;
        // Linux refuses every write to this device as if the disk were full. Without buffers the
        // failure comes during the call under test and not later.
        using var gone = new StreamWriter(new FileStream("/dev/full", FileMode.Open, FileAccess.Write, FileShare.None, bufferSize: 0)) { AutoFlush = true };
        try
        {
            Console.SetError(gone);
            Assert.That(() => new Log().Warning("The bus is late."), Throws.Nothing);
            Assert.That(() => new Faults().Report(new InvalidOperationException("oops"), "bus", "driving"), Throws.Nothing);
        }
        finally
        {
            // Runs also when an assertion fails, so that later tests get the real terminal back.
            Console.SetError(terminal);
        }
    }

    private sealed class Counter : Component
    {
        public int Frames { get; private set; }
        protected override void FrameHook() => Frames++;
    }

    private sealed class BadWish : Component, ILayoutSizes
    {
        public int LayoutPriority => 0;
        public LayoutSizes SizesAlong(int axis) => throw new InvalidOperationException("oops");
    }

    private sealed class BadScaler : CanvasScaler
    {
        protected override float FactorWithScreen(Vector2 screen) => throw new InvalidOperationException("oops");
    }

    private sealed class BadMaterial : Graphic
    {
        protected override void PrepareMaterial() => throw new InvalidOperationException("oops");
    }

    private sealed class BadMask : Graphic
    {
        public override Material? MaterialInUse => throw new InvalidOperationException("oops");
    }
}
