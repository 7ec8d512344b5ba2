/*
 * Registers four photos under keys made from a member's number, and makes boxes that show them.
 * Register and Standing meet only in the key that Name builds, so both must keep to the numbers 0
 * to 3. Models are built inside the registered delegates, not during Register.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Photos of those who wait in the next base: the sergeant, and soldiers in its white and blue.</summary>
public static class SummitCrew
{
    private static readonly FigureDress dress = new()
    {
        headgear = Colour.Hex("#FFFFFF"), shirt = Colour.Hex("#5ABDFF"), trousers = Colour.Hex("#EEF3F9"), pack = Colour.Clear,
    };

    private static readonly FigurePose waving = new() { Nod = -4, Look = 10, LeftArm = new(14, 138, 20), RightArm = new(4, 34, 30), LeftLeg = new(0, 7), RightLeg = new(0, 7) };

    /// <summary>
    /// The arms of the waving pose exchanged, with the head turned the other way.
    /// </summary>
    private static readonly FigurePose beckoning = new() { Nod = -8, Look = -12, LeftArm = new(4, 34, 30), RightArm = new(14, 138, 20), LeftLeg = new(0, 7), RightLeg = new(0, 7) };

    public static void Register()
    {
        Register(0, static () => Sergeant.Model(TutorialCharacter.Pose.pose_01));
        Register(1, static () => Soldier(Cheerer.ArmsUp, 0));
        Register(2, static () => Soldier(beckoning, 1));
        Register(3, static () => Soldier(waving, 0));
    }

    /// <param name="member">The sergeant is 0, his soldiers are 1 to 3.</param>
    public static Box Standing(int member, Rect place) => ShownPhoto.Of(Name(member), place);

    /// <summary>
    /// Member 2 becomes "Photos/Summit crew 2"; a number outside 0 to 3 gives a key that Register
    /// never fills.
    /// </summary>
    private static string Name(int member) => $"Photos/Summit crew {member}";

    /// <summary>
    /// If the studio returns null, the plain soldier sprite takes the photo's place.
    /// </summary>
    private static void Register(int member, Func<SceneObject> model) => Host.Resources.Register(
        Name(member), () => PhotoStudio.Take(model(), new(0, 1.7f, 0), 1.95f, 390, 480, Angles.Turn(6, 196), 8, PhotoStudio.IntoTheSun) ?? Sprite.Find("soldier")!);

    private static SceneObject Soldier(FigurePose pose, int skin) => new("Soldier")
    {
        new Figure { dress = dress, skin = Figure.Skins[skin] }, new StandsStill { pose = pose },
    };
}
