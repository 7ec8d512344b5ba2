namespace Engine;

/// <summary>Writes textures as TGA: nothing is packed or lost, and every picture tool reads it.</summary>
public static class TgaWriter
{
    public static byte[] Write(Texture picture)
    {
        if (picture.Pixels is not { } pixels)
            throw new ArgumentException($"'{picture.Name}' has no pixels in memory. Read it back first.");
        const int head = 18;
        var file = new byte[head + pixels.Length];
        // Plain colours, 32 bits a pixel with 8 of them for alpha, the first row on top.
        file[2] = 2;
        (file[12], file[13], file[14], file[15]) = ((byte)picture.Width, (byte)(picture.Width >> 8), (byte)picture.Height, (byte)(picture.Height >> 8));
        (file[16], file[17]) = (32, 0x28);
        for (var i = 0; i < pixels.Length; i += 4)
            (file[head + i], file[head + i + 1], file[head + i + 2], file[head + i + 3]) = (pixels[i + 2], pixels[i + 1], pixels[i], pixels[i + 3]);
        return file;
    }
}
