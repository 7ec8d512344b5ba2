namespace Halvik.Networking;

/// <summary>Keeps one session of each type, and hands it out to whoever asks for that type.</summary>
public abstract partial class CommandSessionManager : Manager
{
    private Dictionary<Type, StoredSession> sessionMap = [];

    /// <summary>What game code holds of a session.</summary>
    public interface ISessionAccessor;

    public interface IApplicationCommandSession : ISession
    {
        TCommand CreateCommand<TCommand>() where TCommand : CommandSession.Command, new();
    }

    /// <summary>The session of that type. Only the first request decides about its sender.</summary>
    public TSession AcquireSession<TSession>(ISessionSender sessionSender) where TSession : CommandSession, new()
    {
        if (sessionMap.TryGetValue(typeof(TSession), out var stored))
            return (TSession)stored.CommandSession!;
        var session = CreateSession<TSession>(one => new StoredSession(null, null, one));
        session.Sender = sessionSender;
        return session;
    }

    /// <summary>The same as the two faces that an application and its game code know.</summary>
    public void AcquireSession<TSession>(ISessionSender sessionSender, out IApplicationCommandSession? sessionInterface, out ISessionAccessor? gameSessionInterface)
        where TSession : CommandSession, IApplicationCommandSession, ISessionAccessor, new()
    {
        if (sessionSender is null)
            throw new NullReferenceException("Session sender cannot be null, otherwise the session will not be able to talk to the outside world.");
        if (!sessionMap.TryGetValue(typeof(TSession), out var stored))
        {
            CreateSession<TSession>(one => new StoredSession(one, one, null)).Sender = sessionSender;
            stored = sessionMap[typeof(TSession)];
        }
        (sessionInterface, gameSessionInterface) = (stored.Session, stored.GameSession);
    }

    /// <summary>The next request makes a new one. The old one lives on until this manager ends.</summary>
    public void UnregisterSession(ISessionAccessor session) => UnregisterSession(session.GetType());

    public void UnregisterSession(IApplicationCommandSession session) => UnregisterSession(session.GetType());

    protected override void OnCreated()
    {
        base.OnCreated();
        sessionMap = [];
    }

    private TSession CreateSession<TSession>(Func<TSession, StoredSession> store) where TSession : CommandSession, new()
    {
        var session = CreateManagedObject<CommandSessionManager, TSession>();
        // Its own set-up may have asked for the same session.
        if (!sessionMap.TryAdd(typeof(TSession), store(session)))
            throw new InvalidOperationException($"Session of type {typeof(TSession).Name} already exists");
        PersistManagedObject(session);
        return session;
    }

    private void UnregisterSession(Type type)
    {
        if (!sessionMap.Remove(type))
            throw new InvalidOperationException("Cannot unregister session - not registered");
    }

    /// <summary>One session, by the way in which it was asked for first.</summary>
    private sealed record StoredSession(IApplicationCommandSession? Session, ISessionAccessor? GameSession, CommandSession? CommandSession);
}
