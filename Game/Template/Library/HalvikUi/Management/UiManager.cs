using Halvik.Localisation;

namespace Halvik.Ui;

/// <summary>Opens and closes panels, and answers what their nodes ask.</summary>
public abstract partial class UiManager : Manager
{
    private ILocalisationConverter? localisationConverter;

    public ILocalisationConverter LocalisationConverter
    {
        get => localisationConverter ?? throw new InvalidOperationException("The UI manager has no localisation converter yet. Set it before any text is shown.");
        set => localisationConverter = value;
    }
}
