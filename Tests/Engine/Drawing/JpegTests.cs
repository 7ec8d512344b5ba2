/*
 * Sends a picture through the JPEG writer and back through the general reader, allowing for the
 * small losses of the format.
 */
using Halvik.Helper;

namespace Tests.Engine.Drawing;

public class JpegTests
{
    [Test]
    public void APictureComesBackNearlyAsItWasWritten()
    {
        // Sides that are no multiple of a block, soft colours and one hard edge.
        const int width = 37, height = 21;
        var pixels = new byte[width * height * 4];
        // Red climbs to 216 and green to 240, so neither wraps around in its byte. Blue jumps from
        // 0 to 255 at column 18.
        for (var i = 0; i < width * height; i++)
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)(i % width * 6), (byte)(i / width * 12), (byte)(i % width < 18 ? 0 : 255), 255);

        var read = PictureReader.ReadTexture(JpegWriter.Write(new Texture("sky", width, height, pixels), 95), "sky", 100).Pixels!;

        Assert.That(read.Zip(pixels, (a, b) => Math.Abs(a - b)).Average(), Is.LessThan(1));
        Assert.That(read.Zip(pixels, (a, b) => Math.Abs(a - b)).Max(), Is.LessThan(10));
    }
}
