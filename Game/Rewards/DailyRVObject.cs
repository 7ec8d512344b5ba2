/*
 * Shows one step of the daily ladder and pays what it brings. Setup ties the step to its menu, its
 * place and its record and has to run first, since the other methods read these. SetClaimed then
 * turns the ladder's progress into animator flags and button text. A press only passes the step's
 * index to the menu; the payment itself is made in ReleaseReward, which pays coins or gems
 * directly or opens a crate and shows its content in a popup.
 */
using System.Globalization;
using Engine;
using Halvik;
using Halvik.Ui;
using Template;
using ResourceItemType = Template.TemplateAnalyticsManager.ResourceItemType;

namespace Game;

/// <summary>A step of the daily ladder.</summary>
public class DailyRVObject : Component
{
    private const string Previous = "Previous", Complete = "Complete", AdButton = "AdBtn", Texts = "idle";
    private const int FirstCrate = 4, BigCrate = 9;

    [Needed] public Animator anim = null!;

    /// <summary>What is won flies from here.</summary>
    [Needed] public SceneObject icon = null!;
    [Needed] public TextGraphic info = null!, desc = null!, watchText = null!;
    public TextGraphic? infoShadow;
    [Needed] public HalvikButton videoButton = null!;
    public DailyCellType type;

    private DailyRVMenu menu = null!;
    private MetaDataStorageIdleDailyReward reward = null!;
    private int indx;
    /// <summary>
    /// ReleaseReward pays this kept number and does not ask the ladder again, so the amount agrees
    /// with the label that RefreshValue wrote.
    /// </summary>
    private double value = 25;
    private bool claimed;

    private IdleTemplateGameManager GameManager => menu.GameManager;

    public int Index => indx;
    public bool IsClaimed => claimed;

    /// <summary>What the step brings; of a crate, what was in it.</summary>
    public string RewardId => reward.id;
    public bool IsNext { get; private set; }

    public void Setup(DailyRVMenu a_menu, int index, MetaDataStorageIdleDailyReward a_reward)
    {
        // Only a step without a live menu hooks its button. A later Setup changes the record but
        // adds no second handler, which would start the video twice for one press.
        if (menu.Live is null)
            videoButton.Clicked += WatchVideo;
        (menu, indx, reward, claimed) = (a_menu, index, a_reward, false);
        RefreshValue();
    }

    /// <summary>
    /// Steps count from 0 but the ladder's slots from 1, so step 0 asks for slot 1.
    /// </summary>
    public void RefreshValue()
    {
        // What was paid stays as it was; only its words follow the language.
        if (!claimed)
            value = GameManager.GetDailyRewardValueAtIndex(indx + 1);
        var crate = indx == FirstCrate ? "crate1" : "crate2";
        info.text = type == DailyCellType.Chest ? menu.Localise(crate + "_title", Texts) : "+" + UiManager.ShortValue(value);
        desc.text = menu.Localise(type == DailyCellType.Chest ? crate + "_desc" : $"{type}_desc", Texts);
        if (infoShadow.Live is { } shadow)
            shadow.text = info.text;
    }

    /// <summary>
    /// With a progress of 3, steps 0 to 2 are claimed and step 3 is next. Previous is set for steps
    /// 0 and 1 only, because 3 - 2 = 1, so the step claimed last is Complete without being
    /// Previous.
    /// </summary>
    public void SetClaimed(int currentProgress)
    {
        claimed = currentProgress > indx;
        IsNext = currentProgress == indx;
        anim.SetBool(Previous, currentProgress - 2 >= indx);
        anim.SetBool(Complete, claimed);
        anim.SetBool(AdButton, IsNext);
        watchText.text = GameManager.NoAdsMode ? menu.Localise("loc_videorewards_noadverts_claim") : menu.Localise("loc_idle_campaign_button");
    }

    public void SetInteractability(bool active) => videoButton.interactable = active;
    public DailyCellType GetCellType() => type;

    public void WatchVideo()
    {
        menu.WatchVideo(indx);
        HapticFeedback.ImpactVibrate(HapticFeedback.ImpactStyle.Light);
    }

    public void ReleaseReward()
    {
        switch (type)
        {
            case DailyCellType.Coins: PayCoins(value); break;
            case DailyCellType.Gems_: PayGems(value); break;
            case DailyCellType.Chest: OpenCrate(); break;
        }
    }

    /// <summary>
    /// The drawn record replaces the crate's own, so from here on RewardId names the content. The
    /// index goes in from 0, as GetRandomChestReward adds the 1 itself.
    /// </summary>
    private void OpenCrate()
    {
        reward = GameManager.GetRandomChestReward(indx);
        GameManager.BeginChestBuff(reward);
        string text;
        // The id alone decides how the content is paid. Whatever is neither coins nor gems is a
        // boost, which BeginChestBuff has already started, so only its words are left to build.
        if (reward.id.Contains("coins", StringComparison.Ordinal))
        {
            var coins = GameManager.GetOfflineReward((int)reward.multiplier1);
            PayCoins(coins);
            text = "+<sprite index=1>" + UiManager.ShortValue(coins);
        }
        else if (reward.id.Contains("gems_", StringComparison.Ordinal))
        {
            PayGems(reward.multiplier1);
            text = "+<sprite index=2>" + Number(reward.multiplier1);
        }
        else
        {
            text = "+" + Describe(reward);
        }
        menu.SetUltraChest(indx == BigCrate);
        menu.ShowPopup(text);
    }

    /// <summary>
    /// A capacity boost with an upgrade type is a plain amount, so 5 reads "5 ". Any other
    /// multiplier is shown as its gain: 1.5 becomes (1.5 - 1) * 100, or "50% ".
    /// </summary>
    private string Describe(MetaDataStorageIdleDailyReward buff)
    {
        var isAmount = buff.type1UpgradeHasValue && buff.Boosts.Contains("capacity", StringComparison.OrdinalIgnoreCase);
        var amount = isAmount ? Number(buff.multiplier1) + " " : Number((buff.multiplier1 - 1) * 100) + "% ";
        return amount + menu.Localise(buff.Boosts, Texts) + " " + menu.Localise("loc_idle_for_time").Replace("{time}", ConvertToTime((int)buff.duration), StringComparison.Ordinal);
    }

    /// <summary>
    /// 5400 seconds give 1 hour and 90 % 60 = 30 minutes. A part that is zero is left out and
    /// seconds are dropped, so less than a minute gives an empty text.
    /// </summary>
    public static string ConvertToTime(int seconds)
    {
        var (hours, minutes, units) = (seconds / 3600, seconds / 60 % 60, TimeUnits.Usual);
        return $"{(hours > 0 ? $"{hours}{units.Hour}" : "")}{(minutes > 0 ? $"{minutes}{units.Minute}" : "")}".TrimEnd();
    }

    private void PayCoins(double amount) => GameManager.AwardUICurrency(amount, "DailyRV", $"id_{indx}", IconOnScreen, ResourceItemType.Daily);
    private void PayGems(double amount) => GameManager.AwardUIHardCurrency(amount, "DailyRV", $"id_{indx}", IconOnScreen, ResourceItemType.Daily);

    /// <summary>
    /// Without a live BoxTransform the flight starts at the zero vector, and the payment still goes
    /// through.
    /// </summary>
    private System.Numerics.Vector3 IconOnScreen => icon.Transform.Live is BoxTransform box ? new(box.OnScreen().Centre, 0) : default;

    private static string Number(double number) => number.ToString("0.##", CultureInfo.InvariantCulture);
}
