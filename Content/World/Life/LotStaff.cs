using Engine;

namespace Content;

/// <summary>
/// Somebody who belongs to a lot and never leaves it: a judge with a flag, a nurse, a mechanic. Each stands beside the way of
/// the trainees, and wears what neither recruits nor soldiers wear.
/// </summary>
public static class LotStaff
{
    public static SceneObject Stands(string role, FigureDress dress, float x, float z, float yaw, AnimationClip manner, Mesh? held = null) =>
        Residents.Stands(role, FigureKind.Instructor, dress, x, z, yaw, manner, held, LotDesign.Ground);

    public static FigureDress Dress(string headgear, string shirt, string trousers) =>
        new() { headgear = Colour.Hex(headgear), shirt = Colour.Hex(shirt), trousers = Colour.Hex(trousers), pack = Colour.Clear };
}
