/*
 * Turns a film into a queue of RGBA pictures by way of an ffmpeg process. The constructor starts
 * ffmpeg and two background tasks: Feed writes the film into its input, and Read parses its output
 * into the bounded queue. The owner polls TryTake, hands shown pictures back for reuse and learns
 * from IsOver that the queue is drained and closed. Dispose cancels a waiting Read and kills the
 * process, which ends both tasks.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// Pixels holds four bytes per pixel. Once given back, the array may be overwritten by a later
/// picture, so copy from it first.
/// </summary>
internal sealed record VideoPicture(int Width, int Height, byte[] Pixels);

/// <summary>One run of ffmpeg: the film goes in through a pipe and comes back picture by picture. It works at most a few pictures ahead.</summary>
internal sealed class VideoDecoder : IDisposable
{
    /// <summary>
    /// The filter resamples each film to this rate, so a player can tell from the time alone how
    /// many pictures are due.
    /// </summary>
    public const int PicturesPerSecond = 30;

    /// <summary>
    /// A film of 3840 by 2160 comes out as 1920 by 1080; a smaller one is not enlarged.
    /// </summary>
    private const int Ahead = 4, LargestSide = 1920;

    // It gets the film's bytes and nothing else, so that no film can make it open other files or addresses.
    private static readonly string[] arguments =
    [
        "-nostdin", "-loglevel", "error", "-protocol_whitelist", "pipe", "-i", "pipe:0", "-an",
        "-vf", $"fps={PicturesPerSecond},scale='min({LargestSide},iw)':'min({LargestSide},ih)':force_original_aspect_ratio=decrease",
        "-f", "image2pipe", "-c:v", "pam", "-pix_fmt", "rgba", "pipe:1",
    ];

    private readonly Process process;
    private readonly BlockingCollection<VideoPicture> pictures = new(Ahead);
    private readonly ConcurrentBag<VideoPicture> spare = [];
    private readonly CancellationTokenSource ended = new();
    /// <summary>
    /// Written by background threads and read by the owner, hence volatile.
    /// </summary>
    private volatile string problem = "";

    public VideoDecoder(string file)
    {
        File = file;
        // Opened before the process starts, so a missing file throws without leaving ffmpeg
        // running. Feed closes it later; if the start fails, Feed never runs and the catch must do
        // it.
        var film = System.IO.File.OpenRead(file);
        try
        {
            process = Process.Start(new ProcessStartInfo(SystemPrograms.Find("ffmpeg"), arguments)
            {
                RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
            })!;
        }
        catch
        {
            film.Dispose();
            throw;
        }
        process.ErrorDataReceived += (_, line) => problem = line.Data is { Length: > 0 } text ? text : problem;
        // Unread error output could fill its pipe and stall ffmpeg.
        process.BeginErrorReadLine();
        var (input, output) = (process.StandardInput.BaseStream, process.StandardOutput.BaseStream);
        // Feeding and reading need separate threads: ffmpeg stops taking input while nobody
        // empties its output, so a single thread could wait forever.
        _ = Task.Run(() => Feed(film, input));
        _ = Task.Factory.StartNew(() => Read(output), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
    }

    public string File { get; }

    /// <summary>All pictures have been taken.</summary>
    public bool IsOver => pictures.IsCompleted;

    /// <summary>What ffmpeg complained about last.</summary>
    public string Problem => problem;

    /// <summary>
    /// Does not wait. False means that no picture is ready yet or that the film is over; IsOver
    /// tells which.
    /// </summary>
    public bool TryTake(out VideoPicture picture) => pictures.TryTake(out picture!);

    /// <summary>A picture that was shown lends its memory to a later one.</summary>
    public void GiveBack(VideoPicture picture) => spare.Add(picture);

    public void Dispose()
    {
        if (ended.IsCancellationRequested)
            return;
        // Cancelled before the kill, so that Read does not report the broken stream as a problem.
        ended.Cancel();
        try
        {
            process.Kill();
        }
        catch (InvalidOperationException)
        {
            // It has ended by itself.
        }
    }

    private static void Feed(FileStream film, Stream input)
    {
        try
        {
            // Closing the input is what tells ffmpeg that the film is complete.
            using (film)
            using (input)
                film.CopyTo(input);
        }
        catch (Exception exception) when (exception is IOException or ObjectDisposedException)
        {
            // It needs no more, or has been ended.
        }
    }

    private void Read(Stream from)
    {
        try
        {
            using var output = new BufferedStream(from, 1 << 16);
            // Add waits while the queue is full, which in turn holds ffmpeg back.
            while (ReadPicture(output) is { } picture)
                pictures.Add(picture, ended.Token);
            // This also waits for the last error lines, so Problem is settled before IsOver can
            // become true.
            process.WaitForExit();
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or OperationCanceledException)
        {
            if (!ended.IsCancellationRequested)
                problem = exception.Message;
        }
        finally
        {
            // Without this, IsOver would stay false after a failure and the player would wait on.
            pictures.CompleteAdding();
            process.Dispose();
        }
    }

    /// <summary>Each picture begins with a few lines of text: WIDTH 640, HEIGHT 360 … ENDHDR.</summary>
    private VideoPicture? ReadPicture(Stream output)
    {
        int width = 0, height = 0;
        var line = new StringBuilder();
        while (true)
        {
            var next = output.ReadByte();
            // The normal end of the film: the output stops where another header would begin.
            if (next < 0)
                return null;
            if (next != '\n')
            {
                // Keeps output that is not in this format from piling up in memory as one endless
                // line.
                if (line.Append((char)next).Length > 100)
                    throw new InvalidDataException("ffmpeg sent no pictures.");
                continue;
            }
            var words = line.ToString().Split(' ');
            line.Clear();
            if (words[0] == "ENDHDR")
                break;
            if (words[0] == "WIDTH")
                width = int.Parse(words[1], CultureInfo.InvariantCulture);
            else if (words[0] == "HEIGHT")
                height = int.Parse(words[1], CultureInfo.InvariantCulture);
        }
        // Zero means that the header lacked the line. The upper bound keeps the size below at 1920
        // * 1920 * 4 = 14,745,600 bytes or less.
        if (width is < 1 or > LargestSide || height is < 1 or > LargestSide)
            throw new InvalidDataException($"ffmpeg sent a picture of {width} by {height}.");
        // A spare of another size has already left the bag here and is simply let go.
        if (!spare.TryTake(out var picture) || picture.Width != width || picture.Height != height)
            picture = new VideoPicture(width, height, new byte[width * height * 4]);
        // The next header follows directly, so exactly this many bytes must be read: 921,600 for
        // 640 by 360. A film cut short throws an IOException, which Read reports.
        output.ReadExactly(picture.Pixels);
        return picture;
    }
}
