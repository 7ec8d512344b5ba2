/*
 * Declares six whole-number thresholds on top of the advert variables, three for reviews and three
 * for notifications, with their defaults as constants. CreateVariables overrides the step that
 * Initialise runs before the game's own variables are made.
 */
namespace Template;

/// <summary>
/// Adds when players are asked for a review or for notifications. No game acquires it: its names are longer than any variable's
/// may be, so the registry would refuse them.
/// </summary>
public class IncrementalExperimentManager : BaseTemplateExperimentManager
{
    public const int appReviewMinimumGamePlays = 20;
    public const int appReviewMinimumHighScore = 0;
    public const int appReviewMinimumLevel = 0;
    public const int notificationMinimumGamePlays = 1;
    public const int notificationMinimumHighScore = 0;
    public const int notificationMinimumLevel = 0;

    /// <summary>
    /// Like the advert properties, these stay null until their line in CreateVariables has
    /// completed.
    /// </summary>
    public IVariable<int> AppReviewMinimumGamePlays { get; set; } = null!;
    public IVariable<int> AppReviewMinimumHighScore { get; set; } = null!;
    public IVariable<int> AppReviewMinimumLevel { get; set; } = null!;
    public IVariable<int> NotificationsMinimumGamePlays { get; set; } = null!;
    public IVariable<int> NotificationsMinimumHighScore { get; set; } = null!;
    public IVariable<int> NotificationsMinimumLevel { get; set; } = null!;

    protected override void CreateVariables(TemplateExperimentDefaults defaults)
    {
        // The base goes first, so the advert variables are already registered when the ids below
        // are checked.
        base.CreateVariables(defaults);
        // This id has 29 characters against a limit of 12, so the constructor of the variable
        // throws here. The lines below are not reached, and the exception leaves Initialise before
        // the custom variables are created.
        AppReviewMinimumGamePlays = CreateIntegerVariable("app_review_minimum_game_plays", appReviewMinimumGamePlays, true);
        AppReviewMinimumHighScore = CreateIntegerVariable("app_review_minimum_high_score", appReviewMinimumHighScore, true);
        AppReviewMinimumLevel = CreateIntegerVariable("app_review_minimum_level", appReviewMinimumLevel, true);
        NotificationsMinimumGamePlays = CreateIntegerVariable("notification_minimum_game_plays", notificationMinimumGamePlays, true);
        NotificationsMinimumHighScore = CreateIntegerVariable("notification_minimum_high_score", notificationMinimumHighScore, true);
        NotificationsMinimumLevel = CreateIntegerVariable("notification_minimum_level", notificationMinimumLevel, true);
    }
}
