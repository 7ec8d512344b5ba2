namespace Engine;

/// <summary>A picture on its way back from the graphics card. Routines can wait for it.</summary>
public sealed class PictureRequest : IWait
{
    // By then the card has long drawn it, and nobody stands still for it.
    private const int FramesLater = 3;

    private readonly TargetTexture? copy;
    private int framesLeft = FramesLater;

    internal PictureRequest(TargetTexture target, IDrawingDevice? device)
    {
        if (device is null)
            return;
        // The target may show something else by then.
        copy = new TargetTexture(target.Name, target.Width, target.Height) { Precision = target.Precision };
        device.Copy(target, copy);
    }

    public bool IsDone { get; private set; }

    /// <summary>Its owner disposes it. None without a window.</summary>
    public Texture? Picture { get; private set; }

    /// <summary>Raised when done, before routines go on.</summary>
    public event Action<PictureRequest>? HasEnded;

    bool IWait.IsOver => IsDone;

    internal void Serve(IDrawingDevice? device)
    {
        if (copy is not null && device is not null && --framesLeft > 0)
            return;
        if (copy is not null)
            Picture = device?.Read(copy);
        copy?.Dispose();
        IsDone = true;
        Host.Faults.Tell(HasEnded, this, "Reading back", nameof(HasEnded));
    }
}
