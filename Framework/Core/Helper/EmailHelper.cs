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
}
