using Engine;

namespace Halvik;

/// <summary>The one object of the framework that outlives all scenes. Its hidden services hang below it.</summary>
public class HalvikRoot : HostBehaviour
{
    private UnhandledExceptionHandler? exceptionHandler;

    /// <summary>The living root, or none.</summary>
    public static HalvikRoot? Instance => Own.Root.Live;

    private static Place Own => Host.Own<Place>();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != null)
            throw new InvalidOperationException("You can only ever instantiate one HalvikRoot.");
        exceptionHandler = new UnhandledExceptionHandler();
        Own.Root = this;
    }

    protected override void OnDestroyed()
    {
        DisposableHelper.DisposeAndMakeDefault(ref exceptionHandler);
        if (ReferenceEquals(Own.Root, this))
            Own.Root = null;
        base.OnDestroyed();
    }

    private sealed class Place
    {
        public HalvikRoot? Root { get; set; }
    }
}
