namespace Tests;

/// <summary>Stands in for the window and tells when a picture would be drawn.</summary>
internal sealed class Painter(Action present) : IDrawingDevice
{
    public int DrawCalls => 0;

    public void Present() => present();
    public bool Prepare() => false;
    public void Draw(Camera camera, TargetTexture into, uint layers) { }
    public Texture Read(TargetTexture target) => throw new NotSupportedException("Nothing is drawn without a window.");
    public void Copy(TargetTexture from, TargetTexture into) { }
    public Texture ReadWindow() => throw new NotSupportedException("Nothing is drawn without a window.");
}
