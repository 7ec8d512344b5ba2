using Engine;
using StbImageSharp;

namespace Halvik.Helper;

/// <summary>Reads pictures as servers send them: PNG or JPEG. Whatever is wrong with one ends in an <see cref="InvalidDataException"/>.</summary>
public static class PictureReader
{
    /// <summary>Pictures that sharpen while they load have about ten. Each costs as much as a whole picture.</summary>
    private const int MostPasses = 100;

    private static ReadOnlySpan<byte> JpegStart => [0xFF, 0xD8, 0xFF];
    private static ReadOnlySpan<byte> PassStart => [0xFF, 0xDA];

    public static Texture ReadTexture(byte[] file, string name, int largestSide)
    {
        if (!file.AsSpan().StartsWith(JpegStart))
            return PngReader.ReadTexture(file, name, largestSide);
        try
        {
            if (ImageInfo.FromStream(new EndingStream(file)) is not { } info)
                throw new InvalidDataException($"{name} is no JPEG picture.");
            if (Math.Max(info.Width, info.Height) > largestSide || file.AsSpan().Count(PassStart) > MostPasses)
                throw new InvalidDataException($"{name} is larger than {largestSide} pixels or takes too long to read.");
            var picture = ImageResult.FromStream(new EndingStream(file), ColorComponents.RedGreenBlueAlpha);
            return new Texture(name, picture.Width, picture.Height, picture.Data);
        }
        catch (Exception exception) when (exception is InvalidOperationException or EndOfStreamException)
        {
            throw new InvalidDataException($"{name} is damaged: {exception.Message}", exception);
        }
    }

    /// <summary>The decoder takes the end of a file for zeros and would look for the rest for ever.</summary>
    private sealed class EndingStream(byte[] file) : MemoryStream(file, writable: false)
    {
        private const int Patience = 4096;

        private int emptyReads;

        public override int ReadByte() => base.ReadByte() is >= 0 and var value ? value : AtEnd(-1);

        public override int Read(byte[] buffer, int offset, int count)
        {
            var read = base.Read(buffer, offset, count);
            return read > 0 || count == 0 ? read : AtEnd(0);
        }

        private int AtEnd(int answer) => ++emptyReads <= Patience ? answer : throw new EndOfStreamException("It ends in the middle.");
    }
}
