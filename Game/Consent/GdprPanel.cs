using Engine;
using Halvik;
using Halvik.Helper;
using Halvik.Ui;

namespace Template;

public abstract partial class BasicTemplateGameManager
{
    public class GdprPanelData(GdprMode mode)
    {
        public GdprMode Mode = mode;
    }

    /// <summary>The game's own privacy pages: the welcome of a new player, the settings, and questions about what is stored.</summary>
    public class GdprPanel : UiManager.Panel
    {
        public const string SceneName = "uiscene_gdpr";

        public readonly UiDataPanelGdpr PanelData;
        private BasicTemplateGameManager gameManager = null!;
        private bool delete;
        private string name = "", email = "";

        public GdprPanel(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : base(scene, data, secondaryDataList) =>
            PanelData = GetPanelData<UiDataPanelGdpr>()!;

        public Halvik.Utilities.Adverts.AdvertManager AdvertManager => gameManager.AdvertManager;
        public UserMessagingPlatformManager UserMessagingPlatformManager => gameManager.UserMessagingPlatformManager;

        public bool GdprApplicable => gameManager.GdprApplicable;
        public bool CcpaApplicable => gameManager.CcpaApplicable;
        public bool AcceptedAllGdpr => gameManager.AcceptedAllGdpr;

        public bool GdprAgeConfirmed
        {
            get => gameManager.GdprAgeConfirmed;
            set => gameManager.GdprAgeConfirmed = value;
        }

        public bool AcceptedGdprAnalytics
        {
            get => gameManager.AcceptedGdprAnalytics;
            set => gameManager.AcceptedGdprAnalytics = value;
        }

        public bool AcceptedGdprAds
        {
            get => gameManager.AcceptedGdprAds;
            set => gameManager.AcceptedGdprAds = value;
        }

        public bool CcpaDoNotSell
        {
            get => gameManager.CcpaDoNotSell;
            set => gameManager.CcpaDoNotSell = value;
        }

        public bool CompletedGdpr
        {
            get => gameManager.CompletedGdpr;
            set => gameManager.CompletedGdpr = value;
        }

        private GdprMode Mode
        {
            get => PanelData.modeSelector.CurrentState;
            set => PanelData.modeSelector.CurrentState = value;
        }

        public void Setup(bool recycled, BasicTemplateGameManager ownerGameManager, GdprPanelData data)
        {
            gameManager = ownerGameManager;
            Mode = data.Mode;
            PanelData.fadeAnimate.AnimateState = UiDataStorageNodeAnimate.State.Forward;
            Bind();

            // Nothing is ticked beforehand: consent that nobody gave is none.
            var chosen = CompletedGdpr;
            PanelData.ageSwitch.state.Value = chosen && GdprAgeConfirmed;
            PanelData.analyticsSwitch.state.Value = chosen && AcceptedGdprAnalytics;
            PanelData.adsSwitch.state.Value = chosen && AcceptedGdprAds;
            PanelData.ccpaAllowSaleSwitch.state.Value = !CcpaDoNotSell;
            PanelData.privacyOptionsButton.pressEnabled.Value = UserMessagingPlatformManager.Ready;

            ClearAdvertIdentifier();
            AdvertManager.RegisterIdentifierReadyAction(RefreshAvailability);
            AdvertManager.RegisterIdentifierReadyAction(RefreshAdvertIdentifier);
            RefreshSend();
        }

        /// <summary>Leaves through the closing page, so that the player sees the panel go.</summary>
        public void Close(Action? closeAction)
        {
            PanelData.modeSelector.stateCompleteAction += HasGone;
            Mode = GdprMode.None;

            void HasGone(string state)
            {
                if (state != nameof(GdprMode.None))
                    return;
                PanelData.modeSelector.stateCompleteAction -= HasGone;
                gameManager.CloseGdpr();
                closeAction?.Invoke();
            }
        }

        public override void OnPause(bool paused)
        {
            base.OnPause(paused);
            // It may change while the game is away, and is read again on return.
            if (paused)
                ClearAdvertIdentifier();
        }

        public override void OnShutdown()
        {
            Unbind();
            AdvertManager.UnregisterIdentifierReadyAction(RefreshAvailability);
            AdvertManager.UnregisterIdentifierReadyAction(RefreshAdvertIdentifier);
            base.OnShutdown();
        }

        private void Bind()
        {
            PanelData.acceptButton.pressedAction += OnAccept;
            PanelData.closeButton.pressedAction += OnClose;
            PanelData.rejectButton.pressedAction += OnReject;
            PanelData.settingsButton.pressedAction += OnSettings;
            PanelData.informationButton.pressedAction += OnInformation;
            PanelData.privacyOptionsButton.pressedAction += OnPrivacyOptions;
            PanelData.ageSwitch.toggledAction += OnAgeToggled;
            PanelData.adsSwitch.toggledAction += OnAdsToggled;
            PanelData.backButton.pressedAction += OnBack;
            PanelData.forgetButton.pressedActionShared += OnAccess;
            PanelData.accessButton.pressedActionShared += OnAccess;
            PanelData.nameButton.changedActionWithValue += OnNameChanged;
            PanelData.emailButton.changedActionWithValue += OnEmailChanged;
            PanelData.sendButton.pressedAction += OnSend;
            PanelData.deviceSettingsButton.pressedAction += OnDeviceSettings;
            foreach (var link in Links)
                link.pressedActionShared += OnUrl;
        }

        private void Unbind()
        {
            PanelData.acceptButton.pressedAction -= OnAccept;
            PanelData.closeButton.pressedAction -= OnClose;
            PanelData.rejectButton.pressedAction -= OnReject;
            PanelData.settingsButton.pressedAction -= OnSettings;
            PanelData.informationButton.pressedAction -= OnInformation;
            PanelData.privacyOptionsButton.pressedAction -= OnPrivacyOptions;
            PanelData.ageSwitch.toggledAction -= OnAgeToggled;
            PanelData.adsSwitch.toggledAction -= OnAdsToggled;
            PanelData.backButton.pressedAction -= OnBack;
            PanelData.forgetButton.pressedActionShared -= OnAccess;
            PanelData.accessButton.pressedActionShared -= OnAccess;
            PanelData.nameButton.changedActionWithValue -= OnNameChanged;
            PanelData.emailButton.changedActionWithValue -= OnEmailChanged;
            PanelData.sendButton.pressedAction -= OnSend;
            PanelData.deviceSettingsButton.pressedAction -= OnDeviceSettings;
            foreach (var link in Links)
                link.pressedActionShared -= OnUrl;
        }

        private UiDataStorageNodeUrlButton[] Links =>
            [PanelData.policyButton, PanelData.partnerButton, PanelData.iosResetButton, PanelData.androidResetButton];

        // ---- The answer ----

        /// <summary>"Accept all" turns each switch on.</summary>
        private void OnAccept()
        {
            PanelData.ageSwitch.state.Value = PanelData.analyticsSwitch.state.Value = PanelData.adsSwitch.state.Value = true;
            OnClose();
        }

        private void OnClose()
        {
            // A second press while the panel goes changes nothing any more.
            if (Mode == GdprMode.None)
                return;
            var (analytics, ads) = (PanelData.analyticsSwitch.state.Value, PanelData.adsSwitch.state.Value);
            var isWithdrawn = !analytics && AcceptedGdprAnalytics || !ads && AcceptedGdprAds;
            var gdpr = GdprApplicable;
            if (gdpr)
            {
                GdprAgeConfirmed = PanelData.ageSwitch.state.Value;
                AcceptedGdprAnalytics = analytics;
                AcceptedGdprAds = ads;
                CompletedGdpr = true;
            }
            else if (CcpaApplicable)
            {
                CcpaDoNotSell = !PanelData.ccpaAllowSaleSwitch.state.Value;
                gameManager.UpdateCcpa();
            }
            gameManager.UpdateGdpr();
            PanelData.fadeAnimate.AnimateState = UiDataStorageNodeAnimate.State.Backward;

            if (gdpr && AcceptedAllGdpr)
                Close(null);
            else if (gdpr && Mode == GdprMode.Welcome)
                Mode = GdprMode.Confirm;
            else if (gdpr && Mode == GdprMode.Confirm)
                Close(Remind);
            else
                Close(isWithdrawn && gdpr || !AdvertManager.TrackingEnabled ? Remind : null);

            void Remind() => gameManager.LoadGdprBanner(null);
        }

        private void OnReject()
        {
            if (Mode != GdprMode.BasicWelcome)
                return;
            PanelData.ageSwitch.state.Value = PanelData.analyticsSwitch.state.Value = PanelData.adsSwitch.state.Value = false;
            Mode = GdprMode.BasicConfirm;
        }

        // ---- From page to page ----

        private void OnSettings() => Mode = GdprMode.Settings;
        private void OnInformation() => Mode = GdprMode.Information;

        private void OnBack()
        {
            switch (Mode)
            {
                case GdprMode.Information:
                    Mode = GdprApplicable ? GdprMode.Settings : GdprMode.CcpaSettings;
                    break;
                case GdprMode.Access:
                    Mode = GdprMode.UserMessagingPlatform;
                    break;
                case GdprMode.UserMessagingPlatform:
                    Close(null);
                    break;
            }
        }

        private void OnAccess(UiDataStorageNodeButton button)
        {
            delete = button == PanelData.forgetButton;
            Mode = GdprMode.Access;
            PanelData.accessTitleText.text.Value = delete ? PanelData.deleteTitle : PanelData.accessTitle;
        }

        private void OnPrivacyOptions()
        {
            var manager = gameManager;
            Close(() => manager.UserMessagingPlatformManager.ShowPrivacyOptions(success =>
            {
                if (!success)
                    return;
                manager.ApplyUserMessagingPlatformSettings();
                manager.UpdateGdpr();
            }));
        }

        private void OnUrl(UiDataStorageNodeUrlButton button) => WebView.OpenWebView(
            button.url, button.Title, gameManager.DataManager.ConvertLocalisationText(PanelData.webClose),
            displayTitleBar: true, allowScroll: true, orientation: -1, interceptMailTo: false, deepLinkScheme: "");

        private void OnDeviceSettings() => DeviceSettings.OpenSettings(DeviceSettings.Category.Advertising);

        // ---- Switches ----

        private void OnAgeToggled()
        {
            GdprAgeConfirmed = PanelData.ageSwitch.state.Value;
            // The adverts switch is locked now, and must not stay on.
            if (!GdprAgeConfirmed)
                PanelData.adsSwitch.state.Value = false;
            if (AdvertManager.IdentifierReady)
                RefreshAdvertIdentifier();
        }

        private void OnAdsToggled()
        {
            if (!PanelData.adsSwitch.state.Value)
                return;
            if (!AdvertManager.IdentifierSupported)
            {
                AdvertManager.RequestTracking(null);
            }
            else if (!AdvertManager.TrackingEnabled)
            {
                AcceptedGdprAds = true;
                OnDeviceSettings();
            }
        }

        // ---- The advertising identifier ----

        private void ClearAdvertIdentifier()
        {
            PanelData.idfaText.text.Unset();
            PanelData.limitedSelector.CurrentBooleanState = PanelData.attSelector.CurrentBooleanState = false;
            PanelData.forgetButton.pressEnabled.Value = PanelData.accessButton.pressEnabled.Value = false;
        }

        private void RefreshAvailability()
        {
            if (!AdvertManager.TrackingEnabled && Mode == GdprMode.Access)
                Mode = GdprMode.Information;
        }

        private void RefreshAdvertIdentifier()
        {
            var tracking = AdvertManager.TrackingEnabled;
            PanelData.idfaText.text.Value = AdvertManager.Identifier ?? "";
            if (!tracking)
                PanelData.adsSwitch.state.Value = false;
            PanelData.adsSwitch.pressEnabled.Value = !tracking || GdprAgeConfirmed && GdprApplicable;
            PanelData.attSelector.CurrentBooleanState = !tracking && AdvertManager.UsingTransparencyTracking;
            PanelData.limitedSelector.CurrentBooleanState = !tracking && AdvertManager.IdentifierSupported;
            PanelData.forgetButton.pressEnabled.Value = PanelData.accessButton.pressEnabled.Value = tracking || Host.Device.RunsInEditor;
        }

        // ---- A question about the player's data ----

        private void OnNameChanged(string text)
        {
            name = text;
            RefreshSend();
        }

        private void OnEmailChanged(string text)
        {
            email = text;
            RefreshSend();
        }

        private void RefreshSend()
        {
            string? address = email;
            var isValid = EmailHelper.ValidateAddress(ref address);
            email = address ?? "";
            PanelData.sendButton.pressEnabled.Value = name.Length > 0 && isValid;
        }

        private void OnSend()
        {
            if (!AdvertManager.IdentifierReady)
                return;
            var (kind, id) = (delete ? "Delete" : "Access", AdvertManager.Identifier);
            EmailHelper.SendEmail(
                gameManager.RuntimeConfiguration.Live?.supportEmail,
                $"{kind} my data [{id}]",
                $"mode: {kind}\nname: {name}\nemail: {email}\nadvertising_identifier: [{id}]\nplatform: {PanelData.deviceSelector.CurrentStateString}\n"
                + $"game: {Host.Device.Product}");
            OnBack();
        }
    }
}
