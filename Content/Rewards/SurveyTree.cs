/*
 * Builds two popup pages on one pattern: a heading, a coloured band of icons, a wrapped text and a
 * pair of answers. Survey binds its texts and button to the survey panel's data, while Review uses
 * fixed text keys and the HUD's review button. Both hand their answers to Ways, the refusal first.
 */
using Engine;
using Template;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content;

/// <summary>Two requests to the player, with a no as large as the yes.</summary>
public static class SurveyTree
{
    private static readonly Rect wide = Rect.Centre(600, 506, y: -10), tall = Rect.Centre(508, 596, y: -8);

    public static Box Survey(HudNodes hud, UiDataPanelIdleMainMenuSurvey survey)
    {
        // The plus goes on the panel's own node, the one the prize title below is bound to.
        survey.surveyRewardText.prefix = new() { Constant = "+" };
        return PopupTree.Page(Popup.Survey, Title(survey.surveyTitleText, Rect.Fill(), 38).Shrinking(), wide, tall, hud.closeMenuButton,
            PopupTree.Band(Colour.Hex("#E3D9FA"), Colour.Hex("#CDBBF4"),
                Icon("chat", Rect.Centre(96, 96, -142, 12)),
                Icon("gems", Rect.Centre(130, 130)),
                Title(survey.surveyRewardText, Rect.Centre(130, 64, 144), 46, Colours.Prize)),
            Text(survey.surveyBodyText, Rect.Top(72, 292, 36), 26, align: Align.Centre).Wrapped().Shrinking(),
            Ways(
                Shown(survey.surveyLaterEnable, Rect.Fill(), Later(hud)),
                Button(survey.surveyButton, survey.surveyButtonText, Colours.Buy, Rect.Fill(), size: 30)));
    }

    public static Box Review(HudNodes hud) => PopupTree.Page(Popup.Review, PopupTree.Heading("loc_idle_review_title"), wide, tall, hud.closeMenuButton,
        PopupTree.Band(Colour.Hex("#FFF1BF"), Colour.Hex("#FFE08A"),
            Icon("star", Rect.Centre(100, 100, -124, -8)), Icon("star", Rect.Centre(140, 140, 0, 4)), Icon("star", Rect.Centre(100, 100, 124, -8))),
        Text("loc_idle_review_body", Rect.Top(72, 292, 36), 26, align: Align.Centre).Wrapped().Shrinking(),
        Ways(Later(hud), Button(hud.reviewButton, "loc_idle_review_button", Colours.Buy, Rect.Fill(), size: 30)));

    /// <summary>
    /// Bound to the same node as the page's close button, so declining and closing are one action.
    /// </summary>
    private static Box Later(HudNodes hud) => Button(hud.closeMenuButton, "loc_idle_review_later", Colours.Neutral, Rect.Fill(), size: 30);

    /// <summary>
    /// The first seat is 88 high and sets the answers side by side; the second is 180 high and
    /// stacks them, the refusal below.
    /// </summary>
    private static Box Ways(Box back, Box on) => new Seat("Ways", Rect.Bottom(88, 30, 28), Rect.Bottom(180, 28, 34))
    {
        new Seat("Back", Rect.Part(0, 0, .5f, 1, 8), Rect.Part(0, 0, 1, .5f, 6)) { back },
        new Seat("On", Rect.Part(.5f, 0, 1, 1, 8), Rect.Part(0, .5f, 1, 1, 6)) { on },
    };
}
