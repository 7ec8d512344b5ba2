using Engine;
using Game;
using Template;

namespace Content.Reports;

/// <summary>The base, and below it a board that shows what the game tells of it, to whom, and how refusing stops it.</summary>
public static class ReportsScene
{
    public const string Name = "reports";

    public static void Register()
    {
        Host.Scenes.Register(Name, "The base, and a board with all that the game tells of it", Build, SceneData.In(Name));
        Host.Scenes.Register(Name + "-plays-itself", "The same, played by nobody", () =>
        {
            var start = Build();
            start.Add(new TappingHand { speed = 3 });
            return start;
        });
        Window("console", "What developers read of the running game", DebugReportTree.Console);
        Window("profile", "What developers see of its textures, materials and meshes", DebugReportTree.Profile);
    }

    private static void Window(string name, string shows, Func<SceneObject> window) => Host.Scenes.Register($"{Name}-{name}", shows, () =>
    {
        var start = StartBook.Build();
        start.Add(new WindowOpener { window = window });
        return start;
    });

    private static SceneObject Build()
    {
        var start = StartBook.Build();
        start.Add(new Opener());
        return start;
    }

    private sealed class Opener : Component
    {
        protected override void CreateHook()
        {
            TutorialController.SkipsLessons = true;
            ReportsBoard.Toggle();
        }
    }

    private sealed class WindowOpener : Component
    {
        [Needed] public Func<SceneObject> window = null!;

        protected override void CreateHook()
        {
            TutorialController.SkipsLessons = true;
            // Only development builds say anything by themselves.
            Host.Log.Enabled = true;
            LogMemory.Here.Listen();
        }

        protected override void FrameHook()
        {
            if (!Play.Here.HasBegun)
                return;
            enabled = false;
            Host.Log.Warning("A boat is late.");
            Host.Log.Error("The bus has lost a wheel.\nIt rolls towards the beach.");
            Host.Scenes.Persistent.Place(window());
        }
    }
}
