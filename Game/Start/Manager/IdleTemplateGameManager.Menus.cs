using Engine;

namespace Template;

/// <summary>The screens that any part of the game may ask for.</summary>
public abstract partial class IdleTemplateGameManager
{
    /// <summary>Whole days since the first start, for reports.</summary>
    public int DaysSinceFirstBoot => Math.Max(0, (int)(Host.Clock.Local - FirstBootDate).TotalDays);

    /// <summary>Where gems are sold.</summary>
    public void ShowIapStorePanel() => Host.Log.Info("The store was asked for.");

    /// <summary>Shows some content under a title, unless another popup is open. The action follows when the player closes it.</summary>
    public bool ShowPopup(string title, SceneObject content, Action? closed = null) => false;
}
