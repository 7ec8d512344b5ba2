using Halvik.Ui;

namespace Template;

/// <summary>The daily rewards, which the main screen and the game's menus both show.</summary>
public class UiDataPanelIdleMainMenuShared : UiDataStorageNodePanel
{
    public UiDataStorageNodeSelectorToggle dailyRVSlideAnimSelector = new() { state = UiDataStorageNodeSelectorToggle.State.Off };
    public UiDataStorageNodeSelectorToggle dailyRVNotifyAnimSelector = new() { state = UiDataStorageNodeSelectorToggle.State.Off };
    public UiDataStorageNodeEnable usingDailyRewardsEnable = new();
}
