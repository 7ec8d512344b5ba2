using System.Numerics;
using Engine;
using Halvik.Gui;
using Halvik.Maths;
using PlaceAndVelocity = Halvik.Collections.Generic.Tuple<System.Numerics.Vector3, System.Numerics.Vector3>;

namespace Content.ProvingGround;

/// <summary>Three buggies follow the same news, which comes four times a second: as it comes, along straight lines, and along curves.</summary>
public sealed class RadioBuggy : Station
{
    private const float SecondsBetween = .25f, RoundSeconds = 8, Spacing = 3, Middle = .7f, Silence = .7f, LateAfter = .45f;
    private const int NewsOfGoodRadio = 12;

    // How often the radio fails, out of all its news.
    private const float Fails = .4f;
    private static readonly (string Name, Colour Colour, string Way)[] kinds =
        [("Red", Palette.Red, "Stops and waits"), ("Yellow", Palette.Yellow, "Drives straight on"), ("Blue", Palette.Blue, "Follows the bend")];

    [Needed] public SceneObject[] buggies = [];
    [Needed] public SceneObject pointer = null!;
    [Needed] public MeshRenderer receiver = null!;

    private Interpolation<Seconds, Vector3>? straight;
    private Interpolation<Seconds, PlaceAndVelocity>? curved;
    private NormalLinearInterpolator<Seconds>? turret;
    private QuaternionLinearInterpolator<Seconds>? heading;
    private readonly Queue<(float Arrives, float Sent)> onTheWay = new();
    private float time, lastSent, lastHeard;
    private int heard;
    private bool hasBadSignal;
    private Switchboard? board;

    // A trial with a bad radio: who was chosen, and how far each was from its place, summed up over the time.
    private readonly float[] strayed = new float[kinds.Length];
    private int chosen = -1;
    private float trialLeft;
    private string result = "Tap a buggy to begin.";

    public override string Title => "Radio buggy";
    public override string Advice => "The radio will fail! Tap the buggy that copes best.";

    public static Station Build(Yard yard)
    {
        var made = kinds.Select((kind, i) => new SceneObject($"Buggy {i}", new At(Lane(i), Quaternion.Identity, new(.62f)))
        {
            yard.Workshop.Machine("Radio buggy " + i, Machines.Buggy(kind.Colour)),
            new SceneObject("Mast", At.Point(0, 1.9f, -.6f)) { yard.Workshop.Moving("Buggy mast " + i, (spot, _) =>
            {
                spot.Cylinder(.05f, 1.3f, Palette.DarkSteel, 5);
                spot.At(0, 1.3f, 0).Box(.9f, .42f, .06f, kind.Colour, .02f);
            }) },
        }).ToArray();
        _ = new SceneObject("Buggy station")
        {
            yard.Workshop.Still("Buggy tracks", static (spot, dress) =>
            {
                for (var i = 0; i < 3; i++)
                    spot.At(Lane(i).X, Lane(i).Z).Ribbon([.. Enumerable.Range(0, 40).Select(step => Truth(step * RoundSeconds / 40).Place).Select(static place => new Vector2(place.X, place.Z))], .55f, .03f, dress.path, closed: true);
            }),
            kinds.Select((kind, i) => Yard.Words(kind.Way, Lane(i) + new Vector3(7.4f, .4f, -.5f), 3.2f, .58f)),
            new SceneObject("Radio mast", At.Ground(-7, 4.6f))
            {
                yard.Workshop.Moving("Radio mast", static (spot, _) =>
                {
                    for (var side = -1; side <= 1; side += 2)
                        spot.Beam(new(side * .5f, 0, 0), new(0, 3.4f, 0), .13f, Palette.DarkSteel);
                    spot.Beam(new(0, 0, .6f), new(0, 3.4f, 0), .13f, Palette.DarkSteel);
                }),
                new SceneObject("Signal", At.Point(0, 3.6f, 0)) { yard.Workshop.Moving("Round lamp", Yard.Lamp).As(out var receiver) },
            },
            made, new SceneObject("Pointer", At.Origin, active: false) { yard.Workshop.Moving("Pointer", static (spot, _) => spot.Ribbon(Outline.Circle(1.35f, 20), .26f, .05f, Colours.Gold, closed: true)) }.As(out var pointer),
            new RadioBuggy { buggies = made, receiver = receiver, pointer = pointer }.As(out var station),
        };
        return station;
    }

    public override bool IsReady => heard >= NewsOfGoodRadio;

    public override void GetReady() => heard = 0;

    public override void AddSwitches(Switchboard board)
    {
        this.board = board;
        GuiElementToggle.Create(board.Switches, "Bad signal", hasBadSignal, isBad => hasBadSignal = isBad);
        GuiElementLabel.Create(board.Switches, result);
    }

    /// <summary>Whoever is chosen has to show for one round what he can do without a radio.</summary>
    public override void IsTapped(SceneObject thing, Vector3 place)
    {
        if (trialLeft > 0)
            return;
        chosen = Math.Clamp((int)MathF.Round(1 - (Transform.ToLocal(place).Z - Middle) / Spacing), 0, kinds.Length - 1);
        (trialLeft, hasBadSignal, pointer.Active) = (RoundSeconds, true, true);
        Array.Clear(strayed);
        Tell($"{kinds[chosen].Name} it is. The radio fails ...");
        shout.Say("No radio!", receiver.Transform.Position);
        Host.Audio.Play("ui-toggle-on");
    }

    protected override void StartHook()
    {
        var (place, speed) = Truth(0);
        straight = Interpolation<Seconds, Vector3>.Create<Vector3LinearInterpolator<Seconds>>(0, place, new GlideBack());
        curved = Interpolation<Seconds, PlaceAndVelocity>.Create<Vector3CubicHermiteInterpolator<Seconds>>(0, new(place, speed * SecondsBetween));
        turret = new(0, Normal.forward);
        heading = new(0, Angles.Towards(speed));
    }

    protected override void FrameHook()
    {
        time += (float)Host.Clock.Delta;
        while (time - lastSent >= SecondsBetween)
        {
            // Not when the frame comes: the curves count on even steps.
            lastSent += SecondsBetween;
            // A bad signal holds some news back, and all that follows waits behind it.
            onTheWay.Enqueue((lastSent + (hasBadSignal && onTheWay.Count == 0 && Chance.Look(0f, 1) < Fails ? Silence : 0), lastSent));
        }
        while (onTheWay.TryPeek(out var news) && news.Arrives <= time)
            Hear(onTheWay.Dequeue().Sent);
        receiver.tint = time - lastHeard > LateAfter ? Palette.Red : Colours.Buy.Times(1.3f);
        // Shown as it was a moment ago, so that there is mostly news on both sides.
        var shown = time - SecondsBetween;
        straight!.CalculateInterpolatedData(shown);
        curved!.CalculateInterpolatedData(shown);
        var turned = heading!.Interpolate(shown);
        Place(1, straight.currentData, turned);
        Place(2, curved.currentData.item1, curved.currentData.item2.LengthSquared() > 1e-6f ? Angles.Towards(curved.currentData.item2) : turned);
        var looks = turret!.Interpolate(shown);
        for (var i = 1; i < 3; i++)
            buggies[i].Children[1].Transform.Rotation = Angles.Towards(looks);
        if (trialLeft > 0)
            Try(shown);
    }

    private void Try(float shown)
    {
        var passed = (float)Host.Clock.Delta;
        for (var i = 0; i < kinds.Length; i++)
            // Red shows what it hears at once, the others a moment later.
            strayed[i] += Vector3.Distance(buggies[i].Transform.LocalPosition - Lane(i), Truth(i == 0 ? time : shown).Place) * passed;
        pointer.Transform.LocalPosition = buggies[chosen].Transform.LocalPosition;
        trialLeft -= passed;
        if (trialLeft > 0)
            return;
        hasBadSignal = pointer.Active = false;
        var best = Array.IndexOf(strayed, strayed.Min());
        IsSolved |= best == chosen;
        Tell("Astray on average:\n" + string.Join("\n", kinds.Select((kind, i) => $"{kind.Name}: {strayed[i] / RoundSeconds:0.0} m")));
        shout.Say(best == chosen ? $"Yes! {kinds[best].Name} copes best." : $"{kinds[chosen].Name} got lost. Try another!", buggies[chosen].Transform.Position);
        Host.Audio.Play(best == chosen ? "ui-claim" : "ui-cannot-buy");
    }

    private void Tell(string news)
    {
        result = news;
        board.Live?.Renew();
    }

    private void Hear(float sent)
    {
        heard++;
        lastHeard = time;
        var (place, speed) = Truth(sent);
        straight!.AddDataPoint(sent, place);
        straight.ResetErrorCorrection(time - SecondsBetween);
        curved!.AddDataPoint(sent, new(place, speed * SecondsBetween));
        heading!.AddDataPoint(sent, Angles.Towards(speed));
        turret!.AddDataPoint(sent, new Normal(new Vector3(MathF.Sin(sent), 0, MathF.Cos(sent))));
        Place(0, place, Angles.Towards(speed));
        buggies[0].Children[1].Transform.Rotation = Angles.Towards(new Vector3(MathF.Sin(sent), 0, MathF.Cos(sent)));
    }

    /// <summary>An eight lying on its side; each buggy drives its own.</summary>
    private static (Vector3 Place, Vector3 Speed) Truth(float time)
    {
        var turn = MathF.Tau / RoundSeconds;
        var angle = time * turn;
        return (new(MathF.Sin(angle) * 4.7f, 0, MathF.Sin(angle * 2) * .95f), new(MathF.Cos(angle) * 4.7f * turn, 0, MathF.Cos(angle * 2) * 1.9f * turn));
    }

    private static Vector3 Lane(int buggy) => new(-1.7f, 0, (1 - buggy) * Spacing + Middle);

    private void Place(int buggy, Vector3 place, Quaternion turned)
    {
        buggies[buggy].Transform.LocalPosition = place + Lane(buggy);
        buggies[buggy].Transform.LocalRotation = turned;
    }

    private readonly record struct Seconds(float Value) : IInterpolationTime
    {
        public static implicit operator Seconds(float value) => new(value);

        public int CompareTo(object? other) => Value.CompareTo(((Seconds)other!).Value);

        /// <summary>Two pieces of news from one moment are as good as one.</summary>
        public INormalisedTime CreateNormalisedTime(IInterpolationTime endTime, IInterpolationTime currentTime)
        {
            var span = ((Seconds)endTime).Value - Value;
            return new ConstantNormalisedTime(span <= 0 ? 1 : (((Seconds)currentTime).Value - Value) / span);
        }
    }

    /// <summary>What was shown wrongly is taken back within a quarter of a second.</summary>
    private sealed class GlideBack : BaseInterpolatorErrorCorrection<Seconds, Vector3>
    {
        private Vector3 error;

        public override void Reset(Seconds startTime, Vector3 interpolatedData, Vector3 correctedData)
        {
            base.Reset(startTime, interpolatedData, correctedData);
            error = interpolatedData - correctedData;
        }

        protected override Seconds CalculateEndTime(Seconds startTime) => startTime.Value + SecondsBetween;

        protected override bool Apply(Seconds currentTime, Vector3 currentData, out Vector3 correctedData)
        {
            var part = Math.Clamp(CalculateNormalisedTime(currentTime).normalisedValue, 0, 1);
            correctedData = currentData + error * (1 - part);
            return part >= 1;
        }
    }
}
