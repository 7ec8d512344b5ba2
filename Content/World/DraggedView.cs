using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The player moves the focus, within the limits; the camera stands behind it and looks down at 42 degrees.</summary>
public static class DraggedView
{
    /// <summary>The sizes are heights of what a wide window shows, at the start and when zoomed as close and as wide as it goes.</summary>
    public static SceneObject Build(At focusPlace, At limitsPlace, Vector3 limitsSize, float size, float closest, float widest, uint touchLayer = uint.MaxValue)
    {
        var focus = new SceneObject("Focus", focusPlace) { new SoundListener() };
        return new("View")
        {
            focus,
            new SceneObject("Limits", limitsPlace) { new BoxCollider { size = limitsSize }.As(out var limits) },
            new SceneObject("Virtual camera")
            {
                // One thing is followed and looked at, so that a reset of the zoom also turns the view home.
                new VirtualCamera { follow = focus.Transform, lookAt = focus.Transform, offset = SharedScene.BehindFocus, size = size, near = 1, far = SharedScene.Sight },
                new FollowZoom { damping = .12f, minimumFieldOfView = closest, maximumFieldOfView = widest }.As(out var zoom),
                new FitsWidth { zoom = zoom, widest = widest },
                new DragCameraController { touchLayer = touchLayer, limitCollider = limits },
            },
        };
    }

    /// <summary>For scenes that bring their own camera.</summary>
    public static SceneObject WithCamera(this SceneObject view)
    {
        view.Add(new SceneObject("Camera") { new Camera(), new CameraRig() }.Tagged(Camera.MainTag));
        return view;
    }

    /// <summary>A narrow window zooms out further, so that the whole base fits.</summary>
    private sealed class FitsWidth : Component
    {
        /// <summary>Half of the base from side to side.</summary>
        private const float Base = 72;

        [Needed] public FollowZoom zoom = null!;
        public float widest;

        private Vector2 screen;

        protected override void FrameHook()
        {
            if (screen == Host.Drawing.ScreenSize)
                return;
            screen = Host.Drawing.ScreenSize;
            zoom.maximumFieldOfView = MathF.Max(widest, Base * screen.Y / screen.X);
            zoom.width = MathF.Min(zoom.width, zoom.maximumFieldOfView);
        }
    }
}
