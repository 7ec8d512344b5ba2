using System.Security.Cryptography;
using System.Text;
using Engine;
using Halvik;

namespace Template;

/// <summary>The survey: when it is offered, and the address by which its page sends the player back for the reward.</summary>
public abstract partial class IdleTemplateGameManager
{
    private const string SurveyRewardGivenKey = "IdleGameManager_SurveyRewardValidKey", SurveyLastSeenDayKey = "IdleGameManager_SurveyLastSeenDay", SurveySeenCountKey = "IdleGameManager_SurveySeenCount";
    private const int DaysBeforeSurvey = 3, MostSurveys = 3, SurveyKeyLength = 32;

    public bool SurveyRewardGiven
    {
        get => SaveGameManager.GetBoolean(SurveyRewardGivenKey);
        private set => SaveGameManager.SetBoolean(SurveyRewardGivenKey, value);
    }

    public int SurveyLastSeenDay
    {
        get => SaveGameManager.GetInt(SurveyLastSeenDayKey, FirstLaunchDay);
        set => SaveGameManager.SetInt(SurveyLastSeenDayKey, value);
    }

    public int SurveySeenCount
    {
        get => SaveGameManager.GetInt(SurveySeenCountKey);
        set => SaveGameManager.SetInt(SurveySeenCountKey, value);
    }

    public bool SurveySeenToday => SurveyLastSeenDay == CurrentDay;

    /// <summary>A page that is safe to open, and a key of the right length to check its answers with.</summary>
    public virtual bool SupportsSurvey => RuntimeConfiguration.Live is { } settings
        && Uri.TryCreate(settings.SurveyUrl, UriKind.Absolute, out var page) && page.Scheme == Uri.UriSchemeHttps
        && Encoding.ASCII.GetByteCount(settings.SurveyKey) == SurveyKeyLength;

    /// <summary>True when there is something to answer, also if another popup is in the way right now.</summary>
    public bool ShowSurveyDialog()
    {
        if (!SupportsSurvey || SurveySeenToday || SurveyRewardGiven || DaysPlayed < DaysBeforeSurvey || SurveySeenCount >= MostSurveys)
            return false;
        if (mainMenuPanel?.ShowSurveyDialog() == true)
        {
            AnalyticsManager.LogDesignEvent(DaysPlayed, "Survey", "Offer");
            SurveyLastSeenDay = CurrentDay;
            SurveySeenCount++;
        }
        return true;
    }

    private void SetupSurveyReward()
    {
        if (SupportsSurvey)
            Initialiser.RegisterDeepLinkAction(OnSurveyLink);
    }

    /// <summary>Anybody can write an address. Only the page knows the key that turns the player's id into the token.</summary>
    internal void OnSurveyLink(Uri link, bool firstSession)
    {
        if (link.Host != "survey" || link.LocalPath != "/complete" || SurveyRewardGiven || !link.GetQuery("token", out var token) || !IsSurveyToken(token))
            return;
        DeferredHardCurrencyChange reward;
        using (SaveGameManager.HoldWrites())
        {
            reward = new DeferredHardCurrencyChange(this, Globals.surveyHardCurrencyReward);
            SurveyRewardGiven = true;
            SaveGameManager.Save();
        }
        RaiseSurveyRewardHasCompleted(reward);
        AnalyticsManager.LogDesignEvent(DaysPlayed, "Survey", "Complete");
    }

    internal bool IsSurveyToken(string token) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(SurveyToken), Encoding.UTF8.GetBytes(token.ToUpperInvariant()));

    /// <summary>What the survey's page answers for this player.</summary>
    public string SurveyToken
    {
        get
        {
            using var cipher = Aes.Create();
            cipher.Key = Encoding.ASCII.GetBytes(RuntimeConfiguration!.SurveyKey);
            return Convert.ToHexString(cipher.EncryptEcb(Encoding.UTF8.GetBytes(PlayerId), PaddingMode.PKCS7));
        }
    }
}
