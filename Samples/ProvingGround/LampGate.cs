using System.Numerics;
using Engine;
using Halvik.Gui;
using Halvik.HostWrapper;
using Halvik.Pattern;

namespace Content.ProvingGround;

/// <summary>Each lamp stands for somebody who needs a while to get ready. When all of them are, the gate opens.</summary>
public sealed class LampGate : Station
{
    private const int Lamps = 4;
    private const float Opened = -78;

    [Needed] public MeshRenderer[] lamps = [];
    [Needed] public SceneObject bar = null!, person = null!;

    private ControllerGroup? group;
    private readonly List<Crew> crews = [];
    private float lift;

    public override string Title => "Lamps";
    public override string Advice => "When all four crews are ready, the gate opens.";

    /// <summary>For the opening: somebody stands at the gate.</summary>
    public Animator Guard => person.GetBelow<Animator>()!;

    public static Station Build(Yard yard)
    {
        var lamps = Enumerable.Range(0, Lamps).Select(_ => yard.Workshop.Moving("Round lamp", static (spot, _) => spot.Ball(.42f, Colour.White, 10, 6))).ToArray();
        _ = new SceneObject("Lamp station")
        {
            lamps.Select((lamp, i) => new SceneObject($"Lamp {i}", At.Point(i * 2.6f - 3.9f, 0, 2.8f))
            {
                yard.Workshop.Moving("Lamp post", static (spot, _) => spot.Box(.24f, 2.1f, .24f, Palette.DarkSteel, .03f)), new SceneObject("Light", At.Point(0, 2.4f, 0)) { lamp },
            }),
            yard.Thing("Gate post", At.Point(-3.4f, 0, 0), static spot => spot.Box(.8f, 1.5f, .8f, Palette.Stone)),
            yard.Thing("Gate bar", At.Point(-3.4f, 1.15f, 0), static spot =>
            {
                for (var i = 0; i < 7; i++)
                    spot.At(.5f + i, -.12f, 0).Block(1, .24f, .24f, i % 2 == 0 ? Palette.Red : Palette.Cream);
            }).As(out var bar),
            new SceneObject("Guard", At.Point(5, 0, -.6f, 180)) { Host.Resources.Get<SceneObject>("People/Instructor")!.CopyDormant() }.As(out var person),
            new LampGate { lamps = lamps, bar = bar, person = person }.As(out var station),
        };
        return station;
    }

    public override void AddSwitches(IGuiElementGroup board) => GuiElementButton.Create(board, "Begin anew", () => group.Live?.Reset());

    protected override void StartHook()
    {
        var initialiser = Host.Scenes.Find<ProvingGroundInitialiser>()!;
        group = ControllerGroup.Create(() =>
        {
            Host.Audio.Play("gate", SoundGroups.Effects, position: bar.Transform.Position);
            Host.Audio.Play("whistle-1", SoundGroups.Effects, position: bar.Transform.Position);
        });
        crews.AddRange([
            BaseNotificationObject.Create<Cooks>(initialiser), BaseNotificationObject.Create<Drivers>(initialiser),
            BaseNotificationObject.Create<Band>(initialiser), BaseNotificationObject.Create<Latecomers>(initialiser),
        ]);
        crews.ForEach(group.RegisterController);
    }

    protected override void FrameHook()
    {
        for (var i = 0; i < Lamps; i++)
        {
            crews[i].Work((float)Host.Clock.Delta);
            lamps[i].tint = crews[i].isInitialised ? Colours.Buy.Times(1.3f) : Palette.Red;
        }
        var wanted = group!.allControllersInitialised ? Opened : 0;
        lift += (wanted - lift) * Math.Min(1, (float)Host.Clock.Delta * 4);
        bar.Transform.LocalRotation = Angles.Turn(new Vector3(0, 0, -lift));
    }

    protected override void DestroyHook() => group.Live?.Dispose();

    /// <summary>Is ready after a while, each kind after its own.</summary>
    private abstract class Crew(float seconds) : BaseNotificationController
    {
        private float worked;

        public void Work(float passed)
        {
            worked += passed;
            if (worked >= seconds)
                isInitialised = true;
        }

        public override void Reset()
        {
            base.Reset();
            isInitialised = false;
            worked = 0;
        }

        protected override void OnInitialisationComplete() => Host.Audio.Play("ui-notice");
    }

    // A group knows its members by their types.
    private sealed class Cooks() : Crew(2.5f);

    private sealed class Drivers() : Crew(4);

    private sealed class Band() : Crew(5.5f);

    private sealed class Latecomers() : Crew(9);
}
