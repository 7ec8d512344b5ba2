using Halvik;
using Halvik.Extensions;

namespace Template;

/// <summary>The consent form of an outside service, which is asked before the game's own panel.</summary>
public class UserMessagingPlatformManager : Manager
{
    public bool Ready { get; set; }
    public bool Unavailable { get; set; }

    /// <summary>The service says that this player must be able to change what was allowed.</summary>
    public bool OptionsRequired { get; set; }

    public void Initialise(Action? onComplete)
    {
        Unavailable = true;
        onComplete.SafeInvoke();
    }
}
