namespace Template;

/// <summary>The saves that the player's account keeps in the cloud. Each question is answered once, in a later frame.</summary>
public interface ISavedGames
{
    void SignIn(Action<bool> callback);

    /// <summary>Of several devices' copies the one saved last. One that nobody has saved yet opens, too, and is empty.</summary>
    void Open(string filename, Action<bool, SavedGame> callback);

    void Read(SavedGame game, Action<bool, byte[]> callback);
    void Commit(SavedGame game, string description, byte[] content, Action<bool> callback);
    void FetchAll(Action<bool, IReadOnlyList<SavedGame>> callback);
    void Delete(SavedGame game);
}

public sealed record SavedGame(string Filename, string Description);
