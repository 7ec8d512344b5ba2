namespace Baker;

/// <summary>The recruit's face in all sizes that desktops show, in a file as Windows wants it in a program. The window takes its own from there, too.</summary>
public static class WindowIcon
{
    private static readonly int[] sizes = [16, 24, 32, 48, 64, 128, 256];

    public static void Bake(string file, string drawing)
    {
        var pictures = Array.ConvertAll(sizes, size =>
        {
            using var picture = Pages.DrawIcon(drawing, size);
            using var data = Png.Pack(file, picture);
            return data.ToArray();
        });
        using var icon = new BinaryWriter(File.Create(file));
        icon.Write((short)0);
        icon.Write((short)1);
        icon.Write((short)sizes.Length);
        var place = 6 + 16 * sizes.Length;
        for (var i = 0; i < sizes.Length; i++)
        {
            // A byte each for width and height, in which 256 becomes 0; then no palette, one layer and 32 bits a pixel.
            icon.Write([(byte)sizes[i], (byte)sizes[i], 0, 0, 1, 0, 32, 0]);
            icon.Write(pictures[i].Length);
            icon.Write(place);
            place += pictures[i].Length;
        }
        foreach (var picture in pictures)
            icon.Write(picture);
    }
}
