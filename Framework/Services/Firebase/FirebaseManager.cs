using Engine;
using Halvik.Extensions;

namespace Halvik;

/// <summary>Finds out once whether Firebase can be used, and tells all who wait for it.</summary>
public sealed class FirebaseManager : Manager
{
    private Action<bool>? hasActivated;

    /// <summary>Raised once with whether Firebase can be used.</summary>
    public event Action<bool> HasActivated
    {
        add => hasActivated += value;
        remove => hasActivated -= value;
    }

    /// <summary>Whether Firebase can be used; none until that is known.</summary>
    public bool? Answer { get; private set; }

    /// <summary>Given by whoever acquires the manager. Without it, Firebase cannot be used.</summary>
    public IFirebase? Firebase { get; set; }

    public ExecutionManager ExecutionManager { get; private set; } = null!;

    /// <summary>The action hears the answer, at once if it is known.</summary>
    public void RegisterActivation(Action<bool> onActivated)
    {
        if (Answer is { } answer)
            onActivated(answer);
        else
            HasActivated += onActivated;
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        ExecutionManager = Initialiser!.AcquireManager<ExecutionManager>();
    }

    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        if (firstActivation)
            Check().ContinueWith(check => ExecutionManager.EnqueueExecution(() => ActivationComplete(IsAvailable(check))), TaskScheduler.Default);
    }

    private Task<FirebaseDependencyStatus> Check()
    {
        try
        {
            return Firebase?.CheckAndFixDependenciesAsync() ?? Task.FromResult(FirebaseDependencyStatus.UnavailableMissing);
        }
        catch (Exception exception)
        {
            return Task.FromException<FirebaseDependencyStatus>(exception);
        }
    }

    private bool IsAvailable(Task<FirebaseDependencyStatus> check)
    {
        if (check.Exception is { } exception)
            Host.Log.Warning($"Firebase cannot be used: {exception.GetBaseException().Message}");
        return check is { IsCompletedSuccessfully: true, Result: FirebaseDependencyStatus.Available };
    }

    private void ActivationComplete(bool success)
    {
        Answer = success;
        var listeners = hasActivated;
        hasActivated = null;
        listeners.SafeInvoke(success);
    }
}
