using Engine;

namespace Content;

/// <summary>A photo of one of the base's own soldiers, arms up, for whoever has reached something.</summary>
public static class Cheerer
{
    private const string Path = "Photos/Cheering soldier";

    public static readonly FigurePose ArmsUp = new()
    {
        Nod = -10, LeftArm = new(14, 146, 12), RightArm = new(14, 132, 22), LeftLeg = new(0, 9), RightLeg = new(0, 9),
    };

    /// <summary>Taken when it is first needed.</summary>
    public static Sprite? Photo => Host.Resources.Get<Sprite>(Path);

    public static void Register() => Host.Resources.Register(Path, static () => Take() ?? Sprite.Find("soldier")!);

    private static Sprite? Take()
    {
        var picture = Host.Resources.Get<Material>(Uniforms.MaterialPath)!.Texture(Uniforms.Picture)!;
        var soldier = new SceneObject("Cheering soldier") { new Figure { dress = Uniforms.Cut(new(), picture, 0) }, new StandsStill { pose = ArmsUp } };
        return PhotoStudio.Take(soldier, new(0, 1.7f, 0), 1.95f, 260, 320, Angles.Turn(6, 200), 6, PhotoStudio.IntoTheSun);
    }
}
