using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>What every popup has: a cross, and the dimmed screen beside it.</summary>
public class PopupNodes : UiDataStorageNodePanel
{
    public readonly UiDataStorageNodeButton close = new() { pressedSound = UiSoundManager.ButtonSound.None };
    public readonly UiDataStorageNodeButton beside = new() { pressedSound = UiSoundManager.ButtonSound.None };
}

/// <summary>A frame over the dimmed screen. A tap beside it closes it.</summary>
public abstract class PopupPage<TNodes>(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList)
    : TourPage<TNodes>(scene, data, secondaryDataList) where TNodes : PopupNodes
{
    public override void Begin()
    {
        if (!CanBeLeft)
            return;
        Nodes.close.pressedAction += () => Tour.Back();
        Nodes.beside.pressedAction += () => Tour.Back();
    }
}
