/*
 * Runs the survey popup in two phases that share the same nodes and button. At first the button
 * runs Open, which shows the survey page in a web view; when the game raises
 * SurveyRewardHasCompleted, Thank turns the popup into one that hands over the reward. Setup does
 * nothing once the reward was given, and Shutdown takes Thank off the game's event.
 */
using Engine;
using Halvik;
using Halvik.Localisation;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;
using Reward = Template.IdleTemplateGameManager.DeferredHardCurrencyChange;

namespace Template;

/// <summary>Asks the player for an opinion on a web page, and hands over the gems when the page has sent him back.</summary>
internal sealed class SurveyPopup(Panel panel)
{
    private UiDataPanelIdleMainMenuSurvey Nodes => panel.SurveyData;
    private IdleTemplateGameManager Game => panel.GameManager;

    public void Setup()
    {
        if (Game.SurveyRewardGiven)
            return;
        Ask();
        Nodes.surveyButton.pressedAction += Open;
        Game.SurveyRewardHasCompleted += Thank;
    }

    public void Shutdown() => Game.SurveyRewardHasCompleted -= Thank;

    private void Ask() => Write("survey_", isQuestion: true);

    /// <summary>
    /// The key is a prefix to which Line adds the part: "survey_collect_" and "title" make
    /// "survey_collect_title".
    /// </summary>
    private void Write(string key, bool isQuestion)
    {
        Nodes.surveyRewardText.SetNumber(Game.Globals.surveyHardCurrencyReward);
        Nodes.surveyTitleText.text.Value = Line("title");
        Nodes.surveyBodyText.text.Value = Line("body");
        Nodes.surveyButtonText.text.Value = Line("button");
        Nodes.surveyLaterEnable.enabledSelf.Value = isQuestion;

        LocalisationString Line(string part) => new(LocalisationHelper.FormatLocalisationKey("idle", key + part));
    }

    private void Open()
    {
        var address = new UriBuilder(Game.RuntimeConfiguration!.SurveyUrl);
        // Escaped, so that a character such as & in the id does not begin another parameter.
        address.AppendQuery("playerid", Uri.EscapeDataString(Game.PlayerId));
        var page = WebView.OpenWebView(address.Uri.AbsoluteUri, Host.Device.Product, "Close", displayTitleBar: false, deepLinkScheme: Game.RuntimeConfiguration.DeepLinkScheme);
        page.HasClosed += OnClosed;
        // Thank was added in Setup, so it runs before OnCompleted when the reward comes.
        Game.SurveyRewardHasCompleted += OnCompleted;
        panel.CloseAll();
        Game.AnalyticsManager.LogDesignEvent(Game.DaysPlayed, "Survey", "Open");

        // Both handlers come off with the page, so that opening it again does not stack them.
        void OnClosed(string url)
        {
            Game.SurveyRewardHasCompleted -= OnCompleted;
            page.HasClosed -= OnClosed;
        }

        void OnCompleted(Reward reward)
        {
            Nodes.surveyButton.pressedAction -= Open;
            page.Live?.Close();
        }
    }

    /// <summary>However the popup is left, the gems are paid, and once.</summary>
    private void Thank(Reward reward)
    {
        // He has answered, so the same button takes the gems from now on.
        Nodes.surveyButton.pressedAction -= Open;
        // If the popup cannot open, for example over another one, the reward is released at once
        // and waits for no press.
        if (!panel.TryOpen(MenuState.Survey, () => Write("survey_collect_", isQuestion: false)))
        {
            reward.Release();
            return;
        }
        var stay = new PopupStay(panel);
        stay.Press(Nodes.surveyButton, panel.CloseAll);
        stay.AtEnd(reward.Release);
    }
}
