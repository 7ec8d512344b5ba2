using Engine;
using Template;

namespace Game;

/// <summary>Somebody who comes into the base with a reward. It hides until it is sent.</summary>
public abstract class RVVehicle : Component
{
    private const string GoParameter = "go", ResetParameter = "reset";

    protected IdleTemplateGameManager gameManager = null!;
    protected Animator animator = null!;

    /// <summary>It leaves.</summary>
    public event Action? RVFinished;

    /// <summary>Out, until it has driven off completely.</summary>
    public bool Busy { get; private set; }

    public virtual double Amount { get; set; }

    protected override void CreateHook()
    {
        animator = Object.GetBelow<Animator>(inactive: true)!;
        enabled = false;
        Object.Active = false;
    }

    public virtual void Setup(IdleTemplateGameManager gm) => gameManager = gm;

    public virtual void Reset()
    {
        enabled = false;
        Busy = false;
        Object.Active = false;
        animator.SetBool(GoParameter, false);
        animator.SetTrigger(ResetParameter);
    }

    protected abstract void Arrived();
    protected abstract void Left();

    public virtual void Go(float? overrideValue = null)
    {
        if (Busy)
            return;
        Object.Active = true;
        Busy = true;
        animator.SetBool(GoParameter, true);
    }

    public virtual void Leave()
    {
        animator.SetBool(GoParameter, false);
        RVFinished?.Invoke();
    }

    // ---- The animator's news ----

    public void OnArrive() => Arrived();

    public void OnLeave()
    {
        Busy = false;
        Object.Active = false;
        Left();
    }
}

/// <summary>Brings coins and waits to be tapped.</summary>
public abstract class TreasureVehicle : RVVehicle
{
    private const float LeastPart = .25f;

    [Needed] public SceneObject tapCollider = null!;

    /// <summary>The load, as a time of offline pay.</summary>
    private int seconds;

    protected abstract MetaDataStorageRewardedVideo.Type Kind { get; }

    /// <summary>The gem upgrade that makes its load larger.</summary>
    protected abstract string Bonus { get; }

    public override void Setup(IdleTemplateGameManager gm)
    {
        base.Setup(gm);
        tapCollider.Active = false;
    }

    public abstract void TriggerCollectVFX();

    protected override void Arrived()
    {
        seconds = (int)MathF.Round(Chance.Range(LeastPart, 1) * gameManager.GetRewardedVideoData(Kind).multiplier);
        Amount = 0;
        Reckon();
        tapCollider.Active = true;
        var offers = gameManager.AdsController!;
        offers.Show(Kind, offers.powerupButtons, float.PositiveInfinity, false, false);
    }

    /// <summary>What the load is worth by now, for it may have waited while the base grew. It never loses value.</summary>
    public void Reckon() => Amount = Math.Max(Amount, Math.Truncate(gameManager.GetOfflineReward(seconds) * gameManager.GetHardCurrencyMultiplier(Bonus)));

    protected override void Left()
    {
    }

    public override void Leave()
    {
        base.Leave();
        tapCollider.Active = false;
    }
}
