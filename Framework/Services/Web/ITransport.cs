namespace Halvik.Networking;

/// <summary>Something that a transport sends.</summary>
public interface ITransportRequest;

/// <summary>What a transport brings back.</summary>
public interface ITransportResponse
{
    int StatusCodeValue { get; }

    /// <summary>What the far side calls its trouble; empty if it has none.</summary>
    string ErrorCode { get; }
}

/// <summary>Something that a session sends.</summary>
public interface ISessionMessage;

/// <summary>An answer to a session's message, ready to be read.</summary>
public interface ISessionMessageResponse;
