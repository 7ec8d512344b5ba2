namespace Engine;

/// <summary>Fingers, keys and typed text of this frame.</summary>
public sealed class InputState
{
    internal void BeginFrame()
    {
    }

    internal void EndFrame()
    {
    }

    /// <summary>Ends held keys and presses, as when the window loses the focus.</summary>
    public void CancelAll()
    {
    }
}
