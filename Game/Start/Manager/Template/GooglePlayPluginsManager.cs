using Halvik;

namespace Template;

/// <summary>Reviews and updates of the phone's store. A desktop has neither.</summary>
public class GooglePlayPluginsManager : Manager
{
    public void ShowReview(Action<bool>? onComplete) => onComplete?.Invoke(false);

    public void CheckForUpdate(Action<Action>? updateAvailable, Action<float>? updateProgress, Action<Action>? updateComplete)
    {
    }
}
