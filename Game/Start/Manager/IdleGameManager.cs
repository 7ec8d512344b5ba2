using Halvik;
using Halvik.AssetManagement;
using Template;

namespace Game;

/// <summary>This game's manager: the idle economy with the base by the sea.</summary>
public partial class IdleGameManager : IdleTemplateGameManager
{
    public override void OnLoadSceneAssets(AssetManager.IHandle parentHandle)
    {
        base.OnLoadSceneAssets(parentHandle);
        AssetManager.LoadAssetScene("IdleGame_03", new DefaultAsynchronousOperation<SceneManager.IScene>(), parentHandle: parentHandle);
    }
}
