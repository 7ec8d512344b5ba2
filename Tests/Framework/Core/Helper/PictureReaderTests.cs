/*
 * Checks that PictureReader decodes a small JPEG and copes with damaged ones. The tests share one
 * embedded picture: whole, cut short at many lengths, and followed by a long run of extra passes.
 * Damaged data may end in an InvalidDataException but in no other exception.
 */
using Halvik.Helper;

namespace Tests.Framework.Core.Helper;

public class PictureReaderTests
{
    /// <summary>Eight by eight orange pixels.</summary>
    private static readonly byte[] orange = Convert.FromBase64String(
        "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAA0JCgsKCA0LCgsODg0PEyAVExISEyccHhcgLikxMC4pLSwzOko+MzZGNywtQFdBRkxOUlNSMj5aYVpQYEpRUk//2wBDAQ4ODhMREyYVFSZPNS01T09PT09PT09PT09PT09PT09PT09PT09PT09PT09PT09PT0"
        + "9PT09PT09PT09PT09PT0//wAARCAAIAAgDAREAAhEBAxEB/8QAFAABAAAAAAAAAAAAAAAAAAAABP/EABQQAQAAAAAAAAAAAAAAAAAAAAD/xAAUAQEAAAAAAAAAAAAAAAAAAAAG/8QAFBEBAAAAAAAAAAAAAAAAAAAAAP/aAAwDAQACEQMRAD8AcHFT/9k=");

    [Test]
    public void AJpegBecomesATexture()
    {
        var texture = PictureReader.ReadTexture(orange, "orange", 8);

        Assert.That((texture.Width, texture.Height), Is.EqualTo((8, 8)));
        var (red, green, blue) = (texture.Pixel(7, 7).R, texture.Pixel(7, 7).G, texture.Pixel(7, 7).B);
        // JPEG is lossy, so the colours are compared with some tolerance.
        Assert.That((red, green, blue, texture.Pixel(0, 0).A), Is.EqualTo((1f, .5f, 0f, 1f)).Within(.03f));
        // The last argument limits the size: 8 pixels fit into 8 but not into 7.
        Assert.That(() => PictureReader.ReadTexture(orange, "orange", 7), Throws.TypeOf<InvalidDataException>());
    }

    [Test, CancelAfter(20000)]
    public void ACutJpegComesToAnEnd()
    {
        // The cuts fall at each length from nothing up to 249 bytes. Where a texture still comes
        // back, it must have the full width.
        for (var length = 0; length < 250; length++)
        {
            try
            {
                Assert.That(PictureReader.ReadTexture(orange[..length], "cut", 8).Width, Is.EqualTo(8));
            }
            catch (InvalidDataException)
            {
                // Nothing to show, and that is known at once.
            }
        }
    }

    [Test]
    public void APictureOfEndlessPassesIsRefused()
    {
        // 0xFF 0xDA is the JPEG marker that starts a scan. Two hundred of them cost only 400 bytes
        // but could each ask for a pass over the picture, so the reader has to refuse them.
        byte[] passes = [.. orange, .. Enumerable.Repeat<byte[]>([0xFF, 0xDA], 200).SelectMany(pass => pass)];

        Assert.That(() => PictureReader.ReadTexture(passes, "slow", 8), Throws.TypeOf<InvalidDataException>());
    }
}
