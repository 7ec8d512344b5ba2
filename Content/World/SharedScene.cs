using Engine;

namespace Content;

/// <summary>The thin scene beside every world: camera, bus, ferry and helicopter. It stays when the world changes.</summary>
public static class SharedScene
{
    public const string Name = "Main";

    public static IEnumerable<SceneObject> Build()
    {
        var plan = GroundPlan.Base;
        var workshop = new Workshop(new Dress());
        SceneObject[] roots =
        [
            MainCamera(),
            new("Bus", At.Point(plan["Road/Stop"].Position, 90)) { workshop.Machine("Bus", Machines.Bus()) },
            new("Ferry", At.Point(plan["Ferry/Landing"].Position, 90))
            {
                new SceneObject("Voyage", At.Point(0, 0, 9.8f)) { workshop.Machine("Ferry", Machines.Ferry(), 180, WaterSurface.Level) },
            },
            new SceneObject("Helicopter", At.Point(plan["Helicopter pad"].Position, 215))
            {
                new BoxCollider { centre = new(0, 1.6f, 0), size = new(3.4f, 3.2f, 7) },
                new SceneObject("Flight") { workshop.Machine("Helicopter", Machines.Helicopter()) },
            }.On(Layers.Tappable),
            new("Heroes") { plan.Row("Hero").Select(place => new SceneObject(place.Name, At.Point(place.Position, place.Yaw)).On(Layers.Heroes)) },
        ];
        workshop.Finish();
        return roots;
    }

    /// <summary>Looks at the gates and the first lots, until somebody takes the camera in hand.</summary>
    private static SceneObject MainCamera()
    {
        const float distance = 150;
        var look = Angles.Turn(42, 45);
        var back = System.Numerics.Vector3.Transform(System.Numerics.Vector3.UnitZ, look) * -distance;
        var camera = new SceneObject("Camera", new At(new System.Numerics.Vector3(-9, 0, 0) + back, look, System.Numerics.Vector3.One))
        {
            new Camera { size = 35, near = 1, far = 400 },
        };
        camera.Tag = Camera.MainTag;
        return camera;
    }
}

/// <summary>Opens the shared scene beside a world that was opened on its own.</summary>
public sealed class NeedsSharedScene : Component
{
    protected override void StartHook()
    {
        if (Host.Drawing.Main.Live is null && !Host.Scenes.Loaded.Any(scene => scene.Name == SharedScene.Name))
            Host.Scenes.Load(SharedScene.Name);
    }
}
