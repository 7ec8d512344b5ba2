namespace Halvik;

/// <summary>The player's Facebook account, and what Facebook may track.</summary>
public class FacebookManager : Manager
{
    public void Initialise(bool forceEnableTracking, Action? onComplete)
    {
    }
}
