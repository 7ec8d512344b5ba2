using Template;

namespace Game.Adverts;

/// <summary>Keeps the game silent and untouchable for as long as an advert is shown.</summary>
public sealed class AdvertOnScreen(BasicTemplateGameManager manager) : IDisposable
{
    private IDisposable? busy, mute;

    public void Begin()
    {
        busy = manager.SetBusy();
        mute = manager.MuteSound();
    }

    public void Dispose()
    {
        busy?.Dispose();
        mute?.Dispose();
        busy = mute = null;
    }
}
