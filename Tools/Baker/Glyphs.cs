/*
 * Bakes three typefaces into two pictures of distance fields and one binary file that tells where
 * each letter lies and how it is spaced. Bake has the cells of a face drawn, then WritePage packs
 * them into a picture and appends metrics, cells and kerning to the open file. The fields in that
 * file carry no names, so the order of the writes is the format, and whatever reads it must follow
 * each change. Distances are stored as bytes with the edge near 128 and higher values inside.
 */
using SkiaSharp;

namespace Baker;

/// <summary>Draws letters large and keeps their distance fields small: crisp at any size, with outlines of any width.</summary>
public static class Glyphs
{
    /// <summary>How far the stored distances reach from an edge, in parts of the letter size. The runtime knows this number too.</summary>
    private const float Reach = .175f;
    /// <summary>
    /// Drawn pixels along each side of a stored one: a face of 40 pixels per em is drawn at 320.
    /// </summary>
    private const int Oversize = 8;
    private const int PageWidth = 2048;
    /// <summary>
    /// Written as the page number, and also decides in WritePage that letters keep their order and
    /// get no kerning.
    /// </summary>
    private const byte AsianPage = 1;

    private sealed record Face(string Name, SKTypeface Typeface, int PixelsPerEm, int[] Letters);
    /// <summary>
    /// Left and Top lead from the letter's origin to the corner of the cell, margin included, in
    /// stored pixels; Advance is in parts of the letter size.
    /// </summary>
    private sealed record Cell(int Letter, ushort Glyph, int Left, int Top, int Width, int Height, float Advance, byte[] Distances);

    /// <summary>All of Latin with its accents, Greek, Cyrillic, and the signs a game writes.</summary>
    private static readonly (int From, int To)[] ranges =
    [
        (0x20, 0x7E), (0xA0, 0x17F), (0x18F, 0x18F), (0x192, 0x192), (0x1A0, 0x1A1), (0x1AF, 0x1B0), (0x1C4, 0x1DC), (0x1E6, 0x1ED), (0x1F4, 0x1F5),
        (0x1F8, 0x21B), (0x21E, 0x21F), (0x226, 0x233), (0x2C6, 0x2DD), (0x386, 0x3CE), (0x400, 0x45F), (0x462, 0x463), (0x472, 0x475), (0x490, 0x4FF),
        (0x1E00, 0x1EF9), (0x2010, 0x2027), (0x2030, 0x203A), (0x2044, 0x2044), (0x2070, 0x208E), (0x20A0, 0x20BF), (0x2116, 0x2122), (0x2150, 0x215E),
        (0x2190, 0x2199), (0x2202, 0x2265), (0x25A0, 0x25CF), (0x2600, 0x2606), (0x2660, 0x2666), (0x2713, 0x2717),
    ];

    public static void Bake(string folder, string asianLetters, string? asianFont)
    {
        using var bold = SKTypeface.FromData(SKData.CreateCopy(InterFont.Read("Inter-Bold.ttf")));
        using var medium = SKTypeface.FromData(SKData.CreateCopy(InterFont.Read("Inter-Medium.ttf")));
        // The leading 0 is no letter: Draw gives it glyph 0, the typeface's sign for a missing
        // letter.
        int[] letters = [0, .. ranges.SelectMany(r => Enumerable.Range(r.From, r.To - r.From + 1)).Where(bold.ContainsGlyph)];
        var faces = new List<(Face, List<Cell>)>();
        foreach (var face in new[] { new Face("Bold", bold, 40, letters), new Face("Medium", medium, 40, letters) })
            faces.Add((face, Draw(face)));
        using var file = new BinaryWriter(File.Create(Path.Combine(folder, "letters.bin")));
        // The number of faces in both pages together, written before any of them; it must change
        // when a face is added or dropped.
        file.Write((byte)3);
        WritePage(Path.Combine(folder, "letters.png"), file, 0, faces);

        using var asian = SKTypeface.FromFile(asianFont);
        // Runes keep a letter whole that takes two chars. The order given here is the order on the
        // page, and a letter given twice gets two cells.
        var asianFace = new Face("Asian", asian, 32, [.. asianLetters.EnumerateRunes().Select(r => r.Value).Where(asian.ContainsGlyph)]);
        WritePage(Path.Combine(folder, "letters-asian.png"), file, AsianPage, [(asianFace, Draw(asianFace))]);
        foreach (var missing in asianLetters.EnumerateRunes().Where(r => !asian.ContainsGlyph(r.Value)))
            Console.Error.WriteLine($"No font has {missing} (U+{missing.Value:X4}); it will show as a box.");
    }

    private static List<Cell> Draw(Face face)
    {
        // Each worker fills only its own slot, so the cells keep the order of the letters
        // whichever is finished first.
        var cells = new Cell[face.Letters.Length];
        Parallel.For(0, cells.Length, new ParallelOptions { MaxDegreeOfParallelism = 4 }, i => cells[i] = Draw(face, face.Letters[i]));
        return [.. cells];
    }

    private static Cell Draw(Face face, int letter)
    {
        using var font = new SKFont(face.Typeface, face.PixelsPerEm * Oversize) { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };
        var glyph = letter == 0 ? (ushort)0 : face.Typeface.GetGlyph(letter);
        var advance = font.GetGlyphWidths([glyph])[0] / (face.PixelsPerEm * Oversize);
        using var outline = font.GetGlyphPath(glyph);
        // A space has nothing to draw but still moves the pen, so it keeps its advance in a cell
        // of no size.
        if (outline is null || outline.TightBounds is var bounds && (bounds.Width <= 0 || bounds.Height <= 0))
            return new Cell(letter, glyph, 0, 0, 0, 0, advance, []);

        // Room for distances to fade out around the shape: .175 * 40 gives 7 stored pixels, and
        // .175 * 32 = 5.6 becomes 6.
        var margin = (int)MathF.Ceiling(Reach * face.PixelsPerEm);
        // Rounded outwards to whole stored pixels. Bounds from 20 to 300 drawn pixels are 2.5 to
        // 37.5 stored ones, so with a margin of 7 the cell runs from -5 to 45 and is 50 wide.
        int left = (int)MathF.Floor(bounds.Left / Oversize) - margin, top = (int)MathF.Floor(bounds.Top / Oversize) - margin;
        int width = (int)MathF.Ceiling(bounds.Right / Oversize) + margin - left, height = (int)MathF.Ceiling(bounds.Bottom / Oversize) + margin - top;
        int largeWidth = width * Oversize, largeHeight = height * Oversize;
        // One byte a pixel and no padding between rows, which is how Measure reads the span.
        using var bitmap = new SKBitmap(new SKImageInfo(largeWidth, largeHeight, SKColorType.Gray8, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(bitmap))
        using (var paint = new SKPaint { Color = SKColors.White, IsAntialias = true })
        {
            canvas.Clear(SKColors.Black);
            canvas.Translate(-left * Oversize, -top * Oversize);
            canvas.DrawPath(outline, paint);
        }
        var large = DistanceField.Measure(bitmap.GetPixelSpan(), largeWidth, largeHeight);
        var small = new byte[width * height];
        // Maps the reach to 127 steps on either side of 128. At 40 pixels per em the reach is 56
        // drawn pixels, so 56 inside gives 255 and 56 outside gives 1. The last division by 4
        // turns the sum of four samples below into their mean.
        var scale = 127f / (Reach * face.PixelsPerEm * Oversize) / 4;
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                // The centre of a stored pixel lies between four drawn ones.
                var at = (y * Oversize + Oversize / 2 - 1) * largeWidth + x * Oversize + Oversize / 2 - 1;
                var distance = large[at] + large[at + 1] + large[at + largeWidth] + large[at + largeWidth + 1];
                small[y * width + x] = (byte)Math.Clamp(MathF.Round(128 + distance * scale), 0, 255);
            }
        }
        return new Cell(letter, glyph, left, top, width, height, advance, small);
    }

    private static void WritePage(string picture, BinaryWriter file, byte page, List<(Face Face, List<Cell> Cells)> faces)
    {
        // Cells of all faces in one list, so that faces on the same page share its space. The
        // places are matched to it by index, here and again when the cells are written.
        var all = faces.SelectMany(f => f.Cells).ToList();
        // A drop shadow looks a few pixels past the lower edge of its letter.
        // New texts bring new Asian letters: these go to the end and leave the others where they are, so that the repository only grows by them.
        var (places, height) = Shelves.Arrange([.. all.Select(c => (c.Width, c.Height))], PageWidth, gap: 3, tallestFirst: page != AsianPage);
        using (var bitmap = new SKBitmap(new SKImageInfo(PageWidth, height, SKColorType.Gray8, SKAlphaType.Opaque)))
        {
            var pixels = bitmap.GetPixelSpan();
            // Zero means far outside, so the gaps between cells look like empty space and not like
            // an edge.
            pixels.Clear();
            for (var i = 0; i < all.Count; i++)
            {
                for (var y = 0; y < all[i].Height; y++)
                    all[i].Distances.AsSpan(y * all[i].Width, all[i].Width).CopyTo(pixels[((places[i].Y + y) * PageWidth + places[i].X)..]);
            }
            Png.Write(picture, bitmap);
        }

        // Runs on across the faces and is not reset, since the places belong to the joined list.
        var next = 0;
        foreach (var (face, cells) in faces)
        {
            // Measured at size 1000 and divided by it, the metrics become parts of the letter
            // size. Skia counts downwards, so the ascent is negative and its sign is turned.
            using var font = new SKFont(face.Typeface, 1000) { LinearMetrics = true };
            file.Write(face.Name);
            file.Write(page);
            file.Write((short)face.PixelsPerEm);
            file.Write((short)PageWidth);
            file.Write((short)height);
            file.Write(-font.Metrics.Ascent / 1000);
            file.Write(font.Metrics.Descent / 1000);
            file.Write(font.Metrics.CapHeight / 1000);
            // Counts, places and sizes are written as signed 16-bit numbers, so neither the
            // letters of a face nor the height of a page may pass 32767.
            file.Write((short)cells.Count);
            foreach (var cell in cells)
            {
                file.Write(cell.Letter);
                file.Write((short)places[next].X);
                file.Write((short)places[next++].Y);
                file.Write((short)cell.Width);
                file.Write((short)cell.Height);
                file.Write((short)cell.Left);
                file.Write((short)cell.Top);
                file.Write(cell.Advance);
            }
            WriteKerning(file, page == AsianPage ? null : new Kerning(face.Typeface), cells, face.Typeface.UnitsPerEm);
        }
    }

    /// <summary>Letters that behave alike share a row or a column, so the table of all pairs stays small.</summary>
    private static void WriteKerning(BinaryWriter file, Kerning? kerning, List<Cell> cells, int unitsPerEm)
    {
        // Without kerning the count is zero: the loops do nothing, kerning is never touched, and
        // only two zero sizes reach the file.
        var count = kerning is null ? 0 : cells.Count;
        var pairs = new short[count, count];
        Parallel.For(0, count, new ParallelOptions { MaxDegreeOfParallelism = 4 }, left =>
        {
            // Stored in 4096ths of the letter size: -100 units in a typeface of 2048 per em become
            // -200. Several threads call Between on the same object at once, but each fills its
            // own row.
            for (var right = 0; right < count; right++)
                pairs[left, right] = (short)(kerning!.Between(cells[left].Glyph, cells[right].Glyph) * 4096 / unitsPerEm);
        });
        var (rows, rowOf) = Alike(count, (left, right) => pairs[left, right]);
        // The parameters are swapped, so here whole columns are compared. The value of a pair is
        // then found at the row class of its left letter and the column class of its right one.
        var (columns, columnOf) = Alike(count, (right, left) => pairs[left, right]);
        file.Write((short)rows.Count);
        file.Write((short)columns.Count);
        for (var i = 0; i < count; i++)
        {
            file.Write((short)rowOf[i]);
            file.Write((short)columnOf[i]);
        }
        foreach (var row in rows)
        {
            foreach (var column in columns)
                file.Write(pairs[row, column]);
        }
    }

    /// <summary>
    /// Groups indexes whose values are equal throughout, numbering the classes as they first
    /// appear. Rows (0, 5), (0, 5) and (3, 0) would give the examples 0 and 2 and the classes 0, 0
    /// and 1.
    /// </summary>
    private static (List<int> Examples, int[] ClassOf) Alike(int count, Func<int, int, short> value)
    {
        var known = new Dictionary<string, int>();
        var examples = new List<int>();
        var classOf = new int[count];
        for (var i = 0; i < count; i++)
        {
            // A string compares by content, which an array as a key would not, and a char has 16
            // bits like a short, so different values stay different.
            var key = string.Create(count, (i, value), static (text, state) =>
            {
                for (var k = 0; k < text.Length; k++)
                    text[k] = (char)state.value(state.i, k);
            });
            if (!known.TryGetValue(key, out classOf[i]))
            {
                known[key] = classOf[i] = examples.Count;
                examples.Add(i);
            }
        }
        return (examples, classOf);
    }
}
