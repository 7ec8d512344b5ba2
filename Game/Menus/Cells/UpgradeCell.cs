/*
 * Turns presses on a menu row's button into purchases and shows whether the row is locked,
 * affordable or complete. A press subscribes to its own end and, on rows that can be held, to the
 * repeats. Attempts go through TryBuy, which raises BuySucceeded or ends in FailBuy. BuySucceeded
 * leads to the sound and to TriggerBuy, which hands the purchase to the menu. OnInstantiate and
 * OnCleared belong in pairs, because they add and remove the handlers. The menu sets State, from
 * which the animator's Interactable flag follows, and that flag decides in TriggerBuy whether the
 * menu is asked at all.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>A row of a menu with a button that buys something: at a tap, or again and again while it is held.</summary>
public class UpgradeCell : Component, IListRow
{
    public enum UpgradeState
    {
        locked = 0,
        upgradeable = 1,
        cantafford = 2,
        maxedOut = 3,
    }

    protected const string Interactable = "Interactable", Locked = "Locked", Complete = "Complete", Pressed = "Pressed", Click = "Click", Bought = "Bought";

    /// <summary>From the first quick buy to the highest pitch.</summary>
    private const int PitchSteps = 25;

    public string id = "";
    public IdleUpgrade idleUpgrade;
    public Animator? animator;
    public TextGraphic? titleText, desciptionText, costText, levelText, badgeText, lockedText;
    public Picture? icon, levelIcon;
    public Graphic? iconBacking;
    public SceneObject? locked, unlocked, upgradable, maxedOut, badge;

    /// <summary>What the next level gives, beside the badge with what this one does.</summary>
    public TextGraphic? nextText;

    [Needed] public HalvikButton? buyButton;
    public bool canHoldBuy;

    /// <summary>Its price is one of gems, this time.</summary>
    public bool showsGems;

    public string buySound = "", buyFailedSound = "";
    public float maxBuyFrequency = .25f, minBuyFailedFrequency = .3f;

    private ScrollView? scrollRect;
    /// <summary>
    /// A new row counts as locked until its menu sets State, because locked is the enum's zero.
    /// </summary>
    private UpgradeState state;
    private bool initialised, couldAfford, startedValid, isPressed;
    private int currentPitchStep;
    /// <summary>
    /// Minus infinity makes the first purchase count as a slow one and lets the first failure be
    /// heard at once.
    /// </summary>
    private double lastBuyTime = double.NegativeInfinity, lastBuyFailedTime = double.NegativeInfinity;

    public event Action? BuySucceeded;
    public event Action? BuyFailed;

    public GameMenu GameMenu { get; protected set; } = null!;
    public int Index { get; private set; }
    public virtual bool Affordable => true;

    public UpgradeState State
    {
        get => state;
        set
        {
            // UpdateState runs even when the value is the same, so setting State again also brings
            // the animator back in line.
            state = value;
            UpdateState();
        }
    }

    // ---- Life ----

    protected override void CreateHook() => BuySucceeded += PlayBuySound;

    /// <summary>
    /// Only replaces what the row stands for and leaves the handlers alone, so a menu can call it
    /// again to turn a row in use into another one.
    /// </summary>
    public void Setup(GameMenu gameMenu, string itemId, IdleUpgrade idleUpgrade, bool showLevel, bool canHoldBuy)
    {
        GameMenu = gameMenu;
        id = itemId;
        this.idleUpgrade = idleUpgrade;
        this.canHoldBuy = canHoldBuy;
        FindAnimator();
    }

    private void FindAnimator()
    {
        animator = animator.Live ?? Object.GetBelow<Animator>();
        if (animator.Live is { } looks)
            looks.keepsState = false;
    }

    public void ScrollCellIndex(int idx)
    {
        Index = idx;
        if (!initialised)
        {
            // A row of a recycling list buys at a tap unless the menu's UpdateCell allows holding.
            canHoldBuy = false;
            OnInstantiate();
            GameMenu = Object.GetAbove<GameMenu>()!;
            FindAnimator();
            initialised = true;
        }
        GameMenu.UpdateCell(this, idx);
    }

    public void CellCleared()
    {
        initialised = false;
        OnCleared();
    }

    /// <summary>
    /// Must run once per row before it is used. A second run without OnCleared would add TriggerBuy
    /// twice, and one tap would buy twice.
    /// </summary>
    public virtual void OnInstantiate()
    {
        scrollRect = Object.GetAbove<ScrollView>();
        buyButton!.PressHasStarted += OnPressStarted;
        BuySucceeded += TriggerBuy;
    }

    public virtual void OnCleared()
    {
        // Comes first, while scrollRect is still known; otherwise a list switched off by the press
        // would stay off.
        EndPress();
        buyButton!.PressHasStarted -= OnPressStarted;
        BuySucceeded -= TriggerBuy;
        scrollRect = null;
    }

    protected override void DisableHook() => EndPress();

    // ---- The press ----

    public virtual void OnPressStarted(bool startedValid)
    {
        // Drops a press that never reported its end, so that its handlers are not added a second
        // time.
        EndPress();
        isPressed = true;
        this.startedValid = startedValid;
        // Remembered from the start of the press, because a purchase during it can change the
        // answer by the time the finger lifts.
        couldAfford = Affordable;
        buyButton!.PressHasEnded += OnPressEnded;
        // The list must not scroll away under the finger.
        if (scrollRect.Live is { } list)
            list.enabled = false;
        if (canHoldBuy)
        {
            // A held row buys at once on touch and then at each repeat, so OnPressEnded must not
            // buy once more.
            buyButton.PressHasRepeated += BuyAgain;
            TryBuy(startedValid);
        }
        if (startedValid && IsInteractable)
            animator.Live?.SetTrigger(Click);
    }

    private void OnPressEnded(bool endedValid)
    {
        var wasHeld = canHoldBuy;
        EndPress();
        if (!endedValid)
            return;
        // Applies to held rows too: if any attempt of this press found the row unaffordable,
        // letting go leads to CannotAfford.
        if (!couldAfford)
            CannotAfford();
        else if (!wasHeld)
            TryBuy(true);
    }

    /// <summary>However a press ends, also with the row or its menu, the list scrolls again afterwards.</summary>
    private void EndPress()
    {
        if (!isPressed)
            return;
        isPressed = false;
        buyButton!.PressHasRepeated -= BuyAgain;
        buyButton.PressHasEnded -= OnPressEnded;
        if (scrollRect.Live is { } list)
            list.enabled = true;
        if (startedValid)
            OnPointerUp(buyButton);
    }

    private void BuyAgain(bool valid)
    {
        // If the gems run out, letting go leads to the store.
        couldAfford &= Affordable;
        TryBuy(valid);
    }

    private void TryBuy(bool valid)
    {
        // While the menu slides out, a press neither buys nor counts as a failure.
        if (GameMenu.IsLeaving)
            return;
        if (!valid || !Affordable)
            FailBuy();
        else
            BuySucceeded?.Invoke();
    }

    protected void FailBuy()
    {
        var now = Host.Clock.UnscaledTime;
        if (buyFailedSound.Length > 0 && now > lastBuyFailedTime + minBuyFailedFrequency)
            SoundManager.instance.Live?.PlaySingleSound(buyFailedSound, false, SoundManager.MixerGroup.UiSfx, 1);
        // Noted for silent failures too, so a steady run of them sounds once. With .3 seconds as
        // the limit, failures at 0, .2 and .4 sound only at 0, as the last one is just .2 after
        // its predecessor.
        lastBuyFailedTime = now;
        BuyFailed?.Invoke();
    }

    public void OnPointerUp(PressButton button) => animator.Live?.SetBool(Pressed, false);

    /// <summary>The animator decides: a row that is shown as too dear can't be bought.</summary>
    protected bool IsInteractable => animator.Live is not { } looks || looks.GetBool(Interactable);

    public virtual void CannotAfford()
    {
    }

    public virtual void TriggerBuy()
    {
        // BuySucceeded has already been raised here, so a row shown as too dear is turned away
        // only at this point: to the store for the premium multiplier, to FailBuy for the rest.
        if (IsInteractable)
        {
            GameMenu.BuyPressed(this, ButtonPosition, idleUpgrade);
            animator.Live?.SetTrigger(Bought);
        }
        else if (idleUpgrade == IdleUpgrade.PremiumProductMultiplier)
        {
            GameMenu.GameManager.ShowIapStorePanel();
        }
        else
        {
            FailBuy();
        }
    }

    protected Vector2 ButtonPosition
    {
        get
        {
            var place = buyButton!.Transform.Position;
            return new(place.X, place.Y);
        }
    }

    // ---- Looks and sounds ----

    public virtual void UpdateState()
    {
        Show(locked, state == UpgradeState.locked);
        Show(upgradable, state != UpgradeState.locked);
        if (animator.Live is not { } looks)
            return;
        looks.SetBool(Locked, state == UpgradeState.locked);
        looks.SetBool(Complete, state == UpgradeState.maxedOut);
        // A complete row that doesn't dim keeps the Interactable flag it had before; in other
        // cases only upgradeable sets it.
        if (state != UpgradeState.maxedOut || DimsWhenComplete)
            looks.SetBool(Interactable, state == UpgradeState.upgradeable);
    }

    protected virtual bool DimsWhenComplete => true;

    protected static void Show(SceneObject? thing, bool isShown)
    {
        if (thing.Live is { } part)
            part.Active = isShown;
    }

    /// <summary>Quick buys climb a little in pitch.</summary>
    private void PlayBuySound()
    {
        // BuySucceeded is also raised for rows that TriggerBuy then turns away, and those must not
        // sound like a purchase.
        if (!IsInteractable)
            return;
        var now = Host.Clock.UnscaledTime;
        double pitch = 1;
        if (now < lastBuyTime + maxBuyFrequency)
            pitch = 1 + .1 * Math.Clamp(currentPitchStep++ / (double)PitchSteps, 0, 1);
        else
            currentPitchStep = 0;
        lastBuyTime = now;
        if (buySound.Length > 0)
            SoundManager.instance.Live?.PlayPoolableSound(buySound, SoundManager.MixerGroup.UiSfx, (float)pitch);
    }
}
