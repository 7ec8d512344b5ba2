using System.Numerics;
using Engine;
using Game;
using Window;

namespace Bench;

/// <summary>
/// What a player without a graphics card waits for when the view moves, as multiples of a still frame. Both are measured in turns,
/// so that a busy machine slows both.
/// </summary>
internal static class ViewLines
{
    private const int Drags = 10, FramesOfADrag = 40;

    [Line("drag_part", "x", Limit = 1.25)]
    private static double Drag() => HomeLines.Look(static window =>
        Measure.Median([.. Enumerable.Range(0, Drags).SelectMany(drag => DragAcross(window, drag)).Select(static frame => frame.Moving / frame.Still)]));

    /// <summary>The longest frame of a drag, as the median of ten.</summary>
    [Line("drag_longest_part", "x", Limit = 2.8)]
    private static double LongestOfADrag() => HomeLines.Look(static window => Measure.Median([.. Enumerable.Range(0, Drags).Select(drag =>
    {
        var frames = DragAcross(window, drag);
        return frames.Max(static frame => frame.Moving) / Measure.Median([.. frames.Select(static frame => frame.Still)]);
    })]));

    [Line("turn_part", "x", Limit = 2.3)]
    private static double Turn() => HomeLines.Look(static window =>
    {
        var view = Host.Scenes.Find<DragCameraController>()!;
        var parts = new double[40];
        for (var i = 0; i < parts.Length; i++)
        {
            // The first still frame draws what the next ones keep.
            HomeLines.Frame(window);
            var still = HomeLines.Frame(window);
            view.Object.Get<VirtualCamera>()!.lookAt!.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, .02f);
            parts[i] = HomeLines.Frame(window) / still;
        }
        return Measure.Median(parts);
    });

    /// <summary>Most of the way over the window and over the base, then back with the next one.</summary>
    private static List<(double Moving, double Still)> DragAcross(GameWindow window, int number)
    {
        var (from, step) = number % 2 == 0 ? (new Vector2(1000, 300), new Vector2(-18, 3)) : (new Vector2(280, 420), new Vector2(18, -3));
        var frames = new List<(double, double)>();
        Host.Input.Press(0, from);
        HomeLines.Frame(window);
        for (var i = 0; i < FramesOfADrag; i++)
        {
            Host.Input.Move(0, from += step);
            var moving = HomeLines.Frame(window);
            frames.Add((moving, HomeLines.Frame(window)));
        }
        Host.Input.Release(0, from);
        // The view glides on for a moment.
        for (var i = 0; i < 20; i++)
            HomeLines.Frame(window);
        return frames;
    }
}
