/*
 * Carries a vehicle through one visit, with the animator setting the pace. Go shows it and starts
 * the drive, OnArrive hands over to the subclass's Arrived, Leave sends it off, and OnLeave hides
 * it and calls Left. Setup has to come before a visit, as subclasses read gameManager on arrival.
 */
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

    /// <summary>
    /// Breaks a visit off at any stage, without raising RVFinished or calling Left.
    /// </summary>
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

    /// <summary>
    /// The number is not used here; RecruitCarrier keeps it as its load.
    /// </summary>
    public virtual void Go(float? overrideValue = null)
    {
        if (Busy)
            return;
        Object.Active = true;
        Busy = true;
        animator.SetBool(GoParameter, true);
    }

    /// <summary>
    /// RVFinished is raised while Busy is still true: another Go is refused until OnLeave or Reset.
    /// </summary>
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
