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

    /// <summary>All that waited is being paid.</summary>
    public event Action? RewardsAreTaken;

    private int unclaimed, claimed;

    public void Initialise(int unclaimedRewardsCount, int claimedRewards, SeasonPassEventType eventType)
    {
        (unclaimed, claimed) = (unclaimedRewardsCount, claimedRewards);
        WriteTexts();
        ThemeIsShown?.Invoke(eventType);
    }

    /// <summary>Also when the player takes another language.</summary>
    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        WriteTexts();
    }

    private void WriteTexts()
    {
        Write(titleText, Localise("loc_idle_season_pass_event_over_title"));
        Write(eventCompleteText, Localise("loc_idle_season_pass_event_over_desc"));
        Write(claimedRewardsText, string.Format(CultureInfo.InvariantCulture, Localise("loc_idle_season_pass_event_over_claimed"), claimed));
        unclaimedRewardsText!.Object.Active = unclaimed > 0;
        Write(unclaimedRewardsText, string.Format(CultureInfo.InvariantCulture, Localise("loc_idle_season_pass_event_over_unclaimed"), unclaimed));
        Write(buttonText, Localise(unclaimed > 0 ? "loc_idle_season_pass_collect_button" : "loc_idle_season_pass_collect_button_ok"));
    }

    /// <summary>However it is closed, the season is settled.</summary>
    public override void Close()
    {
        ClaimPressed();
        base.Close();
    }

    public void ClaimPressed()
    {
        if (!GameManager.SeasonalPassManager.claimingEndOfEventRewards)
            return;
        RewardsAreTaken?.Invoke();
        GameManager.SeasonalPassManager.UnclaimedRewardsClaimed();
    }
}
