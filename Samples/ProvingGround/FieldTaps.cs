using System.Numerics;
using Engine;
using Game;

namespace Content.ProvingGround;

/// <summary>Tells stations of taps on them, and moves the view to whichever is tapped. A drag is no tap.</summary>
public sealed class FieldTaps : Component
{
    private const float LongestWay = 10;
    private const double PanSeconds = .6;
    private static readonly Vector2 pitch = new(8, 6);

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
        var station = hit.Object.GetAbove<Station>().Live ?? StationAt(hit.Point);
        if (station.Live is not { } tapped)
            return;
        if (board.Open == tapped)
            tapped.IsTapped(hit.Object, hit.Point);
        else
            Visit(tapped);
    }

    public void Visit(Station station)
    {
        board.Show(station);
        Host.Scenes.Find<DragCameraController>().Live?.PanToTarget(station.Object.Transform, (float)PanSeconds);
    }

    private Station? StationAt(Vector3 point) => board.Stations.FirstOrDefault(one => Covers(one, point));

    private static bool Covers(Station station, Vector3 point)
    {
        var away = Vector3.Abs(point - station.Transform.Position);
        return away.X < pitch.X && away.Z < pitch.Y;
    }
}
