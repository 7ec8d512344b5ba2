using System.Numerics;
using Engine;
using Game;

namespace Content.ProvingGround;

/// <summary>Leads the view from place to place. It stays turned as the player left it, and a touch takes over.</summary>
public sealed class FieldGuide : Component
{
    // The signboard in front of a station is to be seen with it.
    private const float SecondsToStation = .7f, BoardDepth = 1.6f;

    [Needed] public DragCameraController view = null!;
    [Needed] public VirtualCamera lens = null!;

    private Vector3 from, to;
    private float fromSize, toSize, seconds, passed;

    private bool IsLeading => passed < seconds;

    /// <summary>Without a station, as much of the field as the window shows. The switchboard covers a part of it, so the middle is that of the rest.</summary>
    public void ShowStation(Station? station, float duration = SecondsToStation)
    {
        var screen = Host.Drawing.ScreenSize;
        var aspect = screen.X / screen.Y;
        var free = aspect > 1 ? new Vector2(.77f, 1) : new Vector2(1, .7f);
        var (width, smallest, largest) = station.Live is null ? (61f, 18f, 30f) : (16.6f, 7.6f, 40f);
        var size = Math.Clamp(width / (2 * aspect * free.X), smallest, largest);
        var aside = (Vector2.One - free) * size;
        var focus = lens.follow!;
        // The ground is seen at a slant, so a step up the window is a longer one away from the viewer.
        var shift = focus.Right * (aside.X * aspect) + focus.Forward * (aside.Y / -Vector3.Normalize(lens.offset).Z);
        Lead((station.Live is { } shown ? shown.Transform.Position - new Vector3(0, 0, BoardDepth) : Vector3.Zero) - shift, size, duration);
    }

    public void Lead(Vector3 place, float size, float duration)
    {
        (from, to, fromSize, toSize) = (lens.follow!.Position, place, lens.size, size);
        (seconds, passed) = (duration, 0);
        if (duration == 0)
            Stand(1);
    }

    protected override void FrameHook()
    {
        if (!IsLeading)
            return;
        if (view.InputEnabled && Host.Input.PrimaryDown)
        {
            seconds = 0;
            return;
        }
        passed += (float)Host.Clock.Delta;
        var part = Math.Min(passed / seconds, 1);
        Stand(part * part * (3 - 2 * part));
    }

    private void Stand(float part)
    {
        lens.follow!.Position = Vector3.Lerp(from, to, part);
        lens.size = fromSize + (toSize - fromSize) * part;
        view.SetZoomLevel(lens.size);
        view.ResetZoomDamping();
    }
}
