/*
 * Checks which log lines get through, how they look and where they are written. Each test replaces
 * the host's log handler with one that collects lines as level and text, then logs through
 * DebugLogging and compares what arrived. Lines collected during preparation are cleared before
 * the part that counts.
 */
using Halvik;

namespace Tests.Framework.Core.DebugMenu;

public class DebugLoggingTests : HostTest
{
    private const string Known = "Halvik.SceneManager";

    private readonly List<string> lines = [];

    [SetUp]
    public void ListenToTheLog()
    {
        // NUnit by default runs all tests of a class on one instance, so lines of the test before
        // would still be here.
        lines.Clear();
        Host.Log.Handler = (level, text) => lines.Add($"{level} {text}");
    }

    /// <summary>
    /// A line is held back only if it is of type Log and its category is known. A warning, an
    /// unknown category or no category lets it pass.
    /// </summary>
    [TestCase(LogType.Warning, Known, true)]
    [TestCase(LogType.Log, Known, false)]
    [TestCase(LogType.Log, "Nobody's category", true)]
    [TestCase(LogType.Log, null, true)]
    public void OnlyPlainLinesOfKnownCategoriesAreSilent(LogType type, string? category, bool passes)
    {
        DebugLogging.RegisterHandler();
        lines.Clear();

        if (category is null)
            DebugLogging.LogFormat(type, "{0}", "rain");
        else
            DebugLogging.LogFormat(type, "{0}: {1}", category, "rain");

        Assert.That(lines, Has.Count.EqualTo(passes ? 1 : 0));
    }

    [Test]
    public void CategoriesCanBeSwitchedOneByOne()
    {
        DebugLogging.EnableCategory(Known, LogType.Log, true);
        // The switch is for one category and one type together, so turning Log on leaves Warning
        // free to be turned off.
        DebugLogging.EnableCategory(Known, LogType.Warning, false);
        lines.Clear();

        DebugLogging.LogFormat(LogType.Log, "{0}: {1}", Known, "heard");
        DebugLogging.LogFormat(LogType.Warning, "{0}: {1}", Known, "not heard");
        // Does not go through DebugLogging and has no category, so the switches do not touch it.
        Host.Log.Error("from the engine");

        Assert.That(lines, Is.EqualTo(new[] { $"Info {Known}: heard", "Error from the engine" }));
        Assert.That(DebugLogging.RegisterHandler(), Is.SameAs(DebugLogging.RegisterHandler()));
    }

    [Test]
    public void TheLogOfTheRunBeforeIsKept()
    {
        var folder = Directory.CreateDirectory(Path.Combine(DataFolder, "Halvik")).FullName;
        File.WriteAllText(Path.Combine(folder, "DebugLogging.log"), "yesterday");
        Host.Clock.Real = 5.5;
        var configuration = DataAsset.Make<DebugLoggingConfiguration>(one => (one.logToFile, one.addTimestamp) = (true, true));

        configuration.Activate();
        // The second call must not move the log aside again, or "yesterday" would be lost from the
        // old file.
        configuration.Activate();
        lines.Clear();
        // Fifty lines from several threads: each must reach the file whole and once, in whatever
        // order.
        Parallel.For(0, 50, i => DebugLogging.LogFormat(LogType.Error, "{0}: {1}", Known, i));

        Assert.That(File.ReadAllText(Path.Combine(folder, "DebugLogging.log.old")), Is.EqualTo("yesterday"));
        var written = File.ReadAllLines(Path.Combine(folder, "DebugLogging.log"));
        Assert.That(written, Is.EquivalentTo(Enumerable.Range(0, 50).Select(i => $"Error: {Known}: {i}")));
        // The time stamp, 5.5 seconds as T+005.50, goes to the handler's line, while the line in
        // the file has none.
        Assert.That(lines.First(line => line.EndsWith(": 7")), Is.EqualTo($"Error T+005.50: {Known}: 7"));
    }
}
