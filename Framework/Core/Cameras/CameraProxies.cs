using System.Numerics;
using Engine;
using Halvik.Maths;
using Halvik.Pattern;

namespace Halvik.CameraManagement;

/// <summary>What a controller may ask of a camera.</summary>
public interface ICameraProxy : IProxy
{
    Camera cameraComponent { get; }
    Vector3 cameraPosition { get; }
    Quaternion cameraRotation { get; }
    Angle cameraFieldOfView { get; }
    void CopyFromCamera(Camera otherCamera);
    Vector3 WorldToViewportPoint(Vector3 worldSpace);
    Vector3 ViewportToWorldPoint(Vector3 viewportSpace);
    Vector3 WorldSpaceToLocalSpace(Vector3 vector);
    Vector3 LocalSpaceToWorldSpace(Vector3 vector);
    Vector3 WorldSpaceToScreenSpace(Vector3 worldSpace);
    Vector3 ScreenSpaceToWorldSpace(Vector3 screenSpace);
    Normal WorldSpaceToLocalSpace(Normal normal);
    Normal LocalSpaceToWorldSpace(Normal normal);
    Ray ScreenPointToRay(Vector2 screenSpace);
}

public interface ICameraControlProxy : ICameraProxy
{
    void UpdateCamera(Vector3 position, Quaternion rotation);
    void UpdateCamera(Vector3 position, Quaternion rotation, Angle fieldOfView);
}

public interface ISphericalCameraControlProxy : ICameraControlProxy
{
    void UpdateCamera(Vector3 pivotPosition, Normal lookAtDirection, float sphereRadius);
    void UpdateCamera(Vector3 pivotPosition, Normal lookAtDirection, float sphereRadius, Angle fieldOfview);
}

public interface IAnimatableCameraProxy : IProxy
{
    AnimatorController runtimeAnimatorController { set; }
    void SetAnimationTrigger(string id);
    void SetAnimationValue(string id, bool value);
    void SetAnimationValue(string id, float value);
    void SetAnimationValue(string id, int value);
}
