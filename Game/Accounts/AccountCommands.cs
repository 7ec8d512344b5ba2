using Halvik.Networking;
using Newtonsoft.Json;
using RestCommand = Halvik.Networking.CommandSessionManager.CommandSession.RestCommand;

namespace Template;

/// <summary>
/// What the game asks of the account service. Whoever runs one answers these, in JSON over http:
/// <code>
/// POST   /v1/login          device, secret, version   → account, token, updateRequired
/// POST   /v1/logout                                   → nothing
/// POST   /v1/email          email, password           → account             creates a log-in for this account
/// POST   /v1/email/login    email, password           → account             or a ticket
/// DELETE /v1/email                                    → account
/// POST   /v1/phone          number                    → id                  sends a code of six digits
/// POST   /v1/phone/verify   number, id, code          → account             or a ticket
/// POST   /v1/phone/cancel                             → nothing
/// DELETE /v1/phone                                    → account
/// POST   /v1/facebook       token                     → account
/// POST   /v1/platform       code                      → account
/// POST   /v1/swap           ticket                    → account, token
/// POST   /v1/signout                                  → account, token      a new one, with nothing linked
/// GET    /v1/save                                     → description, content
/// PUT    /v1/save           description, content      → nothing             at most 8 MB, and only with something linked
/// DELETE /v1/save                                     → nothing
/// </code>
/// An account is <c>{ "account": id, "email": text or null, "phone": text or null, "facebook": bool, "platform": bool }</c>. The id of the
/// device is no secret, so a new pair of device and secret gets a new account. All commands but the first carry the header
/// "Authorization: Bearer TOKEN". The content of a save is Base64, and empty if there is none.
/// <para>
/// A command that fails has a status from 400 on, and the header "EC" with the name of a <see cref="LoginManager.Error"/>: NotReady
/// with 401 for an unknown token; UserNotFound, WrongPassword, TooManyRequests, EmailAlreadyInUse, InvalidVerificationCode, CodeNotSent
/// and AlreadyConnected as they say. CredentialAlreadyInUse means that address or number are proven, but lead to another account:
/// <c>{ "ticket": text }</c> takes the player there within ten minutes, once.
/// </para>
/// <para>Each answer has the header "Time": the service's clock, in seconds since 1970 with a point before the fraction.</para>
/// </summary>
public abstract class AccountCommand : RestCommand
{
    /// <summary>For lists. Everything that must stay secret travels in the body or in a header.</summary>
    public string Name => $"{Method.ToString().ToUpperInvariant()} /{Resource}";

    /// <summary>What is sent as JSON; without one the request has no body.</summary>
    [JsonIgnore] public virtual object? Body => null;

    public override Dictionary<string, string> Headers =>
        session is AccountSession { Token.Length: > 0 } known ? new() { ["Authorization"] = "Bearer " + known.Token } : [];

    public override List<KeyValuePair<string, string>> QueryParameters => [];
    public override RestManager.RequestMethod Method => RestManager.RequestMethod.Post;

    public override void Process()
    {
    }
}

public sealed class LogInCommand : AccountCommand
{
    public string Device { get; set; } = "";
    public string Secret { get; set; } = "";
    public string Version { get; set; } = "";
    public override string Resource => "v1/login";
    public override object Body => new { device = Device, secret = Secret, version = Version };

    /// <summary>It brings the token, so it needs none.</summary>
    public override Dictionary<string, string> Headers => [];
}

public sealed class LogOutCommand : AccountCommand
{
    public override string Resource => "v1/logout";
}

public sealed class EmailCommand : AccountCommand
{
    public bool Create { get; set; }
    public string Email { get; set; } = "";
    public string Password { get; set; } = "";
    public override string Resource => Create ? "v1/email" : "v1/email/login";
    public override object Body => new { email = Email, password = Password };
}

public sealed class UnlinkEmailCommand : AccountCommand
{
    public override string Resource => "v1/email";
    public override RestManager.RequestMethod Method => RestManager.RequestMethod.Delete;
}

public sealed class SendCodeCommand : AccountCommand
{
    public string Number { get; set; } = "";
    public override string Resource => "v1/phone";
    public override object Body => new { number = Number };
}

public sealed class VerifyCodeCommand : AccountCommand
{
    public string Number { get; set; } = "";
    public string Id { get; set; } = "";
    public string Code { get; set; } = "";
    public override string Resource => "v1/phone/verify";
    public override object Body => new { number = Number, id = Id, code = Code };
}

public sealed class CancelCodeCommand : AccountCommand
{
    public override string Resource => "v1/phone/cancel";
}

public sealed class UnlinkPhoneCommand : AccountCommand
{
    public override string Resource => "v1/phone";
    public override RestManager.RequestMethod Method => RestManager.RequestMethod.Delete;
}

public sealed class FacebookCommand : AccountCommand
{
    public string Token { get; set; } = "";
    public override string Resource => "v1/facebook";
    public override object Body => new { token = Token };
}

public sealed class PlatformCommand : AccountCommand
{
    public string Code { get; set; } = "";
    public override string Resource => "v1/platform";
    public override object Body => new { code = Code };
}

public sealed class SwapCommand : AccountCommand
{
    public string Ticket { get; set; } = "";
    public override string Resource => "v1/swap";
    public override object Body => new { ticket = Ticket };
}

public sealed class SignOutCommand : AccountCommand
{
    public override string Resource => "v1/signout";
}

public sealed class ReadSaveCommand : AccountCommand
{
    public override string Resource => "v1/save";
    public override RestManager.RequestMethod Method => RestManager.RequestMethod.Get;
}

public sealed class WriteSaveCommand : AccountCommand
{
    public string Description { get; set; } = "";
    public byte[] Content { get; set; } = [];
    public override string Resource => "v1/save";
    public override object Body => new { description = Description, content = Content };
    public override RestManager.RequestMethod Method => RestManager.RequestMethod.Put;
}

public sealed class DeleteSaveCommand : AccountCommand
{
    public override string Resource => "v1/save";
    public override RestManager.RequestMethod Method => RestManager.RequestMethod.Delete;
}

// ---- Answers. One that lacks a needed field counts as none ----

public sealed class AccountAnswer : ISessionMessageResponse
{
    [JsonProperty("account", Required = Required.Always)] public string Id { get; set; } = "";

    /// <summary>Travels in a header of every later command. One with a line break could not, so such an answer counts as unreadable.</summary>
    [JsonProperty("token")]
    public string? Token { get; set => field = value?.All(static letter => letter is > ' ' and < '\x7f') != false ? value : throw new FormatException("The token is no plain text."); }

    [JsonProperty("updateRequired")] public bool UpdateRequired { get; set; }
    [JsonProperty("email")] public string? Email { get; set; }
    [JsonProperty("phone")] public string? Phone { get; set; }
    [JsonProperty("facebook")] public bool Facebook { get; set; }
    [JsonProperty("platform")] public bool Platform { get; set; }

    [JsonIgnore] public bool IsLinked => Email is not null || Phone is not null || Facebook || Platform;
}

public sealed class CodeAnswer : ISessionMessageResponse
{
    [JsonProperty("id", Required = Required.Always)] public string Id { get; set; } = "";
}

public sealed class TicketAnswer : ISessionMessageResponse
{
    [JsonProperty("ticket", Required = Required.Always)] public string Ticket { get; set; } = "";
}

public sealed class SaveAnswer : ISessionMessageResponse
{
    [JsonProperty("description", Required = Required.Always)] public string Description { get; set; } = "";
    [JsonProperty("content", Required = Required.Always)] public byte[] Content { get; set; } = [];
}

public sealed class EmptyAnswer : ISessionMessageResponse;
