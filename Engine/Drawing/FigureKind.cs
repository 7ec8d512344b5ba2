namespace Engine;

public enum Headgear { Bare, Helmet, Hair, Cap, Ponytail }

/// <summary>
/// The shape of a kind of person: a body, something on the head, and whatever is added to its parts.
/// Crowd kinds are drawn by the hundred in one call of their own; others share the call of all moving pieces.
/// </summary>
public sealed class FigureKind(string name, Headgear headgear, bool crowd = false)
{
    public static readonly FigureKind Soldier = new("Soldier", Headgear.Helmet, crowd: true);
    public static readonly FigureKind Civilian = new("Civilian", Headgear.Hair, crowd: true);
    public static readonly FigureKind Instructor = new("Instructor", Headgear.Cap);

    private static readonly Lazy<Mesh> hull = new(FigureShapes.Hull);

    private readonly List<(FigurePart Part, Action<Modeller> Make)> extras = [];
    private Mesh? near, far;

    public string Name { get; } = name;
    public bool Crowd { get; } = crowd;

    /// <summary>About a thousand triangles, with a face and hands, for a close camera.</summary>
    public Mesh Near => near ??= Build(detailed: true);

    /// <summary>As few triangles as still read as a person.</summary>
    public Mesh Far => far ??= Build(detailed: false);

    /// <summary>The few corners that a person's shadow needs.</summary>
    internal static Mesh ShadowHull => hull.Value;

    /// <summary>Adds a hat, a mask, a tail. The modeller stands at the part's joint, in units of the model.</summary>
    public FigureKind With(FigurePart part, Action<Modeller> make)
    {
        if (near is not null || far is not null)
            throw new InvalidOperationException($"'{Name}' has been drawn already. Add its parts where the kind is defined.");
        extras.Add((part, make));
        return this;
    }

    private Mesh Build(bool detailed)
    {
        var mesh = new Mesh();
        if (detailed)
            FigureShapes.Detailed(mesh, headgear);
        else
            FigureShapes.Simple(mesh, headgear);
        foreach (var (part, make) in extras)
            FigureShapes.Part(mesh, part, make);
        return mesh.Finish();
    }
}
