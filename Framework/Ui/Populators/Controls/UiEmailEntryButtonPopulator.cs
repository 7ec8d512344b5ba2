/*
 * Asks for an e-mail address on one line and shows a warning image when the check refuses it.
 */
using Engine;
using Halvik.Helper;

namespace Halvik.Ui;

/// <summary>Shows a warning beside an address that can't be one.</summary>
public class UiEmailEntryButtonPopulator : UiTextEntryButtonPopulatorBase
{
    private const int LongestAddress = 254;

    public Graphic? alertImage;

    private string? currentText = "";

    protected override bool Multiline => false;
    protected override int CharacterLimit => LongestAddress;
    protected override TextContent KeyboardType => TextContent.Email;

    public override string CurrentText
    {
        get => currentText ?? "";
        protected set
        {
            // Stored first, as the helper gets the field by reference: what it leaves there is
            // what the getter returns, with null as "".
            currentText = value;
            var valid = EmailHelper.ValidateAddress(ref currentText);
            if (alertImage.Live is { } alert)
                alert.enabled = !valid;
        }
    }

    protected override bool Setup()
    {
        // No warning before the first text is entered.
        if (alertImage.Live is { } alert)
            alert.enabled = false;
        return base.Setup();
    }
}
