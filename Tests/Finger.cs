using System.Numerics;
using Halvik.Ui;

namespace Tests;

/// <summary>The player's finger, and the key that leads back. For how many frames they stay down is what some tests are about.</summary>
internal static class Finger
{
    public static void Tap(Component part, int down = 1, int after = 1) => Tap(part.OnScreen().Centre, down, after);

    public static void Tap(Vector2 place, int down = 1, int after = 1)
    {
        Hold(place, down);
        Lift(place, after);
    }

    /// <summary>Stays down until it is lifted.</summary>
    public static void Hold(Vector2 place, int frames = 1)
    {
        Host.Input.Press(0, place);
        Pass(frames);
    }

    /// <summary>Slides to another place and stays down there.</summary>
    public static void Drag(Vector2 from, Vector2 to, int frames)
    {
        Hold(from);
        for (var i = 1; i <= frames; i++)
        {
            Host.Input.Move(0, Vector2.Lerp(from, to, i / (float)frames));
            Pass(1);
        }
    }

    public static void Lift(Vector2 place, int after = 1)
    {
        Host.Input.Release(0, place);
        Pass(after);
    }

    public static void Escape(int down = 2, int after = 30)
    {
        Host.Input.Key(InputKey.Escape, true);
        Pass(down);
        Host.Input.Key(InputKey.Escape, false);
        Pass(after);
    }

    private static void Pass(int frames)
    {
        for (var i = 0; i < frames; i++)
            Host.Step(1 / 30.0);
    }
}
