namespace Engine;

/// <summary>Looks that elements of the interface can take without leaving the common draw call.</summary>
public static class ElementMaterials
{
    // Game code writes these names on copies of its own.
    private const string GreyName = "_Grey", FirstName = "_Color", SecondName = "_SecondaryColor", DirectionName = "_Orientation";

    /// <summary>Without colour, for what is switched off.</summary>
    public static readonly Material Greyscale = MakeGreyscale();

    /// <summary>Large faces of one colour, or of a few that run into each other, are drawn by a program of their own that reads no picture. Sheets choose it by themselves.</summary>
    public static readonly Material Plain = new("Plain");

    /// <summary>The same for large plates and frames, whose program reads one picture only.</summary>
    public static readonly Material Faces = new("Faces");

    /// <summary>Adds its light to what lies below.</summary>
    public static readonly Material Glow = new("Glow") { Blend = Blend.Additive };

    /// <summary>Only the shape of a picture, in the element's own colour.</summary>
    public static readonly Material Silhouette = new("Silhouette");

    /// <summary>Runs from one colour at the top of the element to another at its bottom, or from left to right.</summary>
    public static Material Gradient(Colour first, Colour second, bool across = false)
    {
        var material = new Material("Gradient");
        material.Set(FirstName, first);
        material.Set(SecondName, second);
        material.Set(DirectionName, across ? 1 : 0);
        return material;
    }

    private static Material MakeGreyscale()
    {
        var material = new Material("Greyscale");
        material.Set(GreyName, 1);
        return material;
    }

    internal static VertexLook LookOf(Material? material)
    {
        if (material is null)
            return VertexLook.Ordinary;
        if (ReferenceEquals(material, Silhouette))
            return VertexLook.Silhouette;
        return material.Number(GreyName) > 0 ? VertexLook.Grey : material.Blend == Blend.Additive ? VertexLook.Additive : VertexLook.Ordinary;
    }

    /// <summary>The gradient goes into the vertices' colours.</summary>
    internal static void Paint(Material? material, MeshBuilder mesh, RectArea area)
    {
        if (material is null || material.Shader is not null || !material.Has(SecondName))
            return;
        Colour first = material.Colour(FirstName), second = material.Colour(SecondName);
        var across = material.Number(DirectionName) > 0;
        foreach (ref var vertex in mesh.Vertices)
        {
            // Outlines of letters stay as they are; only they drop.
            if (vertex.Kind >= VertexKind.Letter && vertex.Second > 0)
                continue;
            var part = across
                ? area.Width <= 0 ? 0 : (vertex.Position.X - area.X) / area.Width
                : area.Height <= 0 ? 0 : 1 - (vertex.Position.Y - area.Y) / area.Height;
            var own = vertex.Colour;
            var mixed = Colour.Mix(first, second, Math.Clamp(part, 0, 1)) * new Colour((own & 255) / 255f, (own >> 8 & 255) / 255f, (own >> 16 & 255) / 255f, (own >> 24) / 255f);
            vertex.Colour = mixed.ToBytes();
        }
    }
}
