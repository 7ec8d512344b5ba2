/*
 * Disable switches the object off and hands out a handle, and the object comes back only when the
 * last of these is disposed, so several callers can hide it independently.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Keeps its object switched off while anybody holds a handle.</summary>
public class GameObjectDisabler : Component
{
    public string id = "";

    private readonly HashSet<Handle> handleSet = [];

    public string Id => id;
    public bool Disabled => handleSet.Count > 0;

    public IDisposable Disable()
    {
        var handle = new Handle(this);
        handleSet.Add(handle);
        Object.Active = false;
        return handle;
    }

    private void OnHandleDisposed(Handle handle)
    {
        // A handle counts once; disposing it again throws.
        if (!handleSet.Remove(handle))
            throw new InvalidOperationException("Handle disposed twice");
        // The object may be destroyed before its handles are disposed, and then it is left alone.
        if (handleSet.Count == 0 && !Destroyed)
            Object.Active = true;
    }

    public sealed class Handle(GameObjectDisabler owner) : IDisposable
    {
        public void Dispose() => owner.OnHandleDisposed(this);
    }
}
