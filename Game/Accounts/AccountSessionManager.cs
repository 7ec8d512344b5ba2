using Halvik.Networking;

namespace Template;

/// <summary>Keeps the one session with the account service.</summary>
public class AccountSessionManager : CommandSessionManager;
