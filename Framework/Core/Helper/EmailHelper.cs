using Engine;

namespace Halvik.Helper;

public static class EmailHelper
{
    /// <summary>Removes blanks around the address and tells whether it can be one.</summary>
    public static bool ValidateAddress(ref string? address)
    {
        if (string.IsNullOrEmpty(address))
            return false;
        address = address.Trim(' ');
        return address.Contains('@') && !address.StartsWith('@') && !address.EndsWith('@') && !address.EndsWith('.');
    }

    /// <summary>A text as it may stand in an address.</summary>
    public static string EscapeText(string? text) => string.IsNullOrEmpty(text) ? "" : Uri.EscapeDataString(text);

    /// <summary>Opens a prepared mail in the player's own program; nothing is sent without them.</summary>
    public static bool SendEmail(string? address, string subject, string body) => ValidateAddress(ref address)
        && Host.Device.Links.Open($"mailto:{EscapeText(address).Replace("%40", "@")}?subject={EscapeText(subject)}&body={EscapeText(body)}");
}
