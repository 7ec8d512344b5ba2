using System.Numerics;

namespace Engine;

/// <summary>Changes the finished mesh of the graphics beside it.</summary>
public abstract class MeshEffect : Component
{
    public abstract void Change(MeshBuilder mesh, Graphic graphic);

    /// <summary>Call it after every change of a value.</summary>
    protected void MarkGraphic()
    {
        if (!HasObject)
            return;
        foreach (var part in Object.Components)
            (part as Graphic)?.MarkVertices();
    }

    protected void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        MarkGraphic();
    }

    protected override void EnableHook() => MarkGraphic();
    protected override void DisableHook() => MarkGraphic();
    protected override void AnimatedHook() => MarkGraphic();
}

/// <summary>The same shape once more behind it, moved and in one colour.</summary>
public class MeshShadow : MeshEffect
{
    [field: Stored] public Colour colour { get; set => Set(ref field, value); } = new(0, 0, 0, .5f);
    [field: Stored] public Vector2 distance { get; set => Set(ref field, value); } = new(1, -1);

    public override void Change(MeshBuilder mesh, Graphic graphic) =>
        mesh.AddBehind(mesh.Vertices.ToArray(), mesh.Triangles.ToArray(), distance, colour);
}

/// <summary>The shape behind itself in four directions.</summary>
public class MeshOutline : MeshShadow
{
    public override void Change(MeshBuilder mesh, Graphic graphic)
    {
        var (vertices, triangles) = (mesh.Vertices.ToArray(), mesh.Triangles.ToArray());
        foreach (var side in (ReadOnlySpan<Vector2>)[new(1, 1), new(1, -1), new(-1, -1), new(-1, 1)])
            mesh.AddBehind(vertices, triangles, distance * side, colour);
    }
}

/// <summary>Leans the element: the top moves right, or the right side up.</summary>
public class MeshSkew : MeshEffect
{
    /// <summary>Units that the upper edge moves to the right.</summary>
    [field: Stored] public float across { get; set => Set(ref field, value); }

    /// <summary>Units that the right edge moves up.</summary>
    [field: Stored] public float up { get; set => Set(ref field, value); }

    public override void Change(MeshBuilder mesh, Graphic graphic)
    {
        var area = graphic.Area;
        if (area.Width <= 0 || area.Height <= 0)
            return;
        foreach (ref var vertex in mesh.Vertices)
        {
            var part = (vertex.Position - area.Centre) / area.Size;
            vertex.Position += new Vector2(part.Y * across, part.X * up);
        }
    }
}
