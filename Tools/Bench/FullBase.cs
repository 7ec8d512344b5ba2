using Content;
using Engine;
using Game;
using Halvik.Ui;
using Template;

namespace Bench;

/// <summary>The base with everything built and bought and 500 soldiers, without any interface.</summary>
internal static class FullBase
{
    private const double Frame = 1 / 30.0;
    private const string Scene = "full base";

    /// <summary>Measures once the base is crowded, in a game with a fresh save.</summary>
    /// <param name="open">Opens a window, if the measurement wants one.</param>
    public static double Measure<T>(Func<T> open, Func<T, IdleGameManager, double> measure)
        where T : IDisposable?
    {
        var folder = Directory.CreateTempSubdirectory("bench-base-").FullName;
        Host.End();
        try
        {
            Host.Begin(new HostOptions { DataFolder = folder });
            GameData.Register();
            SceneBook.Register();
            Host.Scenes.Register(Scene, "", static () => Content.FullBase.Start(new()));
            // Elsewhere the game would wait for consent.
            Host.Device.Region = "US";
            using var window = open();
            var device = Host.Drawing.Device;
            Host.Drawing.Device = null;
            Host.Scenes.Load(Scene);
            for (var patience = 0; !Play.Here.HasBegun && patience < 20_000; patience++)
            {
                Host.Step(Frame);
                Thread.Yield();
            }
            // The first soldiers have been through a whole round, and the compiler has improved what runs often.
            for (var i = 0; i < 1200; i++)
                Host.Step(Frame);
            // Hidden counters would go on counting.
            foreach (var counter in Host.Scenes.FindAll<UiRawTextMeshProPopulator>())
                counter.Object.Active = false;
            Host.Drawing.Device = device;
            return measure(window, Host.Scenes.FindAll<IdleGameManager>().Single());
        }
        finally
        {
            Host.End();
            Directory.Delete(folder, recursive: true);
            Host.Begin();
        }
    }

    public static double Measure(Func<IdleGameManager, double> measure) => Measure<IDisposable?>(static () => null, (_, game) => measure(game));
}
