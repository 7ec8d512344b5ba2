/*
 * Defines what a node must offer to fill a placeholder in another node's text, and gives three
 * value nodes that do so: a string, a localised string and a constant of the application. A text
 * being formatted reads Replacement, which checks Assigned, passes AssignedText through Format and
 * turns a failure into null. The localised node also listens for language changes between
 * OnInitialise and OnShutdown.
 */
using Engine;
using Halvik.Localisation;

namespace Halvik.Ui;

/// <summary>Anything that can stand in for {identifier} in a text.</summary>
public interface IUiDataStorageTextSubstitution
{
    bool Assigned { get; }
    string AssignedText { get; }
    string SubstitutionIdentifier { get; }
    string Format(string originalText);

    /// <summary>What replaces the placeholder. None leaves it where it is, and so does a text that fails: the others still get theirs.</summary>
    internal sealed string? Replacement
    {
        get
        {
            try
            {
                // An unassigned node gives null, which the asking text answers by showing the
                // placeholder with its braces.
                return Assigned ? Format(AssignedText) : null;
            }
            catch (Exception exception)
            {
                // Texts are formatted in every frame, so a lasting failure would otherwise be
                // logged each time.
                Host.Log.Once($"The text for {{{SubstitutionIdentifier}}} could not be made: {exception.Message}");
                return null;
            }
        }
    }
}

public class UiDataStorageNodeStringValue : UiDataStorageNodeValue<string>, IUiDataStorageTextSubstitution
{
    public UiDataStorageNodeStringValue() => value = "";

    public virtual string AssignedText => AssignedValue;
    public virtual string SubstitutionIdentifier => identifier;
    /// <summary>
    /// Hands the text back unchanged, as this node has no prefix, suffix or placeholders of its
    /// own.
    /// </summary>
    public virtual string Format(string originalText) => originalText;
}

public class UiDataStorageNodeLocalisationValue : UiDataStorageNodeValue<LocalisationString>, IUiDataStorageTextSubstitution
{
    /// <summary>
    /// Begins with an empty key, so that OnInitialise has an object to initialise.
    /// </summary>
    public UiDataStorageNodeLocalisationValue() => value = new LocalisationString("");

    public virtual string AssignedText => AssignedValue.Value;
    public virtual string SubstitutionIdentifier => identifier;
    public virtual string Format(string originalText) => originalText;

    private UiManager? listensTo;

    public override void OnInitialise(UiDataStorageNode? original)
    {
        base.OnInitialise(original);
        value.Initialise(LocalisationConverter);
        // Kept so that OnShutdown unsubscribes from this same manager.
        listensTo = Manager;
        listensTo!.LanguageHasChanged += Refresh;
    }

    public override void OnShutdown()
    {
        if (listensTo.Live is { } manager)
            manager.LanguageHasChanged -= Refresh;
        listensTo = null;
        base.OnShutdown();
    }

    // What is overridden now shows again later.
    private void Refresh()
    {
        value.Refresh();
        AssignedValue.Refresh();
    }
}

public class UiDataStorageNodeConstantStringValue
    : UiDataStorageNodeEnumerationValue<UiDataStorageNodeConstantStringValue.ConstantValue>, IUiDataStorageTextSubstitution
{
    public enum ConstantValue
    {
        ApplicationName = 0,
        Version = 1,
    }

    /// <summary>
    /// An undefined number throws, and when the text is asked for through Replacement that leaves
    /// the placeholder in place.
    /// </summary>
    public virtual string AssignedText => value switch
    {
        ConstantValue.ApplicationName => Host.Device.Product,
        ConstantValue.Version => Host.Device.Version + ApplicationInfo.BuildNumberSuffix,
        _ => throw new NotImplementedException(value + " is not yet supported"),
    };

    public virtual string SubstitutionIdentifier => identifier;
    public virtual string Format(string originalText) => originalText;
}
