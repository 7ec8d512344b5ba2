using System.Numerics;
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
        SceneObject ferry = Visitors.Ferry(plan, workshop), helicopter = Visitors.Helicopter(plan, workshop);
        SceneObject[] roots =
        [
            MainCamera(),
            MenuBook.Build(),
            OfferTree.Buffs(),
            OfferTree.Build(helicopter, ferry),
            LessonsTree.Build(workshop),
            WarHudTree.Build(),
            BusTree.Build(plan, workshop),
            new("Meters") { new Meters(), new Earnings() },
            PopulationPlate.Build(),
            ferry, helicopter,
            new("Wardrobe") { new Wardrobe() },
            HeroSpeech.Build(plan), Hoardings.Build(workshop),
        ];
        workshop.Finish();
        return roots;
    }

    /// <summary>Where the view starts: the gates and the first lots.</summary>
    public static readonly Vector3 Home = new(-9, 0, 0);

    /// <summary>From the focus to the camera, before the view turns, at 42 degrees. So far away, nothing in a narrow window that shows the whole base is too near.</summary>
    public static readonly Vector3 BehindFocus = Vector3.Transform(Vector3.UnitZ, Angles.Turn(42, 0)) * -250;

    /// <summary>How far the camera sees.</summary>
    public const float Sight = 500;

    /// <summary>Stands at the home view until a world's virtual camera takes it in hand.</summary>
    private static SceneObject MainCamera()
    {
        var camera = new SceneObject("Camera", new At(Home + Vector3.Transform(BehindFocus, Angles.Turn(0, 45)), Angles.Turn(42, 45), Vector3.One))
        {
            new Camera { size = 35, near = 1, far = Sight }, new CameraRig(),
        };
        camera.Tag = Camera.MainTag;
        return camera;
    }
}
