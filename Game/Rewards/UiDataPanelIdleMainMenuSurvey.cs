using Halvik.Ui;

namespace Template;

public class UiDataPanelIdleMainMenuSurvey : UiDataStorageNodePanel
{
    public UiDataStorageNodeText surveyTitleText = new(), surveyBodyText = new(), surveyButtonText = new();
    public UiDataStorageNodeNumberText surveyRewardText = new();
    public UiDataStorageNodeButton surveyButton = new();

    /// <summary>A question can be refused; a reward is only taken.</summary>
    public UiDataStorageNodeEnable surveyLaterEnable = new();
}
