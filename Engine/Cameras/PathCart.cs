namespace Engine;

/// <summary>Rides its object along a path.</summary>
public sealed class PathCart : Component
{
    [Needed] public WaypointPath? path;

    /// <summary>Units a second; negative rides back.</summary>
    public float speed;

    /// <summary>Distance from the path's start.</summary>
    public float position;

    public bool turnsObject = true;

    private float placedAt;

    protected override void EnableHook() => Place();

    protected override void FrameHook()
    {
        // While it rests, others may move the object.
        if (path == null || speed == 0 && position == placedAt)
            return;
        var next = path.OnPath(position + speed * (float)Host.Clock.Delta);
        if (!float.IsFinite(next))
            return;
        position = next;
        Place();
    }

    /// <summary>Puts the object where <see cref="position"/> says, without waiting for the frame.</summary>
    public void Place()
    {
        if (path == null)
            return;
        placedAt = position;
        Transform.Position = path.PlaceAt(position);
        if (turnsObject)
            Transform.Rotation = path.TurnAt(position);
    }
}
