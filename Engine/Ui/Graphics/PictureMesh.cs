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

/// <summary>The shapes that pictures are made of. Every image element builds its mesh from these.</summary>
public static class PictureMesh
{
    /// <summary>The largest rectangle of the sprite's proportions, in the middle of the area.</summary>
    public static RectArea KeepProportions(RectArea area, Vector2 size)
    {
        if (size.X <= 0 || size.Y <= 0 || area.Width <= 0 || area.Height <= 0)
            return area;
        var fitted = size * Math.Min(area.Width / size.X, area.Height / size.Y);
        return new RectArea(area.Centre - fitted / 2, fitted);
    }

    /// <summary>The whole sprite stretched over the area.</summary>
    public static void Plain(MeshBuilder mesh, RectArea area, Sprite sprite, Colour colour)
    {
        if (sprite.OwnMesh is { } own)
        {
            Own(mesh, area, sprite, colour, own.Points, own.Triangles);
            return;
        }
        Span<float> x = stackalloc float[2], y = stackalloc float[2];
        Outside(area, sprite, out x[0], out y[0], out x[1], out y[1]);
        var place = sprite.OuterPlace;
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
    internal static float BorderScale(RectArea area, Sprite sprite, float wanted = 1)
    {
        var smallest = sprite.SmallestSize * wanted;
        return wanted * Math.Min(1, Math.Min(Part(area.Width, smallest.X), Part(area.Height, smallest.Y)));

        static float Part(float room, float wanted) => wanted <= 0 ? 1 : Math.Max(0, room) / wanted;
    }

    /// <summary>Repeats the sprite from the lower left corner; the last ones are cut.</summary>
    public static void Tiled(MeshBuilder mesh, RectArea area, Sprite sprite, Colour colour, float scale = 1)
    {
        var tile = sprite.Size * scale;
        if (tile.X <= 0 || tile.Y <= 0 || area.Width <= 0 || area.Height <= 0)
            return;
        // A tiny tile on a huge area would fill the memory.
        while (area.Width / tile.X * (area.Height / tile.Y) > MeshBuilder.Limit / 8)
            tile *= 2;
        var place = sprite.OuterPlace;
        var paint = colour.ToBytes();
        for (var y = 0f; y < area.Height - 1e-3f; y += tile.Y)
        {
            for (var x = 0f; x < area.Width - 1e-3f; x += tile.X)
            {
                var part = new Vector2(Math.Min(1, (area.Width - x) / tile.X), Math.Min(1, (area.Height - y) / tile.Y));
                var corner = new Vector2(area.X + x, area.Y + y);
                mesh.Rectangle(corner, corner + part * tile, paint, new Vector4(
                    place.X, place.Y, place.X + (place.Z - place.X) * part.X, place.Y + (place.W - place.Y) * part.Y));
            }
        }
    }

    /// <summary>Shows a part of the picture, 0 to 1.</summary>
    public static void Filled(MeshBuilder mesh, RectArea area, Sprite sprite, Colour colour, FillDirection direction, float amount, bool clockwise = true)
    {
        amount = Math.Clamp(amount, 0, 1);
        if (!(amount > 0))
            return;
        if (direction >= FillDirection.Round && amount < 1)
        {
            Round(mesh, area, sprite, colour, direction, amount, clockwise);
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

    /// <summary>A fan round the centre. Corners count as half way between the edges, also in a long rectangle.</summary>
    private static void Round(MeshBuilder mesh, RectArea area, Sprite sprite, Colour colour, FillDirection direction, float amount, bool clockwise)
    {
        Outside(area, sprite, out var left, out var bottom, out var right, out var top);
        // Angles run clockwise from the top, in turns.
        var (centre, from, whole) = direction switch
        {
            FillDirection.RoundBottom => (new Vector2(.5f, 0), -.25f, .5f),
            FillDirection.RoundCorner => (Vector2.Zero, 0f, .25f),
            _ => (new Vector2(.5f), 0f, 1f),
        };
        var start = clockwise ? from : from + whole * (1 - amount);
        var end = start + whole * amount;
        var hub = Point(centre);
        var last = Point(Edge(centre, start));
        // Stops at each corner of the square on the way.
        Span<float> corners = stackalloc float[5];
        var count = 0;
        foreach (var corner in (ReadOnlySpan<Vector2>)[Vector2.One, Vector2.UnitX, Vector2.Zero, Vector2.UnitY])
        {
            if (corner == centre)
                continue;
            var away = corner - centre;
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
            var next = Point(Edge(centre, angle));
            mesh.Triangle(hub, last, next);
            last = next;
        }

        int Point(Vector2 part)
        {
            var place = sprite.OuterPlace;
            var position = new Vector2(float.Lerp(left, right, part.X), float.Lerp(bottom, top, part.Y));
            return mesh.Add(position, colour.ToBytes(), new Vector2(float.Lerp(place.X, place.Z, part.X), float.Lerp(place.Y, place.W, part.Y)));
        }

        static Vector2 Edge(Vector2 centre, float turns)
        {
            var (x, y) = MathF.SinCos(turns * MathF.Tau);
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
