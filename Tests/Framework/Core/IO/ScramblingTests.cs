/*
 * Sends bytes through FileManager's scrambling and texts through its compression, and checks that
 * they come back unchanged. Scrambling adds a header of random length, so the same input gives
 * varying output. Refusing is part of the contract: too little data, or a character that does not
 * fit, throws an ArgumentException.
 */
using Halvik.Io;

namespace Tests.Framework.Core.IO;

public class ScramblingTests
{
    private static readonly byte[] everyByte = [.. Enumerable.Range(0, 256).Select(value => (byte)value)];

    [Test]
    public void EveryByteComesBack()
    {
        // The header's length is drawn by lot, so all four lengths turn up.
        var lengths = new HashSet<int>();
        for (var i = 0; i < 200; i++)
        {
            var scrambled = FileManager.Obfuscate(everyByte);
            lengths.Add(scrambled.Length - everyByte.Length);
            Assert.That(FileManager.Deobfuscate(scrambled), Is.EqualTo(everyByte));
        }
        Assert.That(lengths, Is.EquivalentTo(new[] { 2, 3, 4, 5 }));
        Assert.That(FileManager.Deobfuscate(FileManager.Obfuscate([])), Is.Empty);
    }

    [Test]
    public void FilesScrambledByEarlierBuildsStayReadable()
    {
        // Written once and never to be changed: players' files look like this.
        var scrambled = Convert.FromBase64String("ozsrevAHQHlHbMB6Uw==");

        // A round trip would still pass if both directions changed together; this fixed sample
        // would not.
        Assert.That(System.Text.Encoding.ASCII.GetString(FileManager.Deobfuscate(scrambled)), Is.EqualTo("Bootcamp"));
    }

    [Test]
    public void DataTooShortForItsHeaderIsRefused()
    {
        Assert.Throws<ArgumentException>(() => FileManager.Deobfuscate([1]));
        Assert.Throws<ArgumentException>(() => FileManager.Deobfuscate([]));
    }

    [Test]
    public void CompressedTextsComeBackWholeOrAreRefused()
    {
        var text = "Gate \u00FF open\n" + new string('x', 5000);

        Assert.That(FileManager.Decompress(FileManager.Compress(text)), Is.EqualTo(text));
        Assert.That(FileManager.Compress(text), Has.Length.LessThan(200));
        // U+00FF above is the last character that fits into one byte, and it survives; these two
        // lie beyond it and are refused instead of being lost.
        Assert.Throws<ArgumentException>(() => FileManager.Compress("兵舎"));
    }
}
