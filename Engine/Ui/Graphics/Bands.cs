using System.Numerics;

namespace Engine;

/// <summary>Slanted bands across its box, cut off at the edges: the ground of menus.</summary>
public class Bands : Graphic
{
    [Stored] private float ownWidth = 70, ownGap = 110, ownSlant = .5f, ownShift;

    public float width { get => ownWidth; set => Set(ref ownWidth, value); }
    public float gap { get => ownGap; set => Set(ref ownGap, value); }

    /// <summary>Units to the right for each unit up.</summary>
    public float slant { get => ownSlant; set => Set(ref ownSlant, value); }

    /// <summary>Moves all bands to the right; they return after a width and a gap.</summary>
    public float shift { get => ownShift; set => Set(ref ownShift, value); }

    public Bands() => takesPointers = false;

    protected override Colour DefaultColour => Colour.White.WithAlpha(.1f);

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var area = Area;
        var step = ownWidth + ownGap;
        if (area.Width <= 0 || area.Height <= 0 || ownWidth <= 0 || step < 1 || Sprite.White is not { } white)
            return;
        mesh.Use(white);
        var place = (new Vector2(white.OuterPlace.X, white.OuterPlace.Y) + new Vector2(white.OuterPlace.Z, white.OuterPlace.W)) / 2;
        var paint = colour.ToBytes();
        // How far right a point lies once the slant is taken out.
        var lean = area.Height * ownSlant;
        float first = Math.Min(0, -lean), last = area.Width + Math.Max(0, -lean);
        Span<Vector2> shape = stackalloc Vector2[8], cut = stackalloc Vector2[8];
        for (var left = first + (ownShift % step + step) % step - step; left < last; left += step)
        {
            shape[0] = Vector2.Zero;
            shape[1] = new Vector2(0, area.Height);
            shape[2] = area.Size;
            shape[3] = new Vector2(area.Width, 0);
            var count = Keep(shape[..4], cut, left, 1);
            count = Keep(cut[..count], shape, left + ownWidth, -1);
            if (count < 3)
                continue;
            var start = mesh.Count;
            for (var i = 0; i < count; i++)
                mesh.Add(shape[i] + area.Minimum, paint, place);
            for (var i = 2; i < count; i++)
                mesh.Triangle(start, start + i - 1, start + i);
        }
    }

    /// <summary>The part of a shape on one side of a slanted line.</summary>
    private int Keep(ReadOnlySpan<Vector2> shape, Span<Vector2> kept, float line, float side)
    {
        var count = 0;
        for (var i = 0; i < shape.Length; i++)
        {
            Vector2 from = shape[i], to = shape[(i + 1) % shape.Length];
            float before = (from.X - from.Y * ownSlant - line) * side, after = (to.X - to.Y * ownSlant - line) * side;
            if (before >= 0)
                kept[count++] = from;
            if (before >= 0 != after >= 0)
                kept[count++] = Vector2.Lerp(from, to, before / (before - after));
        }
        return count;
    }

    private void Set(ref float field, float value)
    {
        if (field == value || !float.IsFinite(value))
            return;
        field = value;
        MarkVertices();
    }
}
