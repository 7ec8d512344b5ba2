using System.Collections;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Turns fingers into motion of the view over the base: one drags the ground, two zoom and turn, and other code can
/// pan to something or follow it. It moves only the focus point and the zoom; the camera rig places the real camera.
/// </summary>
public sealed class DragCameraController : Component
{
    private const float ReleaseOfTurn = .01f;
    private const float SlowestTurn = .001f;
    private const float SlowestTurnThatCounts = .005f;
    private const float CloseWidth = 15;
    private const float HomeWidth = 35;
    private const float HomeYaw = 45;

    /// <summary>What a step of the wheel changes of the width, near and far.</summary>
    private const float WheelPart = .1f;

    /// <summary>The decays were tuned at this rate. They feel the same at any other.</summary>
    private const float TunedFrames = 30;

    /// <summary>Drags by the ground under the finger; otherwise by the finger's way over the screen.</summary>
    public bool useRaycasting = true;

    /// <summary>Layers that drag rays may hit.</summary>
    public uint touchLayer = uint.MaxValue;

    public float minZoomtouchScale = 48;
    public float maxZoomtouchScale = 15;
    public float pinchSensitivity = 40;

    /// <summary>The longest step within one frame: of a quick flick in a slow frame, no more than this counts.</summary>
    public float maxDistance = 10;

    public float inertia = .8f;
    public BoxCollider? limitCollider;
    public float rotateInertia = .8f;

    /// <summary>Degrees a pixel.</summary>
    public float rotateSensitivity = .5f;

    public float projectMinFOV = 25;
    public float projectMaxFOV = 65;
    public float orthoMinFOV = 4;
    public float orthoMaxFOV = 40;

    /// <summary>While set, the focus point stays with it.</summary>
    public Transform? followOverride;

    private readonly Touch[] touches = new Touch[InputState.FingerLimit];
    private readonly Vector2[] turnFrom = new Vector2[InputState.FingerLimit];
    private (int First, int Second) pair = (-1, -1);
    private int activeTouches, dragging = -1;

    /// <summary>What the player zooms at, in pixels. Without it the view zooms about its middle.</summary>
    private Vector2? zoomedAt;
    private bool active, inputEnabled = true, isPanned, userRotating, viewHasTurned;
    private float lastPinch, rotateReleaseVelocity, initialZoomDamping, minimumYMovementRotateThreshold;
    private Vector3 releaseVelocity;

    private Camera? mainCamera;
    private CameraRig? brain;
    private VirtualCamera? virtualCamera;
    private FollowZoom? zoom;
    private Transform? mainFollow, focusPoint, followNext;
    private Routine? pan;

    /// <summary>Raised once in each frame in which the view turned, when the camera already stands in its new place.</summary>
    public event Action? RefreshProgressTimers;

    public bool InputEnabled
    {
        get => inputEnabled && !isPanned;
        set
        {
            if (inputEnabled == value)
                return;
            inputEnabled = value;
            // A finger that was moving must not drive the view on.
            if (!value)
                ForgetTouches();
        }
    }

    public bool RotateEnabled { get; set; } = true;

    public Vector3 FollowPosition => focusPoint.Live?.Position ?? Transform.Position;

    public bool ZoomedClose => zoom != null && zoom.width < CloseWidth;

    public bool IsAtUsualDistance => zoom != null && zoom.width == HomeWidth;

    public bool IsPanning => pan is { IsOver: false };

    public Vector3 WorldToScreenPoint(Vector3 worldPosition) => mainCamera.Live?.ToScreen(worldPosition) ?? default;

    public bool PointOnScreen(Vector3 point)
    {
        if (mainCamera == null)
            return false;
        var place = mainCamera.ToScreen(point);
        var area = mainCamera.PixelArea;
        return place.X >= area.X && place.X < area.X + area.Z && place.Y >= area.Y && place.Y < area.Y + area.W;
    }

    public void SetExperimentValues(float maxFov, float nearClip, float farClip, Vector3 followOffset, Vector3 followDamping)
    {
        if (zoom != null)
            zoom.maximumFieldOfView = maxFov;
        if (virtualCamera == null)
            return;
        virtualCamera.near = nearClip;
        virtualCamera.far = farClip;
        virtualCamera.offset = followOffset;
        virtualCamera.damping = followDamping;
    }

    public void ResetZoomLevel()
    {
        zoomedAt = null;
        if (zoom != null)
            zoom.width = HomeWidth;
        if (mainFollow == null)
            return;
        mainFollow.Rotation = Angles.Turn(0, HomeYaw);
        viewHasTurned = true;
    }

    public void SetZoomLevel(float zoomLevel)
    {
        if (zoom == null)
            return;
        zoomedAt = null;
        zoom.width = zoomLevel;
        zoom.damping = 5;
    }

    public void ResetZoomDamping()
    {
        if (zoom != null)
            zoom.damping = initialZoomDamping;
    }

    /// <param name="overwrite">Changes nothing; callers pass it.</param>
    public void FollowTransform(Transform? newFollow, bool overwrite = false) => (followOverride, followNext) = (newFollow, null);

    /// <summary>Pans there first. Ignored while another pan runs.</summary>
    public void FollowTransform(Transform newFollow, float duration, bool overwrite = false) => StartPan(newFollow, duration, newFollow, null);

    /// <summary>Ignored while another pan runs, and then never calls back.</summary>
    public void PanToTarget(Transform target, float duration, Action? onComplete = null) => StartPan(target, duration, null, onComplete);

    /// <summary>Includes the target of a running pan.</summary>
    public void StopFollowing() => (followOverride, followNext) = (null, null);

    public void SetProjectionMode(bool projection)
    {
        if (zoom == null)
            return;
        zoom.minimumFieldOfView = projection ? projectMinFOV : orthoMinFOV;
        zoom.maximumFieldOfView = projection ? projectMaxFOV : orthoMaxFOV;
    }

    protected override void StartHook()
    {
        virtualCamera = Object.Get<VirtualCamera>();
        zoom = Object.Get<FollowZoom>();
        if (virtualCamera == null)
            throw new InvalidOperationException($"'{Path}' moves a virtual camera. Place one on the same object.");
        mainFollow = virtualCamera.follow;
        focusPoint = virtualCamera.lookAt;
        if (zoom != null)
        {
            zoom.width = virtualCamera.size;
            initialZoomDamping = zoom.damping;
        }
        minimumYMovementRotateThreshold = .05f * Host.Drawing.ScreenSize.X;
        ForgetTouches();
        FindMainCamera();
    }

    /// <summary>It may live in a scene that loads after this one.</summary>
    private void FindMainCamera()
    {
        mainCamera = Host.Drawing.Main;
        brain = mainCamera.Live?.Object.Get<CameraRig>();
        if (brain != null)
            brain.HasPlaced += TellOfTurn;
    }

    protected override void DestroyHook()
    {
        if (brain != null)
            brain.HasPlaced -= TellOfTurn;
    }

    private void TellOfTurn()
    {
        if (!viewHasTurned)
            return;
        viewHasTurned = false;
        RefreshProgressTimers?.Invoke();
    }

    protected override void FrameHook()
    {
        if (brain == null)
            FindMainCamera();
        if (brain == null || focusPoint == null || virtualCamera == null || brain.Active != virtualCamera && Host.Cameras.Active != virtualCamera)
            return;
        if (InputEnabled)
            ReadTouches();
        if (RotateEnabled)
            Turn();
        if (activeTouches != 1)
            dragging = -1;

        // Who was followed and is gone leaves the view where it stands.
        if (followOverride.Live is { } followed)
        {
            focusPoint.Position = followed.Position;
        }
        else
        {
            followOverride = null;
            if (!userRotating)
            {
                if (activeTouches == 1)
                    Drag();
                else
                    Glide();
            }
            KeepWithinLimits();
        }

        if (zoom == null)
            return;
        Pinch();
        if (mainCamera.Live is { orthographic: true } camera)
            Zoom(camera, (zoom.width - virtualCamera.size) * Math.Clamp((float)Host.Clock.UnscaledDelta / MathF.Max(zoom.damping, .001f), 0, 1));
    }

    /// <summary>Moves the focus so that the ground below the player's fingers, or below the pointer, stays there.</summary>
    private void Zoom(Camera camera, float growth)
    {
        virtualCamera!.size += growth;
        if (zoomedAt is not { } pixel || followOverride.Live is not null || IsPanning)
            return;
        var part = camera.PixelArea;
        var aside = (pixel - new Vector2(part.X, part.Y)) / new Vector2(MathF.Max(part.Z, 1), MathF.Max(part.W, 1)) * 2 - Vector2.One;
        Vector3 ahead = camera.Transform.Forward, way = camera.Transform.Right * (aside.X * camera.Aspect * -growth) + camera.Transform.Up * (aside.Y * -growth);
        // Along the view onto the ground. Who looks at the horizon has none below the pointer.
        if (ahead.Y > -.1f)
            return;
        focusPoint!.Position += way - ahead * (way.Y / ahead.Y);
        KeepWithinLimits();
    }

    private void ForgetTouches()
    {
        for (var finger = 0; finger < touches.Length; finger++)
            touches[finger] = new Touch(finger, TouchPhase.Cancelled, default, default, 0);
        activeTouches = 0;
        active = false;
        pair = (-1, -1);
    }

    private void ReadTouches()
    {
        var reported = Host.Input.TouchSpan;
        if (reported.Length == 0)
        {
            // Every touch ends properly, but a slot must not outlive its finger if one ever vanishes.
            if (active || activeTouches > 0)
                ForgetTouches();
            return;
        }
        activeTouches = 0;
        foreach (var touch in reported)
        {
            if (touch.Finger >= touches.Length)
                continue;
            var begins = touch.Phase == TouchPhase.Began && (active || touch.ForWorld || !Host.Events.IsOverInterface(touch.Finger));
            if (begins || (active && touch.Phase is TouchPhase.Moved or TouchPhase.Stationary))
            {
                if (begins && activeTouches == 0)
                    releaseVelocity = default;
                activeTouches++;
                active = true;
            }
            touches[touch.Finger] = touch;
        }
        MeasurePairAnew();
        if (activeTouches == 0)
            active = false;
    }

    /// <summary>Two other fingers than before start from where they are: neither zoom nor turn may jump by the way between the old pair and the new.</summary>
    private void MeasurePairAnew()
    {
        var before = pair;
        pair = FindPair(out var a, out var b) ? (a, b) : (-1, -1);
        if (pair.First < 0 || pair == before && touches[a].Phase != TouchPhase.Began && touches[b].Phase != TouchPhase.Began)
            return;
        lastPinch = Vector2.Distance(touches[a].Position, touches[b].Position);
        turnFrom[a] = touches[a].Position;
        turnFrom[b] = touches[b].Position;
    }

    /// <summary>The two lowest fingers that are down.</summary>
    private bool FindPair(out int first, out int second)
    {
        first = second = -1;
        if (activeTouches < 2)
            return false;
        for (var finger = 0; finger < touches.Length; finger++)
        {
            if (!touches[finger].IsDown)
                continue;
            if (first < 0)
            {
                first = finger;
                continue;
            }
            second = finger;
            return true;
        }
        return false;
    }

    /// <summary>Pixels that both fingers went sideways together.</summary>
    private float TurnOfFingers()
    {
        if (!FindPair(out var a, out var b))
            return 0;
        var wayA = touches[a].Position - turnFrom[a];
        var wayB = touches[b].Position - turnFrom[b];
        turnFrom[a] = touches[a].Position;
        turnFrom[b] = touches[b].Position;
        if (wayA.X * wayB.X <= 0 || MathF.Abs(wayA.Y) > minimumYMovementRotateThreshold && MathF.Abs(wayB.Y) > minimumYMovementRotateThreshold)
            return 0;
        return MathF.Abs(wayB.X) < MathF.Abs(wayA.X) ? wayB.X : wayA.X;
    }

    private void Turn()
    {
        var degrees = TurnOfFingers() * rotateSensitivity;
        userRotating = false;
        var seconds = (float)Host.Clock.UnscaledDelta;
        if (degrees != 0)
        {
            userRotating = true;
            TurnView(degrees);
            rotateReleaseVelocity = seconds > 0 ? degrees * ReleaseOfTurn / seconds : 0;
        }
        else if (MathF.Abs(rotateReleaseVelocity) > SlowestTurn)
        {
            userRotating = MathF.Abs(rotateReleaseVelocity) > SlowestTurnThatCounts;
            TurnView(rotateReleaseVelocity * Decay(ref rotateReleaseVelocity, rotateInertia, seconds));
        }
    }

    private void TurnView(float degrees)
    {
        var angles = focusPoint!.EulerAngles;
        focusPoint.EulerAngles = angles with { Y = angles.Y + degrees };
        viewHasTurned = true;
    }

    /// <summary>Lets a velocity decay as it would in frames of a thirtieth, and says how many such frames of the old velocity it travelled.</summary>
    private static float Decay(ref float velocity, float keep, float seconds)
    {
        var frames = seconds * TunedFrames;
        var left = MathF.Pow(Math.Clamp(keep, 0, 1), frames);
        var way = keep is < 1 and > 0 ? (1 - left) / (1 - keep) : frames;
        velocity *= left;
        return way;
    }

    private void Drag()
    {
        Vector2 position = default, movement = default;
        var finger = -1;
        foreach (var touch in touches)
        {
            if (touch.IsDown)
                (position, finger) = (position + touch.Position, touch.Finger);
            if (touch.Phase == TouchPhase.Moved)
                movement += touch.Movement;
        }
        var isOther = finger != dragging;
        dragging = finger;
        if (movement == default || mainCamera == null)
            return;
        Vector3 way;
        if (useRaycasting)
        {
            if (!Host.Physics.Cast(mainCamera.ToRay(position), out var here, layers: touchLayer) || !Host.Physics.Cast(mainCamera.ToRay(position - movement), out var before, layers: touchLayer))
                return;
            way = before.Point - here.Point;
        }
        else
        {
            if (zoom == null)
                return;
            var range = zoom.maximumFieldOfView - zoom.minimumFieldOfView;
            var t = range > 0 ? Math.Clamp((zoom.width - zoom.minimumFieldOfView) / range, 0, 1) : 0;
            var scale = (maxZoomtouchScale + (minZoomtouchScale - maxZoomtouchScale) * t) / Host.Drawing.ScreenSize.X;
            way = focusPoint!.DirectionToWorld(new Vector3(-movement.X * scale, 0, -movement.Y * scale / mainCamera.Aspect));
        }
        if (way.Length() > maxDistance)
        {
            // Another finger has taken over, far from the last one: the view would jump.
            if (isOther)
                return;
            way *= maxDistance / way.Length();
        }
        focusPoint!.Position += way;
        var seconds = (float)Host.Clock.Delta;
        releaseVelocity = seconds > 0 ? way / seconds : default;
    }

    private void Glide()
    {
        if (releaseVelocity == default)
            return;
        var left = 1f;
        var way = Decay(ref left, inertia, (float)Host.Clock.Delta);
        focusPoint!.Position += releaseVelocity * (way / TunedFrames);
        releaseVelocity *= left;
        // Slower than a hair's breadth is standing still.
        if (releaseVelocity.LengthSquared() < 1e-8f)
            releaseVelocity = default;
    }

    private void KeepWithinLimits()
    {
        if (limitCollider == null)
            return;
        var box = limitCollider.Transform;
        var centre = limitCollider.Bounds.Centre;
        Vector3 right = box.Right, ahead = box.Forward, away = focusPoint!.Position - centre;
        var half = limitCollider.size / 2;
        focusPoint.Position = centre + right * Math.Clamp(Vector3.Dot(away, right), -half.X, half.X) + ahead * Math.Clamp(Vector3.Dot(away, ahead), -half.Z, half.Z);
    }

    private void Pinch()
    {
        Host.Input.WheelSpread = WheelPart * zoom!.width / MathF.Max(pinchSensitivity, 1);
        if (!FindPair(out var a, out var b))
            return;
        var distance = Vector2.Distance(touches[a].Position, touches[b].Position);
        var change = (lastPinch - distance) * pinchSensitivity / Host.Drawing.ScreenSize.X;
        lastPinch = distance;
        if (change == 0)
            return;
        zoom!.width = Math.Clamp(zoom.width + change, zoom.minimumFieldOfView, zoom.maximumFieldOfView);
        // The wheel's fingers stay where it began to turn; the pointer may have moved on.
        zoomedAt = touches[a].ForWorld ? Host.Input.MousePosition : (touches[a].Position + touches[b].Position) / 2;
    }

    private void StartPan(Transform target, float duration, Transform? thenFollow, Action? onComplete)
    {
        if (IsPanning || focusPoint == null)
            return;
        // Set first: a pan without duration ends within Run, and its callback may start the next one.
        followNext = thenFollow;
        var started = Run(Pan(target, duration, onComplete));
        if (!started.IsOver)
            pan = started;
    }

    private IEnumerator Pan(Transform target, float duration, Action? onComplete)
    {
        var start = focusPoint!.Position;
        // Apart from the input's own switch, which others may change during the pan.
        isPanned = true;
        ForgetTouches();
        releaseVelocity = default;
        for (var elapsed = 0f; duration > 0 && elapsed <= duration && target != null; elapsed += (float)Host.Clock.UnscaledDelta)
        {
            var part = elapsed / duration;
            focusPoint.Position = Vector3.Lerp(start, target.Position, part * part * (3 - 2 * part));
            var turn = part < .5f ? 4 * part * part * part : (2 * part - 2) * (2 * part - 2) * (part - 1) + 1;
            var frames = (float)Host.Clock.UnscaledDelta * TunedFrames;
            TurnHome(1 - MathF.Pow(1 - Math.Clamp(turn, 0, 1), frames));
            yield return Wait.EndOfFrame;
        }
        if (target != null)
        {
            focusPoint.Position = target.Position;
            TurnHome(1);
            if (followNext != null)
                followOverride = followNext;
        }
        isPanned = false;
        pan = null;
        onComplete?.Invoke();
    }

    private void TurnHome(float part)
    {
        var turn = Angles.Difference(focusPoint!.EulerAngles.Y, HomeYaw) * part;
        if (turn != 0)
            TurnView(turn);
    }
}
