using Engine;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Shows the pictures of a player, before them a still. If there are none it says why, and one may try again.</summary>
public sealed class FilmScreen : Component
{
    [Needed] public VideoPlayer player = null!;
    [Needed] public Photo photo = null!;
    [Needed] public SceneObject problem = null!;
    [Needed] public UiDataStorageNodeEnable waits = null!;

    private Texture? still;

    protected override void CreateHook() => still = Host.Resources.Get<Texture>(PictureFiles.Still);

    protected override void FrameHook()
    {
        photo.texture = player.Texture ?? still;
        var fails = player.Error.Length > 0;
        if (fails == problem.Active)
            return;
        problem.Active = fails;
        if (fails)
            waits.enabledSelf.Value = true;
    }
}
