namespace Halvik.Networking;

/// <summary>Talks with the outside world in messages.</summary>
public interface ISession
{
    void Close();
    void SendMessage(ISessionMessage message);
    void SendMessage(ISessionMessage message, SessionResponseOperation operation);
    void SendMessageReceiveResponse<TResponse>(ISessionMessage message, SessionResponseOperation operation) where TResponse : ISessionMessageResponse, new();
}

/// <summary>Carries a session's messages, and reports through the operation how each exchange has ended.</summary>
public interface ISessionSender
{
    void SendMessage(ISessionMessage message);
    void SendMessage(ISessionMessage message, SessionResponseOperation operation);
    void SendMessageReceiveResponse<TResponse>(ISessionMessage message, SessionResponseOperation operation) where TResponse : ISessionMessageResponse, new();
}
