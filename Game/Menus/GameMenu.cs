/*
 * Gives menus their shared life: texts, colours, a refresh every second and the feedback to a
 * purchase. GameMenuController makes a menu once, calls Setup, and calls OnMenuEnabled at each
 * opening, before the slide starts. From then on UpdateCells runs every second, which derived
 * menus override to redraw their rows. Rows report purchases to BuyPressed, whose overrides do the
 * buying and call the base for the effect. GameManager and the prefixes and suffixes are filled in
 * Setup, so nothing that writes text may run before it.
 */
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
    /// <summary>
    /// How many purchase effects the pool makes ready in advance, so that the first purchases don't
    /// have to create them.
    /// </summary>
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

    /// <summary>
    /// Filled by derived menus that build their own rows; Setup empties it.
    /// </summary>
    protected readonly List<UpgradeCell> upgradeCells = [];
    protected TopPanelColourChanger? topPanelColourChanger;
    /// <summary>
    /// Empty until ReadAffixes has run, and read again at each opening and change of language.
    /// </summary>
    protected string currencyPrefix = "", hardCurrencyPrefix = "";
    protected string multiplierPrefix = "", secondsSuffix = "", lvPrefix = "", percentSuffix = "", capacity1Suffix = "", capacity2Suffix = "";

    /// <summary>
    /// The running loop is kept so that another opening can stop it before starting its own.
    /// </summary>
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
        // Comes first, since ReadAffixes and the derived menus' own Setup reach everything through
        // it.
        GameManager = gameManager;
        if (buyVFX.Live is { } effect)
            Pool.Precache<PooledParticleSystem>(effect, PreparedEffects);
        // The panel is looked for among inactive objects too, and may be missing; its uses check
        // for that.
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
        // The manager can outlive the menu; a handler left behind would have it translate labels
        // that are gone.
        if (GameManager.Live is { } manager)
            manager.LanguageHasChanged -= Translate;
    }

    /// <summary>It begins to slide in.</summary>
    public virtual void OnMenuEnabled()
    {
        ReadAffixes();
        // Menus are kept between openings, and this also runs for a new language or building.
        // Without the stop, each call would add another loop.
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
        // A menu in sight is written anew as if it were opened. A hidden one only needs its
        // affixes, since its next opening writes the labels.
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
            // Waits before the first redraw, so OnMenuEnabled has to fill the rows itself or they
            // stay blank for a second.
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
        // CloseMenu doesn't restore the top panel's colour, so it happens here; ForceCloseMenu,
        // which bypasses Close, calls ResetTopPanel on its own.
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
        // Without an effect set, a purchase simply shows none. The pool hands one out under this
        // menu's transform.
        if (buyVFX.Live is { } effect)
            Pool.GetObject<PooledParticleSystem>(effect, Transform, position);
    }

    // ---- Words and colours ----

    public string Localise(string key) => GameManager.Localise(key);
    public string Localise(string localeID, string sheet) => GameManager.Localise(localeID, sheet);

    public void SetIcon(Picture? icon, Graphic? iconBacking, BuildingsController.BuildingTheme theme) => SetIcon(icon, iconBacking, theme.themeIcon, theme.primaryColour);
    public void SetIcon(Picture? icon, Graphic? iconBacking, ThemeCollection.Theme theme) => SetIcon(icon, iconBacking, theme.themeIcon, theme.primaryColour);

    /// <summary>
    /// The other overloads end here with the theme's icon and main colour; a missing picture or
    /// backing is passed over.
    /// </summary>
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

    /// <summary>
    /// Without a second colour the gradients stay as they are, while panels, particles and the top
    /// panel still change. Listeners then get the first colour twice, so they needn't handle a
    /// missing one.
    /// </summary>
    protected void Paint(Colour primary, Colour? secondary = null)
    {
        foreach (var panel in themedPanels)
            panel.colour = primary;
        foreach (var effect in themedVFX)
            effect.startColour = primary;
        // The right gradient takes the first colour and the left one the second.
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

    /// <summary>
    /// Menus and rows may leave labels out, so text for a missing one is dropped.
    /// </summary>
    protected static void Write(TextGraphic? label, string text)
    {
        if (label.Live is { } shown)
            shown.text = text;
    }

    /// <summary>1800 and 18.5K; up to four digits also show what stands behind the point.</summary>
    protected static string Short(double value) => UiManager.ShortValue(value, "0.##");

    /// <summary>Lv. 12, wherever a level stands alone.</summary>
    protected string LevelText(double level) => $"{lvPrefix} {Text(level)}";

    /// <summary>
    /// G15 hides the rounding noise of doubles: .1 + .2 reads 0.3 and not 0.30000000000000004. The
    /// invariant culture keeps the decimal point the same on every device.
    /// </summary>
    protected static string Text(double value, string? format = null) => value.ToString(format ?? "G15", CultureInfo.InvariantCulture);

    // ---- What upgrades give ----

    /// <summary>A number with its coin in front, or its unit behind it.</summary>
    protected readonly record struct Figure(string Number, string Coin = "", string Unit = "");

    /// <summary>"20 → 24": what a row's upgrade gives now and after the next purchase, with its coin and its unit once.</summary>
    protected void ShowGain(UpgradeCell cell)
    {
        var now = FigureOf(cell.idleUpgrade, cell.id);
        var isComplete = cell.State == UpgradeCell.UpgradeState.maxedOut;
        Write(cell.badgeText, now.Coin + now.Number + (isComplete ? now.Unit : ""));
        // The figure is passed as a function because it has to be worked out for the next level,
        // not for the present one. Only its Number is taken, so the coin isn't repeated.
        Write(cell.nextText, isComplete ? "" : OneLevelOn(cell.idleUpgrade, () => FigureOf(cell.idleUpgrade, cell.id).Number) + now.Unit);
    }

    /// <summary>"→ 24": a figure as the next purchase will make it.</summary>
    protected string OneLevelOn(IdleUpgrade upgrade, Func<string> figure) => "→ " + GameManager.OneLevelOn(upgrade, figure);

    /// <summary>What an upgrade gives at its present level, in a few words.</summary>
    public virtual string FormatInfoText(IdleUpgrade idleUpgrade, string itemId)
    {
        var figure = FigureOf(idleUpgrade, itemId);
        return figure.Coin + figure.Number + figure.Unit;
    }

    /// <summary>
    /// Number, coin and unit stay apart so that ShowGain can place each just once. A menu with
    /// figures of its own overrides this; upgrades without a case show their level.
    /// </summary>
    protected virtual Figure FigureOf(IdleUpgrade upgrade, string itemId)
    {
        var manager = GameManager;
        switch (upgrade)
        {
            case IdleUpgrade.InputRate:
                return Seconds(manager.GetTime(upgrade, itemId), "0.00");
            case IdleUpgrade.InputCapacity1:
                // Takes the bus stop's capacity whatever itemId is.
                return new(Text(manager.GetAreaProcessingCapacity(upgrade, AreaId.BusStop)));
            case IdleUpgrade.Product:
                return new(Short(manager.GetProductValue(itemId)), Coin: currencyPrefix);
            case IdleUpgrade.ProcessingRate:
                // Where the buildings support classes, the plain time is shown. Otherwise the rate
                // upgrade of CharacterClass_01 is multiplied in, so that the figure includes it.
                var factor = manager.BuildingsController!.SupportClasses ? 1 : manager.GetCharacterClassUpgradeMultiplier(IdleUpgrade.CharacterClassRate, "CharacterClass_01");
                return Seconds(factor * manager.GetTime(upgrade, itemId), "0.00");
            case IdleUpgrade.ProcessingCapacity1:
                return new(Text(manager.GetUpgradeLevelDisplay(upgrade, itemId)), Unit: " " + capacity1Suffix);
            case IdleUpgrade.ProcessingCapacity2:
                return new(Text(manager.GetUpgradeLevelDisplay(upgrade, itemId)), Unit: " " + capacity2Suffix);
            case IdleUpgrade.PremiumProductMultiplier:
                // The sign and the suffix are part of Number, so ShowGain repeats them on both
                // sides of the arrow.
                return new($"+{Text(manager.GetUpgradeLevelDisplayMultiplierDouble(upgrade, itemId), "N0")}{percentSuffix}");
            case IdleUpgrade.CharacterClassValue:
                // Turns the combined multiplier into the percentage gained: 1.5 from the class
                // times 1.2 from its upgrade is 1.8, shown as 80. A combined multiplier of 1 gives
                // 0.
                return new(Text(manager.GetCharacterClassValueMultiplier(itemId) * manager.GetCharacterClassUpgradeMultiplier(upgrade, itemId) * 100 - 100, "0.##"), Unit: " " + percentSuffix);
            case IdleUpgrade.CharacterClassRate:
                // Both multipliers scale the cycle time: .8 times .5 on a cycle of 10 seconds
                // shows 4.
                return Seconds(manager.GetCharacterClassRateMultiplier(itemId) * manager.GetCharacterClassUpgradeMultiplier(upgrade, itemId) * manager.CycleTime, "0.##");
            default:
                return new(LevelText(manager.GetUpgradeLevelDisplay(upgrade, itemId)));
        }

        // The space belongs to the unit and not to the number, so it disappears with the unit
        // where ShowGain leaves that out.
        Figure Seconds(double value, string format) => new(Text(value, format), Unit: " " + secondsSuffix);
    }
}
