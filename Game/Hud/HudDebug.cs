#if DEVELOPMENT
using Halvik;

namespace Game;

/// <summary>Hides buttons for screenshots, and opens popups that otherwise come only after days.</summary>
internal sealed class HudDebug(IdleGameManager game)
{
    [DebugManager.Option("Player", order: 0)]
    public string Player => game.DebugInfoText;

    [DebugManager.Option("Buttons and offers", order: 1)]
    public bool ShowsButtons { get => game.ShowUIButtons; set => game.ShowUIButtons = value; }

    [DebugManager.Option("Community", DebugManager.OptionFlag.CloseWhenPressed, order: 2)]
    public void InviteToCommunity() => game.DebugForceDiscordDialog = true;

    [DebugManager.Option("Review", DebugManager.OptionFlag.CloseWhenPressed, order: 3)]
    public void AskForReview() => game.DebugForceReviewDialog = true;

    [DebugManager.Option("Campaign", DebugManager.OptionFlag.CloseWhenPressed, order: 4)]
    public void ShowCampaign() => game.DebugForceCampaignDialog = true;

    [DebugManager.Option("Survey", DebugManager.OptionFlag.CloseWhenPressed, order: 5)]
    public void ShowSurvey() => game.DebugShowSurveyDialog = true;
}
#endif
