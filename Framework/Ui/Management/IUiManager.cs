namespace Halvik.Ui;

/// <summary>For those who only need the interface's sounds.</summary>
public interface IUiManager
{
    UiSoundManager? SoundManager { get; }
}
