/*
 * Checks how a save file and its backup survive damage, failed writes and deletion, and who may
 * enter the data folder. The private Write and Read go through AtomicFile, and a test spoils the
 * files on disk between the calls. Read counts a text as valid when it starts with "good" and
 * throws otherwise, which makes AtomicFile treat the copy as damaged.
 */
using System.Text;

namespace Tests.Engine.Files;

public class AtomicFileTests : HostTest
{
    private string Save => Path.Combine(DataFolder, "save");

    [Test]
    public void TheLastGoodCopyIsReadWhenTheNewestIsDamaged()
    {
        Write("good 1");
        Write("good 2");
        // At this point the backup holds "good 1". Writing past AtomicFile spoils only the newest
        // copy.
        File.WriteAllText(Save, "half");

        Assert.That(Read(), Is.EqualTo("good 1"));
        Assert.That(File.ReadAllText(Save + ".damaged1"), Is.EqualTo("half"));
        Assert.That(TakeFaults().Single().What, Does.Contain(".damaged1"));

        // The damaged file must not have become the backup of the next version.
        Write("good 3");
        // With the newest file gone, Read must turn to the backup, which shows what the write of
        // "good 3" left there.
        File.Delete(Save);
        Assert.That(Read(), Is.EqualTo("good 1"));
    }

    [Test]
    public void BothDamagedFilesAreKept()
    {
        File.WriteAllText(Save, "half");
        File.WriteAllText(AtomicFile.BackupOf(Save), "other half");

        Assert.That(Read(), Is.Null);
        // Only the contents are compared, so the damaged copies may carry any name.
        Assert.That(Directory.GetFiles(DataFolder).Select(File.ReadAllText), Is.EquivalentTo(new[] { "half", "other half" }));
        Assert.That(TakeFaults(), Has.Count.EqualTo(2));
    }

    [Test]
    public void AFailedWriteLeavesTheOldFileAndNothingBeside()
    {
        Write("good 1");
        // A folder in the place of the backup makes the second write fail on its way.
        Directory.CreateDirectory(AtomicFile.BackupOf(Save));

        Assert.That(() => Write("good 2"), Throws.InstanceOf<SystemException>());
        Assert.That(Read(), Is.EqualTo("good 1"));
        // GetFiles leaves out folders, so the blocking one does not count, but a forgotten
        // temporary file would.
        Assert.That(Directory.GetFiles(DataFolder), Is.EqualTo(new[] { Save }));
    }

    [Test]
    public void ADeletedFileDoesNotComeBackFromItsBackup()
    {
        Write("good 1");
        Write("good 2");
        AtomicFile.Delete(Save);

        Assert.That(Read(), Is.Null);
    }

    [TestCase("../save")]
    [TestCase("..")]
    [TestCase("/etc/passwd")]
    [TestCase("slots\\1")]
    [TestCase("")]
    public void NoNameLeadsOutOfTheFolder(string name) =>
        Assert.That(() => global::Engine.DataFolder.File(DataFolder, name), Throws.ArgumentException);

    [Test]
    public void OneProcessAtATimeHasTheFolder()
    {
        var first = global::Engine.DataFolder.Claim(DataFolder);
        Assert.That(first, Is.Not.Null);
        Assert.That(global::Engine.DataFolder.Claim(DataFolder), Is.Null);

        // Giving up the first claim must free the folder at once for the next.
        first!.Dispose();
        using var next = global::Engine.DataFolder.Claim(DataFolder);
        Assert.That(next, Is.Not.Null);
    }

    [Test, Platform("Linux"), System.Runtime.Versioning.SupportedOSPlatform("linux")]
    public void NobodyElseOnTheMachineReadsWhatThePlayerHas()
    {
        // Neither folder exists yet, so the claim has to create them, and the permissions checked
        // below are those it gave.
        var home = Path.Combine(DataFolder, "home", "game");
        using var claim = global::Engine.DataFolder.Claim(home);
        AtomicFile.Write(Path.Combine(home, "key"), "secret"u8);

        Assert.That(File.GetUnixFileMode(home), Is.EqualTo(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute));
        Assert.That(File.GetUnixFileMode(Path.Combine(home, "key")), Is.EqualTo(UnixFileMode.UserRead | UnixFileMode.UserWrite));
    }

    private void Write(string text) => AtomicFile.Write(Save, Encoding.UTF8.GetBytes(text));

    private string? Read() => AtomicFile.Read(Save, bytes =>
        Encoding.UTF8.GetString(bytes) is var text && text.StartsWith("good") ? text : throw new FormatException("no good"));
}
