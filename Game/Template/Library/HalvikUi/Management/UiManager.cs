using Halvik.Helper;
using Halvik.Localisation;

namespace Halvik.Ui;

/// <summary>Opens and closes panels, and answers what their nodes ask.</summary>
public abstract partial class UiManager : Manager
{
    private readonly float timeScale = 1;
    private ILocalisationConverter? localisationConverter;

    public ILocalisationConverter LocalisationConverter
    {
        get => localisationConverter ?? throw new InvalidOperationException("The UI manager has no localisation converter yet. Set it before any text is shown.");
        set => localisationConverter = value;
    }

    /// <summary>The player has chosen another language.</summary>
    public event Action? LanguageHasChanged;

    /// <summary>The interface's own clock: real time, capped after a long frame.</summary>
    public float DeltaTime => TimeHelper.CappedUnscaledDeltaTime * timeScale;

    public void LanguageChanged() => LanguageHasChanged?.Invoke();
}
