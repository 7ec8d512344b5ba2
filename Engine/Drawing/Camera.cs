using System.Numerics;

namespace Engine;

public enum CameraClear { Colour, DepthOnly, Nothing }

[Flags]
public enum DepthTextureMode { None = 0, Depth = 1, DepthNormals = 2, MotionVectors = 4 }

/// <summary>Looks along its forward axis. Screen pixels count from the lower left corner.</summary>
public class Camera : Component
{
    public const string MainTag = "MainCamera";

    public bool orthographic = true;
    /// <summary>Half the visible height, in units of the world.</summary>
    public float size = 35;
    /// <summary>Whole vertical angle in degrees, for perspective.</summary>
    public float fieldOfView = 60;
    public float near = .3f;
    public float far = 1000;
    /// <summary>Part of the window it fills, 0 to 1: left, bottom, width, height.</summary>
    public Vector4 area = new(0, 0, 1, 1);
    public int order;
    public CameraClear clear = CameraClear.Colour;
    public Colour background = Colour.Hex("#97CF5C");
    /// <summary>One bit for each layer. With none, nothing of the world is drawn.</summary>
    public uint layers = uint.MaxValue;

    // Wishes of whoever sets the camera up. The window decides about smoothing, bright light and what is hidden for all cameras alike.
    public bool allowsHdr = true, allowsSmoothing = true, skipsHidden = true;
    public DepthTextureMode depthTextureMode;

    /// <summary>Draws into this texture instead of the window.</summary>
    [NotStored] public TargetTexture? target;

    public Vector2 TargetSize => target is null ? Host.Drawing.ScreenSize : target.Size;

    /// <summary>Left, bottom, width and height in pixels.</summary>
    public Vector4 PixelArea
    {
        get
        {
            var whole = TargetSize;
            return area * new Vector4(whole, whole.X, whole.Y);
        }
    }

    public float Aspect
    {
        get
        {
            var pixels = PixelArea;
            return pixels.W < 1 ? 1 : MathF.Max(pixels.Z, 1) / pixels.W;
        }
    }

    /// <summary>From the world to the camera: x right, y up, z forward.</summary>
    public Matrix4x4 View
    {
        get
        {
            var rotation = Transform.Rotation;
            Vector3 right = Vector3.Transform(Vector3.UnitX, rotation), up = Vector3.Transform(Vector3.UnitY, rotation), forward = Vector3.Transform(Vector3.UnitZ, rotation);
            var eye = Transform.Position;
            return new Matrix4x4(
                right.X, up.X, forward.X, 0, right.Y, up.Y, forward.Y, 0, right.Z, up.Z, forward.Z, 0,
                -Vector3.Dot(eye, right), -Vector3.Dot(eye, up), -Vector3.Dot(eye, forward), 1);
        }
    }

    /// <summary>To the unit cube, whose depth runs from -1 to 1.</summary>
    public Matrix4x4 Projection => orthographic
        ? Flat(size * Aspect, size, near, far)
        : Deep(fieldOfView, Aspect, near, far);

    internal static Matrix4x4 Flat(float halfWidth, float halfHeight, float near, float far) => new(
        1 / halfWidth, 0, 0, 0, 0, 1 / halfHeight, 0, 0, 0, 0, 2 / (far - near), 0, 0, 0, -(far + near) / (far - near), 1);

    private static Matrix4x4 Deep(float angle, float aspect, float near, float far)
    {
        var height = 1 / MathF.Tan(angle * MathF.PI / 360);
        return new Matrix4x4(height / aspect, 0, 0, 0, 0, height, 0, 0, 0, 0, (far + near) / (far - near), 1, 0, 0, -2 * far * near / (far - near), 0);
    }

    /// <summary>Pixels, and as z the distance in front of the camera.</summary>
    public Vector3 ToScreen(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        var pixels = PixelArea;
        var w = MathF.Abs(clip.W) < 1e-6f ? 1e-6f : clip.W;
        return new Vector3(pixels.X + (clip.X / w + 1) / 2 * pixels.Z, pixels.Y + (clip.Y / w + 1) / 2 * pixels.W, seen.Z);
    }

    /// <summary>The ray that everything below this pixel lies on.</summary>
    public Ray ToRay(Vector2 pixel)
    {
        var pixels = PixelArea;
        var x = pixels.Z < 1 ? 0 : (pixel.X - pixels.X) / pixels.Z * 2 - 1;
        var y = pixels.W < 1 ? 0 : (pixel.Y - pixels.Y) / pixels.W * 2 - 1;
        var rotation = Transform.Rotation;
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        if (orthographic)
            return new Ray(Transform.Position + Vector3.Transform(new Vector3(x * size * Aspect, y * size, near), rotation), forward);
        var height = MathF.Tan(fieldOfView * MathF.PI / 360);
        var direction = Vector3.Normalize(Vector3.Transform(new Vector3(x * height * Aspect, y * height, 1), rotation));
        return new Ray(Transform.Position, direction);
    }

    /// <summary>The point at this pixel and distance in front of the camera.</summary>
    public Vector3 ToWorld(Vector3 pixelAndDepth)
    {
        var ray = ToRay(new Vector2(pixelAndDepth.X, pixelAndDepth.Y));
        var along = Vector3.Dot(ray.Direction, Transform.Forward);
        var start = Vector3.Dot(ray.Origin - Transform.Position, Transform.Forward);
        return ray.At((pixelAndDepth.Z - start) / along);
    }

    public bool Sees(SceneObject thing) => (layers >> thing.Layer & 1) != 0;

    /// <summary>Draws once into a texture, also when disabled. Null as layers keeps the camera's own.</summary>
    public void DrawOnce(TargetTexture into, uint? onlyLayers = null) => Host.Drawing.Device?.Draw(this, into, onlyLayers ?? layers);

    protected override void EnableHook() => Host.Drawing.Add(this);
    protected override void DisableHook() => Host.Drawing.Remove(this);
}
