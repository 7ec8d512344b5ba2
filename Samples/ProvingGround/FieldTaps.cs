/*
 * Turns a press and its release into a tap: the press notes where it began and whether it was over
 * the interface, and the release casts a ray into the field. A toy that is hit wobbles, whichever
 * station it belongs to. The tap then goes to the open station if that owns it or hears all taps,
 * and otherwise opens the station it fell on.
 */
using System.Numerics;
using Engine;

namespace Content.ProvingGround;

/// <summary>Passes taps on to the open station, and opens another one that is tapped. A drag is no tap.</summary>
public sealed class FieldTaps : Component
{
    private const float LongestWay = 10;
    /// <summary>
    /// Half of a station's plot, which is thus 16 by 18.4; a point exactly 8 or 9.2 away is already
    /// outside.
    /// </summary>
    private static readonly Vector2 pitch = new(8, 9.2f);

    [Needed] public Switchboard board = null!;

    private Vector2 start;
    private bool onField;

    protected override void FrameHook()
    {
        var input = Host.Input;
        if (input.PrimaryDown)
            (start, onField) = (input.PrimaryPosition, !Host.Events.IsOverInterface());
        if (!input.PrimaryUp || !onField || Vector2.Distance(start, input.PrimaryPosition) > LongestWay || Host.Drawing.Main.Live is not { } camera)
            return;
        if (!Host.Physics.Cast(camera.ToRay(input.PrimaryPosition), out var hit))
            return;
        if (hit.Object.Get<Toy>().Live is { } toy)
            toy.Wobble();
        // A thing with no station above it, such as bare ground, falls to the first station whose
        // plot holds the point.
        var station = hit.Object.GetAbove<Station>().Live ?? StationAt(hit.Point);
        if (board.Open.Live is { } open && (open == station || open.HearsAllTaps))
            open.IsTapped(hit.Object, hit.Point);
        else if (station.Live is { } tapped)
            board.Show(tapped);
    }

    private Station? StationAt(Vector3 point) => board.stations.FirstOrDefault(one => Covers(one, point));

    private static bool Covers(Station station, Vector3 point)
    {
        var away = Vector3.Abs(point - station.Transform.Position);
        return away.X < pitch.X && away.Z < pitch.Y;
    }
}
