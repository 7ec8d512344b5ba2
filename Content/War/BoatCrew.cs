/*
 * Keeps the passengers on deck in step with the boat's count of troops. Seats makes one inactive
 * figure for each place, and a seat's index is also its place's index. When somebody boards, Hop
 * hides the soldier, dresses the next seat like him and starts its jump, which FrameHook moves and
 * Land ends. FrameHook also evens out what came about without a hop, and launch or loss of troops
 * makes the shown figures wave.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Shows who is aboard: soldiers hop over the rail, stand on deck, and wave when the boat leaves.</summary>
public sealed class BoatCrew : Component
{
    private const string Board = "Board", Wave = "Wave";
    private const float HopSeconds = 1, HopHeight = 1.5f;

    /// <summary>Inside the rail, clear of cabin and bow; in the measures of the boat.</summary>
    private static readonly Vector3[] places =
    [
        new(.8f, .5f, 2.7f), new(-.8f, .5f, 2.6f), new(1.3f, .5f, 1.5f), new(-1.3f, .5f, 1.4f), new(0, .5f, 1.5f), new(.75f, .5f, .4f), new(-.75f, .5f, .3f), new(.55f, .5f, -4.9f), new(-.6f, .5f, -4.8f),
    ];

    private static readonly AnimatorController controller = BuildController();

    [Needed] public WarBoat boat = null!;
    [Needed] public SceneObject voyage = null!;
    [Needed] public SceneObject[] seats = [];
    [Needed] public ParticleSystem steam = null!;

    private int shown;
    /// <summary>
    /// The index of the seat in the air, or -1 for none; only one hops at a time.
    /// </summary>
    private int hopping = -1;
    private float hopTime;
    private Vector3 hopFrom;

    public static SceneObject Seats(out SceneObject[] seats)
    {
        var made = seats = [.. places.Select((place, i) => new SceneObject($"Passenger {i + 1}", At.Point(place.X, place.Y, place.Z, i * 75), active: false)
        {
            new Animator { controller = controller }, new Figure { skin = Figure.Skins[i % Figure.Skins.Length] },
        })];
        return new("Crew") { made };
    }

    private static AnimatorController BuildController()
    {
        var passenger = new AnimatorController("Passenger").Trigger(Board, Wave);
        AnimatorState stand = passenger.State("Look round", Clips.Look), hop = passenger.State(Board, Clips.Board), wave = passenger.State(Wave, Clips.Wave);
        passenger.FromAny(hop, 0).When(Board);
        hop.To(stand).AtEnd();
        stand.To(wave).When(Wave);
        wave.To(stand, .4f).After(8);
        return passenger;
    }

    protected override void EnableHook()
    {
        boat.SomebodyBoards += Hop;
        boat.HasLaunched += WaveGoodbye;
        boat.TroopsWereLost += WaveGoodbye;
    }

    protected override void DisableHook()
    {
        boat.SomebodyBoards -= Hop;
        boat.HasLaunched -= WaveGoodbye;
        boat.TroopsWereLost -= WaveGoodbye;
    }

    /// <summary>His place on deck takes over his looks, and he himself is not seen any more.</summary>
    private void Hop(Character character)
    {
        Host.Audio.Play($"step-{Chance.Range(1, 5)}", SoundGroups.Effects, .7, position: Transform.Position);
        character.SetVisible(false);
        // With nine seats, a tenth soldier still sounds and vanishes, but gets no figure.
        if (boat.TroopsInside > seats.Length)
            return;
        // Must come before the index changes: a hop still under way is set down on its place, or
        // its figure would hang in the air.
        Land();
        hopping = Math.Max(boat.TroopsInside - 1, 0);
        hopTime = 0;
        // The soldier's place in the axes of the voyage, so the jump stays right when the boat is
        // turned or moves.
        hopFrom = Vector3.Transform(character.Transform.Position - voyage.Transform.Position, Quaternion.Inverse(voyage.Transform.Rotation));
        var seat = seats[hopping];
        var (looks, his) = (seat.Get<Figure>()!, character.toHide[0]);
        (looks.dress, looks.skin, looks.scale) = (his.dress, his.skin, his.scale);
        seat.Active = true;
        seat.Get<Animator>()!.SetTrigger(Board);
        // Raised here already, so that FrameHook finds no difference from the count and leaves the
        // seats alone.
        shown = Math.Max(shown, hopping + 1);
    }

    private void Land()
    {
        if (hopping >= 0)
            seats[hopping].Transform.LocalPosition = places[hopping];
        hopping = -1;
    }

    private void WaveGoodbye()
    {
        for (var i = 0; i < shown; i++)
            seats[i].Get<Animator>()!.SetTrigger(Wave);
        // Lost troops lead here too; steam, horn and cheers need a boat that is travelling.
        if (boat.CurrentState == WarBoat.State.Traveling)
        {
            steam.Play();
            Host.Audio.Play("boat-horn", SoundGroups.Effects, .6, position: voyage.Transform.Position);
            Host.Audio.Play($"cheer-{Chance.Range(1, 3)}", SoundGroups.Effects, .6, position: voyage.Transform.Position);
        }
    }

    protected override void FrameHook()
    {
        if (hopping >= 0)
        {
            hopTime += Host.Clock.DeltaF / HopSeconds;
            var part = Math.Clamp(hopTime, 0, 1);
            // A straight line plus a parabola: 4 * .5 * .5 * 1.5 lifts him 1.5 halfway, and both
            // ends add 0.
            seats[hopping].Transform.LocalPosition = Vector3.Lerp(hopFrom, places[hopping], part) + Vector3.UnitY * (4 * part * (1 - part) * HopHeight);
            if (hopTime >= 1)
                Land();
        }
        var aboard = Math.Min(boat.TroopsInside, seats.Length);
        if (shown == aboard)
            return;
        // Reached when the count changed without a hop, as when a boat empties: from 4 to 0, each
        // seat is hidden.
        for (var i = 0; i < seats.Length; i++)
            seats[i].Active = i < aboard;
        shown = aboard;
    }
}
