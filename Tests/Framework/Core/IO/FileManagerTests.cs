/*
 * Drives FileManager with real files below DataFolder: competing writes, round trips, cancelling,
 * failures and the end of the game. Each operation mostly gets its callbacks from Answers, which
 * put one word for the outcome into a shared list. The tests step the host until enough words have
 * come, then compare list and files. Note insists that callbacks arrive on the test's own thread,
 * so the list needs no lock.
 */
using Halvik;
using Halvik.Io;
using Halvik.Io.Path;

namespace Tests.Framework.Core.IO;

public class FileManagerTests : ServiceTest
{
    private readonly List<string> answers = [];
    private int mainThread;
    private SystemPath target = null!;

    [SetUp]
    public void Begin()
    {
        // NUnit by default uses one instance for all tests of a class, so the words of the
        // previous test would still be here.
        answers.Clear();
        mainThread = Environment.CurrentManagedThreadId;
        // These folders are not created here, so a write has to create them.
        target = new SystemPath(Path.Combine(DataFolder, "deep", "folder", "boat.dat"));
    }

    [Test]
    public void SeveralWritersLeaveTheLastContentWhole()
    {
        var files = Start<FileManager>();
        // Content n holds 1,000,000 / n bytes of the value n, from 1,000,000 bytes down to 83,333.
        // A mixture of two writes would show in the bytes.
        var contents = Enumerable.Range(1, 12).Select(number => Enumerable.Repeat((byte)number, 1_000_000 / number).ToArray()).ToList();

        // The first ones have the most to write, and still the last one stays.
        foreach (var content in contents)
            files.WriteFile(target, content, Answers());
        // Writes that are overtaken by later ones must be answered too, and as complete.
        StepUntil(() => answers.Count == contents.Count);

        Assert.That(answers, Is.All.EqualTo("complete"));
        Assert.That(System.IO.File.ReadAllBytes(target.pathString), Is.EqualTo(contents[^1]));
        Assert.That(System.IO.Directory.GetFiles(target.GetDirectory().pathString), Has.Length.EqualTo(1), "Files were left beside the target.");
    }

    [TestCase(false, false), TestCase(true, false), TestCase(false, true), TestCase(true, true)]
    public void TextsAndObjectsComeBack(bool compress, bool obfuscate)
    {
        var files = Start<FileManager>();
        string? text = null;
        Dictionary<string, int>? counts = null;
        // The ".." takes back the file name, so this file lies beside the target.
        var other = target.AppendRelativePath("../counts.json");

        files.WriteFile(target, "Grüße", Answers(), compress, obfuscate);
        files.WriteJsonFile(other, new Dictionary<string, int> { ["兵"] = 3 }, Answers(), compress, obfuscate);
        StepUntil(() => answers.Count == 2);
        // Reading needs the same two flags as writing, as nothing here tells the reader how the
        // file was written.
        files.ReadFile(target, Answers<string>(read => text = read), compress, obfuscate);
        files.ReadJsonFile(other, Answers<Dictionary<string, int>?>(read => counts = read), compress, obfuscate);
        // The two answers of the writes are still in the list, so the reads bring it to 4.
        StepUntil(() => answers.Count == 4);

        Assert.That(text, Is.EqualTo("Grüße"));
        Assert.That(counts, Is.EqualTo(new Dictionary<string, int> { ["兵"] = 3 }));
    }

    [Test]
    public void CancelledWritesLeaveTheOldFile()
    {
        var files = Start<FileManager>();
        files.WriteFile(target, "old", Answers());
        StepUntil(() => answers.Count == 1);

        // At some moment between the first and the last step of the work.
        for (var i = 0; i < 50; i++)
        {
            answers.Clear();
            var handle = files.WriteFile(target, new byte[200000], Answers());
            // The wait grows with each round, from none to 98,000 spins, so that the cancel meets
            // the worker at different stages.
            Thread.SpinWait(i * 2000);
            var cancelled = handle.Cancel();
            // The host has not stepped since the write began, so no answer has gone out. The first
            // cancel therefore succeeds however far the worker has come, and the second finds
            // nothing to cancel.
            Assert.That((cancelled, handle.Cancel()), Is.EqualTo((true, false)));
            // A single step delivers the answer and releases the operation. "complete" must not
            // come as well.
            Host.Step(0);
            Assert.That(answers, Is.EqualTo(new[] { "cancelled" }));
            Assert.That(files.ManagedCount, Is.Zero);
        }
        answers.Clear();
        files.WriteFile(target, "new", Answers());
        StepUntil(() => answers.Count == 1);
        // Ending the host lets leftover work settle before the folder is counted.
        Host.End();

        Assert.That(System.IO.Directory.GetFiles(target.GetDirectory().pathString), Has.Length.EqualTo(1), "Files were left beside the target.");
    }

    [Test]
    public void AMissingFileOrFolderFailsAndAnythingElseIsAnException()
    {
        var files = Start<FileManager>();

        // Each operation is awaited before the next starts, because the answers are compared in
        // order.
        files.ReadFile(target, Answers<byte[]>());
        StepUntil(() => answers.Count == 1);
        files.ReadFile(target, Answers<string>());
        StepUntil(() => answers.Count == 2);
        files.WriteFile(target, "plain", Answers());
        StepUntil(() => answers.Count == 3);
        // The file holds plain text, so unpacking it is an InvalidDataException and not a mere
        // failure.
        files.ReadFile(target, Answers<string>(), compressed: true);
        StepUntil(() => answers.Count == 4);
        // These characters cannot be written as a compressed text, unlike the "Grüße" of the round
        // trip. The operation answers with an ArgumentException.
        files.WriteFile(target, "兵舎", Answers(), compress: true);
        StepUntil(() => answers.Count == 5);

        Assert.That(answers, Is.EqualTo(new[] { "failed", "failed", "complete", "InvalidDataException", "ArgumentException" }));
    }

    [Test]
    public void AnAnswerThatThrowsStillEndsTheOperation()
    {
        var files = Start<FileManager>();

        // The exception comes from the callback, after the write itself. It must be reported as a
        // fault, and the operation must still be released, or the wait below would not end.
        files.WriteFile(target, "text", new DefaultAsynchronousOperation(() => throw new InvalidOperationException("Oops")));
        StepUntil(() => files.ManagedCount == 0);

        Assert.That(TakeFaults().Single().Exception.Message, Is.EqualTo("Oops"));
    }

    [Test]
    public void WritesUnderWayAtTheEndOfTheGameAreFinished()
    {
        var files = Start<FileManager>();
        // No step follows, so the write may still be under way when the host ends. Ending has to
        // wait until all 5,000,000 bytes are in the file.
        files.WriteFile(target, new byte[5000000], Answers());

        Host.End();

        Assert.That(new FileInfo(target.pathString), Has.Length.EqualTo(5000000));
    }

    [Test]
    public void AManagerMayWriteAFileWhenItHearsOfTheEnd()
    {
        LateWriter? writer = null;
        Host.Scenes.Active.Place(new SceneObject("Initialiser")
        {
            new ServiceInitialiser
            {
                Acquire = self =>
                {
                    // The file manager is acquired first and must still accept and finish a write
                    // that the later manager starts during the end.
                    self.AcquireManager<FileManager>();
                    writer = self.AcquireManager<LateWriter>();
                },
            },
        });
        // Acquire has to run before the writer exists, and this step gives it the chance.
        Host.Step(0);
        writer!.Target = target;

        Host.End();

        Assert.That(new FileInfo(target.pathString), Has.Length.EqualTo(30_000_000));
    }

    private sealed class LateWriter : Manager
    {
        public SystemPath? Target { get; set; }

        /// <summary>
        /// The test does not pause anything itself and relies on Host.End to announce a pause. The
        /// write thus begins when the end is already under way.
        /// </summary>
        protected override void OnPause(bool paused)
        {
            if (paused)
                Initialiser!.GetManager<FileManager>()!.WriteFile(Target!, new byte[30_000_000], new DefaultAsynchronousOperation());
        }
    }

    /// <summary>
    /// Gives each way to end a word of its own, with exceptions noted by their type name, so one
    /// list shows both the kind and the number of answers.
    /// </summary>
    private DefaultAsynchronousOperation Answers()
    {
        var operation = new DefaultAsynchronousOperation(() => Note("complete"));
        operation.failedAction += _ => Note("failed");
        operation.exceptionAction += exception => Note(exception.GetType().Name);
        operation.cancelAction += () => Note("cancelled");
        return operation;
    }

    private DefaultAsynchronousOperation<TData> Answers<TData>(Action<TData>? complete = null)
    {
        var operation = new DefaultAsynchronousOperation<TData>(data =>
        {
            // The data is handed over before the word is noted, so a test that has waited for the
            // count can read its result.
            complete?.Invoke(data);
            Note("complete");
        });
        operation.failedAction += _ => Note("failed");
        operation.exceptionAction += exception => Note(exception.GetType().Name);
        operation.cancelAction += () => Note("cancelled");
        return operation;
    }

    private void Note(string answer)
    {
        // Checked before the list is touched, so a callback on a wrong thread adds no word.
        Assert.That(Environment.CurrentManagedThreadId, Is.EqualTo(mainThread), "An answer came on a worker's thread.");
        answers.Add(answer);
    }
}
