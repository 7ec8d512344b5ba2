using Halvik.Ui;

namespace Template;

public class UiDataPanelIdleMainMenuSurvey : UiDataStorageNodePanel
{
    public UiDataStorageNodeText surveyTitleText = new(), surveyBodyText = new(), surveyButtonText = new();
    public UiDataStorageNodeNumberText surveyRewardText = new();
    public UiDataStorageNodeButton surveyButton = new();
}
