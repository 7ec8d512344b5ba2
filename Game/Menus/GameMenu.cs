using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Halvik;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>One of the game's own menus. It writes its labels itself, and looks again at everything once a second.</summary>
public abstract class GameMenu : Component
{
    private const int PreparedEffects = 3;

    /// <summary>Covers everything, so that the world needs no drawing.</summary>
    public bool fullScreen = true;

    public SceneObject? buyVFX;
    public Graphic[] themedPanels = [];
    public ParticleSystem[] themedVFX = [];
    public string closeSoundClip = "";
    public Colour topPanelColour;
    public Graphic? topPanelImage, topPanelNotchImage, rightGradientImage, leftGradientImage;
    public SceneObject? arrowContainer;
    public SceneObject? prefabUpgradeCell;
    public SceneObject? cellsParent;
    public TextGraphic? titleText, descriptionText;
    public PressButton? closeButton;

    protected readonly List<UpgradeCell> upgradeCells = [];
    protected TopPanelColourChanger? topPanelColourChanger;
    protected string currencyPrefix = "", hardCurrencyPrefix = "";
    protected string multiplierPrefix = "", secondsSuffix = "", lvPrefix = "", percentSuffix = "", capacity1Suffix = "", capacity2Suffix = "";

    private Routine? refresh;

    public IdleTemplateGameManager GameManager { get; private set; } = null!;
    public bool IsFullScreen => fullScreen;
    public SaveGameManager SaveGameManager => GameManager.SaveGameManager;
    public IReadOnlyList<UpgradeCell> Cells => upgradeCells;

    /// <summary>It slides away, and sells nothing any more.</summary>
    internal bool IsLeaving => GameManager.GameMenuController.Live is { } menus && menus.CurrentMenu != this;

    /// <summary>The menu was asked to take another theme; whatever decorates it follows.</summary>
    public event Action<Colour, Colour>? ThemeHasChanged;

    // ---- Life ----

    /// <summary>Once, when it is made.</summary>
    public virtual void Setup(IdleTemplateGameManager gameManager)
    {
        GameManager = gameManager;
        if (buyVFX.Live is { } effect)
            Pool.Precache<PooledParticleSystem>(effect, PreparedEffects);
        topPanelColourChanger = Host.Scenes.Find<TopPanelColourChanger>(inactive: true);
        upgradeCells.Clear();
        if (closeButton.Live is { } close)
            close.Clicked += Close;
        Object.Active = true;
        ReadAffixes();
        gameManager.LanguageHasChanged += Translate;
    }

    public virtual void Shutdown()
    {
    }

    protected override void DestroyHook()
    {
        if (GameManager.Live is { } manager)
            manager.LanguageHasChanged -= Translate;
    }

    /// <summary>It begins to slide in.</summary>
    public virtual void OnMenuEnabled()
    {
        ReadAffixes();
        refresh?.Stop();
        refresh = Run(Refresh());
    }

    /// <summary>It has slid out.</summary>
    public virtual void OnMenuDisabled()
    {
    }

    /// <summary>World and language may have changed since the menu was made.</summary>
    private void ReadAffixes()
    {
        currencyPrefix = GameManager.GetWorldCurrencyPrefix(GameManager.World);
        hardCurrencyPrefix = GameManager.GetWorldHardCurrencyPrefix(GameManager.World);
        multiplierPrefix = Localise("loc_idle_multiplier_prefix");
        secondsSuffix = Localise("loc_idle_seconds_suffix");
        lvPrefix = Localise("loc_idle_level_prefix");
        percentSuffix = Localise("loc_idle_percent_suffix");
        capacity1Suffix = Localise("loc_idle_capacity1_suffix");
        capacity2Suffix = Localise("loc_idle_capacity2_suffix");
    }

    private void Translate()
    {
        if (Object.ActiveInHierarchy)
            ShowAnew();
        else
            ReadAffixes();
    }

    /// <summary>What is shown now, in another language.</summary>
    protected virtual void ShowAnew() => OnMenuEnabled();

    private IEnumerator Refresh()
    {
        // Ends with the menu's object, so a close that was ignored leaves no old prices behind.
        while (true)
        {
            yield return Wait.Real(1);
            UpdateCells();
        }
    }

    public virtual void UpdateCells()
    {
    }

    /// <summary>A row of a recycling list shows this entry now.</summary>
    public virtual void UpdateCell(UpgradeCell uCell, int index)
    {
    }

    public virtual void Close()
    {
        ResetTopPanel();
        GameManager.GameMenuController!.CloseMenu();
        if (closeSoundClip.Length > 0)
            SoundManager.instance.Live?.PlaySingleSound(closeSoundClip, true, SoundManager.MixerGroup.UiSfx, 1);
    }

    internal void ResetTopPanel() => topPanelColourChanger.Live?.ResetColour();

    // ---- Buying ----

    public virtual bool BuyPressed(UpgradeCell? cell, Vector2 pos, IdleUpgrade idleUpgrade)
    {
        TriggerBuyEffect(new Vector3(pos, 0));
        HapticFeedback.ImpactVibrate(HapticFeedback.ImpactStyle.Light);
        return true;
    }

    public void TriggerBuyEffect(Vector3 position)
    {
        if (buyVFX.Live is { } effect)
            Pool.GetObject<PooledParticleSystem>(effect, Transform, position);
    }

    // ---- Words and colours ----

    public string Localise(string key) => GameManager.Localise(key);
    public string Localise(string localeID, string sheet) => GameManager.Localise(localeID, sheet);

    public void SetIcon(Picture? icon, Graphic? iconBacking, BuildingsController.BuildingTheme theme) => SetIcon(icon, iconBacking, theme.themeIcon, theme.primaryColour);
    public void SetIcon(Picture? icon, Graphic? iconBacking, ThemeCollection.Theme theme) => SetIcon(icon, iconBacking, theme.themeIcon, theme.primaryColour);

    protected static void SetIcon(Picture? icon, Graphic? iconBacking, string sprite, Colour colour)
    {
        if (icon.Live is { } picture)
            picture.sprite = sprite;
        if (iconBacking.Live is { } backing)
            backing.colour = colour;
    }

    public void SetBackgroundIcon(Picture? icon, BuildingsController.BuildingTheme theme)
    {
        if (icon.Live is { } picture)
            picture.sprite = theme.buiildingBackgroundImage;
    }

    protected void Paint(Colour primary, Colour? secondary = null)
    {
        foreach (var panel in themedPanels)
            panel.colour = primary;
        foreach (var effect in themedVFX)
            effect.startColour = primary;
        if (secondary is { } second)
        {
            if (rightGradientImage.Live is { } right)
                right.colour = primary;
            if (leftGradientImage.Live is { } left)
                left.colour = second;
        }
        topPanelColourChanger.Live?.ChangeColour(primary);
        ThemeHasChanged?.Invoke(primary, secondary ?? primary);
    }

    protected static void Write(TextGraphic? label, string text)
    {
        if (label.Live is { } shown)
            shown.text = text;
    }

    /// <summary>1,800 and 4.3K; only small values show what stands behind the point.</summary>
    protected static string Short(double value) => UiManager.ShortValue(value, value < 100 ? "0.##" : "N0");

    /// <summary>Lv. 12, wherever a level stands alone.</summary>
    protected string LevelText(double level) => $"{lvPrefix} {Text(level)}";

    protected static string Text(double value, string? format = null) => value.ToString(format ?? "G15", CultureInfo.InvariantCulture);

    /// <summary>"20 → 24": what a row's upgrade gives now and after the next purchase, with its coin and its unit once.</summary>
    protected void ShowGain(UpgradeCell cell)
    {
        var (upgrade, id) = (cell.idleUpgrade, cell.id);
        var now = FormatInfoText(upgrade, id);
        if (cell.State == UpgradeCell.UpgradeState.maxedOut)
        {
            Write(cell.badgeText, now);
            Write(cell.nextText, "");
            return;
        }
        var next = GameManager.OneLevelOn(upgrade, () => FormatInfoText(upgrade, id));
        var unit = now.IndexOf(' ', now.IndexOf('>') + 1);
        Write(cell.badgeText, unit > 0 && next.EndsWith(now[unit..], StringComparison.Ordinal) ? now[..unit] : now);
        Write(cell.nextText, "→ " + (currencyPrefix.Length > 0 ? next.Replace(currencyPrefix, "") : next));
    }

    /// <summary>What an upgrade gives at its present level, in a few words.</summary>
    public virtual string FormatInfoText(IdleUpgrade idleUpgrade, string itemId)
    {
        var manager = GameManager;
        switch (idleUpgrade)
        {
            case IdleUpgrade.InputRate:
                return $"{Text(manager.GetTime(IdleUpgrade.InputRate, itemId), "0.00")} {secondsSuffix}";
            case IdleUpgrade.InputCapacity1:
                return Text(manager.GetAreaProcessingCapacity(IdleUpgrade.InputCapacity1, AreaId.BusStop));
            case IdleUpgrade.Product:
                return currencyPrefix + Short(manager.GetProductValue(itemId));
            case IdleUpgrade.ProcessingRate:
                var factor = manager.BuildingsController!.SupportClasses ? 1 : manager.GetCharacterClassUpgradeMultiplier(IdleUpgrade.CharacterClassRate, "CharacterClass_01");
                return $"{Text(factor * manager.GetTime(IdleUpgrade.ProcessingRate, itemId), "0.00")} {secondsSuffix}";
            case IdleUpgrade.ProcessingCapacity1:
                return $"{Text(manager.GetUpgradeLevelDisplay(idleUpgrade, itemId))} {capacity1Suffix}";
            case IdleUpgrade.ProcessingCapacity2:
                return $"{Text(manager.GetUpgradeLevelDisplay(idleUpgrade, itemId))} {capacity2Suffix}";
            case IdleUpgrade.PremiumProductMultiplier:
                return $"+{Text(manager.GetUpgradeLevelDisplayMultiplierDouble(idleUpgrade, itemId), "N0")}{percentSuffix}";
            case IdleUpgrade.CharacterClassValue:
                return $"{Text(manager.GetCharacterClassValueMultiplier(itemId) * manager.GetCharacterClassUpgradeMultiplier(idleUpgrade, itemId) * 100 - 100, "0.##")} {percentSuffix}";
            case IdleUpgrade.CharacterClassRate:
                return $"{Text(manager.GetCharacterClassRateMultiplier(itemId) * manager.GetCharacterClassUpgradeMultiplier(idleUpgrade, itemId) * manager.CycleTime, "0.##")} {secondsSuffix}";
            default:
                return LevelText(manager.GetUpgradeLevelDisplay(idleUpgrade, itemId));
        }
    }
}
