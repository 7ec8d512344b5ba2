/*
 * Sends a piece of news every quarter of a second, lets a bad signal hold some back, and drives
 * three buggies by what has arrived. FrameHook moves the clock on, sends, passes what is due to
 * Hear, then places the buggies. News is only a moment in time; place and speed come from Truth,
 * which also draws the tracks. The array lanes says which buggy drives in which manner, and
 * IsTapped judges the answer by it before it shuffles.
 */
using System.Numerics;
using Engine;
using Halvik.Gui;
using Halvik.Maths;
using PlaceAndVelocity = Halvik.Collections.Generic.Tuple<System.Numerics.Vector3, System.Numerics.Vector3>;

namespace Content.ProvingGround;

/// <summary>
/// Three buggies follow the same news, which comes four times a second: as it comes, along straight lines, and along curves.
/// Only the last one needs no radio to stay on its road. Who drives which way changes with each right answer.
/// </summary>
public sealed class RadioBuggy : Station
{
    /// <summary>
    /// On a good radio news is .25 apart, well below LateAfterSeconds. A held piece comes 1.15
    /// after the one before it, so the lamp is red for about .7 of a second.
    /// </summary>
    private const float SecondsBetween = .25f, RoundSeconds = 8, Spacing = 3, Middle = .7f, Silence = .9f, LateAfterSeconds = .45f;

    // How often the radio fails, out of all its news.
    private const float Fails = .4f;
    /// <summary>
    /// Twelve pieces of news take three seconds.
    /// </summary>
    private const int NewsOfGoodRadio = 12, Answers = 3;

    [Needed] public SceneObject[] buggies = [];
    [Needed] public MeshRenderer receiver = null!;

    /// <summary>
    /// Indexed by manner, with the lane as value: 0 jumps, 1 strays, 2 stays. It must hold each
    /// lane once, or two manners would move one buggy and leave another standing.
    /// </summary>
    private readonly int[] lanes = [2, 0, 1];
    private Interpolation<Seconds, Vector3>? straight;
    private Interpolation<Seconds, PlaceAndVelocity>? curved;
    private NormalLinearInterpolator<Seconds>? turret;
    private QuaternionLinearInterpolator<Seconds>? heading;
    /// <summary>
    /// In the order of sending. Only the front is looked at, so one held piece stops those behind
    /// it.
    /// </summary>
    private readonly Queue<(float Arrives, float Sent)> onTheWay = new();
    /// <summary>
    /// lastHeard is when the latest news arrived, lastKnown the moment it tells of.
    /// </summary>
    private float time, lastSent, lastHeard, lastKnown;
    private int heard, right;
    private bool hasBadSignal = true;

    public override string Title => "Radio buggy";
    public override string Advice => "One drives well even without radio. Tap it!";
    public override string Lesson => "Who knows the bends needs no radio.";

    /// <summary>Where those drive who go from news to news, straight on, and along the bend.</summary>
    public (int Jumps, int Strays, int Stays) Lanes => (lanes[0], lanes[1], lanes[2]);

    public static Station Build(Yard yard)
    {
        var made = new[] { Palette.Red, Palette.Yellow, Palette.Blue }.Select((colour, i) => new SceneObject($"Buggy {i}", new At(Lane(i), Quaternion.Identity, new(.62f)))
        {
            // Place turns Children[1], so the mast must keep its position among the children.
            yard.Workshop.Machine("Radio buggy " + i, Machines.Buggy(colour)),
            new SceneObject("Mast", At.Point(0, 1.9f, -.6f)) { yard.Workshop.Moving("Buggy mast " + i, (spot, _) =>
            {
                spot.Cylinder(.05f, 1.3f, Palette.DarkSteel, 5);
                spot.At(0, 1.3f, 0).Box(.9f, .42f, .06f, colour, .02f);
            }) },
        }).ToArray();
        _ = new SceneObject("Buggy station")
        {
            yard.Workshop.Still("Buggy tracks", static (spot, dress) =>
            {
                // Forty points, .2 seconds apart. The last is left out because it would be the
                // first again, and the ribbon closes itself.
                for (var i = 0; i < 3; i++)
                    spot.At(Lane(i).X, Lane(i).Z).Ribbon([.. Enumerable.Range(0, 40).Select(step => Truth(step * RoundSeconds / 40).Place).Select(static place => new Vector2(place.X, place.Z))], .55f, .03f, dress.path, closed: true);
            }),
            new SceneObject("Radio mast", At.Ground(-6.6f, 4.4f))
            {
                yard.Workshop.Moving("Radio mast", static (spot, _) =>
                {
                    for (var side = -1; side <= 1; side += 2)
                        spot.Beam(new(side * .5f, 0, 0), new(0, 3.4f, 0), .13f, Palette.DarkSteel);
                    spot.Beam(new(0, 0, .6f), new(0, 3.4f, 0), .13f, Palette.DarkSteel);
                }),
                new SceneObject("Signal", At.Point(0, 3.6f, 0)) { yard.Workshop.Moving("Round lamp", Yard.Lamp).As(out var receiver) },
            },
            made, new RadioBuggy { buggies = made, receiver = receiver }.As(out var station),
        };
        return station;
    }

    public override bool IsReady => heard >= NewsOfGoodRadio;

    /// <summary>
    /// Clears the run of right answers too; IsSolved is cleared by the StationReport.
    /// </summary>
    public override void GetReady() => (heard, right) = (0, 0);

    public override void AddSwitches(Switchboard board)
    {
        GuiElementToggle.Create(board.Switches, "Bad signal", hasBadSignal, isBad => hasBadSignal = isBad);
        GuiElementLabel.Create(board.Switches, "Red lamp: no radio.\nWatch them, then tap one.");
    }

    public override void IsTapped(SceneObject thing, Vector3 place)
    {
        // Goes by the place, not the thing, so the ground beside a buggy counts as well. It is
        // Lane turned round: z 3.7 gives 0, .7 gives 1, -2.3 gives 2. The clamp catches taps
        // further out.
        var lane = Math.Clamp((int)MathF.Round(1 - (Transform.ToLocal(place).Z - Middle) / Spacing), 0, buggies.Length - 1);
        var isRight = lane == Lanes.Stays;
        // A wrong answer starts the count again: the three must come in a row.
        right = isRight ? right + 1 : 0;
        // Once solved it stays so, whatever is tapped later.
        IsSolved |= right >= Answers;
        shout.Say(isRight ? $"Yes! {Math.Min(right, Answers)} of {Answers}" : lane == Lanes.Jumps ? "No, it jumps!" : "No, it leaves the road!", buggies[lane].Transform.Position);
        Host.Audio.Play(isRight ? "ui-claim" : "ui-cannot-buy");
        // Each with another one's manners: all move up one lane, or two.
        var steps = Chance.Look(1, 3);
        // All move by the same number, so each lane stays taken once: [2, 0, 1] and one step give
        // [0, 1, 2].
        for (var i = 0; i < lanes.Length; i++)
            lanes[i] = (lanes[i] + steps) % lanes.Length;
    }

    protected override void StartHook()
    {
        var (place, speed) = Truth(0);
        straight = Interpolation<Seconds, Vector3>.Create<Vector3LinearInterpolator<Seconds>>(0, place, new GlideBack());
        // The curve wants its speed per step between two pieces of news, not per second, hence the
        // factor. It fits only while the steps are even.
        curved = Interpolation<Seconds, PlaceAndVelocity>.Create<Vector3CubicHermiteInterpolator<Seconds>>(0, new(place, speed * SecondsBetween));
        turret = new(0, Normal.forward);
        heading = new(0, Angles.Towards(speed));
    }

    protected override void FrameHook()
    {
        time += (float)Host.Clock.Delta;
        // A long frame sends several: .6 seconds after the last one, two go out.
        while (time - lastSent >= SecondsBetween)
        {
            // Not when the frame comes: the curves count on even steps.
            lastSent += SecondsBetween;
            // A bad signal holds some news back, and all that follows waits behind it.
            onTheWay.Enqueue((lastSent + (hasBadSignal && onTheWay.Count == 0 && Chance.Look(0f, 1) < Fails ? Silence : 0), lastSent));
        }
        while (onTheWay.TryPeek(out var news) && news.Arrives <= time)
            Hear(onTheWay.Dequeue().Sent);
        receiver.tint = time - lastHeard > LateAfterSeconds ? Palette.Red : Colours.Buy.Times(1.3f);
        // Shown as it was a moment ago, so that there is mostly news on both sides.
        var shown = time - SecondsBetween;
        straight!.CalculateInterpolatedData(shown);
        curved!.CalculateInterpolatedData(shown);
        var (turned, looks) = (heading!.Interpolate(shown), Angles.Towards(turret!.Interpolate(shown)));
        Place(Lanes.Strays, straight.currentData, turned, looks);
        // A speed near zero has no direction to turn to, so the heading serves instead.
        Place(Lanes.Stays, curved.currentData.item1, curved.currentData.item2.LengthSquared() > 1e-6f ? Angles.Towards(curved.currentData.item2) : turned, looks);
        // Stands where the latest news put it until the next arrives, and so jumps.
        var (place, speed) = Truth(lastKnown);
        Place(Lanes.Jumps, place, Angles.Towards(speed), Angles.Towards(Look(lastKnown)));
    }

    private void Hear(float sent)
    {
        heard++;
        (lastHeard, lastKnown) = (time, sent);
        var (place, speed) = Truth(sent);
        straight!.AddDataPoint(sent, place);
        // The same moment that FrameHook shows, so the glide starts from where the buggy is seen.
        straight.ResetErrorCorrection(time - SecondsBetween);
        curved!.AddDataPoint(sent, new(place, speed * SecondsBetween));
        heading!.AddDataPoint(sent, Angles.Towards(speed));
        turret!.AddDataPoint(sent, new Normal(Look(sent)));
    }

    /// <summary>
    /// Always of length 1. One turn takes 6.28 seconds, so the mast does not keep step with the
    /// round of 8.
    /// </summary>
    private static Vector3 Look(float time) => new(MathF.Sin(time), 0, MathF.Cos(time));

    /// <summary>An eight lying on its side; each buggy drives its own.</summary>
    public static (Vector3 Place, Vector3 Speed) Truth(float time)
    {
        // Speed is the derivative of Place, so a change to one needs the same in the other. At 2
        // seconds the place is (5.6, 0, 0) and the speed (0, 0, -1.81).
        var turn = MathF.Tau / RoundSeconds;
        var angle = time * turn;
        return (new(MathF.Sin(angle) * 5.6f, 0, MathF.Sin(angle * 2) * 1.15f), new(MathF.Cos(angle) * 5.6f * turn, 0, MathF.Cos(angle * 2) * 2.3f * turn));
    }

    private static Vector3 Lane(int buggy) => new(0, 0, (1 - buggy) * Spacing + Middle);

    private void Place(int lane, Vector3 place, Quaternion turned, Quaternion looks)
    {
        buggies[lane].Transform.LocalPosition = place + Lane(lane);
        buggies[lane].Transform.LocalRotation = turned;
        // Set after the buggy has turned, and as Rotation, not LocalRotation, so that the mast
        // looks its own way.
        buggies[lane].Children[1].Transform.Rotation = looks;
    }

    private readonly record struct Seconds(float Value) : IInterpolationTime
    {
        public static implicit operator Seconds(float value) => new(value);

        public int CompareTo(object? other) => Value.CompareTo(((Seconds)other!).Value);

        /// <summary>Two pieces of news from one moment are as good as one.</summary>
        public INormalisedTime CreateNormalisedTime(IInterpolationTime endTime, IInterpolationTime currentTime)
        {
            // Not clamped: .5 seconds into a span of .25 gives 2, which lies past the end. An
            // empty span gives 1 and avoids a division by zero.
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
            // Added back in full at first, this keeps the buggy where it was seen.
            error = interpolatedData - correctedData;
        }

        protected override Seconds CalculateEndTime(Seconds startTime) => startTime.Value + SecondsBetween;

        protected override bool Apply(Seconds currentTime, Vector3 currentData, out Vector3 correctedData)
        {
            // After .125 seconds half the error is left. At 1 nothing is, and the result tells
            // that the glide is over.
            var part = Math.Clamp(CalculateNormalisedTime(currentTime).normalisedValue, 0, 1);
            correctedData = currentData + error * (1 - part);
            return part >= 1;
        }
    }
}
