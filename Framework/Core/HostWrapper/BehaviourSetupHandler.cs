/*
 * Tracks whether a component is set up and throws when the calls come out of order. RegisterSetup
 * and UnregisterSetup alternate, and Validate checks in between. As a struct it must stay in a
 * writable field, since a copy keeps its own count.
 */
using Engine;

namespace Halvik.HostWrapper;

/// <summary>Guards a component that its owner must set up exactly once.</summary>
public struct BehaviourSetupHandler
{
    /// <summary>
    /// Held by the host and so shared by all handlers; it affects Validate alone.
    /// </summary>
    public static bool enableValidation { get => Host.Own<Switch>().IsOn; set => Host.Own<Switch>().IsOn = value; }

    private Type? type;
    /// <summary>
    /// Either 0 or 1.
    /// </summary>
    private int setupCount;

    public void RegisterSetup(IInitialiser? initialiser, Type type)
    {
        if (setupCount != 0)
            throw new InvalidOperationException($"Cannot call Setup() more than once for {type.FullName}.");
        this.type = type;
        setupCount = 1;
    }

    /// <summary>
    /// Afterwards the component may be set up again.
    /// </summary>
    public void UnregisterSetup()
    {
        if (setupCount != 1)
            throw new InvalidOperationException("Cannot call Shutdown() while not initialised");
        type = null;
        setupCount = 0;
    }

    public readonly void Validate(string objectName)
    {
        if (enableValidation && setupCount == 0)
            throw new InvalidOperationException($"Setup() hasn't been called for {type?.FullName} with name {objectName}.");
    }

    private sealed class Switch
    {
        public bool IsOn { get; set; } = true;
    }
}
