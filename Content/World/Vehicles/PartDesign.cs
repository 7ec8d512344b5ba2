using System.Numerics;

namespace Content;

/// <summary>
/// A piece of a machine that moves on its own: a wheel, a turret, a rotor. Its pivot lies in the measures of the
/// piece it sits on. All machines look along +z.
/// </summary>
public sealed record PartDesign(string Name, Vector3 Pivot, Action<Spot> Shape)
{
    public PartDesign[] Parts { get; init; } = [];

    /// <summary>Everything in one piece, for things that only stand there.</summary>
    public void Assemble(Spot spot)
    {
        var here = spot.At(Pivot.X, Pivot.Y, Pivot.Z);
        Shape(here);
        foreach (var part in Parts)
            part.Assemble(here);
    }
}
