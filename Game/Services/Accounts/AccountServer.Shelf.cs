/*
 * Keeps the accounts as one list, read when the Shelf is created and written whole by Keep. Saved
 * games go by ReadSave, WriteSave and DeleteSave to a file for each account, or to Account.Save in
 * memory when Host.DataFolder is empty. Changes to an account or to the list reach the file only
 * with the next Keep. Password derives the hash that is stored and checks a password against it.
 */
using System.Security.Cryptography;
using Engine;

namespace Game.Services;

/// <summary>What the service keeps: accounts in one file, and each saved game in its own.</summary>
public sealed partial class AccountServer
{
    private const string FileName = "accounts.json";

    private sealed class Shelf
    {
        public List<Account> All { get; } = Outside.Recall<List<Account>>(FileName) ?? [];

        /// <summary>
        /// The new account has no link and no device yet. Give it one before calling Keep, which
        /// would otherwise remove it again.
        /// </summary>
        public Account Add()
        {
            var added = new Account { Id = Draw(6) };
            All.Add(added);
            return added;
        }

        public void Keep()
        {
            // Drops accounts nobody can reach any more, with their saved games. One device or one
            // link is enough to stay. The copy is needed because the loop removes from All.
            foreach (var lost in All.Where(one => !one.IsLinked && one.Devices.Count == 0).ToArray())
            {
                DeleteSave(lost);
                All.Remove(lost);
            }
            Outside.Keep(FileName, All);
        }

        public byte[]? ReadSave(Account account) => Host.DataFolder.Length == 0 ? account.Save : AtomicFile.Read(PathOf(account), static content => content);

        public void WriteSave(Account account, byte[] copy)
        {
            if (Host.DataFolder.Length == 0)
                account.Save = copy;
            else
                AtomicFile.Write(PathOf(account), copy);
        }

        public void DeleteSave(Account account)
        {
            // The copy in memory is cleared in both modes, the file only where there is a folder.
            account.Save = null;
            if (Host.DataFolder.Length > 0)
                AtomicFile.Delete(PathOf(account));
        }

        private static string PathOf(Account account) => Outside.PathOf($"account-{account.Id}.json");
    }

    private sealed class Account
    {
        public required string Id { get; init; }
        public List<Device> Devices { get; init; } = [];
        public string? Email { get; set; }
        public Password? Password { get; set; }
        public string? Phone { get; set; }

        /// <summary>Hashes of what proves them.</summary>
        public string? Facebook { get; set; }

        public string? Platform { get; set; }

        /// <summary>Somebody can come back to it from another device.</summary>
        [System.Text.Json.Serialization.JsonIgnore] public bool IsLinked => Email is not null || Phone is not null || Facebook is not null || Platform is not null;

        [System.Text.Json.Serialization.JsonIgnore] public int Wrong { get; set; }
        [System.Text.Json.Serialization.JsonIgnore] public double LockedUntil { get; set; }

        /// <summary>Only where there is no folder.</summary>
        [System.Text.Json.Serialization.JsonIgnore] public byte[]? Save { get; set; }
    }

    /// <summary>Its own id stands in reports, too. The secret's hash is what lets it in.</summary>
    private sealed record Device(string Id, string Secret);

    /// <summary>
    /// Salt and rounds are stored beside the hash, so an older password can still be checked after
    /// Of is called with another number of rounds.
    /// </summary>
    private sealed record Password(byte[] Salt, byte[] Hash, int Rounds)
    {
        /// <summary>
        /// Hashes already stored have this many bytes; with another length none of them would
        /// match.
        /// </summary>
        private const int Length = 32;

        public static Password Of(string password, int rounds)
        {
            // A fresh salt each time, so two equal passwords get different hashes.
            var salt = RandomNumberGenerator.GetBytes(16);
            return new Password(salt, HashOf(password, salt, rounds), rounds);
        }

        /// <summary>
        /// Derives again with the stored salt and rounds, then compares in a time that does not
        /// depend on where the bytes differ.
        /// </summary>
        public bool Fits(string password) => CryptographicOperations.FixedTimeEquals(Hash, HashOf(password, Salt, Rounds));

        private static byte[] HashOf(string password, byte[] salt, int rounds) => Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA512, Length);
    }
}
