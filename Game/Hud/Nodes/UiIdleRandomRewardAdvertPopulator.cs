using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>Marks the bubble of an offer that drifts over the screen.</summary>
public class UiDataStorageNodeIdleRandomRewardAdvert : UiDataStorageNode;

/// <summary>
/// Lets its box drift over the box above it. It enters from the corner farthest from the player's finger, goes round five places,
/// rests a while at each, and leaves through a corner again.
/// </summary>
public class UiIdleRandomRewardAdvertPopulator : UiPopulator
{
    private const int Places = 5, Draws = 100;
    private const float Near = .2f, Arrived = .01f;

    [NullPrefabSerialisation, Needed] public UiDataStorageNodeIdleRandomRewardAdvert? randomRewardAdvertData;
    public float waitTimeMinimum = 2.5f, waitTimeMaximum = 5;

    // Ways and speeds are in parts of the shorter side that it moves in.
    public float minimumSpeed = .05f, maximumSpeed = 1, acceleration = .15f, deceleration = .3f;

    /// <summary>Kept free at the edges, and the way outside where it comes from.</summary>
    public float inset = .1f;

    /// <summary>How much of a wrong heading is left after a second.</summary>
    public float headingSmoothing = .2f;

    private Canvas? canvas;
    private Vector2[] pointList = [];
    private Vector2 heading;
    private int targetPoint;
    private float waitTimer, speed, scale;
    private bool isLeaving;

    public override UiDataStorageNode? Node => randomRewardAdvertData;

    private BoxTransform Place => (BoxTransform)Transform;
    private BoxTransform Sea => Place.ParentBox!;

    /// <summary>Just outside, where the finger is not.</summary>
    public Vector2 StartCorner
    {
        get
        {
            var pointer = Host.Input.PrimaryPosition;
            var corner = Sea.GetScreenCorners(canvas).MaxBy(corner => Vector2.DistanceSquared(corner, pointer));
            return corner + Direction(corner - Sea.GetScreenRectangle(canvas).Centre) * scale * inset;
        }
    }

    public override void Register(UiDataStorageNode node) => randomRewardAdvertData = (UiDataStorageNodeIdleRandomRewardAdvert)node;

    public void Show()
    {
        if (isLeaving)
            Trigger();
        else
            Object.Active = true;
    }

    /// <summary>Flies out of the picture first.</summary>
    public void Hide()
    {
        if (!ActiveAndEnabled)
        {
            Object.Active = false;
            return;
        }
        isLeaving = true;
        pointList = [StartCorner];
        (targetPoint, waitTimer) = (0, 0);
    }

    /// <summary>Enters anew.</summary>
    public void Trigger()
    {
        var area = Sea.GetScreenRectangle(canvas);
        scale = MathF.Min(area.Width, area.Height);
        var start = StartCorner;
        MoveTo(start);
        GenerateRandomPoints(area, Places, start);
        heading = Direction(area.Centre - start);
        (targetPoint, waitTimer, isLeaving) = (0, 0, false);
    }

    public void GenerateRandomPoints(RectArea screenRectangle, int count, Vector2 previousPoint)
    {
        var margin = new Vector2(inset * scale);
        var (from, to) = (screenRectangle.Minimum + margin, screenRectangle.Maximum - margin);
        pointList = new Vector2[count];
        for (var i = 0; i < count; i++)
        {
            // Drawn again while it lies too close to the last place.
            for (var draw = 0; draw < Draws && (draw == 0 || Vector2.Distance(pointList[i], previousPoint) <= scale / 2); draw++)
                pointList[i] = new(Chance.Look(from.X, to.X), Chance.Look(from.Y, to.Y));
            previousPoint = pointList[i];
        }
    }

    public override void Refresh()
    {
        var place = Place.GetScreenPosition(canvas, new(.5f));
        var way = pointList[targetPoint] - place;
        var distance = way.Length() / scale;
        if (distance < Arrived)
        {
            if (isLeaving)
            {
                Object.Active = false;
                return;
            }
            waitTimer = Chance.Look(waitTimeMinimum, waitTimeMaximum);
            targetPoint = (targetPoint + 1) % pointList.Length;
        }
        if (waitTimer > 0)
        {
            waitTimer -= PassedTime;
            return;
        }
        var brakes = speed / deceleration > distance / speed;
        speed = Math.Clamp(speed + (brakes ? -deceleration : acceleration) * PassedTime, minimumSpeed, maximumSpeed);
        MoveTo(place + heading * scale * speed * PassedTime);
        // The closer it is, the faster it turns: else it would circle round the place for ever.
        var turned = 1 - MathF.Pow(headingSmoothing, PassedTime * MathF.Max(1, Near / distance));
        heading = Direction(Vector2.Lerp(heading, Direction(way), turned));
    }

    protected override bool Setup() => randomRewardAdvertData != null;

    protected override void OnCreated()
    {
        base.OnCreated();
        canvas = Canvas.Of(Object);
    }

    protected override void OnEnabled()
    {
        Trigger();
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        // Closed with its panel while flying away, it must not reappear with it.
        if (isLeaving)
            Object.Active = false;
        isLeaving = false;
        base.OnDisabled();
    }

    private void MoveTo(Vector2 place) => Place.SetScreenPosition(canvas, place, RectTransformExtensions.Alignment.Centre);

    private static Vector2 Direction(Vector2 way) => way.Length() > .00001f ? Vector2.Normalize(way) : default;
}
