namespace Tests.Engine.Drawing;

public class PngTests
{
    [Test]
    public void APictureComesBackAsItWasWritten()
    {
        var pixels = new byte[37 * 5 * 4];
        new Random(3).NextBytes(pixels);
        var file = new MemoryStream();

        PngWriter.Write(new Texture("noise", 37, 5, pixels), file);

        Assert.That(PngReader.ReadTexture(file.ToArray(), "noise", 100).Pixels, Is.EqualTo(pixels));
        // The check number of the empty last part is the same in every file in the world.
        Assert.That(file.ToArray()[^4..], Is.EqualTo(new byte[] { 0xAE, 0x42, 0x60, 0x82 }));
    }
}
