/*
 * Counts overlapping mutes, so that the volume returns only when the last handle is disposed.
 */
using Engine;

namespace Template;

public abstract partial class BasicTemplateGameManager
{
    private int mutes;
    private double volume = 1;

    /// <summary>No sound until every result has been disposed of.</summary>
    public IDisposable MuteSound()
    {
        // Only the first mute stores the volume; a nested one would store 0.
        if (mutes++ == 0)
            (volume, Host.Audio.Volume) = (Host.Audio.Volume, 0);
        return new Mute(this);
    }

    private sealed class Mute(BasicTemplateGameManager manager) : IDisposable
    {
        private bool hasEnded;

        public void Dispose()
        {
            // A repeated Dispose would otherwise end somebody else's mute.
            if (hasEnded)
                return;
            hasEnded = true;
            if (--manager.mutes == 0)
                Host.Audio.Volume = manager.volume;
        }
    }
}
