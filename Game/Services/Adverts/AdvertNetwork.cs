using Engine;
using Halvik.Utilities.Adverts;

namespace Game.Services;

/// <summary>
/// Plays the mediation of adverts. It has three invented advertisers, whose films and banners the player sees; without anybody to
/// see them, films end as their control says: succeed is watched to the end, cancel is closed early.
/// </summary>
public sealed class AdvertNetwork : StandIn, IMaxSdk
{
    /// <summary>How often a banner brings another advert, unasked.</summary>
    private const double BannerRenews = 30;

    private const int Advertisers = 9;
    private const string RewardLabel = "Reward";

    private readonly Dictionary<string, Banner> banners = [];
    private int next;

    public AdvertNetwork() : base("adverts")
    {
        Start = Operation("start");
        (LoadInterstitial, LoadRewarded, LoadBanner) = (Operation("load interstitial"), Operation("load rewarded"), Operation("load banner"));
        (ShowInterstitial, ShowRewarded) = (Operation("interstitial"), Operation("rewarded"));
    }

    public event Action<MaxConfiguration>? HasInitialised;
    public event Action<MaxEvent>? HasHappened;

    public ServiceControl Start { get; }
    public ServiceControl LoadInterstitial { get; }
    public ServiceControl LoadRewarded { get; }
    public ServiceControl LoadBanner { get; }
    public ServiceControl ShowInterstitial { get; }
    public ServiceControl ShowRewarded { get; }

    /// <summary>What one showing earns, in dollars.</summary>
    public double Revenue { get; set; } = .01;

    /// <summary>Whoever watches without a screen also clicks.</summary>
    public bool Clicks { get; set; }

    /// <summary>How long a film runs where nobody sees it.</summary>
    public double UnseenSeconds { get; set; }

    // ---- What the game has said ----

    public bool HasUserConsent { get; set; }
    public bool IsDoNotSell { get; set; }
    public string UserId { get; private set; } = "";

    public IReadOnlyDictionary<string, Banner> Banners => banners;

    public void SetSdkKey(string key)
    {
        // No key is needed here.
    }

    public void SetVerboseLogging(bool verbose)
    {
    }

    public void SetUserId(string userId) => UserId = userId;

    /// <summary>The mediation leaves it to the game to find out which rules apply: it goes by the region.</summary>
    public void InitializeSdk() => Start.Ask("start", answer =>
    {
        if (answer.Succeeds)
            HasInitialised?.Invoke(new MaxConfiguration(MaxConsentDialogState.Unknown));
    });

    // ---- Films ----

    void IMaxSdk.LoadInterstitial(string unit) => Load(LoadInterstitial, AdType.Interstitial, unit);
    void IMaxSdk.LoadRewardedAd(string unit) => Load(LoadRewarded, AdType.VideoReward, unit);
    void IMaxSdk.ShowInterstitial(string unit, string placement) => Show(ShowInterstitial, AdType.Interstitial, unit, placement);
    void IMaxSdk.ShowRewardedAd(string unit, string placement) => Show(ShowRewarded, AdType.VideoReward, unit, placement);

    private void Load(ServiceControl control, AdType type, string unit) => control.Ask(unit, answer =>
        Tell(answer.Succeeds ? News(type, MaxNews.Loaded, unit) : News(type, MaxNews.LoadFailed, unit) with { Error = Reason(answer, "No fill") }));

    private void Show(ServiceControl control, AdType type, string unit, string placement)
    {
        var impression = Impression(unit, placement);
        control.Ask($"{unit} {placement}".Trim(), answer =>
        {
            if (answer.Outcome == Outcome.Fail)
            {
                Tell(News(type, MaxNews.DisplayFailed, unit) with { Impression = impression, Error = Reason(answer, "The film is damaged") });
                return;
            }
            Begin();
            if (Clicks)
                Click();
            control.Later(UnseenSeconds, () => End(answer.Succeeds));
        }, _ =>
        {
            var film = new Film(Advertiser(), type == AdType.VideoReward);
            film.HasBeenClicked += Click;
            film.HasEnded += End;
            control.Later(0, Begin);
            return film;
        });

        void Begin()
        {
            Tell(News(type, MaxNews.Displayed, unit) with { Impression = impression });
            Tell(News(type, MaxNews.RevenuePaid, unit) with { Impression = impression });
        }

        void Click() => Tell(News(type, MaxNews.Clicked, unit) with { Impression = impression });

        void End(bool watched)
        {
            // Before the end: by then a film without a reward counts as cancelled.
            if (watched && type == AdType.VideoReward)
                Tell(News(type, MaxNews.RewardReceived, unit) with { Impression = impression, RewardLabel = RewardLabel, RewardAmount = 1 });
            Tell(News(type, MaxNews.Hidden, unit) with { Impression = impression });
        }
    }

    // ---- Banners ----

    public void CreateBanner(string unit, MaxBannerPosition position)
    {
        var banner = new Banner(unit, position);
        banner.HasBeenClicked += () => Tell(News(AdType.Banner, MaxNews.Clicked, unit) with { Impression = Impression(unit, banner.Placement) });
        banners.Add(unit, banner);
        Fill(banner);
    }

    public void ShowBanner(string unit) => banners[unit].IsWanted = true;
    public void HideBanner(string unit) => banners[unit].IsWanted = false;
    public void SetBannerPlacement(string unit, string placement) => banners[unit].Placement = placement;

    /// <summary>As high as on a phone: a fifteenth of the screen, but no lower than a finger.</summary>
    public float GetAdaptiveBannerHeight(float width) => Math.Max(50, MathF.Round(Host.Device.ScreenSize.Y / Host.Device.DotsPerInch * 160 / 12));

    public void ShowMediationDebugger() => Outside.Here.Open(new Sheet(
        "loc_shared_advert_debugger", string.Join("\n", Operations.Select(one => $"{one.Name}: {one.Calls.Count}")), new SheetButton("loc_shared_close", () => { })));

    /// <summary>Loads an advert into a banner, now and again every while.</summary>
    private void Fill(Banner banner) => LoadBanner.Ask(banner.Unit, answer =>
    {
        if (answer.Succeeds)
        {
            banner.Advertiser = Advertiser();
            var impression = Impression(banner.Unit, banner.Placement);
            Tell(News(AdType.Banner, MaxNews.Loaded, banner.Unit) with { Impression = impression });
            if (banner.IsWanted)
                Tell(News(AdType.Banner, MaxNews.RevenuePaid, banner.Unit) with { Impression = impression });
            if (!banner.IsOpen)
                Host.MainThread.Post(() => Outside.Here.Open(banner));
        }
        else
        {
            Tell(News(AdType.Banner, MaxNews.LoadFailed, banner.Unit) with { Error = Reason(answer, "No fill") });
        }
        LoadBanner.Later(BannerRenews, () => Fill(banner));
    });

    private int Advertiser() => next++ % Advertisers + 1;

    private void Tell(MaxEvent news) => HasHappened?.Invoke(news);

    private static MaxEvent News(AdType type, MaxNews news, string unit) => new(type, news, unit);

    private static string Reason(Answer answer, string usual) => answer.Detail.Length > 0 ? answer.Detail : usual;

    private MaxImpression Impression(string unit, string placement) => new()
    {
        AdUnitId = unit,
        NetworkName = "Seaside Adverts",
        NetworkPlacement = unit,
        Placement = placement,
        CreativeId = $"film-{next + 1}",
        Revenue = Revenue,
        RevenuePrecision = "exact",
    };
}
