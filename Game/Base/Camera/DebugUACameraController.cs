/*
 * Moves the view for filming in two ways. Setting AreaId starts Ride, which resets the pairs,
 * shows the chosen area's camera with its cart at rest, waits delayTime and lets the cart go; End
 * switches the cameras off once the path is done. Setting FolllowActive starts Follow, which waits
 * for a tap on somebody and then draws camFollow after him. Both take their speed from
 * scrollSpeed.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Halvik;

namespace Game;

/// <summary>Flies the view through the base for films, or follows somebody who was tapped.</summary>
public class DebugUACameraController : ManagedBehaviour<IdleGameManager>
{
    private const uint People = 1u << 10;
    private const double HoldSeconds = .5;

    public float scrollSpeed = 5, delayTime = 3;
    public CamDollyPair[] dollyPairs = [];
    public Transform? camFollow;

    private InternalAreaId currentAreaID;
    private CamDollyPair? currentDollyPair;
    private Transform? currentCharacter;
    private bool followActive;

    public enum InternalAreaId
    {
        Area_Null = 0,
        Area_Excercise = 1,
        Area_Battlefield = 2,
        Area_CannonRange = 3,
        Area_HMGRange = 4,
        Area_Gas = 5,
        Area_Tanks = 6,
        Area_Snow = 7,
        Area_Grenade = 8,
        Area_SpecOps = 9,
    }

    /// <summary>A cart on its path with the camera that rides it.</summary>
    public class CamDollyPair : IRecord
    {
        public InternalAreaId internalAreaID;
        public PathCart? dolly;
        public SceneObject? cam;
    }

    public InternalAreaId AreaId
    {
        get => currentAreaID;
        set
        {
            currentAreaID = value;
            Run(Ride());
        }
    }

    public bool FolllowActive
    {
        get => followActive;
        set
        {
            // False ends both loops of Follow; true asks for a new tap, since the character is
            // forgotten.
            followActive = value;
            currentCharacter = null;
            if (value)
                Run(Follow());
        }
    }

    public float ScrollSpeed { get => scrollSpeed; set => scrollSpeed = value; }

    public bool Orthographic
    {
        // True means perspective, in the setter as well; without a main camera it reads false.
        get => Host.Drawing.Main.Live is { orthographic: false };
        set
        {
            Host.Scenes.Find<DragCameraController>().Live?.SetProjectionMode(value);
            if (Host.Drawing.Main.Live is { } camera)
                camera.orthographic = !value;
        }
    }

    private IEnumerator Ride()
    {
        ResetPairs();
        Begin(0);
        yield return (double)delayTime;
        Begin(scrollSpeed);
        yield return null;
    }

    private void Begin(float speed)
    {
        foreach (var pair in dollyPairs)
        {
            if (pair.internalAreaID != currentAreaID)
                continue;
            (pair.dolly!.position, pair.dolly.speed) = (0, speed);
            pair.cam!.Active = true;
            currentDollyPair = pair;
            // Speed 0 only shows the camera with its cart waiting at the start, so there is no end
            // to watch for yet.
            if (speed != 0)
                Run(End());
        }
    }

    private IEnumerator End()
    {
        while (currentDollyPair is { } pair && pair.dolly!.position < pair.dolly.path!.Length)
            yield return null;
        yield return HoldSeconds;
        ResetPairs();
    }

    private void ResetPairs()
    {
        foreach (var pair in dollyPairs)
        {
            (pair.dolly!.position, pair.dolly.speed) = (0, 0);
            pair.cam!.Active = false;
        }
    }

    private IEnumerator Follow()
    {
        while (followActive && currentCharacter.Live is null)
        {
            if (Host.Input.TouchSpan is [{ Phase: TouchPhase.Began } touch, ..] && Host.Drawing.Main.Live is { } camera
                && Host.Physics.Cast(camera.ToRay(touch.Position), out var hit, layers: People))
            {
                currentCharacter = hit.Object.Transform;
            }
            yield return null;
        }
        // Once the character is gone the routine ends, and FolllowActive must be set again to pick
        // another.
        while (followActive && currentCharacter.Live is { } character)
        {
            // The target lies at height 0, so camFollow is drawn to that level too.
            var way = character.Position with { Y = 0 } - camFollow!.Position;
            var step = Host.Clock.DeltaF * scrollSpeed;
            // Speed 5 in a frame of .02 seconds gives a step of .1. Within that distance it lands
            // on the target, which also keeps a zero vector from Normalize, where it would become
            // NaN.
            camFollow.Position += way.Length() <= step ? way : Vector3.Normalize(way) * step;
            yield return null;
        }
    }
}
