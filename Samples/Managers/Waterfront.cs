/*
 * Builds the lasting harbour scene in code and holds the components that move, light and view it.
 * Waterfront.Build returns five root objects, all furnished through one shared Workshop that is
 * finished at the end. Swell rocks each moored boat about the place where it started, HarbourLight
 * hands its settings to the drawing when it is enabled, and HarbourView places the camera again
 * whenever the window changes its size.
 */
using System.Numerics;
using Engine;

namespace Content.Managers;

/// <summary>The game's own quay with its crane, and the mail boat. It stays when the shift changes; only its light is the shift's.</summary>
public static class Waterfront
{
    /// <summary>
    /// There is one boat for each colour, and boat n lies at the berth "Jetty n/Boat", so a further
    /// colour needs a further berth in the ground plan.
    /// </summary>
    private static readonly Colour[] hulls = [Palette.Blue, Palette.Red, Palette.Teal];

    public static IEnumerable<SceneObject> Build()
    {
        var plan = GroundPlan.Base;
        var workshop = new Workshop(new Dress());
        // The quay has to stand before the boats in this list: the crane sets hoist there, and the
        // mail boat takes its Hoist from it.
        SceneObject[] roots =
        [
            new("View") { new Camera { near = 1, far = 400 }, new SoundListener(), new HarbourView() },
            new("Land")
            {
                new SceneObject("Sea") { new WaterSurface { mesh = Coast.Water() }, new MeshRenderer { mesh = Coast.Bed() } },
                new SceneObject("Grass and sand") { workshop.Still(Landscape.Land) },
                new SceneObject("Paths") { workshop.Still(Ways.Paths) },
                new SceneObject("Lighthouse", At.Ground(94, 6)) { workshop.Still(Landscape.Lighthouse), LighthouseBeam.Build(At.Point(0, 12.3f, 0)) },
            },
            new("Quay")
            {
                new SceneObject("Wall") { workshop.Still(Harbour.Quay) },
                new SceneObject("Crane", At.Ground(60.9f, 57.5f)) { workshop.Still((spot, _) => Harbour.CraneWithoutLoad(spot)), Hoist.Build(workshop).As(out var hoist) },
                new SceneObject("Harbour house", At.Point(plan["Harbour house"].Position)) { workshop.Still(Buildings.HarbourHouse) },
                Enumerable.Range(1, GroundPlan.Jetties).Select(jetty => new SceneObject($"Jetty {jetty}", At.Point(plan[$"Jetty {jetty}"].Position))
                {
                    workshop.Still("Jetty", (spot, _) => Harbour.Jetty(spot)),
                }),
                Furniture.Lamps().Where(at => at is { X: > 46, Y: > 14 }).Select(at => new SceneObject("Lamp", At.Ground(at.X, at.Y))
                {
                    workshop.Still("Lamp", (spot, _) => Furniture.Lamp(spot)), workshop.Core(.16f, 3.6f, Furniture.LampPole), new LightArea(),
                }),
                WorldScene.Flagpole(48.2f, 30.6f, 7, 4, workshop), WorldScene.Flagpole(48.2f, 19.4f, 7, 1, workshop),
            },
            new("Boats")
            {
                Enumerable.Range(1, hulls.Length).Select(number => Boat($"Boat {number}", hulls[number - 1], number, plan[$"Jetty {number}/Boat"], workshop)),
                MailBoat.Build(At.Ground(69.6f, 58, -90), hoist.Get<Hoist>()!, workshop),
            },
            new("Air") { new Gulls(), new Ambience() },
        ];
        workshop.Finish();
        return roots;
    }

    /// <summary>
    /// The mascot's number also sets the phase, 1.7, 3.4 and 5.1 for the three boats, so that they
    /// don't rise together.
    /// </summary>
    private static SceneObject Boat(string name, Colour colour, int mascot, Place berth, Workshop workshop) => new(name, At.Point(berth.Position, berth.Yaw))
    {
        workshop.Machine(name, Machines.Boat(colour, Mascots.Of(mascot)), shadowHeight: Coast.SeaLevel), new Swell { phase = mascot * 1.7f },
    };
}

/// <summary>Rises and rolls with the sea.</summary>
public class Swell : Component
{
    private const float Height = .09f, Roll = 1.6f, Seconds = 3.4f;

    public float phase;

    private Vector3 rest, turn;

    /// <summary>
    /// FrameHook reckons from these two instead of adding to the last position, so the boat can't
    /// drift away. Whatever else moves it after the start is overwritten.
    /// </summary>
    protected override void StartHook() => (rest, turn) = (Transform.LocalPosition, Transform.LocalEulerAngles);

    protected override void FrameHook()
    {
        // The time wraps after 3400 seconds, which is 1000 whole waves, or 500 for the roll at
        // half the speed. Both sines therefore go on without a jump, and the float stays small
        // enough to be exact.
        var wave = (float)(Host.Clock.Time % (Seconds * 1000)) / Seconds * MathF.Tau + phase;
        Transform.LocalPosition = rest with { Y = rest.Y + Height * MathF.Sin(wave) };
        Transform.LocalEulerAngles = turn with { Z = Roll * MathF.Sin(wave * .5f) };
    }
}

/// <summary>Lights the harbour for one shift.</summary>
public class HarbourLight : Component
{
    public static readonly LightSettings Day = LightSettings.Day;
    public static readonly LightSettings Night = new(new(.24f, .30f, .52f), new(.20f, .24f, .46f), new(.16f, .17f, .32f), 1);

    /// <summary>
    /// Read only in EnableHook, so it has to be set before the component is enabled.
    /// </summary>
    [Needed] public LightSettings settings = LightSettings.Day;

    // The shift that ends leaves the light to the one that begins.
    protected override void EnableHook() => Host.Drawing.Light = settings;
}

/// <summary>Looks at the crane as the game does, and keeps it in that part of the window that the panels leave free.</summary>
public class HarbourView : Component
{
    /// <summary>
    /// Has to stay between the camera's near and far, 1 and 400, with room for the harbour on both
    /// sides.
    /// </summary>
    private const float Distance = 150;

    private static readonly Vector3 watched = new(66, 2, 54);
    private static readonly Quaternion towards = Angles.Turn(42, 45);

    private Vector2 fitted;
    private Camera camera = null!;

    protected override void CreateHook()
    {
        camera = Object.Get<Camera>()!;
        Fit();
    }

    protected override void FrameHook() => Fit();

    private void Fit()
    {
        var screen = Host.Drawing.ScreenSize;
        // A window without height would lead to a division by zero below. It is not remembered as
        // fitted, so the next real size is handled as usual.
        if (screen == fitted || screen.Y < 1)
            return;
        fitted = screen;
        // From the middle of the window, in parts of half its size.
        var (size, place) = WindowScaler.IsWide(screen) ? (18f, new Vector2(-.52f, .02f)) : (23f, new Vector2(-.1f, -.56f));
        camera.size = size;
        // Where the watched point shall lie as seen from the camera. In a wide window of 1920 by
        // 1080 that is -.52 * 18 * 1.78, about 16.6 to the left, and .02 * 18 = .36 up. Taking
        // this, turned, from the watched point gives the camera's place.
        var aside = new Vector3(place.X * size * screen.X / screen.Y, place.Y * size, Distance);
        Transform.Rotation = towards;
        Transform.Position = watched - Vector3.Transform(aside, towards);
    }
}
