/*
 * Checks that the numbering of report files survives restarts, damaged records and a disk that
 * refuses a write. Begin prepares FileHelper first, because the tests take their paths from it.
 * Read builds the numbering afresh from what lies on the disk, so calling it a second time plays a
 * restart.
 */
using Brivant.Analytics.Helpers;
using Numbering = Brivant.Analytics.Preferences;

namespace Tests.Game.Reports.Publisher;

public class PreferencesTests : HostTest
{
    private const ulong Absurd = 1UL << 63;

    private static readonly uint[] knownVersions = [10000, 20000, 20100, 20200];
    private static readonly Guid player = new("00112233-4455-6677-8899-aabbccddeeff");

    [SetUp]
    public void Begin() => FileHelper.Init();

    [Test]
    public void BagsAreNumberedOnAfterARestart()
    {
        var first = Read();
        Assert.That((first.CurrentBatchIndex, first.OldestBatchIndex, first.LastSchemaKnown), Is.EqualTo((1UL, 0UL, 20200U)));
        first.CurrentBatchIndex = 7;
        first.OldestBatchIndex = 3;
        Assert.That(first.Write(), Is.True);
        // Two bytes of version, 16 of identity, 8 for each of the two indices and 4 for the schema
        // make 38.
        Assert.That(new FileInfo(FileHelper.GetPreferencesFilePath()).Length, Is.EqualTo(38));

        var second = Read();
        Assert.That((second.Guid, second.CurrentBatchIndex, second.OldestBatchIndex), Is.EqualTo((first.Guid, 7UL, 3UL)));
    }

    [TestCase(2, 5UL, 2UL, 38, 20200U, "", 5UL, 2UL, true, TestName = "A sound record")]
    [TestCase(2, 5UL, 2UL, 38, 20200U, "5 6", 7UL, 2UL, true, TestName = "The last game was killed before it wrote the record")]
    [TestCase(1, 5UL, 2UL, 34, 10000U, "", 5UL, 2UL, true, TestName = "From an earlier version")]
    [TestCase(2, 3UL, 8UL, 38, 20200U, "4 6", 7UL, 4UL, true, TestName = "Reversed")]
    [TestCase(2, Absurd, 8UL, 38, 20200U, "", 1UL, 0UL, true, TestName = "Absurd")]
    [TestCase(2, 5UL, 2UL, 20, 20200U, "9", 10UL, 9UL, true, TestName = "Cut off")]
    [TestCase(3, 5UL, 2UL, 38, 20200U, "", 1UL, 0UL, false, TestName = "From a later version")]
    public void RecordsAreReadAsFarAsTheyMakeSense(
        int version, ulong current, ulong oldest, int length, uint schema, string files, ulong expectedCurrent, ulong expectedOldest, bool keepsIdentity)
    {
        // Laid out by hand and then cut: 34 bytes leave out the schema, and 20 end two bytes into
        // the current index, so that only the version and the identity are whole.
        using (var writer = new BinaryWriter(File.Create(FileHelper.GetPreferencesFilePath())))
        {
            writer.Write((ushort)version);
            writer.Write(player.ToByteArray());
            writer.Write(current);
            writer.Write(oldest);
            writer.Write(schema);
            writer.BaseStream.SetLength(length);
        }
        Directory.CreateDirectory(FileHelper.GetRootPathForSchema(20200));
        // Files on the disk correct the record. With 5 recorded and files 5 and 6 present the next
        // index is 7, and the reversed pair 3 and 8 gives way to files 4 and 6 as 7 and 4.
        foreach (var index in files.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            File.WriteAllText(FileHelper.GetBinaryFilePath(ulong.Parse(index), 20200), "x");

        var read = Read();
        TakeFaults();

        Assert.That((read.CurrentBatchIndex, read.OldestBatchIndex, read.Guid == player), Is.EqualTo((expectedCurrent, expectedOldest, keepsIdentity)));
    }

    [Test]
    public void ARecordThatTheDiskRefusedIsWrittenLater()
    {
        // A folder that stands where the ".new" file would go makes the write fail until it is
        // deleted.
        var obstacle = FileHelper.GetPreferencesFilePath() + ".new";
        Directory.CreateDirectory(obstacle);
        var numbering = Read();
        StepUntil(() => !numbering.WriteBeside(), .1);
        Directory.Delete(obstacle);
        StepUntil(() => numbering.WriteBeside() && File.Exists(FileHelper.GetPreferencesFilePath()), .1);
    }

    [TestCase(1UL, "00000001"), TestCase(123456789UL, "23456789")]
    public void FilesAreFoundByTheirLastEightDigits(ulong index, string digits)
    {
        var path = FileHelper.GetBinaryFilePath(index, 20200);
        Assert.That(path, Is.EqualTo(Path.Combine(DataFolder, "20200", $"qv_batch_{digits}.bin")));

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, "");
        // The name keeps eight digits, so 123456789 has to be regained from 23456789 with the help
        // of the range passed in.
        Assert.That(FileHelper.Find(Path.GetDirectoryName(path)!, 0, index + 3), Is.EqualTo(new[] { (index, path) }));
        Assert.That(FileHelper.Find(Path.GetDirectoryName(path)!, index + 1, index + 3), Is.Empty);
    }

    private static Numbering Read() => Numbering.Build(20200, knownVersions);
}
