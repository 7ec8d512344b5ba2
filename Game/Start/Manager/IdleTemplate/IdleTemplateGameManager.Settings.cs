using Engine;
using Game;
using Game.Services;
using Halvik;
using Halvik.Extensions;

namespace Template;

/// <summary>The player's settings, what he owns, and what the game has at all.</summary>
public abstract partial class IdleTemplateGameManager
{
    private const string SoundEnabledKey = "IdleGameManager_SoundEnabled";
    private const string HapticKey = "IdleGameManager_Haptic";

    private IDisposable? soundEnabledMute;

    public override bool SoundEnabled
    {
        get => SaveGameManager.GetBoolean(SoundEnabledKey, true);
        set
        {
            SaveGameManager.SetBoolean(SoundEnabledKey, value);
            if (value)
            {
                soundEnabledMute?.Dispose();
                soundEnabledMute = null;
            }
            else
            {
                soundEnabledMute ??= MuteSound();
            }
        }
    }

    public virtual bool HapticEnabled
    {
        get => SaveGameManager.GetBoolean(HapticKey, true);
        set
        {
            HapticFeedback.enabled = value;
            if (value == HapticEnabled)
                return;
            SaveGameManager.SetBoolean(HapticKey, value);
            HapticFeedback.SelectionVibrate();
        }
    }

    /// <summary>All texts on the screen follow at once. A language without texts changes nothing.</summary>
    public void SetLanguage(string languageCode)
    {
        if (languageCode == Locale.Language || !DataManager.SupportedLanguages.Contains(languageCode))
            return;
        Locale.Language = languageCode;
        DataManager.LanguageChanged();
        Outside.Here.Store.Translate();
        UiManager.LanguageChanged();
        LanguageHasChanged.SafeInvoke();
    }

    // ---- What the game has ----

    public virtual bool SupportsSound => false;
    public virtual bool SupportsManager => true;
    public virtual bool SupportsCrossPromotion => true;
    public virtual bool SupportsBanners => false;
    public virtual bool SupportsUnlocks => false;
    public virtual bool SupportsGenericMenu1 => true;
    public virtual bool SupportsGenericMenu2 => true;
    public virtual bool SupportsGenericMenu3 => true;
    public virtual bool SupportsEarnEffect => true;
    public virtual bool UseZonesMenu => true;
    public virtual bool SupportsHardCurrency => IapList.Count > 0;
    public virtual bool SupportsCampaign => false;
    public bool SupportsPiggyBank => Initialiser.PiggyBankManager.Live is not null;

    /// <summary>A soldier has finished a training.</summary>
    public virtual void OnGraduate(Character character)
    {
    }

    // ---- For whoever tests ----

    /// <summary>The player's group, if it gets anything special, then segment and version, then the group's short name.</summary>
    public override string DebugInfoText => ExperimentMode is { } mode ? $"{mode}/{base.DebugInfoText}.{Initialiser.CurrentExperiment.Hash}" : base.DebugInfoText;

    public double DebugMoney { set => Currency = value; }
    public double DebugHardMoney { set => HardCurrency = value; }

    public double DebugPiggyBank
    {
        set
        {
            if (!SupportsPiggyBank)
                return;
            Initialiser.PiggyBankManager!.PiggyBank = value;
            RefreshPiggyBankUI();
        }
    }

    /// <summary>Whether two fingers turn the view.</summary>
    public bool ToggleCameraRotate
    {
        get => Host.Scenes.Find<Game.DragCameraController>().Live is { RotateEnabled: true };
        set => Host.Scenes.Find<Game.DragCameraController>().Live?.RotateEnabled = value;
    }

    /// <summary>Puts into the piggy bank what the design data gives for something.</summary>
    internal void FillPiggyBank(Func<MetaDataStorageIdlePiggyBank, double> amountOf)
    {
        if (SupportsPiggyBank && amountOf(Initialiser.PiggyBankManager!.PiggyBankData) is > 0 and var amount)
            Initialiser.PiggyBankManager.PiggyBank += amount;
    }
}
