/*
 * Answers the account commands of one or more games: logging in, linking proofs of identity,
 * moving between accounts and storing a saved game. A request enters through Answer, which holds
 * one lock for the whole command. Judge then asks the control of the command's topic how it shall
 * end, and Obey checks the session and runs the handler only if that control and Insists let it
 * through. Log-in has to come first, because it hands out the token that the other commands need.
 * Accounts lie in the shelf and are stored by its Keep, while sessions and their tickets live in
 * memory.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;
using Error = Template.LoginManager.Error;

namespace Game.Services;

/// <summary>
/// Plays the account service, by the protocol that stands beside the game's commands. It answers inside the game, or for
/// several games at once behind a <see cref="LocalServer"/>. What it knows lies in a file of its own.
/// </summary>
public sealed partial class AccountServer : StandIn
{
    /// <summary>Where the game finds it unless its settings name another one.</summary>
    public const string HostName = "accounts.inside";

    private const double TicketSeconds = 600, LockSeconds = 60;
    /// <summary>
    /// The save limit is 8 × 1,048,576 = 8,388,608 bytes, counted after base64 is decoded, so the
    /// request itself may be about a third larger.
    /// </summary>
    private const int WrongPasswords = 5, LongestText = 254, LargestSave = 8 << 20;

    /// <summary>
    /// Guards the sessions, the shelf and the accounts in it, which have no locking of their own
    /// here.
    /// </summary>
    private readonly Lock gate = new();
    /// <summary>
    /// By the public half of the token. A restart empties it, so games get 401 until they log in
    /// again with their device and secret.
    /// </summary>
    private readonly Dictionary<string, Session> sessions = [];
    private readonly Dictionary<string, ServiceControl> controls;
    private readonly MainThread home = Host.MainThread;
    private Shelf? shelf;

    public AccountServer() : base("accounts")
    {
        LogIn = Operation("log in");
        // Asked as a question, not as a command: the usual Cancel means that no newer version is
        // required, so log-ins go through without the flag.
        Update = Operation("update", () => Outcome.Cancel);
        Email = Operation("e-mail");
        Phone = Operation("phone");
        Code = Operation("code");
        Other = Operation("other");
        SignOut = Operation("sign out");
        Save = Operation("save");
        // The key is the path's first part after "v1", so one control governs all commands below
        // it: "email" covers creating, logging in and unlinking. A new topic must be entered here,
        // or Judge refuses it with 404 before Obey sees it.
        controls = new()
        {
            ["login"] = LogIn, ["logout"] = LogIn, ["email"] = Email, ["phone"] = Phone, ["facebook"] = Other, ["platform"] = Other,
            ["swap"] = SignOut, ["signout"] = SignOut, ["save"] = Save,
        };
        // Comes last, since requests may arrive from here on and need the controls.
        WebDoor.OpenInside(HostName, Answer);
    }

    public ServiceControl LogIn { get; }

    /// <summary>Succeed: the game's version is too old. Asked at each log-in.</summary>
    public ServiceControl Update { get; }

    public ServiceControl Email { get; }
    public ServiceControl Phone { get; }

    /// <summary>The message to the player's phone. Fail: it can't be sent. Never: it gets lost on its way.</summary>
    public ServiceControl Code { get; }

    /// <summary>Facebook and the platform.</summary>
    public ServiceControl Other { get; }

    /// <summary>Also going over to another account.</summary>
    public ServiceControl SignOut { get; }

    public ServiceControl Save { get; }

    /// <summary>Answers every command with this, until it is none again.</summary>
    public Error Insists { get; set; }

    /// <summary>False: there is no line to it, and nobody in it hears what is asked.</summary>
    public bool IsReachable { get; set; } = true;

    /// <summary>How often a password is hashed. Kept with each hash, so that it can change.</summary>
    public int PasswordRounds { get; set; } = 210_000;

    /// <summary>The player has tapped the message on the toy phone, which types the code.</summary>
    public event Action<string>? CodeWasTapped;

    /// <summary>
    /// Seconds since 1970 by the host's clock. Tickets and locks store their end as such a moment,
    /// so moving that clock shortens or prolongs them.
    /// </summary>
    private static double Now => (Host.Clock.Wall - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>
    /// Created at first use. The creation isn't guarded by itself, so callers must hold the gate.
    /// </summary>
    private Shelf Known => shelf ??= new Shelf();

    /// <summary>One command. From any thread.</summary>
    public DoorAnswer Answer(DoorRequest request)
    {
        // Bare of body, error and time, unlike a refusal, and no control is asked.
        if (!IsReachable)
            return new DoorAnswer(503, []);
        lock (gate)
        {
            var answer = Judge(request);
            // Status 0 stands for no answer at all, so it carries no time either.
            if (answer.Status != 0)
                answer.Headers["Time"] = Now.ToString("F3", CultureInfo.InvariantCulture);
            return answer;
        }
    }

    internal void TypeCode(string code) => CodeWasTapped?.Invoke(code);

    private DoorAnswer Judge(DoorRequest request)
    {
        // "POST /v1/email/login" becomes "v1", "email", "login": the topic is "email", and Obey
        // gets the command "POST email login".
        var path = request.Address.AbsolutePath.Trim('/').Split('/');
        if (path is not ["v1", var topic, ..] || !controls.TryGetValue(topic, out var control))
            return Refuse(Error.OperationFailed, 404);
        var answer = control.Decide($"{request.Method} /{string.Join('/', path)}", out var delay);
        // Scripted outcomes come before Insists, and Obey runs only in the last case, so a
        // scripted failure leaves accounts untouched. The detail of a failure may name an error;
        // an unknown name becomes OperationFailed.
        var given = answer.Outcome switch
        {
            Outcome.Never => DoorAnswer.Silence,
            Outcome.Cancel => Refuse(Error.Cancelled),
            Outcome.Fail => Refuse(Enum.TryParse<Error>(answer.Detail, ignoreCase: true, out var error) ? error : Error.OperationFailed),
            _ when Insists != Error.None => Refuse(Insists),
            _ => Obey(request, string.Join(' ', path[1..].Prepend(request.Method))),
        };
        // The command has already been carried out by now; only its answer is late.
        return delay > 0 ? given with { DelaySeconds = delay } : given;
    }

    private DoorAnswer Obey(DoorRequest request, string command)
    {
        try
        {
            // An empty body leaves the element undefined. Commands that read no field still work,
            // while the others throw at their first field and end in the refusal below. The
            // document is disposed on return, so no handler may keep the element.
            using var asked = request.Body.Length > 0 ? JsonDocument.Parse(request.Body) : null;
            var body = asked?.RootElement ?? default;
            // Must stand before the session check, as a game that logs in has no token yet.
            if (command == "POST login")
                return Enter(body);
            if (SessionOf(request) is not { } session)
                return Refuse(Error.NotReady, 401);
            return command switch
            {
                "POST logout" => Leave(session),
                "POST signout" => Move(session, null),
                "POST swap" => Swap(session, Text(body, "ticket")),
                "POST email" => CreateEmail(session, Text(body, "email"), Text(body, "password")),
                "POST email login" => LogInByEmail(session, Text(body, "email"), Text(body, "password")),
                "DELETE email" => Unlink(session, account => (account.Email, account.Password) = (null, null)),
                "POST phone" => SendCode(session, Text(body, "number")),
                "POST phone verify" => VerifyCode(session, Text(body, "number"), Text(body, "id"), Text(body, "code")),
                "POST phone cancel" => CancelCode(session),
                "DELETE phone" => Unlink(session, account => account.Phone = null),
                "POST facebook" => LinkProof(session, Text(body, "token"), static account => account.Facebook, static (account, proof) => account.Facebook = proof),
                "POST platform" => LinkProof(session, Text(body, "code"), static account => account.Platform, static (account, proof) => account.Platform = proof),
                "GET save" => ReadSave(session),
                "PUT save" => WriteSave(session, request.Body, body),
                "DELETE save" => DeleteSave(session),
                _ => Refuse(Error.OperationFailed, 404),
            };
        }
        catch (Exception exception) when (exception is JsonException or FormatException or InvalidOperationException or KeyNotFoundException)
        {
            // Malformed JSON, a missing field, a field of the wrong kind and bad base64 all end
            // here, with status 400.
            return Refuse(Error.OperationFailed);
        }
    }

    // ---- Who asks ----

    private DoorAnswer Enter(JsonElement body)
    {
        var (device, secret) = (Text(body, "device"), Text(body, "secret"));
        var hash = HashOf(secret);
        // Both must match. A known device with another secret finds nothing and gets a new
        // account.
        var account = Known.All.Find(one => one.Devices.Exists(known => known.Id == device && IsSame(known.Secret, hash)));
        if (account is null)
        {
            account = Known.Add();
            account.Devices.Add(new Device(device, hash));
            Known.Keep();
        }
        return Tell(Begin(account, device, hash), Update.Decide("version " + Text(body, "version")).Succeeds);
    }

    /// <summary>A device has one session, so a token that went over to another account opens the old one no more.</summary>
    private Session Begin(Account account, string device, string hash)
    {
        foreach (var (id, old) in sessions.ToArray())
        {
            // The secret counts too, so a stranger who merely names the same device can't end this
            // session.
            if (old.Device == device && IsSame(old.Secret, hash))
                sessions.Remove(id);
        }
        var session = new Session(account, device, hash, Draw(8), Draw(32));
        sessions.Add(session.Id, session);
        return session;
    }

    /// <summary>The first half of a token finds the session, and only the second one is a secret.</summary>
    private Session? SessionOf(DoorRequest request)
    {
        // "Bearer 12ab.34cd" gives "12ab" and "34cd". Without the header there is one empty part,
        // which fits no pattern and yields null.
        var token = request.Headers.GetValueOrDefault("Authorization", "").Split(' ')[^1].Split('.');
        return token is [var id, var secret] && sessions.TryGetValue(id, out var session) && IsSame(session.Token, secret) ? session : null;
    }

    private DoorAnswer Leave(Session session)
    {
        // The device stays with its account, so its next log-in leads back there; signing out is
        // what parts them.
        sessions.Remove(session.Id);
        return Say(new { });
    }

    /// <summary>The device goes over to another account, or to a new one.</summary>
    private DoorAnswer Move(Session session, Account? account)
    {
        account ??= Known.Add();
        // Enter takes the first account that holds the device, so if it stayed here too, the next
        // log-in could lead back to the old account.
        session.Account.Devices.RemoveAll(one => one.Id == session.Device && IsSame(one.Secret, session.Secret));
        account.Devices.Add(new Device(session.Device, session.Secret));
        Known.Keep();
        return Tell(Begin(account, session.Device, session.Secret));
    }

    // ---- Tickets: proofs that lead to another account, if the player wants to go there ----

    private DoorAnswer Offer(Session session, Account other)
    {
        // A session holds one ticket, so a newer offer voids the older. Nothing has moved yet: the
        // game must send the secret back with "swap" within 600 seconds.
        session.Ticket = new Ticket(other, Draw(32), Now + TicketSeconds);
        return Say(new { ticket = session.Ticket.Secret }, Error.CredentialAlreadyInUse, 409);
    }

    private DoorAnswer Swap(Session session, string secret)
    {
        // The account may have vanished from the shelf since the offer. A failed try leaves the
        // ticket usable until its time is up.
        if (session.Ticket is not { } ticket || Now > ticket.Until || !IsSame(ticket.Secret, secret) || !Known.All.Contains(ticket.Account))
            return Refuse(Error.OperationFailed);
        session.Ticket = null;
        return Move(session, ticket.Account);
    }

    // ---- E-mail ----

    private DoorAnswer CreateEmail(Session session, string address, string password)
    {
        // Looks through all accounts, the player's own included, so repeating one's own address
        // gives this error and not AlreadyConnected.
        if (Known.All.Exists(one => IsSameAddress(one.Email, address)))
            return Refuse(Error.EmailAlreadyInUse, 409);
        if (session.Account.Email is not null)
            return Refuse(Error.AlreadyConnected, 409);
        if (address.IndexOf('@') is not > 0 || address.EndsWith('@') || password.Length == 0)
            return Refuse(Error.OperationFailed);
        (session.Account.Email, session.Account.Password) = (address, Password.Of(password, PasswordRounds));
        Known.Keep();
        return Tell(session);
    }

    private DoorAnswer LogInByEmail(Session session, string address, string password)
    {
        if (Known.All.Find(one => IsSameAddress(one.Email, address)) is not { Password: { } known } account)
            return Refuse(Error.UserNotFound, 404);
        // Checked before the password, so even the right one is refused during a lock.
        if (Now < account.LockedUntil)
            return Refuse(Error.TooManyRequests, 429);
        if (!known.Fits(password))
        {
            // The fifth wrong try in a row sets the lock and starts the count anew, but is itself
            // still answered with WrongPassword; a sixth within 60 seconds gets TooManyRequests.
            // The count belongs to the account, whichever session tries.
            if (++account.Wrong >= WrongPasswords)
                (account.Wrong, account.LockedUntil) = (0, Now + LockSeconds);
            return Refuse(Error.WrongPassword, 403);
        }
        account.Wrong = 0;
        return account == session.Account ? Tell(session) : Offer(session, account);
    }

    private DoorAnswer Unlink(Session session, Action<Account> unlink)
    {
        // Must run first, so that IsLinked below judges the account without this link.
        unlink(session.Account);
        // Nobody could come back to what lies with an account that nothing leads to.
        if (!session.Account.IsLinked)
            Known.DeleteSave(session.Account);
        Known.Keep();
        return Tell(session);
    }

    private DoorAnswer LinkProof(Session session, string proof, Func<Account, string?> read, Action<Account, string> write)
    {
        if (proof.Length == 0)
            return Refuse(Error.OperationFailed);
        var hash = HashOf(proof);
        // An account without such a proof compares as empty text, which can't equal a hash of 64
        // digits. The player's own account is left out, so linking again replaces its old proof.
        if (Known.All.Exists(one => one != session.Account && IsSame(read(one) ?? "", hash)))
            return Refuse(Error.CredentialAlreadyInUse, 409);
        write(session.Account, hash);
        Known.Keep();
        return Tell(session);
    }

    // ---- Saved games ----

    private DoorAnswer ReadSave(Session session) =>
        session.Account.IsLinked && Known.ReadSave(session.Account) is { } copy ? new DoorAnswer(200, copy) : Say(new { description = "", content = "" });

    private DoorAnswer WriteSave(Session session, byte[] copy, JsonElement body)
    {
        if (!session.Account.IsLinked)
            return Refuse(Error.OperationFailed, 409);
        // A description of null fails the pattern too and gets 413, whereas content that isn't
        // base64 throws and gets 400 from Obey.
        if (body.GetProperty("description").GetString() is not { Length: <= LongestText } || body.GetProperty("content").GetBytesFromBase64().Length > LargestSave)
            return Refuse(Error.OperationFailed, 413);
        // Stores the request's body just as it came, so ReadSave can send it back without building
        // JSON again.
        Known.WriteSave(session.Account, copy);
        return Say(new { });
    }

    private DoorAnswer DeleteSave(Session session)
    {
        Known.DeleteSave(session.Account);
        return Say(new { });
    }

    // ---- Answers ----

    private static DoorAnswer Tell(Session session, bool updateRequired = false)
    {
        var account = session.Account;
        // The member names become the JSON names that games read, so renaming one changes the
        // protocol. Of Facebook and the platform, only their presence is told, not the stored
        // hash.
        return Say(new
        {
            token = $"{session.Id}.{session.Token}",
            account = account.Id,
            updateRequired,
            email = account.Email,
            phone = account.Phone,
            facebook = account.Facebook is not null,
            platform = account.Platform is not null,
        });
    }

    private static DoorAnswer Refuse(Error error, int status = 0)
    {
        // Status 0 leaves the choice to the error: TooManyRequests gives 429, WrongPassword
        // without a status of its own would give 400.
        if (status == 0)
            status = error switch { Error.NetworkRequestFailed => 503, Error.TooManyRequests => 429, _ => 400 };
        return Say(new { }, error, status);
    }

    private static DoorAnswer Say<T>(T content, Error error = Error.None, int status = 200)
    {
        var answer = new DoorAnswer(status, JsonSerializer.SerializeToUtf8Bytes(content));
        answer.Headers["Content-Type"] = "application/json";
        if (error != Error.None)
            answer.Headers["EC"] = error.ToString();
        return answer;
    }

    /// <summary>A text that a game sent. Too long ones and those that would garble a screen are refused.</summary>
    private static string Text(JsonElement body, string name)
    {
        // A JSON null counts as empty text, but a missing field throws.
        var text = body.GetProperty(name).GetString() ?? "";
        return text.Length <= LongestText && !text.Any(char.IsControl) ? text : throw new FormatException($"'{name}' is no plain short text.");
    }

    /// <summary>
    /// Two hex digits for each byte, so neither a dot nor a space can occur and upset the splitting
    /// of a token.
    /// </summary>
    private static string Draw(int bytes) => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(bytes));

    /// <summary>For what is random and long anyway. Passwords need more.</summary>
    private static string HashOf(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>Takes equally long wherever the first difference lies.</summary>
    private static bool IsSame(string known, string given) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(known), Encoding.UTF8.GetBytes(given));

    /// <summary>
    /// An account without an address matches nothing, since null never equals a given text.
    /// </summary>
    private static bool IsSameAddress(string? known, string given) => string.Equals(known, given, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Secret is the hash of the device's secret, as the account keeps it; Token is the plain
    /// second half that the game must show. Ending the session also drops its ticket.
    /// </summary>
    private sealed record Session(Account Account, string Device, string Secret, string Id, string Token)
    {
        public Ticket? Ticket { get; set; }
        public SentCode? Sent { get; set; }
    }

    /// <summary>
    /// Account is the one it leads to, not the one that asked.
    /// </summary>
    private sealed record Ticket(Account Account, string Secret, double Until);
}
