using Template;

namespace Game.Services;

/// <summary>
/// Plays the saved games in the player's account. By default nobody is signed in, and the game does without. To play with
/// another device's copy, put one there with <see cref="Leave"/>.
/// </summary>
public sealed class CloudShelf : StandIn, ISavedGames
{
    private const string FileName = "saved-games.json";
    private readonly Dictionary<string, Copy> copies = Outside.Recall<Dictionary<string, Copy>>(FileName) ?? [];

    public CloudShelf() : base("cloud")
    {
        SigningIn = Operation("sign in");
        SigningIn.Default = Outcome.Fail;
        (Opening, Reading, Writing, Listing, Deleting) = (Operation("open"), Operation("read"), Operation("write"), Operation("list"), Operation("delete"));
    }

    public ServiceControl SigningIn { get; }
    public ServiceControl Opening { get; }
    public ServiceControl Reading { get; }
    public ServiceControl Writing { get; }
    public ServiceControl Listing { get; }
    public ServiceControl Deleting { get; }

    /// <summary>What lies there under that name; null if nothing does.</summary>
    public byte[]? ContentOf(string filename) => copies.GetValueOrDefault(filename)?.Content;

    /// <summary>Another device has saved, or something has gone wrong there.</summary>
    public void Leave(string filename, string description, byte[] content) => Put(filename, new Copy(description, content));

    public void SignIn(Action<bool> callback) => SigningIn.Ask("sign in", answer => callback(answer.Succeeds));

    public void Open(string filename, Action<bool, SavedGame> callback) =>
        Opening.Ask(filename, answer => callback(answer.Succeeds, GameOf(filename)));

    public void Read(SavedGame game, Action<bool, byte[]> callback) =>
        Reading.Ask(game.Filename, answer => callback(answer.Succeeds, answer.Succeeds ? ContentOf(game.Filename) ?? [] : []));

    public void Commit(SavedGame game, string description, byte[] content, Action<bool> callback) => Writing.Ask(game.Filename, answer =>
    {
        if (answer.Succeeds)
            Put(game.Filename, new Copy(description, content));
        callback(answer.Succeeds);
    });

    public void FetchAll(Action<bool, IReadOnlyList<SavedGame>> callback) =>
        Listing.Ask("all", answer => callback(answer.Succeeds, answer.Succeeds ? [.. copies.Keys.Select(GameOf)] : []));

    public void Delete(SavedGame game) => Deleting.Ask(game.Filename, answer =>
    {
        if (answer.Succeeds && copies.Remove(game.Filename))
            Outside.Keep(FileName, copies);
    });

    private SavedGame GameOf(string filename) => new(filename, copies.GetValueOrDefault(filename)?.Description ?? "");

    private void Put(string filename, Copy copy)
    {
        copies[filename] = copy;
        Outside.Keep(FileName, copies);
    }

    private sealed record Copy(string Description, byte[] Content);
}
