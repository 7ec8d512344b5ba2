using Engine;
using Halvik.Iap;

namespace Template.Iap;

/// <summary>A button that belongs to the store. It does nothing on this platform.</summary>
public class IapButton : Component
{
    public virtual bool Active => false;

    /// <summary>None: this build sells through the purchase manager alone.</summary>
    protected IapManager? IapManager => null;

    public virtual void OnPressed()
    {
    }
}
