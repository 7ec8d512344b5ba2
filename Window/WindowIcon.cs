using System.Buffers.Binary;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>The picture in the title and in the task bar.</summary>
internal static unsafe class WindowIcon
{
    /// <summary>Hands over all its sizes, for each desktop wants others.</summary>
    public static void Show()
    {
        // An icon as Windows knows it: a short list, then one PNG for each size.
        var file = File.ReadAllBytes(Path.Combine(Sprite.BakedFolder, "window.ico"));
        var pictures = new Image[BinaryPrimitives.ReadInt16LittleEndian(file.AsSpan(4))];
        for (var i = 0; i < pictures.Length; i++)
        {
            var entry = file.AsSpan(6 + 16 * i);
            int length = BinaryPrimitives.ReadInt32LittleEndian(entry[8..]), place = BinaryPrimitives.ReadInt32LittleEndian(entry[12..]);
            pictures[i] = Raylib.LoadImageFromMemory(".png", file[place..(place + length)]);
        }
        fixed (Image* first = pictures)
            Raylib.SetWindowIcons(first, pictures.Length);
        foreach (var picture in pictures)
            Raylib.UnloadImage(picture);
    }
}
