/*
 * Reads an SVG drawing and writes map-sea.png, map.png and map.txt. Bake picks shapes by id and by
 * position; Draw renders each choice alone on a canvas as large as the whole map, Cut trims it to
 * what is visible and keeps its offset, and Shelves.Arrange finds room for the pieces on one page.
 * The pieces are collected first, since their places are known only once all sizes are. Sizes and
 * places on the page count pixels, while offsets and points count map units from the upper left
 * corner.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Baker;

/// <summary>
/// Cuts the drawing of the world map into what changes in play: the coast, land, landmark and flag of each region, and the
/// islet of a rival. The sea is a picture of its own. Beside them lies a list of places and of the outlines that fingers hit.
/// </summary>
public static class WorldMap
{
    /// <summary>
    /// With a gap of 3 on both sides a piece may be 3066 pixels wide, which is 2044 map units. A
    /// wider one would run over the edge of the page.
    /// </summary>
    private const int PageWidth = 3072;

    /// <summary>The sea is soft, everything on it has sharp edges.</summary>
    private const float PixelsPerUnit = 1.5f;

    /// <summary>Below the grass of a region lie its outline, the cliff and the beach.</summary>
    private const int CoastShapes = 8, LandShapes = 2;

    private const float OutlineStep = 6, RouteStep = 23.1f;

    /// <summary>
    /// Element names in the drawing carry this namespace; a search for a bare "g" would find
    /// nothing.
    /// </summary>
    private static readonly XNamespace svg = "http://www.w3.org/2000/svg";

    /// <summary>
    /// X and Y are map units, the picture's own size is in pixels. The piece owns its picture until
    /// Bake has copied it to the page.
    /// </summary>
    private sealed record Piece(string Name, SKBitmap Picture, float X, float Y);

    public static void Bake(string folder, string drawing)
    {
        var root = XDocument.Load(drawing).Root!;
        // The view box may start anywhere, so its corner is taken off every point that Write puts
        // down. Its numbers have to be parted by single spaces.
        var corner = ((string)root.Attribute("viewBox")!).Split(' ').Take(2).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        var shapes = root.Elements(svg + "g").First();
        var regions = shapes.Elements().Where(group => IdOf(group).StartsWith("region-", StringComparison.Ordinal)).ToList();
        // These only select: the groups are painted in the order in which they stand in the
        // drawing.
        string[] sea = ["rival-waters", "shallows", "waves", "small-things"];
        using (var water = Draw(root, shapes, shapes.Elements().Where(group => sea.Contains(IdOf(group))), 1, withSea: true))
            Png.Write(Path.Combine(folder, "map-sea.png"), water);

        using var list = new StreamWriter(Path.Combine(folder, "map.txt")) { NewLine = "\n" };
        list.WriteLine("# picture: name, place and size on the page, upper left corner on the map; shore: number, then points; route: its dots");
        var pieces = new List<Piece>();
        foreach (var region in regions)
        {
            var number = IdOf(region)[^2..];
            // The order of a region's children decides their use: 0 to 7 are the coast, 8 and 9
            // the land, the last one the flag, and whatever lies between is the landmark. A shape
            // inserted in the drawing shifts all that follow, so the two counts must change with
            // it.
            var parts = region.Elements().ToList();
            Add($"coast-{number}", parts[..CoastShapes]);
            Add($"land-{number}", [Darker(parts[CoastShapes]), .. parts[(CoastShapes + 1)..(CoastShapes + LandShapes)].Select(Solid)]);
            Add($"landmark-{number}", parts[(CoastShapes + LandShapes)..^1]);
            Add($"flag-{number}", parts[^1..]);
            // The last coast shape, number 7, gives the outline that fingers hit.
            Write($"shore {number}", Points(parts[CoastShapes - 1], OutlineStep));
        }
        // The first rival wears the bubble of those who cannot be attacked.
        var islet = shapes.Elements().Single(group => IdOf(group) == "rivals").Elements().First(group => IdOf(group) == "rival-00").Elements().Single();
        var bubble = islet.Elements().Single(shape => IdOf(shape) == "bubble");
        // The islet's element is rebuilt with its attributes, so that whatever they set, such as a
        // transform, still holds for the part. The bubble is cloned on the way and stays in the
        // islet, which is why the comparison in the next call still finds it.
        Add("bubble", [new XElement(islet.Name, islet.Attributes(), bubble)]);
        Add("rival", [new XElement(islet.Name, islet.Attributes(), islet.Elements().Where(shape => shape != bubble))]);
        Write("route", shapes.Elements().Single(group => IdOf(group) == "route").Elements().Take(1).SelectMany(path => Points(path, RouteStep)));

        // Places come back in the order of the pieces, so one index serves both.
        var (places, height) = Shelves.Arrange([.. pieces.Select(piece => (piece.Picture.Width, piece.Picture.Height))], PageWidth, gap: 3);
        // Colour type and alpha type must match those in Cut, because Copy moves raw bytes.
        using var page = new SKBitmap(new SKImageInfo(PageWidth, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        page.Erase(SKColors.Transparent);
        for (var i = 0; i < pieces.Count; i++)
        {
            var (x, y) = places[i];
            using var picture = pieces[i].Picture;
            list.WriteLine(string.Create(CultureInfo.InvariantCulture, $"picture {pieces[i].Name} {x} {y} {picture.Width} {picture.Height} {pieces[i].X} {pieces[i].Y}"));
            Copy(picture, page, x, y);
        }
        Png.Write(Path.Combine(folder, "map.png"), page);

        void Add(string name, IEnumerable<XElement> elements)
        {
            using var drawn = Draw(root, shapes, elements, PixelsPerUnit);
            pieces.Add(Cut(name, drawn));
        }

        void Write(string what, IEnumerable<SKPoint> points) =>
            list.WriteLine($"{what} {string.Join(' ', points.Select(point => string.Create(CultureInfo.InvariantCulture, $"{point.X - corner[0]:0.#} {point.Y - corner[1]:0.#}")))}");
    }

    private static string IdOf(XElement element) => (string?)element.Attribute("id") ?? "";

    /// <summary>The game gives the grass its colour; a ring round it stays a little darker.</summary>
    private static XElement Darker(XElement shape) => Filled(shape, "#E2E2E2");

    private static XElement Solid(XElement shape) => Filled(shape, "#FFFFFF");

    /// <summary>
    /// Works on a copy, as the drawing is used again for other pieces. Setting the opacity to null
    /// removes the attribute, so the new fill is not thinned by it.
    /// </summary>
    private static XElement Filled(XElement shape, string colour)
    {
        var copy = new XElement(shape);
        copy.SetAttributeValue("fill", colour);
        copy.SetAttributeValue("fill-opacity", null);
        return copy;
    }

    private static SKBitmap Draw(XElement root, XElement group, IEnumerable<XElement> elements, float scale, bool withSea = false)
    {
        // Elements that already have a parent are cloned when they are added, so the source stays
        // whole. The root's attributes keep the size and the definitions keep what shapes refer
        // to; a null for the missing sea is ignored.
        var drawing = new XElement(root.Name, root.Attributes(), root.Element(svg + "defs"), withSea ? root.Element(svg + "rect") : null, new XElement(group.Name, group.Attributes(), elements));
        using var picture = new SKSvg();
        var drawn = picture.FromSvg(drawing.ToString()) ?? throw new InvalidDataException("The world map is no picture the baker can read.");
        var bitmap = new SKBitmap(new SKImageInfo((int)(drawn.CullRect.Width * scale), (int)(drawn.CullRect.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(scale);
        canvas.DrawPicture(drawn);
        canvas.Flush();
        return bitmap;
    }

    /// <summary>
    /// Finds the smallest box round all pixels with any alpha. At least one pixel must be visible,
    /// or the box has no valid size. With left 15 and right 24 the cut is 10 pixels wide and its X
    /// is 15 / 1.5 = 10 map units.
    /// </summary>
    private static Piece Cut(string name, SKBitmap drawn)
    {
        int left = drawn.Width, top = drawn.Height, right = 0, bottom = 0;
        var pixels = drawn.GetPixelSpan();
        for (var y = 0; y < drawn.Height; y++)
        {
            for (var x = 0; x < drawn.Width; x++)
            {
                if (pixels[(y * drawn.Width + x) * 4 + 3] == 0)
                    continue;
                (left, right, top, bottom) = (Math.Min(left, x), Math.Max(right, x), Math.Min(top, y), Math.Max(bottom, y));
            }
        }
        var cut = new SKBitmap(new SKImageInfo(right - left + 1, bottom - top + 1, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        // Reading into the other alpha type also turns the premultiplied colours back into plain
        // ones.
        using (var whole = drawn.PeekPixels())
            whole.ReadPixels(cut.Info, cut.GetPixels(), cut.RowBytes, left, top);
        SpreadColours(cut);
        return new Piece(name, cut, left / PixelsPerUnit, top / PixelsPerUnit);
    }

    /// <summary>Where nothing is drawn, the nearest colour stands, so that no dark seam shows when the game stretches the picture.</summary>
    private static void SpreadColours(SKBitmap picture)
    {
        var pixels = picture.GetPixelSpan();
        // Neighbours are looked up in this snapshot. Colours filled in during the pass are not
        // passed on, so the rim grows by just one pixel.
        var before = pixels.ToArray();
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < picture.Width; x++)
            {
                var at = (y * picture.Width + x) * 4;
                for (var side = 0; side < 4 && before[at + 3] == 0; side++)
                {
                    // Sides 0 to 3 give left, below, right and above: side 0 makes (-1, 0), side 1
                    // (0, 1), side 2 (1, 0) and side 3 (0, -1).
                    int nextX = x + (side - 1) % 2, nextY = y + (2 - side) % 2;
                    var next = (nextY * picture.Width + nextX) * 4;
                    if (nextX < 0 || nextY < 0 || nextX >= picture.Width || nextY >= picture.Height || before[next + 3] == 0)
                        continue;
                    // Three bytes only: the alpha stays 0 and the pixel invisible.
                    before.AsSpan(next, 3).CopyTo(pixels[at..]);
                    break;
                }
            }
        }
    }

    /// <summary>
    /// Replaces the bytes of the target row by row without blending. The rows of both pictures
    /// differ in length, so each has its own stride.
    /// </summary>
    private static void Copy(SKBitmap from, SKBitmap to, int x, int y)
    {
        var target = to.GetPixelSpan();
        for (var row = 0; row < from.Height; row++)
            from.GetPixelSpan().Slice(row * from.RowBytes, from.Width * 4).CopyTo(target[((y + row) * to.RowBytes + x * 4)..]);
    }

    /// <summary>
    /// Walks all contours of the path and strings their points together. A contour of length 20
    /// with step 6 gives points at 0, 6, 12 and 18; its end is not added. The work happens while
    /// the caller enumerates.
    /// </summary>
    private static IEnumerable<SKPoint> Points(XElement path, float step)
    {
        using var outline = SKPath.ParseSvgPathData((string)path.Attribute("d")!);
        using var measure = new SKPathMeasure(outline);
        do
        {
            for (var along = 0f; along < measure.Length; along += step)
                yield return measure.GetPosition(along);
        }
        while (measure.NextContour());
    }
}
