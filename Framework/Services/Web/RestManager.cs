namespace Halvik.Networking;

/// <summary>
/// Makes clients that speak with one address each, and queues that send one request after another. Acquire it while initialising;
/// all answers come back to the main thread.
/// </summary>
public partial class RestManager : Manager
{
    public enum SubSystem
    {
        HttpLibrary = 0,
    }

    public enum RequestMethod
    {
        Get = 0,
        Post = 1,
        Put = 2,
        Delete = 3,
        Head = 4,
        Options = 5,
        Patch = 6,
        Merge = 7,
    }

    public enum RequestFormat
    {
        Json = 0,
        XML = 1,
    }

    public enum ResponseStatus
    {
        /// <summary>The far side has answered, whatever it says.</summary>
        Completed = 0,
        Exception = 1,
        Error = 2,
        TimedOut = 3,
    }

    public ExecutionManager ExecutionManager { get; private set; } = null!;

    protected override void OnRegister()
    {
        base.OnRegister();
        ExecutionManager = Initialiser!.AcquireManager<ExecutionManager>();
    }

    /// <param name="url">All requests go below this address.</param>
    /// <param name="subSystem">There is one.</param>
    /// <param name="persistDeactivate">The client and its requests outlive the scene. Otherwise they end with it.</param>
    public IClient CreateClient(string url, SubSystem subSystem, bool persistDeactivate)
    {
        if (subSystem != SubSystem.HttpLibrary)
            throw new NotImplementedException($"Rest SubSystem {subSystem} is not implemented");
        var client = new HttpLibraryClient(url);
        RegisterManagedObject<RestManager, HttpLibraryClient>(client);
        if (persistDeactivate)
            PersistManagedObject(client);
        return client;
    }

    public RequestQueue CreateQueue() => CreateManagedObject<RestManager, RequestQueue>();

    /// <summary>Why a transfer has failed. Whoever asked decides whether that is worth a line in the log.</summary>
    public class Error(string message) : IError
    {
        public string Message { get; } = message;

        public void Log()
        {
        }
    }
}
