/*
 * Shows one video offer with its reward, texts and colours, and passes the player's choice to the
 * AdsController. Setup subscribes once; Show then takes the offer, registers its button and calls
 * Write, which fills the window from the record of the offer's kind. Later news of adverts only
 * changes whether the button can be pressed, and Close reports the offer as cancelled.
 */
using System.Globalization;
using Engine;
using Halvik.Ui;
using Template;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Game;

/// <summary>Says what a video brings. Closing it declines the offer.</summary>
public class VideoRewardPopup : GameMenu
{
    private const string Texts = "videorewards";

    [Needed] public Picture icon = null!;
    [Needed] public TextGraphic title = null!, info = null!, bonus = null!, rvClaimText = null!;

    /// <summary>By the number of the offer's kind.</summary>
    public IconData[] iconData = [];

    /// <summary>Signs of a video; who owns no adverts sees none.</summary>
    public List<Transform> videoIcons = [];
    [Needed] public HalvikButton button = null!;

    private bool isSetup;

    public class IconData : IRecord
    {
        public Sprite? icon;
        public Colour leftGradientColor, rightGradientColor, iconColor = Colour.White;
    }

    public AdPowerUp PowerUp { get; private set; } = null!;
    public Kind Type { get; private set; }

    private AdsController Offers => GameManager.AdsController!;

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        // A second subscription would run OnDisplayAd twice for one click.
        if (isSetup)
            return;
        isSetup = true;
        base.Setup(gameManager);
        button.Clicked += OnDisplayAd;
        gameManager.VideoRewardAvailabilityHasChanged += OnAdvertAvailabilityChange;
    }

    public override void Shutdown()
    {
        // Without Setup there is nothing to take off. DestroyHook may remove the handler once
        // more, which does nothing.
        if (isSetup)
            GameManager.VideoRewardAvailabilityHasChanged -= OnAdvertAvailabilityChange;
        base.Shutdown();
    }

    protected override void DestroyHook()
    {
        if (GameManager.Live is { } manager)
            manager.VideoRewardAvailabilityHasChanged -= OnAdvertAvailabilityChange;
        base.DestroyHook();
    }

    /// <summary>Again whenever it opens, and in another language.</summary>
    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        Write();
    }

    public void Show(AdPowerUp powerUp)
    {
        (PowerUp, Type) = (powerUp, powerUp.type);
        button.interactable = Offers.PowerUpAdvertAvailable(powerUp);
        Offers.RegisterPowerUpAdvertButton(powerUp);
        Write();
    }

    private void Write()
    {
        var record = GameManager.GetRewardedVideoData(Type);
        var noAdverts = GameManager.NoAdsMode;
        FormatSeconds(record.duration, out var time, out var suffix);
        foreach (var sign in videoIcons)
            sign.Object.Active = !noAdverts;
        rvClaimText.text = noAdverts ? Localise("loc_videorewards_noadverts_claim") : Localise("loc_idle_campaign_button");
        var strength = Text(record.multiplier);
        title.text = Localise($"{Type}_title", Texts);
        info.text = Fill("info", strength);
        // Recruits use Load, since reading the carrier's Amount would also set its spawner.
        // Helicopter and crate draw their Amount on arrival, so their offer has to open after
        // that; without a crate the value is 0.
        bonus.text = Fill("bonus", Type switch
        {
            Kind.RecruitsCargo => Short(((RecruitCarrier)Offers.extraVisitorsCarrier).Load),
            Kind.Helicopter => Short(Offers.helicopter.Amount),
            Kind.CrateSoft => Short(Offers.Crate.Live?.Amount ?? 0),
            _ => strength,
        });
        // The array needs an entry for the number of each kind that is offered; a shorter one
        // throws here.
        var look = iconData[(int)Type];
        (icon.sprite, icon.colour) = (look.icon, look.iconColor);
        if (leftGradientImage.Live is { } left)
            left.colour = look.leftGradientColor;
        if (rightGradientImage.Live is { } right)
            right.colour = look.rightGradientColor;

        // In the localised text, {0} is the time, {1} the value and {2} the unit of time.
        string Fill(string key, string value) => string.Format(CultureInfo.InvariantCulture, Localise($"{Type}_{key}", Texts), time, value, suffix);
    }

    public void OnAdvertAvailabilityChange(bool available)
    {
        // News of videos in general is not enough: the offer's own check must agree. Before the
        // first Show there is no offer, and nothing changes.
        if (PowerUp.Live is { } offer)
            button.interactable = available && Offers.PowerUpAdvertAvailable(offer);
    }

    public void OnDisplayAd() => Offers.OnDisplayAd();

    public override void Close()
    {
        base.Close();
        Offers.OnCancelAd();
    }

    public void Hide()
    {
    }

    public void FormatSeconds(float seconds, out string time, out string suffix)
    {
        var isShort = seconds < 60;
        // 59 stays "59" with seconds, 60 becomes "1" with minutes. Halves go to the even number,
        // so 90 and 150 seconds both give 2 minutes.
        time = Text(Math.Round(isShort ? seconds : seconds / 60));
        suffix = Localise(isShort ? "loc_videorewards_seconds" : "loc_videorewards_minutes");
    }
}
