using System.Security.Cryptography;
using System.Text.Json;
using Engine;

namespace Template;

/// <summary>
/// What lets this game into its account. The device's id won't do, since it stands in every report. It lies outside of save
/// and preferences, and goes to the account service only.
/// </summary>
internal sealed record AccountKey(string Secret, string Account)
{
    private const string FileName = "account.json";

    private static string Path => DataFolder.File(Host.DataFolder, FileName);

    /// <summary>The one of this data folder, made when first asked for.</summary>
    public static AccountKey Read() =>
        (Host.DataFolder.Length == 0 ? null : AtomicFile.Read(Path, static content => JsonSerializer.Deserialize<AccountKey>(content) is { Secret.Length: > 0, Account: not null } key ? key : throw new JsonException("It has no secret.")))
        ?? new AccountKey(Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32)), "");

    public void Keep()
    {
        if (Host.DataFolder.Length == 0)
            return;
        try
        {
            AtomicFile.Write(Path, JsonSerializer.SerializeToUtf8Bytes(this));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Host.Faults.Report(exception, Path, "keeping the key of the account; the next start will be another player");
        }
    }
}
