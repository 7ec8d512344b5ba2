using Halvik.Networking;

namespace Template;

/// <summary>The time between log-in and log-out. Whoever holds its token is the player.</summary>
public class AccountSession : CommandSessionManager.CommandSession, CommandSessionManager.IApplicationCommandSession, CommandSessionManager.ISessionAccessor
{
    public string Token { get; set; } = "";

    public void Close() => Token = "";
}

/// <summary>A command goes to the account service, or has just gone.</summary>
public sealed class NotificationAccountCommand(string name) : CommandSessionManager.CommandSession.ActionNotification
{
    public string Name { get; } = name;
}

/// <summary>A command as a list shows it: without any of what it says.</summary>
public sealed class AccountCall(string name, double time)
{
    public string Name { get; } = name;

    /// <summary>Real seconds at which it was asked for.</summary>
    public double Time { get; } = time;

    /// <summary>Real seconds that it took; none while it is under way.</summary>
    public double? Seconds { get; private set; }

    public LoginManager.Error Outcome { get; private set; }

    internal void End(LoginManager.Error outcome, double now) => (Outcome, Seconds) = (outcome, now - Time);
}
