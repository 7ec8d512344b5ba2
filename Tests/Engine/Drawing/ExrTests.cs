/*
 * Writes a 2 by 2 picture as EXR and reads the raw bytes back, checking the table of row offsets
 * and the channel order within the first row.
 */
using System.Buffers.Binary;

namespace Tests.Engine.Drawing;

public class ExrTests
{
    [Test]
    public void RowsBeginWhereTheFileSaysAndHoldTheLightOfEachPixel()
    {
        var picture = new Texture("lamp", 2, 2, [255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 0, 255, 255, 255, 255]) { Floats = [4, 0, 0, 1, 0, 1, 0, 1, 0, 0, 1, 0, 1, 1, 1, 1] };
        var file = ExrWriter.Write(picture);

        // Two rows of two pixels with four half floats each, behind their number and length.
        var table = file.Length - 2 * (8 + 16) - 2 * 8;
        // Each table entry is a 64-bit offset from the start of the file. Two of them take 16
        // bytes, so the first row follows directly.
        var first = (int)BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(table));
        Assert.That(first, Is.EqualTo(table + 16));
        Assert.That(BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(table + 8)), Is.EqualTo(first + 24));
        Assert.That(BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(first + 4)), Is.EqualTo(16));
        var light = Enumerable.Range(0, 8).Select(i => (float)BinaryPrimitives.ReadHalfLittleEndian(file.AsSpan(first + 8 + i * 2)));
        // The channels lie one after another, not pixel by pixel. Red holds 4 and 0, which only
        // the Floats can supply.
        Assert.That(light, Is.EqualTo(new float[] { 1, 1, 0, 0, 0, 1, 4, 0 }), "alpha, blue, green, red");
    }
}
