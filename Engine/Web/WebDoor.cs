#pragma warning disable RS0030 // This is the door that the banned calls pass by.
using System.Collections.Concurrent;
using System.Net;

namespace Engine;

/// <summary>What somebody asks of a service that answers inside this process.</summary>
public sealed record DoorRequest(string Method, Uri Address, IReadOnlyDictionary<string, string> Headers, byte[] Body);

public sealed record DoorAnswer(int Status, byte[] Body)
{
    /// <summary>No answer at all: whoever asked waits until its time limit.</summary>
    public static DoorAnswer Silence => new(0, []);

    public Dictionary<string, string> Headers { get; } = [];

    /// <summary>How long the service takes.</summary>
    public double DelaySeconds { get; init; }
}

/// <summary>
/// The only way out of the process for requests; the build refuses every other. It lets through what goes to this machine or
/// to an allowed host, and follows nobody who points elsewhere. A refused host looks like a missing connection.
/// Hosts opened inside are functions of this process: they answer in a later frame, and no connection is made.
/// </summary>
public sealed class WebDoor : HttpMessageHandler
{
    private static readonly HttpMessageInvoker outside = new(Ways(useProxy: true));

    // Without this, .NET sends even 127.0.0.1 to the proxy that the environment names.
    private static readonly HttpMessageInvoker nearby = new(Ways(useProxy: false));

    // Asked for here and not when sending: a request may outlast its game, and the next one has hosts of its own.
    private readonly Permissions permissions = Host.Own<Permissions>();
    private readonly MainThread home = Host.MainThread;
    private readonly double timeLimitSeconds;
    private readonly long largestAnswer;

    /// <summary>Make it on the main thread.</summary>
    public WebDoor(double timeLimitSeconds = 30, long largestAnswer = 32 << 20)
    {
        this.timeLimitSeconds = Math.Clamp(timeLimitSeconds, .001, 86400);
        this.largestAnswer = largestAnswer;
    }

    /// <summary>
    /// Seconds that one read or write may take, as an option of a request. The time limit counts all of them together.
    /// </summary>
    public static HttpRequestOptionsKey<double> LongestStall => new("Longest stall");

    /// <summary>Hosts that may be contacted beside this machine, from the settings.</summary>
    public static HashSet<string> AllowedHosts => Host.Own<Permissions>().Allowed;

    /// <summary>Hosts that this game has really connected to, this machine among them. As shipped it stays empty.</summary>
    public static IReadOnlyCollection<string> Connected => [.. Host.Own<Permissions>().Connected.Keys];

    /// <summary>From now on the function answers for that host, on the main thread.</summary>
    public static void OpenInside(string host, Func<DoorRequest, DoorAnswer> service) => Host.Own<Permissions>().Inside[host] = service;

    public static void CloseInside(string host) => Host.Own<Permissions>().Inside.TryRemove(host, out _);

    /// <summary>For packages that want a client of .NET: one that knows no other way than this door.</summary>
    public HttpClient MakeClient() => new(this, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan };

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
    {
        if (request.RequestUri is not { IsAbsoluteUri: true, Scheme: "http" or "https" } address)
            throw new HttpRequestException($"'{request.RequestUri}' is no web address.");
        if (permissions.Inside.TryGetValue(address.Host, out var service))
            return await AskInside(service, request, address, token);
        if (!address.IsLoopback && !permissions.Allowed.Contains(address.Host))
            throw new HttpRequestException("There is no connection.");

        permissions.Connected.TryAdd(address.Host, true);
        var watch = new Watch(timeLimitSeconds, request.Options.TryGetValue(LongestStall, out var stall) && stall > 0 ? stall : timeLimitSeconds);
        try
        {
            if (request.Content is { } sent && stall > 0)
                request.Content = new WatchedContent(sent, watch);
            var response = await watch.Whole(limit => (address.IsLoopback ? nearby : outside).SendAsync(request, limit), token);
            var body = new StreamContent(new WatchedStream(await response.Content.ReadAsStreamAsync(token), watch, largestAnswer));
            foreach (var (name, values) in response.Content.Headers)
                body.Headers.TryAddWithoutValidation(name, values);
            response.Content = body;
            return response;
        }
        catch
        {
            watch.Dispose();
            throw;
        }
    }

    private async Task<HttpResponseMessage> AskInside(Func<DoorRequest, DoorAnswer> service, HttpRequestMessage request, Uri address, CancellationToken token)
    {
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, values) in request.Headers.Concat(request.Content?.Headers.AsEnumerable() ?? []))
            headers[name] = string.Join(", ", values);
        var asked = new DoorRequest(request.Method.Method, address, headers, request.Content is null ? [] : await request.Content.ReadAsByteArrayAsync(token));

        var answer = new TaskCompletionSource<DoorAnswer>(TaskCreationOptions.RunContinuationsAsynchronously);
        if (!home.Post(Answer))
            throw new HttpRequestException("There is no connection.");
        var given = await answer.Task.WaitAsync(token);
        if (given.Body.Length > largestAnswer)
            throw TooLarge(largestAnswer);
        var response = new HttpResponseMessage((HttpStatusCode)given.Status) { RequestMessage = request, Content = new ByteArrayContent(given.Body) };
        foreach (var (name, value) in given.Headers)
        {
            if (!response.Headers.TryAddWithoutValidation(name, value))
                response.Content.Headers.TryAddWithoutValidation(name, value);
        }
        return response;

        void Give(DoorAnswer said, double due)
        {
            if (Host.Clock.Real >= due)
                answer.TrySetResult(said);
            else
                home.Post(() => Give(said, due));
        }

        void Answer()
        {
            // Taken back in the meantime: then nobody has asked.
            if (token.IsCancellationRequested)
                return;
            try
            {
                var said = service(asked);
                if (said.Status == 0 || said.DelaySeconds > timeLimitSeconds)
                    WaitInVain(answer, Host.Clock.Real + timeLimitSeconds);
                else
                    Give(said, Host.Clock.Real + said.DelaySeconds);
            }
            catch (Exception exception)
            {
                answer.TrySetException(new HttpRequestException($"{address.Host} has failed: {exception.Message}", exception));
            }
        }
    }

    /// <summary>Inside, the game's own clock counts, so nothing runs out while the game is paused.</summary>
    private void WaitInVain(TaskCompletionSource<DoorAnswer> answer, double until)
    {
        if (Host.Clock.Real >= until)
            answer.TrySetException(TimedOut());
        else
            home.Post(() => WaitInVain(answer, until));
    }

    private static SocketsHttpHandler Ways(bool useProxy) => new()
    {
        AllowAutoRedirect = false,
        ConnectTimeout = TimeSpan.FromSeconds(15),
        // Nobody who answers is remembered from one game to the next.
        UseCookies = false,
        UseProxy = useProxy,
    };

    private static TaskCanceledException TimedOut() => new("The time limit has passed.", new TimeoutException());

    private static IOException TooLarge(long limit) => new($"The answer is larger than {limit} bytes.");

    private sealed class Permissions
    {
        public HashSet<string> Allowed { get; } = new(StringComparer.OrdinalIgnoreCase);
        public ConcurrentDictionary<string, Func<DoorRequest, DoorAnswer>> Inside { get; } = new(StringComparer.OrdinalIgnoreCase);
        public ConcurrentDictionary<string, bool> Connected { get; } = new(StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>The time that one request has.</summary>
    private sealed class Watch(double wholeSeconds, double stepSeconds) : IDisposable
    {
        private readonly CancellationTokenSource whole = new(TimeSpan.FromSeconds(wholeSeconds));

        public async Task<T> Whole<T>(Func<CancellationToken, Task<T>> action, CancellationToken token)
        {
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(token, whole.Token);
            return await Within(action, limit.Token, token);
        }

        public async Task<T> Step<T>(Func<CancellationToken, Task<T>> action, CancellationToken token)
        {
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(token, whole.Token);
            limit.CancelAfter(TimeSpan.FromSeconds(stepSeconds));
            return await Within(action, limit.Token, token);
        }

        public void Dispose() => whole.Dispose();

        private static async Task<T> Within<T>(Func<CancellationToken, Task<T>> action, CancellationToken limit, CancellationToken token)
        {
            try
            {
                return await action(limit);
            }
            catch (Exception) when (limit.IsCancellationRequested && !token.IsCancellationRequested)
            {
                throw TimedOut();
            }
        }
    }

    /// <summary>What is sent, each write in its time.</summary>
    private sealed class WatchedContent : HttpContent
    {
        private readonly HttpContent content;
        private readonly Watch watch;

        public WatchedContent(HttpContent content, Watch watch)
        {
            (this.content, this.watch) = (content, watch);
            foreach (var (name, values) in content.Headers)
                Headers.TryAddWithoutValidation(name, values);
        }

        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) => SerializeToStreamAsync(stream, context, default);

        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context, CancellationToken token) =>
            content.CopyToAsync(new WatchedStream(stream, watch, long.MaxValue), context, token);

        protected override bool TryComputeLength(out long length) => (length = content.Headers.ContentLength ?? -1) >= 0;
    }

    private sealed class WatchedStream(Stream stream, Watch watch, long largest) : Stream
    {
        private long total;

        public override bool CanRead => stream.CanRead;
        public override bool CanSeek => false;
        public override bool CanWrite => stream.CanWrite;
        public override long Length => throw new NotSupportedException();

        public override long Position
        {
            get => total;
            set => throw new NotSupportedException();
        }

        public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken token = default) =>
            Count(await watch.Step(limit => stream.ReadAsync(buffer, limit).AsTask(), token));

        public override Task<int> ReadAsync(byte[] buffer, int offset, int count, CancellationToken token) => ReadAsync(buffer.AsMemory(offset, count), token).AsTask();

        public override int Read(byte[] buffer, int offset, int count) => Count(stream.Read(buffer, offset, count));

        public override async ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken token = default) =>
            await watch.Step(async limit =>
            {
                await stream.WriteAsync(buffer, limit);
                return true;
            }, token);

        public override Task WriteAsync(byte[] buffer, int offset, int count, CancellationToken token) => WriteAsync(buffer.AsMemory(offset, count), token).AsTask();

        public override void Write(byte[] buffer, int offset, int count) => stream.Write(buffer, offset, count);

        public override Task FlushAsync(CancellationToken token) => stream.FlushAsync(token);

        public override void Flush() => stream.Flush();

        public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

        public override void SetLength(long value) => throw new NotSupportedException();

        protected override void Dispose(bool disposing)
        {
            if (disposing)
            {
                stream.Dispose();
                watch.Dispose();
            }
            base.Dispose(disposing);
        }

        private int Count(int read)
        {
            total += read;
            return total > largest ? throw TooLarge(largest) : read;
        }
    }
}
