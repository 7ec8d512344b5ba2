using Engine;
using Newtonsoft.Json;

namespace Halvik.Localisation;

/// <summary>A key that knows its text. It translates once; call Refresh after a change of language.</summary>
public class LocalisationString : IRecord
{
    [Stored, SerialiseInclude] private string localisationKey;
    [SerialiseIgnore] private string? localisationValue;
    [SerialiseIgnore] private ILocalisationConverter? converter;

    [JsonConstructor]
    private LocalisationString() => localisationKey = "";

    public LocalisationString(string initialKey) => localisationKey = initialKey;

    public LocalisationString(ILocalisationConverter localisationConverter, string initialKey) : this(initialKey) => converter = localisationConverter;

    [SerialiseIgnore]
    public string Key
    {
        get => localisationKey;
        set
        {
            localisationKey = value;
            localisationValue = null;
        }
    }

    /// <summary>Without a converter the key shows with a star, so that it is noticed on the screen.</summary>
    [SerialiseIgnore]
    public string Value => converter == null ? localisationValue ?? "*" + localisationKey : localisationValue ??= converter.ConvertLocalisationText(localisationKey);

    public void Initialise(ILocalisationConverter localisationConverter) => converter = localisationConverter;
    public void Initialise(LocalisationString other) => converter = other.converter;

    public void Copy(LocalisationString other) => Key = other.localisationKey;
    public void Refresh() => localisationValue = null;

    public static implicit operator LocalisationString(string key) => new(key);
    public static implicit operator string(LocalisationString text) => text.Value;
}
