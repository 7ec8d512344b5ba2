/*
 * Runs the offers and boosts that the player gets for watching videos. Each frame UpdateOffers
 * goes through one Offer per kind, and when one is due, Show brings up its entry or sends its
 * vehicle. A press opens a popup, or goes straight to OnDisplayAd in NoAdsMode; a watched video
 * leads to ActivatePowerUp, which starts the effect, and Hide undoes it. Entries are neither made
 * nor dropped here, only shown, hidden and reordered within their two lists. Setup must come
 * first, as it fills the offers that the frame step reads.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Template;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Game;

/// <summary>
/// Offers boosts for videos while the base runs: now and then a disc slides in, a helicopter lands, or a crate floats down.
/// All its clocks follow <see cref="TotalTime"/>, which rests during lessons and videos.
/// </summary>
public partial class AdsController : Component
{
    private const float Glides = .25f;

    /// <summary>By the number of the kind.</summary>
    public string[] placementTags = [.. Enum.GetValues<Kind>().Select(kind => kind.ToString().ToLowerInvariant() + "_boost")];

    /// <summary>Offers to take, and boosts that run. At most one of a kind in each; the front one stands on top.</summary>
    public List<AdPowerUp> powerupButtons = [], activePowerups = [];

    [Needed] public RVHelicopter helicopter = null!;
    [Needed] public RVVehicle extraVisitorsCarrier = null!;
    [Needed] public SceneObject campaignButtonGameObject = null!;

    /// <summary>
    /// Indexed by the number of the kind, so the values of Kind must run from 0 without gaps. The
    /// slots are null until Setup fills them.
    /// </summary>
    private readonly Offer[] offers = new Offer[Enum.GetValues<Kind>().Length];
    private RVCrate? crateSoft;
    /// <summary>
    /// The entry last pressed or tapped. OnDisplayAd and OnCancelAd take no argument and read here
    /// which offer is meant.
    /// </summary>
    private AdPowerUp? lastPowerUpShown;
    private bool refreshPositions, showsVideo;

    public IdleTemplateGameManager GameManager { get; private set; } = null!;
    public double TotalTime { get; private set; }
    public RVCrate? Crate => crateSoft.Live;

    // ---- Life ----

    protected override void CreateHook() => enabled = false;

    public void Setup(IdleTemplateGameManager gameManager)
    {
        const int earliest = 15, latest = 39;
        GameManager = gameManager;
        foreach (var entry in powerupButtons)
            entry.Setup(this, gameManager);
        foreach (var entry in activePowerups)
            entry.Setup(this, gameManager);
        helicopter.Setup(gameManager);
        extraVisitorsCarrier.Setup(gameManager);
        // Setup is meant for one call: a second would add this handler again.
        extraVisitorsCarrier.RVFinished += HideFerryPowerUp;
        campaignButtonGameObject.Active = gameManager.SupportsCampaign;
        foreach (var kind in Enum.GetValues<Kind>())
        {
            offers[(int)kind] = new Offer(kind, this, placementTags[(int)kind]);
            // Counted from TotalTime and drawn for each kind apart, which spreads the first
            // offers.
            offers[(int)kind].SetOfferTime(TotalTime + Chance.Range(earliest, latest + 1));
        }
        // Only now are all offers there, and FrameHook reads them without a null check.
        enabled = true;
    }

    public void SetupCrate(RVCrate? crate)
    {
        // Call this after Setup, since the crate is handed GameManager. Null is allowed:
        // UpdateOffers then passes over Kind.CrateSoft.
        crateSoft = crate;
        crate.Live?.Setup(GameManager);
    }

    /// <summary>The world changes: all offers and boosts end.</summary>
    public void Reset()
    {
        End(powerupButtons);
        End(activePowerups);
        // Before Setup the slots are null, hence the question mark.
        foreach (var offer in offers)
            offer?.Reset();
        extraVisitorsCarrier.Live?.Reset();
        helicopter.Live?.Reset();
        crateSoft.Live?.Reset();

        void End(List<AdPowerUp> list)
        {
            // Each that is hidden moves to the end.
            foreach (var entry in list.AsEnumerable().Reverse().ToArray())
            {
                entry.Deactivate();
                // Hide reorders the list, so the loop has to walk a copy. For activePowerups it
                // also undoes the effect, whether or not the entry is shown.
                Hide(entry);
            }
        }
    }

    protected override void DestroyHook() => EndVideo();

    protected override void FrameHook()
    {
        // A lesson halts the whole step: no offer comes, no entry glides, and times already set
        // are just as far off afterwards.
        if (TutorialController.active)
            return;
        if (refreshPositions)
            refreshPositions = RefreshListPositions(powerupButtons) || RefreshListPositions(activePowerups);
        UpdateOffers();
        TotalTime += Host.Clock.Delta;
    }

    // ---- When something is offered ----

    private void UpdateOffers()
    {
        // The crate and the helicopter never come together.
        bool crateIsOut = offers[(int)Kind.CrateSoft].Active, helicopterIsOut = offers[(int)Kind.Helicopter].Active;
        foreach (var offer in offers)
        {
            if (offer.Active)
                continue;
            if (!offer.CanShow || !GameManager.GetIsRewardedVideoOfferApplicable(offer.Type))
            {
                if (offer.CanOffer)
                    offer.GenerateOfferTime();
                continue;
            }
            var hasRoom = offer.Type switch
            {
                Kind.RecruitsCargo => GameManager.IsSpaceInBase,
                Kind.CrateSoft => !helicopterIsOut && crateSoft.Live is not null,
                Kind.Helicopter => !crateIsOut,
                _ => true,
            };
            // No new time is drawn here, so the offer is tried again on the next frame.
            if (!hasRoom || !offer.AdAvailable())
                continue;
            // This lies ahead, at the end of the offer: with TotalTime at 100 and an OfferDuration
            // of 30 it is 130.
            offer.LastActiveTime = TotalTime + offer.OfferDuration;
            Show(offer.Type, powerupButtons, offer.OfferDuration, false, false);
        }
    }

    /// <summary>For whoever tests: its time has come, as far as nothing else stands against it.</summary>
    public void OfferNow(Kind kind) => offers[(int)kind].SetOfferTime(TotalTime);

    /// <summary>Many are waiting: now is the moment to open the gates.</summary>
    public void OnQueueBusy(AreaId areaId, int count, int spacesLeft)
    {
        const float extra = 30;
        // The pattern fails on a null slot too, so a call before Setup does nothing.
        if (areaId != AreaId.Entrance || offers[(int)Kind.ExpressCheckIn] is not { Active: false } gates)
            return;
        if (gates.OnOffer)
            gates.ExtendOffer(extra);
        else
            gates.SetOfferTime(TotalTime);
    }

    // ---- What is shown ----

    public void Show(Kind adType, List<AdPowerUp> list, float duration, bool showTimer, bool displayValue)
    {
        var vehicle = VehicleOf(adType);
        // Helicopter and crate take two calls. The first finds the vehicle idle and only sends it,
        // without using the duration. On arrival OnHelicopterArrived or OnCrateArrived calls
        // again; Busy must be true by then, or the vehicle would be sent once more.
        if (vehicle.Live is { Busy: false } && adType is Kind.Helicopter or Kind.CrateSoft)
        {
            // On its arrival it offers itself.
            vehicle!.Go();
            return;
        }
        if (getPowerUpByType(adType, list, out var index).Live is not { } entry)
            return;
        // An entry that comes out of hiding starts at the top place; one still in sight glides up
        // from where it is.
        if (!entry.Visible && !entry.Animating)
            entry.Container.AnchoredPosition = default;
        entry.Activate(duration, showTimer, displayValue, vehicle.Live?.Amount ?? 0, adType != Kind.RecruitsCargo);
        list.RemoveAt(index);
        list.Insert(0, entry);
        entry.Visible = true;
        refreshPositions = true;
    }

    /// <summary>Ends an offer or a boost.</summary>
    public void Hide(AdPowerUp powerUp)
    {
        // The ferry is left out: it ends its own trip and reports that through RVFinished.
        if (powerUp.type is Kind.CrateSoft or Kind.Helicopter && VehicleOf(powerUp.type).Live is { Busy: true } vehicle)
            vehicle.Leave();
        // This tells which list the entry belongs to, not whether it is shown. Only a boost has an
        // effect to undo.
        if (activePowerups.Contains(powerUp))
        {
            DeactivatePowerUp(powerUp.type);
            Hide(powerUp.type, activePowerups);
        }
        if (powerupButtons.Contains(powerUp))
            Hide(powerUp.type, powerupButtons);
    }

    public void Hide(Kind type, List<AdPowerUp> list)
    {
        if (getPowerUpByType(type, list, out var index).Live is not { } entry)
            return;
        // Moved, not dropped: without its entry in the list, getPowerUpByType would find nothing
        // for the next Show.
        list.RemoveAt(index);
        list.Add(entry);
        entry.Visible = false;
        refreshPositions = true;
    }

    /// <summary>
    /// Finds the first entry of the kind, shown or hidden. Without one, index is -1, so test the
    /// result before using it.
    /// </summary>
    public AdPowerUp? getPowerUpByType(Kind adType, List<AdPowerUp> list, out int index)
    {
        for (index = 0; index < list.Count; index++)
        {
            if (list[index].type == adType)
                return list[index];
        }
        index = -1;
        return null;
    }

    public void HideFerryPowerUp() => HideAll(Kind.RecruitsCargo);
    public void HideCrateSoftPowerUp() => HideAll(Kind.CrateSoft);

    private void HideAll(Kind kind)
    {
        // Only activePowerups is searched, so an offer of the same kind stays.
        if (getPowerUpByType(kind, activePowerups, out _).Live is { } entry)
            Hide(entry);
    }

    /// <summary>They stand below each other, the newest on top. True while one still moves.</summary>
    public bool RefreshListPositions(List<AdPowerUp> list)
    {
        // Places run downwards from zero, and hidden entries take none: with heights of 100, 50
        // and 80, three shown entries head for 0, -100 and -150.
        var (place, moves) = (Vector2.Zero, false);
        foreach (var entry in list)
        {
            if (!entry.Visible)
                continue;
            var box = entry.Container;
            // Unscaled time lets entries glide on while a video holds Scale at 0.
            box.AnchoredPosition = Gliding.Step(box.AnchoredPosition, place, ref entry.velocity, Glides, (float)Host.Clock.UnscaledDelta);
            moves |= box.AnchoredPosition != place;
            place.Y -= box.Height;
        }
        return moves;
    }

    /// <summary>
    /// No time limit: the entry goes when, for example, it is collected, declined or reset.
    /// </summary>
    public void OnHelicopterArrived() => Show(Kind.Helicopter, powerupButtons, float.PositiveInfinity, false, false);
    public void OnCrateArrived() => Show(Kind.CrateSoft, powerupButtons, float.PositiveInfinity, false, false);

    private RVVehicle? VehicleOf(Kind kind) => kind switch
    {
        Kind.RecruitsCargo => extraVisitorsCarrier,
        Kind.Helicopter => helicopter,
        Kind.CrateSoft => crateSoft,
        _ => null,
    };

    // ---- What the player does ----

    public void OnButtonPressed(AdPowerUp source)
    {
        if (showsVideo || !source.Active)
            return;
        // Set before OnDisplayAd, which would otherwise take an older entry or return at once.
        lastPowerUpShown = source;
        if (GameManager.NoAdsMode)
            OnDisplayAd();
        else
            GameManager.OpenVideoRewardPopup(source);
        source.Pause();
    }

    /// <summary>Only helicopter and crate react to a tap.</summary>
    public void OnRVVehicleTap(RVVehicle vehicle)
    {
        if (showsVideo || vehicle != helicopter && vehicle != crateSoft)
            return;
        if (getPowerUpByType(vehicle == helicopter ? Kind.Helicopter : Kind.CrateSoft, powerupButtons, out _).Live is not { Active: true } entry)
            return;
        GameManager.OpenVideoRewardPopup(entry);
        lastPowerUpShown = entry;
    }

    public bool PowerUpAdvertAvailable(AdPowerUp powerUp) => GameManager.CanShowVideoReward(placementTags[(int)powerUp.type]);
    /// <summary>
    /// If no video can be shown now, the game manager notes the placement and the time, and logs
    /// the wait once one is there.
    /// </summary>
    public void RegisterPowerUpAdvertButton(AdPowerUp powerUp) => GameManager.RegisterVideoRewardButton(placementTags[(int)powerUp.type]);

    public void OnDisplayAd()
    {
        if (showsVideo || lastPowerUpShown.Live is not { } offer)
            return;
        ClosePopup();
        var type = GameManager.GetRewardedVideoData(offer.type).type;
        // Set before the call, because a callback may already run inside it.
        showsVideo = true;
        var began = GameManager.ShowVideoReward(BaseTemplateGameManager.AdvertServedReason.Boost, Watched, OnCancelled, _ => OnFailed(), placementTags[(int)type]);
        // False means that no callback comes, so the failure is handled here. If a callback has
        // already ended the video, showsVideo is false again and the clock must not be stopped, as
        // nothing would start it.
        if (!began)
            OnFailed();
        else if (showsVideo)
            Host.Clock.Scale = 0;

        void Watched()
        {
            EndVideo();
            GameManager.FillPiggyBank(static data => data.adWatched);
            // Or the same video would pay again and again.
            if (type is not (Kind.Helicopter or Kind.CrateSoft))
                Hide(type, powerupButtons);
            // For helicopter and crate, Collect hides the button itself.
            ActivatePowerUp(type);
        }

        void OnCancelled()
        {
            EndVideo();
            OnCancelAd();
        }

        void OnFailed()
        {
            // The offer's button is not hidden after a failure. A second run does no harm, since
            // EndVideo checks showsVideo.
            EndVideo();
            ClosePopup();
        }
    }

    public void OnCancelAd()
    {
        ClosePopup();
        if (lastPowerUpShown.Live is not { } declined)
            return;
        // The mark moves ahead by EffectDuration: 100 and a duration of 60 give 160. Other kinds
        // keep the mark they had.
        if (declined.type is Kind.Helicopter or Kind.CrateSoft)
            offers[(int)declined.type].LastActiveTime = TotalTime + offers[(int)declined.type].EffectDuration;
        Hide(declined);
    }

    public void OnOfflineCampaign() => GameManager.ShowCampaign();

    /// <summary>Another menu that was opened meanwhile stays.</summary>
    private void ClosePopup()
    {
        if (GameManager.GameMenuController.Live?.CurrentMenu.Live is VideoRewardPopup)
            GameManager.HideVideoRewardPopup();
    }

    /// <summary>The world goes on, also for a scene that ends during the video.</summary>
    private void EndVideo()
    {
        // Without a video of its own to end, this leaves a Scale set elsewhere alone.
        if (!showsVideo)
            return;
        showsVideo = false;
        Host.Clock.Scale = 1;
    }

    // ---- Boosts ----

    /// <summary>A boost without a video. The value is its seconds, or how many recruits come.</summary>
    public void ForcePowerUp(Kind type, float value) => ActivatePowerUp(type, value);

    public void ActivatePowerUp(Kind type, float? overrideValue = null)
    {
        var offer = offers[(int)type];
        if (type == Kind.RecruitsCargo && extraVisitorsCarrier.Busy)
        {
            // The ferry is busy: they come on its next trip.
            Run(SendLater(overrideValue));
            return;
        }
        var duration = overrideValue ?? offer.EffectDuration;
        offer.LastActiveTime = TotalTime + duration;
        switch (type)
        {
            case Kind.RecruitsCargo:
                extraVisitorsCarrier.Go(overrideValue);
                // Queues will be long: offers come that shorten them.
                Bring(Kind.ExpressCheckIn, 30, 20);
                Bring(Kind.ActivitySpeedup, 40, 35);
                // EffectDuration is passed, not duration, since the override counts recruits here.
                // The entry also goes when the ferry reports RVFinished.
                Show(type, activePowerups, offer.EffectDuration, false, true);
                break;
            // Lengthened only if both the entry and the multiplier show a running boost; otherwise
            // the next case starts it afresh.
            case Kind.ActivitySpeedup when Runs(type).Live is { } running && GameManager.BuildingsController!.SpeedupMultiplier > 1:
                running.ExtendTime(duration);
                break;
            case Kind.ActivitySpeedup:
                GameManager.BuildingsController!.SpeedupMultiplier = offer.Multiplier;
                Show(type, activePowerups, duration, true, false);
                break;
            case Kind.ExpressCheckIn when Runs(type).Live is { } running && GameManager.BuildingsController!.Entrance.GetExpressCheckinActive():
                running.ExtendTime(duration);
                break;
            case Kind.ExpressCheckIn:
                GameManager.BuildingsController!.SetExpressCheckinEnabled(true);
                Show(type, activePowerups, duration, true, false);
                break;
            case Kind.DeploymentSpeedup:
                // A static flag, so DeactivatePowerUp can clear it without a BuildingsController.
                WarBoatsController.BoatBoostActive = true;
                Show(type, activePowerups, duration, true, false);
                break;
            case Kind.Helicopter or Kind.CrateSoft:
                // Needs a vehicle: for Kind.CrateSoft, SetupCrate must have been given a crate.
                Collect(type, (TreasureVehicle)VehicleOf(type)!, offer);
                break;
        }
    }

    public void DeactivatePowerUp(Kind type)
    {
        switch (type)
        {
            case Kind.ActivitySpeedup when GameManager.BuildingsController.Live is { } buildings: buildings.SpeedupMultiplier = 1; break;
            case Kind.ExpressCheckIn when GameManager.BuildingsController.Live is { } buildings: buildings.SetExpressCheckinEnabled(false); break;
            case Kind.DeploymentSpeedup: WarBoatsController.BoatBoostActive = false; break;
        }
    }

    private void Collect(Kind type, TreasureVehicle vehicle, Offer offer)
    {
        GameManager.AwardCoinsFrom(vehicle, vehicle.Amount * (GameManager.HasDoubleMoney ? 2 : 1));
        // The vehicle must still be busy here, or Show would send it out instead of showing the
        // entry. So Leave comes later, and the button goes through the Hide that takes a kind,
        // which does not touch the vehicle.
        Show(type, activePowerups, offer.EffectDuration, false, true);
        Hide(type, powerupButtons);
        vehicle.TriggerCollectVFX();
        vehicle.Leave();
        // Replaces the mark from ActivatePowerUp: with an EffectDuration of 60 it lies 30 to 60
        // ahead.
        offer.LastActiveTime = TotalTime + Chance.Range(.5f * offer.EffectDuration, offer.EffectDuration);
        GameManager.SaveGameManager.Autosave();
    }

    private void Bring(Kind kind, float extra, float later)
    {
        var offer = offers[(int)kind];
        if (offer.Active)
            return;
        if (offer.OnOffer)
            offer.ExtendOffer(extra);
        else
            offer.SetOfferTime(TotalTime + later);
    }

    /// <summary>
    /// An ended boost stays in the list, so the entry must also be active.
    /// </summary>
    private AdPowerUp? Runs(Kind kind) => getPowerUpByType(kind, activePowerups, out _).Live is { Active: true } entry ? entry : null;

    private IEnumerator SendLater(float? recruits)
    {
        // Checked once a frame. If another call has taken the trip first, ActivatePowerUp starts a
        // new wait.
        while (extraVisitorsCarrier.Busy)
            yield return null;
        ActivatePowerUp(Kind.RecruitsCargo, recruits);
    }
}
