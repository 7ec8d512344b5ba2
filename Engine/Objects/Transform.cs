using System.Numerics;

namespace Engine;

/// <summary>Place, turn and size of an object below its parent and in the world. Every object has exactly one.</summary>
public class Transform : Component
{
    [Stored] private Vector3 localPosition;
    [Stored] private Quaternion localRotation = Quaternion.Identity;
    [Stored] private Vector3 localScale = Vector3.One;

    private Matrix4x4 world = Matrix4x4.Identity;
    private Quaternion worldRotation = Quaternion.Identity;

    // A dirty transform has only dirty descendants, so marking stops at the first dirty one.
    private bool dirty = true;

    /// <summary>Rises with every move in the world, also of an ancestor.</summary>
    public int Moves { get; private set; }

    public Vector3 LocalPosition
    {
        get
        {
            Arrange();
            return localPosition;
        }
        set
        {
            if (localPosition == value || !Finite(value))
                return;
            localPosition = value;
            LocalPositionWasSet();
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value || !Finite(value.X + value.Y + value.Z + value.W))
                return;
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value || !Finite(value))
                return;
            localScale = value;
            MarkMoved();
        }
    }

    public Vector3 LocalEulerAngles
    {
        get => Angles.Of(localRotation);
        set => LocalRotation = Angles.Turn(value);
    }

    /// <summary>From local points to points of the world.</summary>
    public ref readonly Matrix4x4 Matrix
    {
        get
        {
            if (dirty)
                Renew();
            return ref world;
        }
    }

    public Vector3 Position
    {
        get => Matrix.Translation;
        set => LocalPosition = Above is { } above ? above.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get
        {
            if (dirty)
                Renew();
            return worldRotation;
        }
        set => LocalRotation = Above is { } above ? Quaternion.Inverse(above.Rotation) * value : value;
    }

    public Vector3 EulerAngles
    {
        get => Angles.Of(Rotation);
        set => Rotation = Angles.Turn(value);
    }

    /// <summary>Size in the world. Exact as long as nothing above is both turned and stretched.</summary>
    public Vector3 Scale
    {
        get
        {
            var scale = localScale;
            for (var above = Above; above is not null; above = above.Above)
                scale *= above.localScale;
            return scale;
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, Matrix);
    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, Rotation);
    public Vector3 DirectionToLocal(Vector3 direction) => Vector3.Transform(direction, Quaternion.Inverse(Rotation));

    public Vector3 ToLocal(Vector3 point) =>
        // Most parents stand at the origin, and there a point stays exactly what it is.
        Matrix.IsIdentity ? point : Matrix4x4.Invert(Matrix, out var inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    public void LookAt(Vector3 point, Vector3? up = null) => Rotation = Angles.Towards(point - Position, up);

    /// <summary>The transform of the parent object.</summary>
    internal Transform? Above;

    internal void Place(in At place)
    {
        LocalPosition = place.Position;
        LocalRotation = place.Rotation;
        LocalScale = place.Scale;
    }

    /// <summary>For transforms that derive their local position from something else, such as anchors.</summary>
    protected virtual void Arrange()
    {
    }

    /// <summary>Somebody wrote the local position directly.</summary>
    protected virtual void LocalPositionWasSet()
    {
    }

    /// <summary>The object has got another parent.</summary>
    protected internal virtual void ParentWasSet()
    {
    }

    /// <summary>Sets the local position from within <see cref="Arrange"/>, without marking anything.</summary>
    protected void ArrangeAt(Vector3 position) => localPosition = position;

    protected internal void MarkMoved()
    {
        Moves++;
        if (dirty)
            return;
        dirty = true;
        if (Owner is { } owner)
        {
            foreach (var child in owner.ChildList)
                child.Transform.MarkMoved();
        }
    }

    private void Renew()
    {
        Arrange();
        var local = Matrix4x4.CreateFromQuaternion(localRotation);
        local.M11 *= localScale.X;
        local.M12 *= localScale.X;
        local.M13 *= localScale.X;
        local.M21 *= localScale.Y;
        local.M22 *= localScale.Y;
        local.M23 *= localScale.Y;
        local.M31 *= localScale.Z;
        local.M32 *= localScale.Z;
        local.M33 *= localScale.Z;
        local.M41 = localPosition.X;
        local.M42 = localPosition.Y;
        local.M43 = localPosition.Z;
        if (Above is { } above)
        {
            if (above.dirty)
                above.Renew();
            world = local * above.world;
            worldRotation = above.worldRotation * localRotation;
        }
        else
        {
            world = local;
            worldRotation = localRotation;
        }
        dirty = false;
    }

    private bool Finite(Vector3 value) => Finite(value.X + value.Y + value.Z);

    private bool Finite(float value)
    {
        if (float.IsFinite(value))
            return true;
        Host.Log.Once($"A place, turn or size that is not finite was written to '{Owner?.Path}' and ignored.");
        return false;
    }
}
