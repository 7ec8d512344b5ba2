using Engine;

namespace Content.Panels;

/// <summary>Shows the pictures of a player, before them a still, and why there are none.</summary>
public sealed class FilmScreen : Component
{
    [Needed] public VideoPlayer player = null!;
    [Needed] public Photo photo = null!;
    [Needed] public SceneObject problem = null!;

    private Texture? still;

    protected override void CreateHook() => still = Host.Resources.Get<Texture>(PictureFiles.Still);

    protected override void FrameHook()
    {
        photo.texture = player.Texture ?? still;
        problem.Active = player.Error.Length > 0;
    }
}
