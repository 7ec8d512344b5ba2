#pragma warning disable RS0030 // This is the one place that may listen.
using System.Net;
using System.Net.Sockets;
using Engine;

namespace Game.Services;

/// <summary>
/// Puts a service that otherwise answers inside the game behind real http, on this machine and at a port that nobody uses.
/// It is asked on another thread, by one request at a time.
/// </summary>
public sealed class LocalServer : IDisposable
{
    private const int LargestRequest = 32 << 20;

    private readonly Lock oneByOne = new();
    private readonly HttpListener listener;
    private readonly Func<DoorRequest, DoorAnswer> service;

    public LocalServer(Func<DoorRequest, DoorAnswer> service)
    {
        this.service = service;
        (listener, Address) = Listen();
        // Not in the game's own thread, or it would answer only while the game isn't paused.
        _ = Task.Run(Serve);
    }

    /// <summary>"http://127.0.0.1:" with its port, without a stroke at the end.</summary>
    public string Address { get; }

    public void Dispose() => listener.Close();

    private async Task Serve()
    {
        while (true)
        {
            try
            {
                var call = await listener.GetContextAsync();
                _ = Task.Run(() => Answer(call));
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
                if (!listener.IsListening)
                    return;
            }
        }
    }

    private async Task Answer(HttpListenerContext call)
    {
        try
        {
            var answer = Ask(new DoorRequest(call.Request.HttpMethod, call.Request.Url!, HeadersOf(call.Request), await Read(call.Request.InputStream)));
            // Who gets no answer is left on the line until one side hangs up.
            if (answer.Status == 0)
                return;
            await Task.Delay(TimeSpan.FromSeconds(answer.DelaySeconds));
            call.Response.StatusCode = answer.Status;
            foreach (var (name, value) in answer.Headers)
                call.Response.Headers[name] = value;
            call.Response.ContentLength64 = answer.Body.Length;
            if (call.Request.HttpMethod != "HEAD")
                await call.Response.OutputStream.WriteAsync(answer.Body);
            call.Response.Close();
        }
        catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException or IOException)
        {
            // Who asked has hung up, or sent too much.
            call.Response.Abort();
        }
    }

    private DoorAnswer Ask(DoorRequest request)
    {
        try
        {
            lock (oneByOne)
                return service(request);
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, request.Address.AbsolutePath, "answering a request on this machine");
            return new DoorAnswer(500, []);
        }
    }

    private static Dictionary<string, string> HeadersOf(HttpListenerRequest request) =>
        request.Headers.AllKeys.ToDictionary(name => name ?? "", name => request.Headers[name] ?? "", StringComparer.OrdinalIgnoreCase);

    private static async Task<byte[]> Read(Stream stream)
    {
        using var body = new MemoryStream();
        var buffer = new byte[81920];
        int read;
        while ((read = await stream.ReadAsync(buffer)) > 0)
        {
            if (body.Length + read > LargestRequest)
                throw new IOException($"The request is larger than {LargestRequest} bytes.");
            body.Write(buffer, 0, read);
        }
        return body.ToArray();
    }

    private static (HttpListener Listener, string Address) Listen()
    {
        for (var attempt = 1; ; attempt++)
        {
            int port;
            using (var free = new TcpListener(IPAddress.Loopback, 0))
            {
                free.Start();
                port = ((IPEndPoint)free.LocalEndpoint).Port;
            }
            var address = $"http://127.0.0.1:{port}";
            var listener = new HttpListener { Prefixes = { address + "/" } };
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException) when (attempt < 10)
            {
                // Another program took the port in between.
            }
        }
    }
}
