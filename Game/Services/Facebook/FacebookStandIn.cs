/*
 * Answers the game's Facebook calls with an invented account, letting three controls decide how
 * starting, logging in and reading turn out. ResultOf turns a control's answer into the result for
 * the callbacks of login and Get. The account is loaded on first use and stored after a successful
 * login, while the tracking and data processing choices stay in memory only.
 */
using Halvik;

namespace Game.Services;

/// <summary>Plays Facebook: one invented friend who can log in, and a record of what the game has allowed.</summary>
public sealed class FacebookStandIn : StandIn, IFacebookSdk
{
    private const string FileName = "facebook.json";
    private Account? account;

    public FacebookStandIn() : base("facebook")
    {
        Start = Operation("start");
        Login = Operation("login");
        Reading = Operation("read");
    }

    public ServiceControl Start { get; }
    public ServiceControl Login { get; }
    public ServiceControl Reading { get; }

    /// <summary>
    /// Recall gives null without a data folder or a kept file; a new, logged-out account then takes
    /// its place.
    /// </summary>
    private Account Known => account ??= Outside.Recall<Account>(FileName) ?? new Account();

    public bool IsInitialised { get; private set; }
    public bool IsLoggedIn => Known.IsLoggedIn;
    public string AccessToken => IsLoggedIn ? "token-of-" + Known.Id : "";

    // ---- What the game has said ----

    public bool? TrackingEnabled { get; private set; }
    public IReadOnlyList<string> DataProcessingOptions { get; private set; } = [];

    /// <summary>
    /// Unless the answer succeeds, onComplete does not run and IsInitialised keeps its value.
    /// </summary>
    public void Initialise(Action onComplete) => Start.Ask("start", answer =>
    {
        if (!answer.Succeeds)
            return;
        IsInitialised = true;
        onComplete();
    });

    public void SetAdvertiserTrackingEnabled(bool enabled) => TrackingEnabled = enabled;

    public void SetDataProcessingOptions(string[] options, int country, int state) => DataProcessingOptions = options;

    /// <summary>No advert on Facebook brought this player.</summary>
    public void FetchDeferredAppLink(Action<FacebookResult?> onComplete) => Reading.Later(0, () => onComplete(new FacebookResult()));

    /// <summary>
    /// Cancel must stay the last button, because Sheet.Leave presses that one for the back key.
    /// </summary>
    public void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<FacebookResult?> onComplete) => Login.Ask(
        string.Join(",", permissions),
        answer =>
        {
            // Memory and file change together, before onComplete runs, so the callback already
            // sees IsLoggedIn as true.
            if (answer.Succeeds)
                Outside.Keep(FileName, account = Known with { IsLoggedIn = true });
            onComplete(ResultOf(answer));
        },
        answered => new Sheet("loc_shared_facebook_title", "loc_shared_facebook_body",
            new SheetButton("loc_shared_accept", () => answered(new Answer(Outcome.Succeed))) { IsMain = true },
            new SheetButton("loc_shared_cancel", () => answered(new Answer(Outcome.Cancel)))));

    /// <summary>
    /// The query only reaches the control; a success brings id and name whatever was asked.
    /// </summary>
    public void Get(string query, Action<FacebookResult?> onComplete) => Reading.Ask(query, answer => onComplete(ResultOf(answer)));

    private FacebookResult ResultOf(Answer answer) => answer.Outcome switch
    {
        Outcome.Cancel => new FacebookResult { Cancelled = true },
        Outcome.Fail => new FacebookResult { Error = answer.Detail.Length > 0 ? answer.Detail : "No connection" },
        _ => new FacebookResult { Entries = new Dictionary<string, object> { ["id"] = Known.Id, ["name"] = Known.Name } },
    };

    private sealed record Account
    {
        public string Id { get; init; } = "1001";
        public string Name { get; init; } = "Pat Drill";
        public bool IsLoggedIn { get; init; }
    }
}
