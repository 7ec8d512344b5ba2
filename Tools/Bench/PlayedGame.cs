using System.Numerics;
using Content;
using Engine;
using Game;
using Template;

namespace Bench;

/// <summary>The real game with a save of its own, which is gone with the measurement.</summary>
internal sealed class PlayedGame : IDisposable
{
    private const double FrameSeconds = 1 / 60.0;

    private readonly string folder = Directory.CreateTempSubdirectory("bootcamp-bay-bench-").FullName;

    /// <param name="open">The window to play in, if anything is to be drawn.</param>
    public PlayedGame(string scene, Action? open = null)
    {
        Host.End();
        Host.Begin(new HostOptions { DataFolder = folder });
        GameData.Register();
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Device.Region = "US";
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        open?.Invoke();
        Host.Scenes.Load(scene);
        for (var patience = 0; !Play.Here.HasBegun && patience < 20_000; patience++)
        {
            Frame();
            Thread.Yield();
        }
        Manager = Host.Scenes.FindAll<IdleGameManager>().Single();
    }

    public IdleGameManager Manager { get; }

    public static void Frame() => Host.Step(FrameSeconds);

    public static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Frame();
    }

    public void Dispose()
    {
        Host.End();
        Directory.Delete(folder, recursive: true);
        Host.Begin(new HostOptions());
    }
}
