using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a mesh at its object's place. Things that stand still are drawn once into the still layer, with sun shadows
/// and soft corners. Set <see cref="moves"/> for whatever moves: all of them share one draw call, however many they are.
/// </summary>
public sealed class MeshRenderer : Component, IListed
{
    public Mesh? mesh;
    /// <summary>Moves, turns or comes and goes often: vehicles, rotors, barriers, flags.</summary>
    public bool moves;
    public Colour tint = Colour.White;
    /// <summary>Without it a moving thing leaves no shadow on the ground.</summary>
    public bool casts = true;
    /// <summary>Where a moving thing's shadow falls: 0 on land, -0.42 on the sea.</summary>
    public float shadowHeight;
    /// <summary>A look of its own, which costs a draw call of its own. None for the world's ordinary light and colours.</summary>
    public Material? material;
    /// <summary>Among renderers with materials of their own, lower ones are drawn first.</summary>
    public int order;
    /// <summary>Which of the drawing's light maps shades it, -1 for none. Only those with a material of their own take one.</summary>
    public int lightMap = -1;
    /// <summary>Where it lies in the light map: scale across and up, then the shift.</summary>
    public Vector4 lightMapPlace = new(1, 1, 0, 0);

    int IListed.ListPlace { get; set; } = -1;
    internal MovingPieces.Slot? Slot;
    private SortingGroup? group;

    /// <summary>Seen by a camera in the last frame drawn. Kept for those that move or have a material of their own.</summary>
    public bool IsSeen { get; internal set; }

    /// <summary>Smallest and largest corner in the world.</summary>
    public (Vector3 Minimum, Vector3 Maximum) Bounds
    {
        get
        {
            if (mesh is null)
                return (Transform.Position, Transform.Position);
            ref readonly var matrix = ref Transform.Matrix;
            var centre = Vector3.Transform((mesh.Minimum + mesh.Maximum) / 2, matrix);
            var half = (mesh.Maximum - mesh.Minimum) / 2;
            var reach = Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13)) * half.X
                + Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23)) * half.Y
                + Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33)) * half.Z;
            return (centre - reach, centre + reach);
        }
    }

    internal bool Shows(Camera camera, in Sight sight)
    {
        if (mesh is null || !camera.Sees(Object))
            return false;
        var (minimum, maximum) = Bounds;
        return sight.Sees((minimum + maximum) / 2, (maximum - minimum).Length() / 2 + (moves && casts ? MathF.Max(0, maximum.Y - shadowHeight) : 0));
    }

    /// <summary>Lower ones are drawn first.</summary>
    public (int, int, int) DrawingPlace => group.Live is { } whole ? (whole.order, whole.Number, order) : (order, 0, 0);

    internal void FindGroup() => group = SortingGroup.Of(Object);

    protected override void EnableHook()
    {
        FindGroup();
        Host.Drawing.Add(this);
    }

    protected override void DisableHook() => Host.Drawing.Remove(this);
    protected override void ParentHook() => FindGroup();
}

/// <summary>A pool of lamplight on the ground, seen at dusk.</summary>
public sealed class LightArea : Component
{
    public float radius = 5.6f;

    protected override void EnableHook() => Host.Drawing.Add(this);
    protected override void DisableHook() => Host.Drawing.Remove(this);
}
