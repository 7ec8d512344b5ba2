using System.Globalization;
using Engine;
using Template;

namespace Game;

/// <summary>The farewell of a season. Its one button pays what was never claimed.</summary>
public class SeasonPassEventEndMenu : GameMenu
{
    public const string Id = "SeasonPassOver";

    [Needed] public TextGraphic? eventCompleteText, claimedRewardsText, unclaimedRewardsText, buttonText;

    /// <summary>The theme whose picture is wanted.</summary>
    public event Action<SeasonPassEventType>? ThemeIsShown;

    public void Initialise(int unclaimedRewardsCount, int claimedRewards, SeasonPassEventType eventType)
    {
        Write(titleText, Localise("season_pass_event_over_title", "idle"));
        Write(eventCompleteText, Localise("season_pass_event_over_desc", "idle"));
        Write(claimedRewardsText, string.Format(CultureInfo.InvariantCulture, Localise("season_pass_event_over_claimed", "idle"), claimedRewards));
        unclaimedRewardsText!.Object.Active = unclaimedRewardsCount > 0;
        Write(unclaimedRewardsText, string.Format(CultureInfo.InvariantCulture, Localise("season_pass_event_over_unclaimed", "idle"), unclaimedRewardsCount));
        Write(buttonText, Localise(unclaimedRewardsCount > 0 ? "season_pass_collect_button" : "season_pass_collect_button_ok", "idle"));
        ThemeIsShown?.Invoke(eventType);
    }

    /// <summary>However it is closed, the season is settled.</summary>
    public override void Close()
    {
        ClaimPressed();
        base.Close();
    }

    public void ClaimPressed() => GameManager.SeasonalPassManager.UnclaimedRewardsClaimed();
}
