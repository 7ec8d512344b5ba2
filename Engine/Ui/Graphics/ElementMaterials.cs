namespace Engine;

/// <summary>Looks that elements of the interface can take without leaving the common draw call.</summary>
public static class ElementMaterials
{
    private const string TopName = "top", BottomName = "bottom";

    /// <summary>Without colour, for what is switched off.</summary>
    public static readonly Material Greyscale = new("Greyscale");

    /// <summary>Adds its light to what lies below.</summary>
    public static readonly Material Glow = new("Glow") { Blend = Blend.Additive };

    /// <summary>Runs from one colour at the top of the element to another at its bottom.</summary>
    public static Material Gradient(Colour top, Colour bottom)
    {
        var material = new Material("Gradient");
        material.Set(TopName, top);
        material.Set(BottomName, bottom);
        return material;
    }

    internal static VertexLook LookOf(Material? material) =>
        material is null ? VertexLook.Ordinary : ReferenceEquals(material, Greyscale) ? VertexLook.Grey : material.Blend == Blend.Additive ? VertexLook.Additive : VertexLook.Ordinary;

    /// <summary>The gradient goes into the vertices' colours.</summary>
    internal static void Paint(Material? material, MeshBuilder mesh, RectArea area)
    {
        if (material is null || !material.Has(TopName))
            return;
        Colour top = material.Colour(TopName), bottom = material.Colour(BottomName);
        foreach (ref var vertex in mesh.Vertices)
        {
            // Outlines of letters stay as they are; only they drop.
            if (vertex.Kind >= VertexKind.Letter && vertex.Second > 0)
                continue;
            var part = area.Height <= 0 ? 0 : Math.Clamp((vertex.Position.Y - area.Y) / area.Height, 0, 1);
            var own = vertex.Colour;
            var mixed = Colour.Mix(bottom, top, part) * new Colour((own & 255) / 255f, (own >> 8 & 255) / 255f, (own >> 16 & 255) / 255f, (own >> 24) / 255f);
            vertex.Colour = mixed.ToBytes();
        }
    }
}
