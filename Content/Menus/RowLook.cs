using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Turns what a row's animator is told into colours, a lock or a tick, and lets purchases burst.</summary>
public sealed class RowLook : Component
{
    private static readonly Colour lockedCard = Colour.Hex("#C3CCD2"), doneCard = Colour.Hex("#FFEFB8"), builtCard = Colour.Hex("#E4F3C8"),
        heldCard = Colour.Hex("#FFE4A8");

    [Needed] public UpgradeCell cell = null!;
    [Needed] public Picture card = null!, tile = null!, icon = null!;
    [Needed] public Label title = null!, level = null!;
    [Needed] public Box forSale = null!, locked = null!, done = null!, pill = null!;
    [Needed] public PlateLook plate = null!;
    [Needed] public PurchaseEffects effects = null!;
    [Needed] public Box second = null!;

    /// <summary>Below the second line. Where a row gives no figures, the second line takes its room, and the title moves towards it.</summary>
    public Box? gain;

    /// <summary>A bar of the levels, shown from the first one on.</summary>
    public Box? levels;

    private (bool Interactable, bool Locked, bool Complete, bool Held)? shown;
    private bool isHeld;

    protected override void CreateHook()
    {
        cell.buyButton!.PressHasStarted += Press;
        cell.buyButton.PressHasEnded += Release;
        cell.BuyFailed += effects.Refused;
    }

    protected override void DestroyHook()
    {
        cell.buyButton!.PressHasStarted -= Press;
        cell.buyButton.PressHasEnded -= Release;
        cell.BuyFailed -= effects.Refused;
    }

    protected override void DisableHook()
    {
        if (isHeld)
            Release(false);
        shown = null;
    }

    private void Press(bool valid)
    {
        isHeld = valid;
        effects.Hold(valid);
    }

    private void Release(bool valid)
    {
        isHeld = false;
        effects.Hold(false);
    }

    protected override void LateFrameHook()
    {
        var animator = cell.animator!;
        if (animator.GetBool("Bought"))
        {
            animator.ResetTrigger("Bought");
            effects.Bought();
            Host.Own<Purchases>().Sound();
        }
        pill.Active = level.text.Length > 0;
        ShowGain();
        var takesGems = cell.showsGems || cell.Live is IapUpgradeCell or ManagementCell { IsConstructionCell: true } || cell.idleUpgrade == IdleUpgrade.PremiumProductMultiplier;
        plate.Paint(takesGems ? Colours.Gems : Colours.Buy);
        // A gem row that can't be paid is grey, too, but takes the press, which leads to the store.
        var now = (animator.GetBool("Interactable") && cell.buyButton!.interactable && cell.Affordable, animator.GetBool("Locked"), animator.GetBool("Complete") || cell.Live is IapUpgradeCell && !cell.buyButton!.interactable, isHeld);
        if (shown == now)
            return;
        shown = now;
        Show(now.Item1, now.Item2, now.Item3);
    }

    private void ShowGain()
    {
        if (gain.Live is not { } figures)
            return;
        figures.Active = cell.badgeText!.text.Length > 0;
        if (levels.Live is { } bar)
            bar.Active = ((IapUpgradeCell)cell).progressBar!.fillAmount > 0;
        var room = figures.Active ? figures.BoxTransform.Height : 0;
        second.BoxTransform.Place(Rect.Fill(0, 0, 0, room));
        // Narrow windows need that room for second lines that wrap.
        var lower = !figures.Active && WindowScaler.IsWide(Host.Drawing.ScreenSize) ? 10 : 0;
        ((Box)title.Object).BoxTransform.Place(Rect.Fill(0, lower, 0, -lower));
    }

    private void Show(bool isInteractable, bool isLocked, bool isComplete)
    {
        locked.Active = isLocked;
        done.Active = isComplete && !isLocked;
        forSale.Active = !isLocked && !isComplete;
        // A lock or a tick is narrower than a price.
        if (gain.Live is null)
            second.BoxTransform.Place(Rect.Fill(0, 0, isLocked || isComplete ? -90 : 0, 0));
        plate.IsDimmed = !isInteractable;
        card.colour = isLocked ? lockedCard : isComplete ? cell.Live is ManagementCell ? builtCard : doneCard : isHeld ? heldCard : Colours.Cream;
        title.colour = isLocked ? Colours.Slate : Colours.Ink;
        icon.colour = Colour.White.WithAlpha(isLocked ? .45f : 1);
    }

    /// <summary>Of purchases in quick succession, only the first is celebrated.</summary>
    private sealed class Purchases
    {
        private const double PauseSeconds = 4;

        private double last = double.NegativeInfinity;

        public void Sound()
        {
            if (Host.Clock.UnscaledTime - last > PauseSeconds)
                Host.Audio.Play("ui-upgrade", SoundGroups.Interface);
            last = Host.Clock.UnscaledTime;
        }
    }
}
