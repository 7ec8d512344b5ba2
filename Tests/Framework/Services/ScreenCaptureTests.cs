/*
 * Checks that screenshots are written in the order asked for and that each reports once, by path
 * or by its failure callback. The captures queue up in the manager, steps of the host move them
 * on, and Screen supplies a tiny picture in place of a real device.
 */
using Halvik;

namespace Tests.Framework.Services;

public class ScreenCaptureTests : ServiceTest
{
    [Test]
    public void PicturesAreWrittenOneAfterTheOther()
    {
        var manager = Start<ScreenCaptureManager>();
        Host.Drawing.Device = new Screen();
        var told = new List<string>();
        foreach (var name in new[] { "a", "b", "c" })
            manager.CaptureScreenshot(name, path => told.Add(Path.GetFileName(path)), () => told.Add("failed"));
        // A directory at the path of "b" makes its writing fail. It must exist before the first
        // step, while the captures are still waiting.
        Directory.CreateDirectory(ScreenCaptureManager.GetFilePath("b").pathString);

        StepUntil(() => told.Count == 3);

        Assert.That(told, Is.EqualTo(new[] { "a.png", "failed", "c.png" }));
        Assert.That(File.ReadAllBytes(ScreenCaptureManager.GetFilePath("c").pathString)[..2], Is.EqualTo(new byte[] { 0xFF, 0xD8 }), "Any viewer shows it.");
        Assert.That(() => ScreenCaptureManager.GetFilePath("../a"), Throws.ArgumentException);
    }

    [Test]
    public void ACaptureCanBeCalledOffWhileItWaitsAndWhileItIsWritten()
    {
        var manager = Start<ScreenCaptureManager>();
        Host.Drawing.Device = new Screen();
        var told = new List<string>();
        // ToList starts the three captures here and keeps their handles, as Select alone would run
        // nothing yet.
        var captures = new[] { "a", "b", "c" }.Select(name => manager.CaptureScreenshot(name, path => told.Add(Path.GetFileName(path)), () => told.Add("off"))).ToList();

        captures[1].Cancel();
        // After one step the first capture is under way, so the two cancellations meet different
        // stages; both report through the failure callback, and "c" is still written.
        Host.Step(0);
        captures[0].Cancel();
        StepUntil(() => told.Count == 3);

        Assert.That(told, Is.EqualTo(new[] { "off", "off", "c.png" }));
    }

    private sealed class Screen : IDrawingDevice
    {
        public int DrawCalls => 0;

        public void Present()
        {
        }

        public bool Prepare() => false;

        public void Draw(Camera camera, TargetTexture into, uint layers)
        {
        }

        public Texture Read(TargetTexture target) => ReadWindow();

        public void Copy(TargetTexture from, TargetTexture into)
        {
        }

        /// <summary>
        /// Sixteen bytes are four for each of the 2 × 2 pixels.
        /// </summary>
        public Texture ReadWindow() => new("window", 2, 2, new byte[16]);
    }
}
