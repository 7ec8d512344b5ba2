/*
 * Feeds the top of the main screen: amounts the player owns go to the counters, and payments or
 * rewards become flying coins and icons. The panel's handlers are subscribed to the game manager's
 * events during Setup and pass the work on to counters, coinFlights and rewardIcons. For a
 * payment, OnProcessProduct finds the place in the world, turns it into a screen position and
 * sends a coin from there. EarnEffectComplete takes a used effect back into the pool and bounces
 * the coin counter.
 */
using System.Numerics;
using Engine;
using Halvik.Localisation;
using Halvik.Ui;

namespace Template;

public abstract partial class IdleTemplateGameManager
{
    public void EarnEffectComplete(EarnEffect effect)
    {
        // The effect goes back to the pool even during shutdown; the bounce is skipped then,
        // because it needs the panel's nodes.
        Pool.Recycle(effect);
        if (!IsShutDown)
            mainMenuPanel?.BounceCurrency();
    }

    /// <summary>What the player owns, and how it reaches the counters.</summary>
    public partial class MainMenuPanel
    {
        public void UpdateCurrencyPrefix(int world) => PanelData.currencyPrefixString.Override(gameManager.GetWorldCurrencyPrefix(world));

        /// <summary>
        /// The previous amount is not used; it is there to fit the event. Setup passes the current
        /// amount twice to fill the counter without a change.
        /// </summary>
        public void OnCurrencyChange(double previousCurrency, double currency) => counters.CountCoins(currency);
        public void OnHardCurrencyChange(double previousCurrency, double currency) => counters.CountGems(currency);
        public void ResetCurrency(double currency) => counters.ResetCoins(currency);
        public void UpdateTrophies(int trophies) => counters.CountTrophies(trophies);

        public void BounceCurrency() => PanelData.currencyBounce.Trigger();
        public void BounceHardCurrency() => PanelData.hardCurrencyBounce.Trigger();

        public void OnWorldChanged(int previousWorld, int world)
        {
            UpdateCurrencyPrefix(world);
            ResetCurrency(gameManager.Currency);
            // Worlds count from 0 and the selector's index from 1 here: world 0 sets 1, world 2
            // sets 3.
            PanelData.worldSelector.index.Value = world + 1;
        }

        // ---- Coins from the world ----

        public void SetupCurrencyEarnTransform() => coinFlights.Setup(gameManager.MainCam!);

        /// <summary>One coin for each payment, however many soldiers it is for.</summary>
        public void OnProcessProduct(int count, double value, object? referenceObject)
        {
            // The checks run from left to right, so the position is read only after a place was
            // found. The count and value play no part in the effect.
            if (gameManager.SupportsEarnEffect && GetReferenceObjectPosition(referenceObject, out var position) && Host.Drawing.Main.Live is { } camera)
                TriggerEarnEffect(camera.ToScreen(position));
        }

        public bool GetReferenceObjectPosition(object? referenceObject, out Vector3 position) => CoinFlights.PlaceOf(referenceObject, out position);

        public void TriggerEarnEffect(Vector3 screenPosition) => coinFlights.Send(screenPosition);

        // ---- Rewards ----

        public virtual void OnShowUIEarnSoftCurrencyEffect(int coinsAmount, Vector3 position) => rewardIcons.Send(false, coinsAmount, position);
        public virtual void OnShowUIEarnHardCurrencyEffect(int gemsamount, Vector3 position) => rewardIcons.Send(true, gemsamount, position);

        /// <summary>Plays an effect and acts some time later. Until then nothing else can be pressed.</summary>
        public void DisplayEffect(UiDataStorageNodeParticlePrefab particlePrefab, UiDataStorageNodeFloatValue delay, Action action)
        {
            particlePrefab.Trigger();
            DelayedActionBlocked(delay.AssignedValue, action);
        }

        // ---- Buttons that the game switches ----

        public void SetWorldMapState(bool active) => PanelData.worldMapButtonActiveSelector.CurrentBooleanState = active;
        public void SetCustomizationState(bool active) => PanelData.customizationButtonActiveSelector.CurrentBooleanState = active;

        public void SetPrestigeState(bool active, bool affordable)
        {
            PanelData.prestigeButtonActiveSelector.CurrentBooleanState = active;
            // The badge is set apart from the button: outside world 0 the button is hidden even
            // when the next world can be paid.
            PanelData.prestigeBadgeEnable.enabledSelf.Value = affordable;
        }

        /// <summary>The player stands in another base. The boost is in percent.</summary>
        public void ShowPrestige(double boost, double startCurrency)
        {
            PanelData.prestigeBoost.SetNumber(boost);
            PanelData.prestigeStartCurrency.SetNumber(startCurrency);
            // The numbers are written before the popup opens. Setting the state directly replaces
            // a popup that is already open, where TryOpen would refuse.
            CurrentMenuState = MenuState.Prestige;
        }

        // ---- Names ----

        public string GetWorldLocalisationKey(int world) =>
            LocalisationHelper.FormatLocalisationKey("worlds", gameManager.Globals.useWorldId ? gameManager.WorldList[world].id : $"world_{world + 1}");

        /// <summary>
        /// Zones count from 0, so zone 0 gives "zone1", without the underscore found in "world_1".
        /// </summary>
        public string GetZoneLocalisationKey(int zone) => LocalisationHelper.FormatLocalisationKey("zones", $"zone{zone + 1}");
    }
}
