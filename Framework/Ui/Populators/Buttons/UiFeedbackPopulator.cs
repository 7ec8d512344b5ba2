namespace Halvik.Ui;

/// <summary>Also has a late pass, in which the game hears what the player did in this frame.</summary>
public abstract class UiFeedbackPopulator : UiPopulator
{
    protected abstract void Feedback();

    protected override void RegisterForUpdate()
    {
        base.RegisterForUpdate();
        RegisterForUpdate(UpdateType.LateUpdate);
    }

    protected override void UnregisterForUpdate()
    {
        base.UnregisterForUpdate();
        UnregisterForUpdate(UpdateType.LateUpdate);
    }

    protected override UpdateState OnLateUpdate()
    {
        Feedback();
        return UpdateState.Updating;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (WasSetup)
            Feedback();
    }
}
