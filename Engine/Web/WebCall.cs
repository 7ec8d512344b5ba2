/*
 * Sends one http request from a worker task and brings its outcome back to the main thread. Send
 * makes the door and starts Fetch, which does the transfer and turns its exceptions into an error
 * text. The outcome is then posted to End, which fills in the result properties and raises
 * HasEnded. Cancel calls End directly, and IsOver lets only the first of the two count. Address,
 * body, headers, File and limits are read by Send or its task, so set them before sending.
 */
using System.Net;
using System.Text;

namespace Engine;

/// <summary>
/// One request over http, through the <see cref="WebDoor"/>. Its answer arrives on the main thread. Routines can wait for it.
/// </summary>
public sealed class WebCall : IWait
{
    private readonly CancellationTokenSource cancel = new();

    public WebCall(string address, string method = "GET")
    {
        Address = address;
        Method = method;
    }

    public string Address { get; }
    public string Method { get; }
    public Dictionary<string, string> Headers { get; } = [];
    public byte[]? Body { get; set; }
    public double TimeLimitSeconds { get; set; } = 30;
    /// <summary>
    /// In bytes, 33,554,432 by default. The door counts while the body is read and throws above
    /// this, also when the answer goes into a file.
    /// </summary>
    public long LargestAnswer { get; set; } = 32 << 20;

    /// <summary>The answer goes into this file instead of memory; it appears there only when complete.</summary>
    public string? File { get; set; }

    public int Status { get; private set; }
    public string Error { get; private set; } = "";
    public byte[] Answer { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Answer);
    /// <summary>
    /// From 0 to 1, written by the worker while it copies. It stays 0 when the answer names no
    /// length.
    /// </summary>
    public double Progress { get; private set; }
    public bool IsOver { get; private set; }
    public bool IsCancelled { get; private set; }
    /// <summary>
    /// The door follows no redirect, so a 302 ends here as a failure with its status and reason in
    /// Error.
    /// </summary>
    public bool Succeeded => IsOver && !IsCancelled && Error.Length == 0 && Status is >= 200 and < 300;

    public event Action<WebCall>? HasEnded;

    public void SetBody(string text, string type = "application/json")
    {
        Body = Encoding.UTF8.GetBytes(text);
        Headers["Content-Type"] = type;
    }

    public WebCall Send()
    {
        var home = Host.MainThread;
        // Made here and not inside the task, because the door takes the permissions and the main
        // thread of the current game when it is constructed.
        var door = new WebDoor(TimeLimitSeconds, LargestAnswer);
        _ = Task.Run(async () =>
        {
            var (status, answer, error) = await Fetch(door);
            home.Post(() => End(status, answer, error));
        });
        return this;
    }

    /// <summary>Reports the end within the call, exactly once.</summary>
    public void Cancel()
    {
        if (IsOver)
            return;
        // Set before End, so that listeners of HasEnded already see it.
        IsCancelled = true;
        cancel.Cancel();
        End(0, [], "cancelled");
    }

    private void End(int status, byte[] answer, string error)
    {
        if (IsOver)
            return;
        // Set before the listeners are told: a listener that calls Cancel then changes nothing,
        // and the result that the worker posts after a cancel is dropped.
        IsOver = true;
        Status = status;
        Answer = answer;
        Error = error;
        Host.Faults.Tell(HasEnded, this, $"Request to {Address}", nameof(HasEnded));
    }

    private async Task<(int Status, byte[] Answer, string Error)> Fetch(WebDoor door)
    {
        // Its own temporary file, moved to the place asked for when complete: an aborted download leaves nothing.
        var beside = File is null ? null : $"{File}.{Guid.NewGuid():N}.part";
        try
        {
            // Text such as "index.html" fails here without a request. An absolute address with
            // another scheme, such as ftp, gets through and is refused by the door.
            if (!Uri.TryCreate(Address, UriKind.Absolute, out var address))
                return (0, [], $"'{Address}' is no web address.");

            using var sender = new HttpMessageInvoker(door);
            using var request = Ask(address);
            using var response = await sender.SendAsync(request, cancel.Token);
            await using var body = await response.Content.ReadAsStreamAsync(cancel.Token);
            byte[] answer = [];
            if (beside is null)
            {
                using var memory = new MemoryStream();
                await Copy(body, memory, response.Content.Headers.ContentLength, cancel.Token);
                answer = memory.ToArray();
            }
            else
            {
                // The inner block closes the file before it is moved. After a 404 nothing is
                // moved, so a file already at that place stays as it was and Answer stays empty.
                await using (var file = new FileStream(beside, FileMode.CreateNew))
                    await Copy(body, file, response.Content.Headers.ContentLength, cancel.Token);
                if (response.IsSuccessStatusCode)
                    System.IO.File.Move(beside, File!, overwrite: true);
            }
            return ((int)response.StatusCode, answer, response.IsSuccessStatusCode ? "" : $"{(int)response.StatusCode} {response.ReasonPhrase}");
        }
        catch (OperationCanceledException)
        {
            // The door reports its time limit as a cancellation too; only this call's own token
            // tells the two apart.
            return (0, [], cancel.IsCancellationRequested ? "cancelled" : "The time limit has passed.");
        }
        catch (Exception exception)
        {
            // Whatever it was, somebody waits for an answer.
            return (0, [], exception.Message);
        }
        finally
        {
            // Exists is false for null and after a successful move, so only an unfinished or
            // unwanted download is deleted.
            if (System.IO.File.Exists(beside))
                System.IO.File.Delete(beside);
        }
    }

    private HttpRequestMessage Ask(Uri address)
    {
        var request = new HttpRequestMessage(new HttpMethod(Method), address) { Version = HttpVersion.Version11 };
        if (Body is not null)
            request.Content = new ByteArrayContent(Body);
        foreach (var (name, value) in Headers)
        {
            // Headers that belong to the content, such as Content-Type, are refused by the request
            // and go to the body instead. Without a body they are dropped.
            if (!request.Headers.TryAddWithoutValidation(name, value))
                request.Content?.Headers.TryAddWithoutValidation(name, value);
        }
        return request;
    }

    private async Task Copy(Stream from, Stream to, long? length, CancellationToken token)
    {
        var buffer = new byte[81920];
        long total = 0;
        int read;
        while ((read = await from.ReadAsync(buffer, token)) > 0)
        {
            total += read;
            await to.WriteAsync(buffer.AsMemory(0, read), token);
            // With a length of 163840, a first full read of 81920 gives 0.5. A null or zero length
            // fails the comparison and gives 0, so nothing is divided by zero.
            Progress = length > 0 ? (double)total / length.Value : 0;
        }
    }
}
