using Halvik.NotificationManagement;

namespace Halvik.Ui;

public class ScreenHasBecomeOccludedByUiNotification : INotification;

public class ScreenHasStoppedBeingOccludedByUiNotification : INotification;

public class NotificationUiPanel(UiManager.Panel panel, NotificationUiPanel.State panelState) : INotification
{
    public readonly UiManager.Panel Panel = panel;
    public readonly State PanelState = panelState;

    public enum State
    {
        Opened = 0,
        Closed = 1,
    }
}

/// <summary>A button was pressed that nobody listens to.</summary>
public class UiButtonNotification(UiDataStorageNodeButton data) : BaseNotification
{
    public readonly UiDataStorageNodeButton Data = data;
}

/// <summary>A tick box has changed that nobody listens to.</summary>
public class UiToggleNotification(UiDataStorageNodeToggle data, bool ticked) : BaseNotification
{
    public readonly UiDataStorageNodeToggle Data = data;
    public readonly bool Ticked = ticked;
}

/// <summary>Something was typed that nobody listens to.</summary>
public class UiInputNotification(UiDataStorageNodeInput data) : BaseNotification
{
    public readonly UiDataStorageNodeInput Data = data;
}
