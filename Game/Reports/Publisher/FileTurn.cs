using Engine;

namespace Brivant.Analytics;

/// <summary>
/// Whose turn it is to work on the files. It is taken and given back on the main thread, and belongs to nobody's thread:
/// whoever waits for it holds up no frame.
/// </summary>
internal sealed class FileTurn
{
    public bool IsTaken { get; private set; }

    public bool TryTake() => !IsTaken && (IsTaken = true);

    /// <summary>False if it did not come within that time.</summary>
    public async Task<bool> Take(double seconds)
    {
        var end = Host.Clock.UnscaledTime + seconds;
        while (!TryTake())
        {
            if (Host.Clock.UnscaledTime >= end)
                return false;
            await Host.MainThread.Delay(0);
        }
        return true;
    }

    public void Release() => IsTaken = false;
}
