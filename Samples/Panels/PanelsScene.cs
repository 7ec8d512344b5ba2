using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Panels that need no game behind them. Each stands alone in a scene called panels-NAME.</summary>
public static class PanelsScene
{
    /// <summary>A new page gets a line here.</summary>
    public static void Register()
    {
        PictureFiles.Register();
        Page<ShapeBookPage, ShapeBookNodes>("shapes", "Every shape of the interface in all its states", ShapeBookTree.Build);
        Page<PicturesPage, PicturesNodes>("pictures", "Pictures that move and change: effects, sequences, a film, a toy tank and a phone with a notch", PicturesTree.Build);
    }

    private static void Page<TPage, TNodes>(string name, string description, Func<TNodes, SceneObject> build)
        where TPage : SamplePage<TNodes> where TNodes : UiDataStorageNodePanel, new()
    {
        var panel = "panel-" + name;
        PanelScenes.Register(panel, "", build);
        Host.Scenes.Register("panels-" + name, description, () => new SceneObject("Panels")
        {
            new PanelsInitialiser { open = ui => ui.Load(panel, new DefaultAsynchronousOperation<TPage>(static page => page.Begin())) },
        }, SceneData.In("panels"));
    }
}
