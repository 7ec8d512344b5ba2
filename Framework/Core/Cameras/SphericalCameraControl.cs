using System.Numerics;
using Engine;
using Halvik.Maths;

namespace Halvik.CameraManagement;

/// <summary>Owns a camera and moves it over a sphere round whatever it looks at.</summary>
public class SphericalCameraControl : HostBehaviour, ISphericalCameraControlProxy, IAnimatableCameraProxy
{
    private Camera mainCamera = null!;
    private Animator? animator;

    public Camera cameraComponent => mainCamera;
    public Vector3 cameraPosition => Transform.Position;
    public Quaternion cameraRotation => Transform.Rotation;
    public Angle cameraFieldOfView => Angle.FromDegrees(mainCamera.fieldOfView);
    public DepthTextureMode depthTextureMode { get => mainCamera.depthTextureMode; set => mainCamera.depthTextureMode = value; }

    public AnimatorController runtimeAnimatorController { set => Animator.controller = value; }

    private Animator Animator => animator.Live ?? throw new InvalidOperationException($"Call MarkAsAnimatable before animating the camera of '{Path}'.");

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Object.GetBelow<Camera>().Live is { } camera)
        {
            mainCamera = camera;
            animator = camera.Object.Get<Animator>();
        }
        else
        {
            mainCamera = HierarchyHelper.CreateGameObjectWithComponent<Camera>("main_camera", Object);
        }
    }

    public void MarkAsMain() => mainCamera.Object.Tag = Camera.MainTag;
    public void MarkAsAnimatable() => animator = mainCamera.Object.Add<Animator>();

    public void SetHDREnabled(bool enabled) => mainCamera.allowsHdr = enabled;
    public void SetMSAAEnabled(bool enabled) => mainCamera.allowsSmoothing = enabled;
    public void SetOcclusionCullingEnabled(bool enabled) => mainCamera.skipsHidden = enabled;

    public static Vector3 CalculatePositionOnSphere(Vector3 pivotPosition, Normal lookAtDirection, float sphereRadius) =>
        pivotPosition - lookAtDirection * sphereRadius;

    public void UpdateCamera(Vector3 pivotPosition, Normal lookAtDirection, float sphereRadius) =>
        UpdateCamera(CalculatePositionOnSphere(pivotPosition, lookAtDirection, sphereRadius), Angles.Towards(lookAtDirection, Vector3.UnitY));

    public void UpdateCamera(Vector3 pivotPosition, Normal lookAtDirection, float sphereRadius, Angle fieldOfview)
    {
        UpdateCamera(pivotPosition, lookAtDirection, sphereRadius);
        mainCamera.fieldOfView = fieldOfview.ToDegrees();
    }

    public void UpdateCamera(Vector3 position, Quaternion rotation)
    {
        Transform.Position = position;
        Transform.Rotation = rotation;
    }

    public void UpdateCamera(Vector3 position, Quaternion rotation, Angle fieldOfView)
    {
        UpdateCamera(position, rotation);
        mainCamera.fieldOfView = fieldOfView.ToDegrees();
    }

    public void CopyFromCamera(Camera otherCamera) =>
        UpdateCamera(otherCamera.Transform.Position, otherCamera.Transform.Rotation, Angle.FromDegrees(otherCamera.fieldOfView));

    /// <summary>From 0 to 1 across and up the camera's picture, and the distance before it.</summary>
    public Vector3 WorldToViewportPoint(Vector3 worldSpace)
    {
        var (point, area) = (mainCamera.ToScreen(worldSpace), mainCamera.PixelArea);
        return new((point.X - area.X) / area.Z, (point.Y - area.Y) / area.W, point.Z);
    }

    public Vector3 ViewportToWorldPoint(Vector3 viewportSpace)
    {
        var area = mainCamera.PixelArea;
        return mainCamera.ToWorld(new(area.X + viewportSpace.X * area.Z, area.Y + viewportSpace.Y * area.W, viewportSpace.Z));
    }

    public Vector3 WorldSpaceToScreenSpace(Vector3 worldSpace) => mainCamera.ToScreen(worldSpace);
    public Vector3 ScreenSpaceToWorldSpace(Vector3 screenSpace) => mainCamera.ToWorld(screenSpace);
    public Ray ScreenPointToRay(Vector2 screenSpace) => mainCamera.ToRay(screenSpace);

    public Vector3 WorldSpaceToLocalSpace(Vector3 vector) => mainCamera.Transform.ToLocal(vector);
    public Vector3 LocalSpaceToWorldSpace(Vector3 vector) => mainCamera.Transform.ToWorld(vector);
    public Normal WorldSpaceToLocalSpace(Normal normal) => new(mainCamera.Transform.DirectionToLocal(normal));
    public Normal LocalSpaceToWorldSpace(Normal normal) => new(mainCamera.Transform.DirectionToWorld(normal));

    public void SetAnimationTrigger(string id) => Animator.SetTrigger(id);
    public void SetAnimationValue(string id, bool value) => Animator.SetBool(id, value);
    public void SetAnimationValue(string id, float value) => Animator.SetFloat(id, value);
    public void SetAnimationValue(string id, int value) => Animator.SetInteger(id, value);
}
