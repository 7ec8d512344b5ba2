using System.Text.Json;
using Engine;

namespace Template;

/// <summary>
/// Lets the saved game go with the account. While nothing is linked, its copy stays in the data folder: nobody could fetch it elsewhere.
/// Linking sends the last one, and from then on it is read and written through the service.
/// </summary>
internal sealed class AccountSavedGames(AccountServiceManager account) : ISavedGames
{
    private const string FileName = "account-save.json";
    private const int LargestContent = 8 << 20;

    // What lies with the service, as far as this game has seen it, and what this game has written last.
    private SaveAnswer? known;
    private Copy? last;
    private int changes;

    private static string Path => DataFolder.File(Host.DataFolder, FileName);

    /// <summary>The game may ask before the log-in has its answer.</summary>
    public void SignIn(Action<bool> callback) => Later(() => account.RegisterReadyAction(() => callback(account.LoggedIn)));

    public void Open(string filename, Action<bool, SavedGame> callback)
    {
        if (account.Anonymous || known is not null)
            Later(() => callback(account.LoggedIn, new SavedGame(filename, known?.Description ?? "")));
        else
            Fetch((succeeded, copy) => callback(succeeded, new SavedGame(filename, copy?.Description ?? "")));
    }

    public void Read(SavedGame game, Action<bool, byte[]> callback) => Later(() => callback(true, known?.Content ?? []));

    public void Commit(SavedGame game, string description, byte[] contents, Action<bool> callback)
    {
        last = new Copy(account.Id, description, contents);
        if (account.Anonymous)
            Later(() => callback(KeepHere(last)));
        else
            Send(callback);
    }

    public void FetchAll(Action<bool, IReadOnlyList<SavedGame>> callback)
    {
        if (account.Anonymous)
            Later(() => callback(true, []));
        else
            Fetch((succeeded, copy) => callback(succeeded, copy is { Content.Length: > 0 } ? [new SavedGame("SaveGame", copy.Description)] : []));
    }

    public void Delete(SavedGame game)
    {
        if (!account.Anonymous)
            account.Ask<DeleteSaveCommand, EmptyAnswer>(null, _ => known = null, null);
    }

    /// <summary>Something has been linked, so the copy can leave the device.</summary>
    public void SendLast()
    {
        if (last is null && Host.DataFolder.Length > 0)
            last = AtomicFile.Read(Path, static content => JsonSerializer.Deserialize<Copy>(content) ?? throw new JsonException("It is empty."));
        // A save that belongs to another account isn't sent to this one.
        if (last?.Account == account.Id)
            Send(null);
    }

    /// <summary>The account is another one: whatever is under way belongs to the old one and must not count for the new.</summary>
    public void Forget()
    {
        changes++;
        (known, last) = (null, null);
        DeleteHere();
    }

    private void Fetch(Action<bool, SaveAnswer?> callback)
    {
        var asked = changes;
        account.Ask<ReadSaveCommand, SaveAnswer>(null, copy =>
        {
            if (copy.Content.Length > LargestContent)
            {
                Host.Log.Warning("The saved game at the account service is larger than any of ours. It stays there.");
                callback(false, null);
                return;
            }
            if (asked == changes)
                known = copy;
            callback(asked == changes, known);
        }, (_, _) => callback(false, null));
    }

    private void Send(Action<bool>? callback)
    {
        var copy = last!;
        if (copy.Content.Length > LargestContent)
        {
            Host.Log.Warning("The saved game is too large for the account service. It stays on this device.");
            Later(() => callback?.Invoke(false));
            return;
        }
        var asked = changes;
        account.Ask<WriteSaveCommand, EmptyAnswer>(command => (command.Description, command.Content) = (copy.Description, copy.Content), _ =>
        {
            if (asked == changes)
            {
                known = new SaveAnswer { Description = copy.Description, Content = copy.Content };
                DeleteHere();
            }
            callback?.Invoke(asked == changes);
        }, (_, _) => callback?.Invoke(false));
    }

    private static bool KeepHere(Copy copy)
    {
        if (Host.DataFolder.Length == 0)
            return true;
        try
        {
            AtomicFile.Write(Path, JsonSerializer.SerializeToUtf8Bytes(copy));
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Host.Faults.Report(exception, Path, "keeping the copy of the save that waits for a linked account");
            return false;
        }
    }

    private static void DeleteHere()
    {
        if (Host.DataFolder.Length > 0 && File.Exists(Path))
            AtomicFile.Delete(Path);
    }

    private static void Later(Action answer) => Host.MainThread.Post(answer);

    private sealed record Copy(string Account, string Description, byte[] Content);
}
