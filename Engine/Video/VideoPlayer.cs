namespace Engine;

/// <summary>
/// Shows a film from a file or a web address in a texture, without its sound. It is decoded by the program ffmpeg;
/// where that is missing, the log says so, there is no picture, and the game goes on.
/// </summary>
public class VideoPlayer : Component
{
    /// <summary>A file, or an address that begins with http.</summary>
    public string source = "";
    public bool loops;
    public bool playsAtStart = true;

    private WebCall? download;
    private VideoDecoder? decoder;
    private Texture? texture;
    private string file = "";
    private double time;
    private int shown;
    private bool prepared;

    /// <summary>The first picture is there.</summary>
    public event Action? IsPrepared;
    public event Action? HasReachedEnd;

    /// <summary>A film that comes with the game, in place of a source.</summary>
    public VideoClip? Clip
    {
        get;
        set => (field, source) = (value, value?.File ?? "");
    }

    /// <summary>The picture of the moment; null until the first one is there. It goes with the player.</summary>
    public Texture? Texture => texture;

    public bool IsPlaying { get; private set; }

    /// <summary>Why there is no picture, or "".</summary>
    public string Error { get; private set; } = "";

    /// <summary>Plays from the beginning.</summary>
    public void Play()
    {
        Stop();
        Error = "";
        prepared = false;
        IsPlaying = true;
        if (!source.StartsWith("http://", StringComparison.OrdinalIgnoreCase) && !source.StartsWith("https://", StringComparison.OrdinalIgnoreCase))
        {
            Open(source);
            return;
        }
        // ffmpeg itself never goes to the web: what may be contacted, and how much comes of it, is decided in one place.
        file = System.IO.Path.Combine(System.IO.Path.GetTempPath(), $"film-{Guid.NewGuid():N}");
        download = new WebCall(source) { File = file, TimeLimitSeconds = 300, LargestAnswer = 256 << 20 };
        download.HasEnded += call =>
        {
            if (call.Succeeded)
                Open(file);
            else if (!call.IsCancelled)
                Fail(call.Error);
        };
        download.Send();
    }

    /// <summary>Ends the film. The last picture stays.</summary>
    public void Stop()
    {
        IsPlaying = false;
        if (download is { IsOver: false })
            download.Cancel();
        download = null;
        decoder?.Dispose();
        decoder = null;
        if (file.Length > 0)
            File.Delete(file);
        file = "";
    }

    protected override void StartHook()
    {
        if (playsAtStart && !IsPlaying)
            Play();
    }

    protected override void FrameHook()
    {
        if (decoder is null)
            return;
        // The clock starts with the first picture.
        if (shown > 0)
            time += Host.Clock.UnscaledDelta;
        while (shown <= time * VideoDecoder.PicturesPerSecond && decoder.TryTake(out var picture))
        {
            Show(picture);
            shown++;
            if (!prepared)
            {
                prepared = true;
                IsPrepared?.Invoke();
            }
            if (decoder is null)
                return;
        }
        if (decoder.IsOver)
            End();
    }

    protected override void DisableHook() => Stop();

    protected override void DestroyHook()
    {
        // It may have begun while its object was off.
        Stop();
        texture?.Dispose();
        texture = null;
    }

    private void Open(string path)
    {
        (time, shown) = (0, 0);
        try
        {
            decoder = new VideoDecoder(path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or System.ComponentModel.Win32Exception)
        {
            Fail(exception is System.ComponentModel.Win32Exception ? "the program ffmpeg is missing. Install it to see films." : exception.Message);
        }
    }

    private void End()
    {
        var problem = decoder!.Problem;
        if (shown == 0)
        {
            Fail(problem.Length > 0 ? problem : "it holds no picture.");
            return;
        }
        if (loops)
        {
            decoder.Dispose();
            Open(decoder.File);
        }
        else
        {
            Stop();
        }
        HasReachedEnd?.Invoke();
    }

    private void Fail(string reason)
    {
        Stop();
        Error = reason;
        Host.Log.Warning($"The film '{source}' cannot be shown: {reason}");
    }

    private void Show(VideoPicture picture)
    {
        if (texture is null || texture.Width != picture.Width || texture.Height != picture.Height)
        {
            texture?.Dispose();
            texture = new Texture($"Film {source}", picture.Width, picture.Height, new byte[picture.Pixels.Length]);
        }
        picture.Pixels.CopyTo(texture.Pixels!, 0);
        texture.Changed();
        decoder!.GiveBack(picture);
    }
}
