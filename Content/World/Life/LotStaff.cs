using Engine;

namespace Content;

/// <summary>
/// Somebody who belongs to a lot and never leaves it: a judge with a flag, a nurse, a mechanic. Each stands beside the way of
/// the trainees, and wears what neither recruits nor soldiers wear.
/// </summary>
public static class LotStaff
{
    private sealed record Post(string Role, FigureDress Dress, float X, float Z, float Yaw, AnimationClip Manner, Func<Mesh>? Held = null);

    private static readonly Dictionary<string, Post> posts = new()
    {
        ["Area_ObstacleCourse"] = new("Timekeeper", Dress("F0583E", "FFF4DC", "3C8FE0"), 9.2f, -4.4f, 215, Clips.CheckWatch),
        ["Area_Battlefield"] = new("Umpire", Dress("FFC637", "FFF4DC", "495268"), 9.1f, -4.6f, 230, Clips.Guide),
        ["Area_Jungle"] = new("Guide", Dress("D2965A", "F0DDB6", "A26A3C"), 9.2f, -4.4f, 215, Clips.HandsOnHips),
        ["Area_CannonRange"] = new("Gunner", Dress("495268", "F0583E", "495268"), 9.1f, -4.5f, 230, Clips.CoverEars),
        ["Area_HMGRange"] = new("Range officer", Dress("FF8F3A", "FF8F3A", "F2E4C8"), 9.3f, -4.5f, 225, Clips.HandsBehind),
        ["Area_Gas"] = new("Chemist", Dress("FFF4DC", "FFF4DC", "B4C0D0"), 9.1f, -4.5f, 225, Clips.Talk),
        ["Area_Tanks"] = new("Mechanic", Dress("3C8FE0", "3C8FE0", "2F5F9C"), 9.4f, -4.9f, 225, Clips.Hammer, () => HeldThings.Hammer.Mesh),
        ["Area_Snow"] = new("Ski instructor", Dress("8A6CDA", "8A6CDA", "33303F"), 9.1f, -4.5f, 225, Clips.Shiver),
        ["Area_Sand"] = new("Mechanic", Dress("FF8F3A", "3C8FE0", "495268"), 9.4f, -4.9f, 225, Clips.Hammer, () => HeldThings.Hammer.Mesh),
        ["Area_Grenade"] = new("Instructor", Dress("F0583E", "F0583E", "F2E4C8"), 9.2f, -4.5f, 225, Clips.CoverEars),
        ["Area_Water"] = new("Lifeguard", Dress("F0583E", "FFC637", "F0583E"), 9.2f, -4.6f, 225, Clips.Look),
        ["Area_Parachute"] = new("Jump master", Dress("3C8FE0", "FFF4DC", "3C8FE0"), 9, -4.5f, 225, Clips.Guide),
        ["Area_Jetpack"] = new("Engineer", Dress("FFF4DC", "5AA9E6", "495268"), 9.2f, -4.5f, 225, Clips.Talk),
        ["Area_SpecOps"] = new("Commander", Dress("33303F", "7E8AA6", "33303F"), 9.1f, -4.5f, 225, Clips.HandsBehind),
    };

    /// <summary>None for lots that bring an instructor of their own.</summary>
    public static SceneObject? For(string lot) => posts.TryGetValue(lot, out var post)
        ? Residents.Stands(post.Role, FigureKind.Instructor, post.Dress, post.X, post.Z, post.Yaw, post.Manner, post.Held?.Invoke(), LotDesign.Ground)
        : null;

    private static FigureDress Dress(string headgear, string shirt, string trousers) =>
        new() { headgear = Colour.Hex(headgear), shirt = Colour.Hex(shirt), trousers = Colour.Hex(trousers), pack = Colour.Clear };
}
