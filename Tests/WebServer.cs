/*
 * Listens on a free local port and hands web requests to a function given by the test. The
 * constructor finds the port and starts the loop in Serve, which runs beside the test until
 * Dispose closes the listener.
 */
using System.Net;

namespace Tests;

/// <summary>Answers web requests on this machine, at a port that nobody uses.</summary>
internal sealed class WebServer : IDisposable
{
    private readonly HttpListener listener;

    public WebServer(Func<HttpListenerContext, Task> answer)
    {
        (listener, Home) = Listen();
        _ = Serve(answer);
    }

    public string Home { get; }

    public void Dispose() => listener.Close();

    private async Task Serve(Func<HttpListenerContext, Task> answer)
    {
        while (listener.IsListening)
        {
            var call = await listener.GetContextAsync();
            try
            {
                // Requests are answered one after another: the next is fetched when this one is
                // done.
                await answer(call);
                call.Response.Close();
            }
            catch (HttpListenerException)
            {
                // Who asked has hung up.
            }
        }
    }

    private static (HttpListener Listener, string Home) Listen()
    {
        for (var attempt = 1; ; attempt++)
        {
            // Port 0 lets the system pick a free one. It must be released before the HttpListener
            // can take it, and in that gap it may be lost; the tenth failure reaches the caller.
            var free = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
            free.Start();
            var home = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
            free.Stop();
            var listener = new HttpListener { Prefixes = { home } };
            try
            {
                listener.Start();
                return (listener, home);
            }
            catch (HttpListenerException) when (attempt < 10)
            {
                // Another program took the port in between.
            }
        }
    }
}
