/*
 * Opens the debug windows in a hosted scene and checks what a reader would see in them. The
 * console is fed through the host's log, which LogMemory records once SetUp has made it listen;
 * the profile report is fed by components placed in the active scene. Windows refresh as the host
 * steps, so the tests step before they read rows through the feed that hangs on the window's own
 * object.
 */
using Content.Reports;
using Halvik;
using Template;

namespace Tests.Game.Reports.Debug;

public class ReportViewTests : HostTest
{
    [SetUp]
    public void Listen() => LogMemory.Here.Listen();

    [Test]
    public void TheConsoleFiltersCountsClearsAndShowsAWholeLine()
    {
        var console = Open<DebugConsoleStreamer>(DebugReportTree.Console());
        Host.Log.Info("The bus is here.");
        Host.Log.Warning("A boat is late.\nIt waits for the tide.");
        Steps(2);
        // The newest line comes first, and a row shows just the first line of its message.
        Assert.That(Shown(console), Is.EqualTo(new[] { "A boat is late.", "The bus is here." }));
        Assert.That((console.m_ToggleLogsLabel!.text, console.m_ToggleWarningsLabel!.text, console.m_ToggleErrorsLabel!.text), Is.EqualTo(("1", "1", "0")));

        Rows(console)[0].OnPointerClick(null!);
        Assert.That((console.m_PopupDialog!.Active, console.m_PopupTMP!.text), Is.EqualTo((true, "A boat is late.\nIt waits for the tide.")));

        console.m_ToggleWarnings!.isOn = false;
        Steps(2);
        Assert.That(Shown(console), Is.EqualTo(new[] { "The bus is here." }));
        console.m_ClearButton!.Click();
        Steps(2);
        Assert.That(Shown(console), Is.Empty);
    }

    [Test]
    public void OnlyTheLastLinesAreKept()
    {
        for (var i = 0; i < 600; i++)
            Host.Log.Info($"{i}");
        Assert.That((LogMemory.Here.Lines.Length, LogMemory.Here.Lines[0].Text), Is.EqualTo((500, "100")));
    }

    [Test]
    public void TheReportNamesWhatIsMissing()
    {
        var report = Open<DebugProfileReport>(DebugReportTree.Profile());
        var lost = new SceneObject("Lost");
        Host.Scenes.Active.Place(lost);
        Host.Scenes.Active.Place(new SceneObject("Gate") { new Guard { partner = lost } });
        // A destroyed partner counts as missing just like the whistle that was never set, hence
        // two rows for one Guard.
        lost.DestroyNow();
        report.m_Tabs[^1].isOn = true;
        Steps(4);

        Assert.That(Shown(report), Is.EqualTo(new[] { "Gate:Guard: partner", "Gate:Guard: whistle" }));
        Assert.That(report.m_ReportInfoTMP!.text, Is.EqualTo("2"));
    }

    [Test]
    public void ARowWithoutAPictureHidesItsIconAndNobodyHearsItsClick()
    {
        var icon = new Picture();
        var entry = new ReportEntry { m_IconImage = icon };
        Host.Scenes.Active.Place(new Box("Row") { entry, new Box("Icon") { icon } });
        entry.Init("texture", new Texture("flag", 4, 2, new byte[32]), "", default, null);
        Assert.That((icon.Object.Active, icon.sprite!.Size), Is.EqualTo((true, new System.Numerics.Vector2(4, 2))));
        // The same row is filled a second time, so the icon left by the texture has to be hidden
        // again. The last argument is null, and the click must bear that.
        entry.Init(LogType.Log, null, 3, "", default, null);
        entry.OnPointerClick(null!);
        Assert.That((icon.Object.Active, entry.SpriteIndex, entry.type), Is.EqualTo((false, 3, (object)LogType.Log)));
    }

    private static T Open<T>(SceneObject window) where T : Component
    {
        Host.Scenes.Active.Place(window);
        Steps(3);
        return window.Get<T>()!;
    }

    /// <summary>
    /// Sorted by index, so that the result does not hang on the order in which the feed holds its
    /// rows.
    /// </summary>
    private static ReportEntry[] Rows(Component part) => [.. part.Object.Get<ReportFeed>()!.list.Shown.OrderBy(one => one.Index).Select(one => one.Row.Get<ReportEntry>()!)];

    private static string[] Shown(Component part) => [.. Rows(part).Select(row => row.Text)];

    private sealed class Guard : Component
    {
        [Needed] public SceneObject? partner = null, whistle = null;
    }
}
