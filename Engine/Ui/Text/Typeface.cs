using System.Numerics;

namespace Engine;

public enum Weight
{
    Bold,
    Medium,
}

/// <summary>One baked letter. Sizes are in pixels of its page, the advance in parts of the letter size.</summary>
internal readonly record struct Letter(short X, short Y, short Width, short Height, short Left, short Top, float Advance);

/// <summary>The measures of a set of letters. They come from the baked files, so layout is the same without a window.</summary>
internal sealed class Typeface
{
    /// <summary>How far the stored distances reach from a letter's edge, in parts of its size.</summary>
    public const float Reach = .175f;

    private const int Direct = 0x530;

    private static readonly Lazy<Typeface[]> baked = new(Load);

    private readonly short[] direct = new short[Direct];
    private readonly Dictionary<int, short> others = [];
    private readonly Letter[] letters;
    private readonly short[] rowOf, columnOf, kerning;
    private readonly int columns;

    public static Typeface Bold => baked.Value[0];
    public static Typeface Medium => baked.Value[1];
    public static Typeface Asian => baked.Value[2];

    public string Name { get; }
    public VertexKind Kind { get; }
    public int PixelsPerEm { get; }
    public Vector2 PageSize { get; }

    /// <summary>In parts of the letter size, from the baseline.</summary>
    public float Ascent { get; }
    public float Descent { get; }
    public float CapHeight { get; }

    private Typeface(BinaryReader file)
    {
        Name = file.ReadString();
        Kind = file.ReadByte() == 0 ? VertexKind.Letter : VertexKind.AsianLetter;
        PixelsPerEm = file.ReadInt16();
        PageSize = new Vector2(file.ReadInt16(), file.ReadInt16());
        (Ascent, Descent, CapHeight) = (file.ReadSingle(), file.ReadSingle(), file.ReadSingle());
        letters = new Letter[file.ReadInt16()];
        Array.Fill(direct, (short)-1);
        for (short i = 0; i < letters.Length; i++)
        {
            var character = file.ReadInt32();
            letters[i] = new Letter(file.ReadInt16(), file.ReadInt16(), file.ReadInt16(), file.ReadInt16(), file.ReadInt16(), file.ReadInt16(), file.ReadSingle());
            if (character < Direct)
                direct[character] = i;
            else
                others[character] = i;
        }
        var rows = file.ReadInt16();
        columns = file.ReadInt16();
        rowOf = new short[rows == 0 ? 0 : letters.Length];
        columnOf = new short[rowOf.Length];
        for (var i = 0; i < rowOf.Length; i++)
            (rowOf[i], columnOf[i]) = (file.ReadInt16(), file.ReadInt16());
        kerning = new short[rows * columns];
        for (var i = 0; i < kerning.Length; i++)
            kerning[i] = file.ReadInt16();
    }

    public ref readonly Letter this[int index] => ref letters[index];

    public int Find(int character) => character < Direct ? direct[character] : others.GetValueOrDefault(character, (short)-1);

    /// <summary>How much closer two neighbours stand, in parts of the letter size.</summary>
    public float Kerning(int left, int right) => rowOf.Length == 0 ? 0 : kerning[rowOf[left] * columns + columnOf[right]] / 4096f;

    /// <summary>The letter for a character in the first set that has it; else the box, reported once.</summary>
    public static Typeface For(int character, Weight weight, out int letter)
    {
        var own = weight == Weight.Bold ? Bold : Medium;
        letter = own.Find(character);
        if (letter >= 0)
            return own;
        letter = Asian.Find(character);
        if (letter >= 0)
            return Asian;
        Host.Log.Once($"No baked letter for U+{character:X4}; it shows as a box. Add it to the texts or to Tools/Baker/Glyphs.cs and build again.");
        letter = own.Find(0);
        return own;
    }

    private static Typeface[] Load()
    {
        var path = Path.Combine(Sprite.BakedFolder, "letters.bin");
        using var file = new BinaryReader(File.OpenRead(path));
        var faces = new Typeface[file.ReadByte()];
        for (var i = 0; i < faces.Length; i++)
            faces[i] = new Typeface(file);
        return faces;
    }
}
