/*
 * Gives the account tests several players within one running game, each a manager of its own type
 * that logs in to the same service under its own device name. OpenTheService registers the data
 * and places the initialiser that acquires these managers, and Join then takes one of them through
 * its login. The wrappers on Player turn calls that answer by callback into plain return values:
 * they step the game until the callback has come.
 */
using Content;
using Game.Services;
using Halvik;
using Template;
using Error = Template.LoginManager.Error;

namespace Tests.Game.Accounts;

/// <summary>Players with an account each, at one service that answers inside the game.</summary>
public abstract class AccountTest : HostTest
{
    protected static AccountServer Server => Outside.Here.Accounts;

    protected static T Join<T>(string device) where T : Player
    {
        var initialiser = Host.Scenes.Find<PlayersInitialiser>()!;
        var player = initialiser.GetManager<T>()!;
        // Initialise has to come directly before the lines below, which take the last session in
        // the list for the one of this player. An empty list would throw there.
        player.Initialise();
        // A game has one player and one session. Here each needs an own one.
        var sessions = initialiser.GetManager<AccountSessionManager>()!;
        sessions.UnregisterSession((Halvik.Networking.CommandSessionManager.ISessionAccessor)sessions.GetManagedObjects<AccountSession>()[^1]);
        // Another data folder would have another key.
        AtomicFile.Delete(Path.Combine(Host.DataFolder, "account.json"));
        // The account file is deleted before this line, so a second player does not log in with
        // what the first one left on disk.
        player.Login(device);
        StepUntil(() => player.LoggedIn);
        return player;
    }

    [SetUp]
    public void OpenTheService()
    {
        GameData.Register();
        Server.PasswordRounds = 10;
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { new PlayersInitialiser() });
        // These frames let the initialiser acquire its managers; Join looks them up without
        // waiting.
        Steps(3);
    }

    /// <summary>
    /// Starts a call and steps the game until its error arrives. An answer given within the call
    /// itself fails the test, so every wrapper built on this also checks that the service answers
    /// later.
    /// </summary>
    protected static Error Hear(Action<Action<Error>> ask)
    {
        Error? answer = null;
        ask(error => answer = error);
        Assert.That(answer, Is.Null, "Answers come in a later frame.");
        StepUntil(() => answer is not null);
        return answer!.Value;
    }

    /// <summary>The protected side of an account, as the panel uses it.</summary>
    public class Player : AccountServiceManager
    {
        /// <summary>What the player says when asked; null if there is nobody to ask.</summary>
        public bool? GoesOver { get; set; }

        public List<string> Errors { get; } = [];

        /// <summary>
        /// The answer is read when a call begins, so changing GoesOver afterwards does not alter a
        /// call that is under way.
        /// </summary>
        private Action<Confirmation, Action<bool>>? Question => GoesOver is { } answer ? (_, say) => say(answer) : null;

        public Error Email(bool create, string email, string password) => Hear(end => ConnectEmailAccount(create, email, password, Question, end));
        /// <summary>
        /// Returns at once, unlike Email, so a test can act while the request is still open.
        /// </summary>
        public void BeginEmail(string email, string password, Action<Error> end) => ConnectEmailAccount(true, email, password, Question, end);
        public Error UnlinkEmail() => Hear(end => UnlinkEmailAccount(Question, end));
        public Error UnlinkPhone() => Hear(end => UnlinkPhoneAccount(Question, end));
        public Error Facebook(string token) => Hear(end => ConnectFacebookAccount(token, end));
        public Error SignOut() => Hear(end => SignOut(Question, end));
        public Error Verify(string number, string id, string code) => Hear(end => ConnectPhoneAccount(number, id, code, Question, (error, _) => end(error)));

        /// <summary>None, and what stands for the code; or why there is none.</summary>
        public (Error Error, string Id) SendCode(string number)
        {
            // Either callback ends the wait: a sent code brings its id and None, a failure brings
            // its error and leaves the id empty.
            var id = "";
            var error = Hear(end => ConnectPhoneAccount(
                number,
                sent =>
                {
                    id = sent;
                    end(Error.None);
                },
                Question, (failed, _) => end(failed)));
            return (error, id);
        }

        /// <summary>
        /// Gives false if the saved game can't be opened, otherwise the answer of the commit. Text
        /// goes through ASCII, so other characters come back from Read as question marks.
        /// </summary>
        public bool Write(string text)
        {
            bool? written = null;
            SavedGames.Open("SaveGame", (opened, game) =>
            {
                if (opened)
                    SavedGames.Commit(game, "Monday", System.Text.Encoding.ASCII.GetBytes(text), answer => written = answer);
                else
                    written = false;
            });
            StepUntil(() => written is not null);
            return written!.Value;
        }

        public string Read()
        {
            string? read = null;
            // Reads even after a failed opening; the answer is then "no connection", whatever the
            // content.
            SavedGames.Open("SaveGame", (opened, game) => SavedGames.Read(game, (_, content) => read = opened ? System.Text.Encoding.ASCII.GetString(content) : "no connection"));
            StepUntil(() => read is not null);
            return read!;
        }
    }

    /// <summary>
    /// Managers are looked up by type, so each player needs a class of its own and a line in
    /// OnInitialise below.
    /// </summary>
    public class Ann : Player;

    public class Bob : Player;

    public class Cem : Player;

    private sealed class PlayersInitialiser : SceneInitialiser
    {
        public override SaveGameManager? SaveGameManager => null;

        protected override void OnInitialise()
        {
            base.OnInitialise();
            AcquireManager<Ann>();
            AcquireManager<Bob>();
            AcquireManager<Cem>();
        }
    }
}
