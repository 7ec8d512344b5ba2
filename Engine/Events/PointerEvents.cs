namespace Engine;

/// <summary>Turns fingers into enter, down, up, click, exit and drags on interface elements.</summary>
public sealed class PointerEvents
{
    internal void Run()
    {
    }
}
