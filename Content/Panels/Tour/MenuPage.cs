using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>A full menu below the strip, which shows what the player owns.</summary>
public abstract class MenuPage<TNodes>(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList)
    : TourPage<TNodes>(scene, data, secondaryDataList) where TNodes : MenuNodes
{
    public override void Begin()
    {
        Nodes.close.pressedAction += () => Tour.Back();
        Nodes.settings.pressedAction += () => Tour.Open("settings");
        Nodes.Show(Tour.Purse, counts: false);
    }

    public override void ShowPurse() => Nodes.Show(Tour.Purse);
}
