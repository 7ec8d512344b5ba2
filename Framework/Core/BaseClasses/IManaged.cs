namespace Halvik;

/// <summary>Something a manager owns and disposes of: when it deactivates, or, if made persistent, when it shuts down.</summary>
public interface IManaged : IDisposable
{
    Initialiser? Initialiser { get; }
}

public interface IManaged<TManager> : IManaged where TManager : Manager
{
    TManager? Manager { get; }

    /// <summary>Binds the object. Only the manager's own registration calls this.</summary>
    void OnInitialise(TManager ownerManager);

    void OnShutdown();
}
