using Engine;

namespace Halvik;

/// <summary>The one object of the framework that outlives all scenes. Its hidden services hang below it.</summary>
public class HalvikRoot : HostBehaviour
{
    private static HalvikRoot? instance;

    private UnhandledExceptionHandler? exceptionHandler;

    /// <summary>The living root, or none.</summary>
    public static HalvikRoot? Instance => instance.Live is { } root && ReferenceEquals(root.Object.Scene, Host.Scenes.Persistent) ? root : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != null)
            throw new InvalidOperationException("You can only ever instantiate one HalvikRoot.");
        exceptionHandler = new UnhandledExceptionHandler();
        instance = this;
    }

    protected override void OnDestroyed()
    {
        DisposableHelper.DisposeAndMakeDefault(ref exceptionHandler);
        if (ReferenceEquals(instance, this))
            instance = null;
        base.OnDestroyed();
    }
}
