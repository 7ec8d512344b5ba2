using System.Numerics;

namespace Engine;

public enum FillDirection
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    /// <summary>Like the hand of a clock, round the middle.</summary>
    Round,
    /// <summary>Half a turn round the middle of the lower edge.</summary>
    RoundBottom,
    /// <summary>A quarter turn round the lower left corner.</summary>
    RoundCorner,
}

/// <summary>
/// Where a round fill turns: its hub in parts of the picture, where it begins and how far it can go.
/// Angles run clockwise from the top, in turns.
/// </summary>
public readonly record struct RoundFill(Vector2 Hub, float From, float Turns)
{
    /// <summary>Round the middle.</summary>
    public static RoundFill WholeTurn(float from) => new(new Vector2(.5f), from, 1);

    /// <summary>Round the middle of an edge: 0 the lower, then clockwise.</summary>
    public static RoundFill HalfTurn(int edge) => new((edge & 3) switch
    {
        0 => new Vector2(.5f, 0),
        1 => new Vector2(0, .5f),
        2 => new Vector2(.5f, 1),
        _ => new Vector2(1, .5f),
    }, ((edge & 3) - 1) * .25f, .5f);

    /// <summary>Round a corner: 0 the lower left one, then clockwise.</summary>
    public static RoundFill QuarterTurn(int corner) => new((corner & 3) switch
    {
        0 => Vector2.Zero,
        1 => Vector2.UnitY,
        2 => Vector2.One,
        _ => Vector2.UnitX,
    }, (corner & 3) * .25f, .25f);
}

/// <summary>The shapes that pictures are made of. Every image element builds its mesh from these.</summary>
public static class PictureMesh
{
    /// <summary>Less is not drawn: a bar that is almost empty should not end in a hair.</summary>
    private const float SmallestFill = .001f;

    /// <summary>The largest rectangle of the sprite's proportions, in the middle of the area or at its pivot.</summary>
    public static RectArea KeepProportions(RectArea area, Vector2 size, Vector2? pivot = null)
    {
        if (size.X <= 0 || size.Y <= 0 || area.Width <= 0 || area.Height <= 0)
            return area;
        var fitted = size * Math.Min(area.Width / size.X, area.Height / size.Y);
        return new RectArea(new Vector2(area.X, area.Y) + (area.Size - fitted) * (pivot ?? new Vector2(.5f)), fitted);
    }

    /// <summary>The whole sprite stretched over the area, or the part of its page that lies between other edges.</summary>
    public static void Plain(MeshBuilder mesh, RectArea area, Sprite sprite, Colour colour, bool withOwnMesh = true, Vector4? part = null)
    {
        if (withOwnMesh && sprite.OwnMesh is { } own)
        {
            Own(mesh, area, sprite, colour, own.Points, own.Triangles);
            return;
        }
        Span<float> x = stackalloc float[2], y = stackalloc float[2];
        Outside(area, sprite, out x[0], out y[0], out x[1], out y[1]);
        var place = part ?? sprite.OuterPlace;
        Grid(mesh, colour, x, [place.X, place.Z], y, [place.Y, place.W], withMiddle: true);
    }

    /// <summary>
    /// Corners keep their size, edges stretch one way, the middle both. In a small area the corners shrink evenly,
    /// so that one round shape serves all heights. A part of less than the whole is cut off straight.
    /// </summary>
    public static void Sliced(MeshBuilder mesh, RectArea area, Sprite sprite, Colour colour, float borderScale = 1, bool withMiddle = true)
    {
        Span<float> x = stackalloc float[4], y = stackalloc float[4];
        var scale = BorderScale(area, sprite, borderScale);
        var (border, padding) = (sprite.Border * scale, sprite.Padding * scale);
        (x[0], x[1], x[2], x[3]) = (area.X + padding.Left, area.X + border.Left, area.X + area.Width - border.Right, area.X + area.Width - padding.Right);
        (y[0], y[1], y[2], y[3]) = (area.Y + padding.Bottom, area.Y + border.Bottom, area.Y + area.Height - border.Top, area.Y + area.Height - padding.Top);
        var (outer, inner) = (sprite.OuterPlace, sprite.InnerPlace);
        Grid(mesh, colour, x, [outer.X, inner.X, inner.Z, outer.Z], y, [outer.Y, inner.Y, inner.W, outer.W], withMiddle);
    }

    /// <summary>How much smaller than drawn the corners are, so that they find room.</summary>
    public static float BorderScale(RectArea area, Sprite sprite, float wanted = 1)
    {
        var smallest = sprite.SmallestSize * wanted;
        return wanted * Math.Min(1, Math.Min(Part(area.Width, smallest.X), Part(area.Height, smallest.Y)));

        static float Part(float room, float wanted) => wanted <= 0 ? 1 : Math.Max(0, room) / wanted;
    }

    /// <summary>
    /// Repeats the sprite from the lower left corner; the last ones are cut. If it has a border, that runs round the area
    /// and only the middle repeats.
    /// </summary>
    public static void Tiled(MeshBuilder mesh, RectArea area, Sprite sprite, Colour colour, float scale = 1, bool withMiddle = true)
    {
        if (area.Width <= 0 || area.Height <= 0 || !sprite.HasBorder && !withMiddle)
            return;
        var borderScale = BorderScale(area, sprite, scale);
        var (border, padding) = (sprite.Border * borderScale, sprite.HasBorder ? sprite.Padding * borderScale : default);
        var room = new Vector2(area.Width - border.Left - border.Right, area.Height - border.Bottom - border.Top);
        var tile = (sprite.Size - sprite.SmallestSize) * scale;
        if (!(tile.X > 0))
            tile.X = room.X;
        if (!(tile.Y > 0))
            tile.Y = room.Y;
        var (outer, inner, paint) = (sprite.OuterPlace, sprite.InnerPlace, colour.ToBytes());
        // Sizes first: asking a baked page for its texture reads the whole file.
        if (!sprite.HasBorder && sprite.Pixels.Size == new Vector2(sprite.Page.Width, sprite.Page.Height) && sprite.Texture.Repeats)
        {
            // The graphics card repeats it by itself.
            mesh.Rectangle(area.Minimum, area.Maximum, paint, new Vector4(0, 1, room.X / tile.X, 1 - room.Y / tile.Y));
            return;
        }

        int columns = Tiles(room.X, tile.X), rows = Tiles(room.Y, tile.Y);
        // A tiny tile on a huge area would fill the memory: larger tiles then, as many as there may be.
        const float most = MeshBuilder.Limit / 4 - 4;
        var tooMany = MathF.Sqrt((columns + 2f) * (rows + 2f) / most);
        if (tooMany > 1)
        {
            Host.Log.Once($"The sprite '{sprite.Name}' is too small for the area that it tiles. Its tiles are enlarged; a repeating texture has no such limit.");
            (columns, rows) = (Math.Max(1, (int)((columns + 2) / tooMany) - 2), Math.Max(1, (int)((rows + 2) / tooMany) - 2));
            while ((columns + 2L) * (rows + 2L) > most)
                (columns, rows) = (Math.Max(1, columns / 2), Math.Max(1, rows / 2));
            tile = room / new Vector2(columns, rows);
        }
        for (var row = 0; row <= rows + 1; row++)
        {
            var (bottom, top, low, high) = Strip(row, rows, (padding.Bottom, border.Bottom), (padding.Top, border.Top), area.Height, tile.Y, (outer.Y, inner.Y, inner.W, outer.W));
            if (top <= bottom)
                continue;
            for (var column = 0; column <= columns + 1; column++)
            {
                var inMiddle = row > 0 && row <= rows && column > 0 && column <= columns;
                var (left, right, near, far) = Strip(column, columns, (padding.Left, border.Left), (padding.Right, border.Right), area.Width, tile.X, (outer.X, inner.X, inner.Z, outer.Z));
                if (right > left && (withMiddle || !inMiddle))
                    mesh.Rectangle(new Vector2(area.X + left, area.Y + bottom), new Vector2(area.X + right, area.Y + top), paint, new Vector4(near, low, far, high));
            }
        }

        static int Tiles(float room, float tile) => room <= 1e-3f ? 0 : (int)Math.Min(MathF.Ceiling(room / tile - 1e-3f), 1e6f);

        // Strip 0 is the first border, the last one the other; between them lie the tiles.
        static (float From, float To, float PlaceFrom, float PlaceTo) Strip(
            int index, int tiles, (float Outside, float Inside) first, (float Outside, float Inside) last, float length, float tile,
            (float Outer, float Inner, float FarInner, float FarOuter) place)
        {
            if (index == 0)
                return (first.Outside, first.Inside, place.Outer, place.Inner);
            if (index > tiles)
                return (length - last.Inside, length - last.Outside, place.FarInner, place.FarOuter);
            var from = first.Inside + (index - 1) * tile;
            var to = Math.Min(from + tile, length - last.Inside);
            return (from, to, place.Inner, float.Lerp(place.Inner, place.FarInner, (to - from) / tile));
        }
    }

    /// <summary>Shows a part of the picture, 0 to 1.</summary>
    public static void Filled(MeshBuilder mesh, RectArea area, Sprite sprite, Colour colour, FillDirection direction, float amount, bool clockwise = true)
    {
        if (!(amount >= SmallestFill))
            return;
        if (direction >= FillDirection.Round && amount < 1)
        {
            Round(mesh, area, sprite, colour, direction switch
            {
                FillDirection.RoundBottom => RoundFill.HalfTurn(0),
                FillDirection.RoundCorner => RoundFill.QuarterTurn(0),
                _ => RoundFill.WholeTurn(0),
            }, amount, clockwise);
            return;
        }
        var start = mesh.Count;
        if (sprite.HasBorder)
            Sliced(mesh, area, sprite, colour);
        else
            Plain(mesh, area, sprite, colour);
        if (amount < 1)
            Cut(mesh, start, area, direction, amount);
    }

    /// <summary>Moves what lies beyond the cut back onto it, with its texture place.</summary>
    private static void Cut(MeshBuilder mesh, int start, RectArea area, FillDirection direction, float amount)
    {
        var axis = direction is FillDirection.FromLeft or FillDirection.FromRight ? 0 : 1;
        var fromEnd = direction is FillDirection.FromRight or FillDirection.FromTop;
        var low = axis == 0 ? area.X : area.Y;
        var length = axis == 0 ? area.Width : area.Height;
        var cut = fromEnd ? low + length * (1 - amount) : low + length * amount;
        var vertices = mesh.Vertices[start..];
        // The grid's lines, as they were before the cut.
        Span<float> lines = stackalloc float[4], places = stackalloc float[4];
        var count = 0;
        foreach (ref readonly var vertex in vertices)
        {
            var at = vertex.Position[axis];
            if (count < 4 && lines[..count].IndexOf(at) < 0)
                (lines[count], places[count++]) = (at, vertex.Place[axis]);
        }
        lines[..count].Sort(places[..count]);
        foreach (ref var vertex in vertices)
        {
            var at = vertex.Position[axis];
            if (fromEnd ? at >= cut : at <= cut)
                continue;
            var line = 0;
            while (line < count - 2 && lines[line + 1] <= cut)
                line++;
            var span = lines[line + 1] - lines[line];
            vertex.Position[axis] = cut;
            vertex.Place[axis] = span <= 0 ? places[line] : float.Lerp(places[line], places[line + 1], (cut - lines[line]) / span);
        }
    }

    /// <summary>A fan round its hub. Corners count as half way between the edges, also in a long rectangle.</summary>
    public static void Round(MeshBuilder mesh, RectArea area, Sprite sprite, Colour colour, RoundFill fill, float amount, bool clockwise)
    {
        if (!(amount >= SmallestFill))
            return;
        if (amount >= 1)
        {
            Plain(mesh, area, sprite, colour, withOwnMesh: false);
            return;
        }
        Outside(area, sprite, out var left, out var bottom, out var right, out var top);
        var (centre, from, whole) = fill;
        var reach = Vector2.Max(centre, Vector2.One - centre);
        var start = clockwise ? from : from + whole * (1 - amount);
        var end = start + whole * amount;
        var hub = Point(centre);
        var last = Point(Edge(start));
        // Stops at each corner of the square on the way.
        Span<float> corners = stackalloc float[5];
        var count = 0;
        foreach (var corner in (ReadOnlySpan<Vector2>)[Vector2.One, Vector2.UnitX, Vector2.Zero, Vector2.UnitY])
        {
            if (corner == centre)
                continue;
            var away = (corner - centre) / reach;
            var angle = MathF.Atan2(away.X, away.Y) / MathF.Tau;
            while (angle <= start + 1e-5f)
                angle++;
            if (angle < end - 1e-5f)
                corners[count++] = angle;
        }
        corners[..count].Sort();
        corners[count++] = end;
        foreach (var angle in corners[..count])
        {
            var next = Point(Edge(angle));
            mesh.Triangle(hub, last, next);
            last = next;
        }

        int Point(Vector2 part)
        {
            var place = sprite.OuterPlace;
            var position = new Vector2(float.Lerp(left, right, part.X), float.Lerp(bottom, top, part.Y));
            return mesh.Add(position, colour.ToBytes(), new Vector2(float.Lerp(place.X, place.Z, part.X), float.Lerp(place.Y, place.W, part.Y)));
        }

        Vector2 Edge(float turns)
        {
            var (x, y) = MathF.SinCos(turns * MathF.Tau);
            (x, y) = (x * reach.X, y * reach.Y);
            var far = float.MaxValue;
            if (MathF.Abs(x) > 1e-6f)
                far = Math.Min(far, ((x > 0 ? 1 : 0) - centre.X) / x);
            if (MathF.Abs(y) > 1e-6f)
                far = Math.Min(far, ((y > 0 ? 1 : 0) - centre.Y) / y);
            return Vector2.Clamp(centre + new Vector2(x, y) * far, Vector2.Zero, Vector2.One);
        }
    }

    private static void Own(MeshBuilder mesh, RectArea area, Sprite sprite, Colour colour, Vector2[] points, ushort[] triangles)
    {
        var (start, place, size) = (mesh.Count, sprite.OuterPlace, sprite.Pixels.Size / sprite.PixelsPerUnit);
        foreach (var point in points)
        {
            var part = point / size;
            mesh.Add(new Vector2(area.X, area.Y) + part * area.Size, colour, new Vector2(float.Lerp(place.X, place.Z, part.X), float.Lerp(place.Y, place.W, part.Y)));
        }
        for (var i = 0; i + 2 < triangles.Length; i += 3)
            mesh.Triangle(start + triangles[i], start + triangles[i + 1], start + triangles[i + 2]);
    }

    private static void Grid(MeshBuilder mesh, Colour colour, ReadOnlySpan<float> x, ReadOnlySpan<float> u, ReadOnlySpan<float> y, ReadOnlySpan<float> v, bool withMiddle)
    {
        var (start, paint, columns) = (mesh.Count, colour.ToBytes(), x.Length);
        for (var row = 0; row < y.Length; row++)
        {
            for (var column = 0; column < columns; column++)
                mesh.Add(new Vector2(x[column], y[row]), paint, new Vector2(u[column], v[row]));
        }
        for (var row = 0; row < y.Length - 1; row++)
        {
            for (var column = 0; column < columns - 1; column++)
            {
                if (!withMiddle && row == 1 && column == 1 || x[column + 1] - x[column] <= 0 || y[row + 1] - y[row] <= 0)
                    continue;
                var corner = start + row * columns + column;
                mesh.Quad(corner, corner + columns, corner + columns + 1, corner + 1);
            }
        }
    }

    private static void Outside(RectArea area, Sprite sprite, out float left, out float bottom, out float right, out float top)
    {
        var size = sprite.Size;
        var (wide, high) = (size.X <= 0 ? 1 : area.Width / size.X, size.Y <= 0 ? 1 : area.Height / size.Y);
        (left, right) = (area.X + sprite.Padding.Left * wide, area.X + area.Width - sprite.Padding.Right * wide);
        (bottom, top) = (area.Y + sprite.Padding.Bottom * high, area.Y + area.Height - sprite.Padding.Top * high);
    }
}
