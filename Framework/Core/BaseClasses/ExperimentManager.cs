namespace Halvik;

/// <summary>Which variants of the game this player sees.</summary>
public abstract class ExperimentManager : Manager
{
    protected abstract Manager? AnalyticsManager { get; }

    protected abstract IReadOnlySet<string> ExperimentSet { get; }

    // The base keeps no state of its own.
    public bool Initialised => false;

    public virtual void Initialise()
    {
    }

    public abstract void SetExperimentVariant(string experiment, string variant);
    public abstract void ClearExperimentVariant(string experiment);
}
