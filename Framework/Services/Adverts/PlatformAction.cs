/*
 * Wraps the callbacks handed over with an advert's request or display, so that one that throws
 * cannot break the code that calls it. Both subclasses hold delegates and pass them to CallAction,
 * which skips a null one and reports an exception to Host.Faults. A display ends through
 * CallComplete, which chooses between watched and cancelled by a flag that CallRewardGiven sets,
 * so the reward must be passed on first.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace Halvik.Utilities.Adverts;

/// <summary>Callbacks that a platform keeps until the service answers. One that throws stops nothing else.</summary>
public abstract class PlatformAction
{
    /// <summary>
    /// The compiler fills in methodName at the call, so a fault in a Shown callback is reported
    /// under "CallShown" and the name of the runtime type.
    /// </summary>
    protected void CallAction(Action? action, [CallerMemberName] string methodName = "")
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, GetType().Name, methodName);
        }
    }

    /// <summary>
    /// Handing methodName on keeps "CallFailed" or "CallError" in the report; without it, the name
    /// would be "CallErrorAction".
    /// </summary>
    protected void CallErrorAction(Action<string>? action, string error, [CallerMemberName] string methodName = "") =>
        CallAction(() => action?.Invoke(error), methodName);
}

/// <summary>An advert that is being loaded.</summary>
public class PlatformRequestAction(Action? complete, Action<string>? failed) : PlatformAction
{
    public Action? Complete { get; } = complete;
    public Action<string>? Failed { get; } = failed;

    public void CallComplete() => CallAction(Complete);
    public void CallFailed(string error) => CallErrorAction(Failed, error);
}

/// <summary>An advert on the screen. One that pays counts as watched only if its reward came before it went.</summary>
public class PlatformDisplayAction(
    Action? shown, Action? hidden, Action? watched, Action? cancelled, Action<string>? error, Action<string, double>? rewardGiven, bool rewardRequired)
    : PlatformAction
{
    private bool rewardValid;

    public Action? Shown { get; } = shown;
    public Action? Hidden { get; } = hidden;
    public Action? Watched { get; } = watched;
    public Action? Cancelled { get; } = cancelled;
    public Action<string>? Error { get; } = error;
    public Action<string, double>? RewardGiven { get; } = rewardGiven;
    public bool RewardRequired { get; } = rewardRequired;

    public void CallShown() => CallAction(Shown);
    public void CallHidden() => CallAction(Hidden);
    public void CallWatched() => CallAction(Watched);
    public void CallCancelled() => CallAction(Cancelled);
    public void CallError(string text) => CallErrorAction(Error, text);

    public void CallRewardGiven(string name, double value)
    {
        // Set before the callback runs, so a handler that throws still leaves the advert counted
        // as watched.
        rewardValid = true;
        CallAction(() => RewardGiven?.Invoke(name, value));
    }

    public void CallComplete()
    {
        if (!RewardRequired || rewardValid)
            CallWatched();
        else
            CallCancelled();
    }
}
