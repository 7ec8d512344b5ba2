namespace Halvik.Pattern;

/// <summary>Something that needs a while to become ready.</summary>
public interface IController : IDisposable
{
    bool isInitialised { get; }
    event Action<IController> onInitialisationComplete;
    void Reset();
}

public interface IController<TProxy> : IController where TProxy : IProxy;
