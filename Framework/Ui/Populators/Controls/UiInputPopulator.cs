/*
 * Joins an input node and a text field in both directions. Setup pairs the node's values with
 * those of the field, writes the text and lets the node listen to the field. After that the text
 * travels from node to field through ShowText, while the other settings are observed and written
 * by Refresh. Shutdown takes the listeners off again.
 */
using Engine;

namespace Halvik.Ui;

public class UiInputPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeInput? inputData;
    [Needed] public TextField? inputField;

    private StringValue stringValue = null!;
    private EnumerationValue<UiDataStorageNodeInput.ContentType> contentType = null!;
    private IntegerValue characterLimitValue = null!, lineLimitValue = null!;
    private BooleanValue canEdit = null!;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => inputData;

    public override void Register(UiDataStorageNode node) => inputData = (UiDataStorageNodeInput)node;

    public override void Refresh()
    {
        inputField!.content = ToField(contentType.Value);
        inputField.characterLimit = characterLimitValue.Value;
        inputField.lineLimit = lineLimitValue.Value;
        inputField.interactable = canEdit.Value;
        // Asked last, so the field has its new settings by the time it is selected.
        if (inputData!.AcquireSelected())
            inputField.Select();
    }

    protected override bool Setup()
    {
        if (inputField == null || inputData == null)
            return false;
        stringValue = new StringValue(inputData.stringValue, inputField.text);
        contentType = new EnumerationValue<UiDataStorageNodeInput.ContentType>(inputData.contentType, FromField(inputField.content));
        characterLimitValue = new IntegerValue(inputData.characterLimitValue, inputField.characterLimit);
        lineLimitValue = new IntegerValue(inputData.lineLimitValue, inputField.lineLimit);
        canEdit = new BooleanValue(inputData.canEdit, inputField.interactable);
        // The text is written before the node listens, so this first write can't come back to it
        // as typing.
        inputField.text = stringValue.Value;
        inputField.Changed += inputData.OnChanged;
        inputField.Ended += inputData.OnComplete;
        stringValue.onDataValueChanged += ShowText;
        return true;
    }

    protected override void Shutdown()
    {
        stringValue.onDataValueChanged -= ShowText;
        // The field may be gone by now, so just its own listeners depend on it; the node's value
        // is let go in any case.
        if (inputField.Live is { } widget)
        {
            widget.Changed -= inputData!.OnChanged;
            widget.Ended -= inputData.OnComplete;
        }
        base.Shutdown();
    }

    protected override void RegisterObservers()
    {
        // The text is left out because ShowText brings it over; a Refresh for another setting then
        // leaves the typed text alone.
        RegisterForObservation(contentType);
        RegisterForObservation(characterLimitValue);
        RegisterForObservation(lineLimitValue);
        RegisterForObservation(canEdit);
    }

    protected override void UnregisterObservers()
    {
        UnregisterForObservation(contentType);
        UnregisterForObservation(characterLimitValue);
        UnregisterForObservation(lineLimitValue);
        UnregisterForObservation(canEdit);
    }

    private void ShowText(string old, string text) => inputField!.text = text;

    /// <summary>
    /// Types without a case of their own become Standard.
    /// </summary>
    private static TextContent ToField(UiDataStorageNodeInput.ContentType type) => type switch
    {
        UiDataStorageNodeInput.ContentType.IntegerNumber => TextContent.WholeNumber,
        UiDataStorageNodeInput.ContentType.DecimalNumber => TextContent.DecimalNumber,
        UiDataStorageNodeInput.ContentType.Alphanumeric => TextContent.LettersAndDigits,
        UiDataStorageNodeInput.ContentType.Name => TextContent.Name,
        UiDataStorageNodeInput.ContentType.EmailAddress => TextContent.Email,
        UiDataStorageNodeInput.ContentType.Password => TextContent.Password,
        UiDataStorageNodeInput.ContentType.Pin => TextContent.Code,
        _ => TextContent.Standard,
    };

    /// <summary>
    /// Runs ToField backwards by trying the types in order of value: Code gives Pin. Where several
    /// types share a content the first wins, and where none fits Array.Find returns the
    /// enumeration's zero value.
    /// </summary>
    private static UiDataStorageNodeInput.ContentType FromField(TextContent content) =>
        Array.Find(Enum.GetValues<UiDataStorageNodeInput.ContentType>(), type => ToField(type) == content);
}
