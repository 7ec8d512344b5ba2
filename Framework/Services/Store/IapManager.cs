namespace Halvik.Iap;

/// <summary>Stands between the game and the store's purchases.</summary>
public abstract class IapManager : Manager
{
    public bool Initialised => false;

    /// <summary>The store could not be reached, and the game does without it.</summary>
    public bool Unavailable => true;

    /// <summary>The catalogue has been handed to the store.</summary>
    public abstract bool Populated { get; }

    public abstract void Populate();

    public virtual bool RestorePurchases(Action<bool> onComplete) => false;
}
