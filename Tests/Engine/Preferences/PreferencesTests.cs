/*
 * Checks that preferences keep their values and kinds on disk, and what is read when the file or
 * its backup is damaged. Most tests set values, call Restart to flush and begin a new host on the
 * same folder, then read again. A flush over an existing file leaves the former content as the
 * backup, which the damage tests rely on. Read and Coins skip the host: they write both files
 * themselves and open fresh preferences on them.
 */
namespace Tests.Engine.Preferences;

public class PreferencesTests : HostTest
{
    private string Stored => Path.Combine(DataFolder, "preferences.json");

    [Test]
    public void ValuesSurviveARestartWithTheirKinds()
    {
        // Two million letters of two bytes each in UTF-8, then characters that JSON must escape: a
        // line break, quotes and a zero character.
        var longText = new string('ä', 2_000_000) + "\n\"日本\"\0";
        Host.Preferences.SetInt("coins", int.MinValue);
        Host.Preferences.SetFloat("volume", 1);
        // JSON has no number for infinity, so it needs a form of its own in the file.
        Host.Preferences.SetFloat("endless", float.PositiveInfinity);
        Host.Preferences.SetText("save", longText);
        Assert.That(File.Exists(Stored), Is.False, "The disk is written at a flush only.");

        Restart();

        Assert.That(Host.Preferences.GetInt("coins"), Is.EqualTo(int.MinValue));
        Assert.That(Host.Preferences.GetFloat("volume"), Is.EqualTo(1));
        Assert.That(Host.Preferences.GetFloat("endless"), Is.EqualTo(float.PositiveInfinity));
        Assert.That(Host.Preferences.GetText("save"), Is.EqualTo(longText));
        // Though 1 is a whole number, volume was stored as a float and must stay one.
        Assert.That(Host.Preferences.GetInt("volume", 7), Is.EqualTo(7), "The wrong kind gives the default.");
        Assert.That(Host.Preferences.Has("missing"), Is.False);
    }

    [Test]
    public void OneKeyHoldsOneValue()
    {
        Host.Preferences.SetInt("level", 3);
        Host.Preferences.SetText("level", "three");
        Restart();
        // The later text replaced the number, so GetInt falls back to its default of 0.
        Assert.That(Host.Preferences.GetInt("level"), Is.Zero);
        Assert.That(Host.Preferences.GetText("level"), Is.EqualTo("three"));

        Host.Preferences.Delete("level");
        Restart();
        Assert.That(Host.Preferences.Has("level"), Is.False);
    }

    [TestCase("", "")]
    [TestCase("{\"numbers\": {\"coins\"", "")]
    [TestCase("[]", "\0\0\0\0")]
    public void DamagedFilesGiveTheBackupThenTheDefaults(string damaged, string damagedBackup)
    {
        var said = new List<string>();
        Host.Preferences.SetInt("coins", 1);
        Host.Preferences.Flush();
        Host.Preferences.SetInt("coins", 2);
        // The second flush writes 2 and makes the file with 1 the backup.
        Restart();

        File.WriteAllText(Stored, damaged);
        // Restart flushes first. As nothing has changed since, that flush must not write over the
        // damaged file, or 2 would come back instead of 1.
        Restart(said);
        Assert.That((Host.Preferences.GetInt("coins"), Host.Preferences.AreLost), Is.EqualTo((1, false)));
        Assert.That(said, Has.Count.EqualTo(1));

        File.WriteAllText(Stored, damaged);
        File.WriteAllText(AtomicFile.BackupOf(Stored), damagedBackup);
        Restart(said);
        Assert.That((Host.Preferences.AreLost, Host.Preferences.GetInt("coins", 50)), Is.EqualTo((true, 50)));
        // One complaint from the round before and two now, for the file and for its backup. The
        // three files set aside below add up the same way.
        Assert.That(said, Has.Count.EqualTo(3));
        Assert.That(Directory.GetFiles(DataFolder, "*.damaged*"), Has.Length.EqualTo(3));
        Restart();
        // The loss is told once: the next start begins with whole preferences.
        Assert.That(Host.Preferences.AreLost, Is.False);
    }

    [Test]
    public void OneWrongBitAnywhereGivesTheCopyBesideAndNeverAnotherValue()
    {
        Host.Preferences.SetText("save", "{\"coins\":1}");
        Host.Preferences.Flush();
        Host.Preferences.SetText("save", "{\"coins\":2}");
        Restart();
        var (newest, older) = (File.ReadAllBytes(Stored), File.ReadAllBytes(AtomicFile.BackupOf(Stored)));
        // Seven further each time, so that every byte is hit, and each of its places in turn.
        for (var bit = 0; bit < newest.Length * 8; bit += 7)
        {
            // A fresh copy each round, so that just one bit is wrong at a time. Bit 14, for
            // example, is bit 6 of byte 1.
            var damaged = newest.ToArray();
            damaged[bit / 8] ^= (byte)(1 << bit % 8);
            // Both values were really stored, so either will do; what must not appear is a third
            // one.
            Assert.That(Read(damaged, older), Is.EqualTo("{\"coins\":1}").Or.EqualTo("{\"coins\":2}"), $"bit {bit}");
        }
        // A file cut short at any length, even by its last byte, must give way to the backup.
        for (var length = 0; length < newest.Length; length++)
            Assert.That(Read(newest[..length], older), Is.EqualTo("{\"coins\":1}"), $"cut to {length}");
        Assert.That(Read(newest, older), Is.EqualTo("{\"coins\":2}"));
        TakeFaults();
    }

    [Test]
    public void NobodyLosesAnythingForAChecksumAlone()
    {
        Host.Preferences.SetInt("coins", 12);
        Host.Preferences.Flush();
        var whole = File.ReadAllText(Stored);
        // The first text has a new value under the old checksum, so the two no longer fit. The
        // second lacks the checksum, which stands on the second line of the file.
        var (changed, old) = (whole.Replace(": 12", ": 34"), whole.Replace(whole.Split('\n')[1] + "\n", ""));
        Assert.That(old, Does.Not.Contain("checksum"));

        Assert.That(Coins(changed, changed.Replace("34", "56")), Is.EqualTo(34), "Neither fits, so the newest counts.");
        Assert.That(Coins(changed, "half"), Is.EqualTo(34));
        Assert.That(Coins(old, whole.Replace("12", "56")), Is.EqualTo(12), "Old versions wrote none.");
        // The newest doesn't fit its checksum and the backup has none to contradict it, so the
        // backup wins here.
        Assert.That(Coins(changed, old), Is.EqualTo(12));
        TakeFaults();

        int Coins(string newest, string older)
        {
            File.WriteAllText(Stored, newest);
            File.WriteAllText(AtomicFile.BackupOf(Stored), older);
            // Inside this namespace the plain name Engine would mean Tests.Engine, hence global.
            return new global::Engine.Preferences(DataFolder).GetInt("coins");
        }
    }

    private string Read(byte[] newest, byte[] older)
    {
        File.WriteAllBytes(Stored, newest);
        File.WriteAllBytes(AtomicFile.BackupOf(Stored), older);
        var read = new global::Engine.Preferences(DataFolder).GetText("save");
        // Damaged files are set aside under new names, which would pile up over the hundreds of
        // reads.
        Array.ForEach(Directory.GetFiles(DataFolder, "*.damaged*"), File.Delete);
        return read;
    }

    [Test, Platform("Linux")]
    public void APipeInPlaceOfTheFileHoldsNobodyUp()
    {
        // Opening a pipe for reading waits until somebody writes to it, so a plain read would hang
        // here for good.
        System.Diagnostics.Process.Start("mkfifo", Stored).WaitForExit();

        Assert.That(Host.Preferences.GetInt("coins", 50), Is.EqualTo(50));
        Host.Preferences.SetInt("coins", 1);
        Assert.That(Host.Preferences.Flush());

        // This read returns because the flush has put an ordinary file where the pipe was.
        Assert.That(File.ReadAllText(Stored), Does.Contain("coins"));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [Test]
    public void ALongTextIsPutTogetherOnlyWhenItIsWanted()
    {
        var made = 0;
        Host.Preferences.SetText("save", new Lazy<string>(() => $"old {++made}"));
        Host.Preferences.SetText("save", new Lazy<string>(() => $"new {++made}"));
        Assert.That(made, Is.Zero);

        Restart();

        // The number 1 shows that the replaced text was never put together, and the new one just
        // once.
        Assert.That(Host.Preferences.GetText("save"), Is.EqualTo("new 1"));
    }

    [Test]
    public void AnUnwritableFolderLosesNothingInMemory()
    {
        // Folders under both names keep a file from being written at either.
        Directory.CreateDirectory(Stored);
        Directory.CreateDirectory(Stored + ".new");
        Host.Preferences.SetInt("coins", 5);

        Assert.That(Host.Preferences.Flush(), Is.False);
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
        Assert.That(Host.Preferences.GetInt("coins"), Is.EqualTo(5));

        Directory.Delete(Stored);
        Directory.Delete(Stored + ".new");
        // Nothing was set again, so the failed flush must have kept the change as still to be
        // written.
        Assert.That(Host.Preferences.Flush(), Is.True);
        Assert.That(File.Exists(Stored), Is.True);
    }

    private void Restart(List<string>? said = null)
    {
        // Flushes through the old host before Begin replaces it; the other way round, unsaved
        // values would be lost.
        Host.Preferences.Flush();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        // Players have the log switched off and must hear of it all the same.
        Host.Log.Enabled = false;
        // Attached after Begin, so said gets what is reported from here on. Without a list the
        // text is dropped.
        Host.Faults.Output = text => said?.Add(text);
    }
}
