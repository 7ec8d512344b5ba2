using Engine;
using Game;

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
    }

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
}
