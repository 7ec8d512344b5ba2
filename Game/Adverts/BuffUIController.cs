/*
 * Ties the two chest boosts and the season's boost on screen to the game manager's state. Setup
 * subscribes to its events and draws the first state; afterwards a changed daily buff goes through
 * ShowSlot to Show, which starts the slot's countdown. A slot that runs out calls Hide, which
 * clears the manager's record before the slot disappears. Show and Hide both raise
 * refreshPositions, and the frame hook then slides the slots until they rest.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Halvik.ScriptableObjects;
using Template;

namespace Game;

/// <summary>Shows what crates boost, and for how long; with the end of its time, a boost ends here.</summary>
public class BuffUIController : Component
{
    private const float Glides = .25f;

    /// <summary>Of the first and the second slot.</summary>
    [Needed] public BuffPowerUp buff1 = null!, buff2 = null!;
    [Needed] public DailyRVData data = null!;

    /// <summary>The season's own boost.</summary>
    [Needed] public SceneObject eventBuff = null!;
    [Needed] public TextGraphic eventBuffAmount = null!;
    [Needed] public Picture eventBuffCoin = null!;
    public Sprite?[] coinTypes = [];

    private bool refreshPositions;

    public IdleGameManager GameManager { get; private set; } = null!;

    public void Setup(IdleTemplateGameManager gameManager)
    {
        buff1.Setup(this);
        buff2.Setup(this);
        enabled = true;
        // Needed before the first ShowSlot, which reads the slots from it; the two Setup calls
        // above only store the controller.
        GameManager = (IdleGameManager)gameManager;
        if (GameManager.UsingDailyRewards)
        {
            GameManager_DailyBuffHasChanged();
            GameManager.DailyBuffHasChanged += GameManager_DailyBuffHasChanged;
        }
        var season = GameManager.SeasonalPassManager;
        season.EventBuffValueChanged += UpdateEventBuffValue;
        season.DisplayEventBuff += UpdateEventBuffValue;
        season.EndEvent += HideEventBuff;
        UpdateEventBuffValue();
    }

    protected override void DestroyHook()
    {
        // The manager or its season may already be gone, and then there is nothing to unsubscribe
        // from. Removing a handler that was never added, as without daily rewards, does nothing.
        if (GameManager.Live is not { } manager)
            return;
        manager.DailyBuffHasChanged -= GameManager_DailyBuffHasChanged;
        if (manager.SeasonalPassManager.Live is not { } season)
            return;
        season.EventBuffValueChanged -= UpdateEventBuffValue;
        season.DisplayEventBuff -= UpdateEventBuffValue;
        season.EndEvent -= HideEventBuff;
    }

    protected override void FrameHook()
    {
        if (refreshPositions && !TutorialController.active)
            refreshPositions = RefreshListPositions();
    }

    /// <summary>A slot that was freed needs nothing: what it showed hides by itself.</summary>
    public void GameManager_DailyBuffHasChanged()
    {
        ShowSlot(buff1, GameManager.ChestBuff1, GameManager.ChestBuff1StartEpoch);
        ShowSlot(buff2, GameManager.ChestBuff2, GameManager.ChestBuff2StartEpoch);
    }

    private void ShowSlot(BuffPowerUp buff, string id, int start)
    {
        // A start of 0 marks a free slot. && binds before ||, so a known reward is left out only
        // when it has a first type and that is "currency"; one without a type is shown.
        if (start == 0 || GameManager.GetDailyRewardWithID(id).Live is not { } reward || reward.GetType1Identifier(out var identifier) && identifier == "currency")
            return;
        buff.SetIcon(data.GetRewardSprite(id));
        Show(buff, start, reward.duration);
    }

    public void Show(BuffPowerUp buff, int startEpoch, float duration)
    {
        // Only a slot that is fully hidden starts from the origin. One that is shown or still
        // animating keeps its place and glides on without a jump.
        if (!buff.Visible && !buff.Animating)
            buff.Container.AnchoredPosition = default;
        buff.Activate(duration, startEpoch);
        buff.Visible = true;
        refreshPositions = true;
    }

    public void Hide(BuffPowerUp buff)
    {
        DeactivatePowerUp(buff);
        buff.Visible = false;
        refreshPositions = true;
    }

    /// <summary>Frees the slot, which ends the boost.</summary>
    public void DeactivatePowerUp(BuffPowerUp buff)
    {
        // The 0 is what ShowSlot reads as free. Any slot but buff1 is taken for the second.
        if (buff == buff1)
            (GameManager.ChestBuff1StartEpoch, GameManager.ChestBuff1) = (0, "");
        else
            (GameManager.ChestBuff2StartEpoch, GameManager.ChestBuff2) = (0, "");
    }

    internal void Restart(BuffPowerUp buff, int start)
    {
        if (buff == buff1)
            GameManager.ChestBuff1StartEpoch = start;
        else
            GameManager.ChestBuff2StartEpoch = start;
    }

    /// <summary>The newer one stands on top.</summary>
    public bool RefreshListPositions()
    {
        var height = buff1.Container.Height;
        var (top, below) = buff2.Visible ? (buff2, buff1) : (buff1, buff2);
        // A single | moves both in the same frame; || would hold the second still while the first
        // glides. With a height of 80 and both visible, buff2 goes to 0 and buff1 to -80; once
        // buff2 hides, buff1 goes to 0.
        return Move(top, 0) | Move(below, -height);

        static bool Move(BuffPowerUp buff, float y)
        {
            if (!buff.Visible)
                return false;
            var place = new Vector2(0, y);
            buff.Container.AnchoredPosition = Gliding.Step(buff.Container.AnchoredPosition, place, ref buff.velocity, Glides, (float)Host.Clock.UnscaledDelta);
            return buff.Container.AnchoredPosition != place;
        }
    }

    // ---- The season's boost ----

    public void UpdateEventBuffValue()
    {
        var factor = GameManager.SeasonalPassManager.EventDurationGoldBuffs;
        if (!(factor > 1))
            return;
        // A factor of 1.5 gives "+50%". G15 drops the rounding tail of a double such as 1.1, which
        // gives "+10%".
        eventBuffAmount.text = $"+{((factor - 1) * 100).ToString("G15", CultureInfo.InvariantCulture)}%";
        ToggleEventBuff(true);
    }

    private void HideEventBuff() => ToggleEventBuff(false);

    public void ToggleEventBuff(bool toggle)
    {
        eventBuff.Active = toggle;
        // Worlds past the end share the last sprite: with three of them, world 5 takes index 2. An
        // empty list leaves the picture as it was.
        if (toggle && coinTypes.Length > 0)
            eventBuffCoin.sprite = coinTypes[Math.Min(GameManager.World, coinTypes.Length - 1)];
    }
}
