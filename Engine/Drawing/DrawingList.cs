using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the window does for the drawing. Without a window there is none, and everything else goes on.</summary>
public interface IDrawingDevice
{
    /// <summary>Draws one picture of the present state.</summary>
    void Present();
    /// <summary>Draws a camera once into a texture.</summary>
    void Draw(Camera camera, TargetTexture into, uint layers);
    Texture Read(TargetTexture target);
    /// <summary>The finished frame, as the window shows it.</summary>
    Texture ReadWindow();
    /// <summary>Draw calls of the last frame.</summary>
    int DrawCalls { get; }
}

/// <summary>What there is to draw. The window fills in who draws it; without a window nothing is drawn.</summary>
public sealed class DrawingList
{
    private readonly List<Camera> cameras = [];
    private readonly List<MeshRenderer> still = [], moving = [], special = [];
    private readonly List<LightArea> lamps = [];
    private Vector2 screenSize = new(1280, 720);

    public IDrawingDevice? Device { get; set; }

    public IReadOnlyList<Camera> Cameras => cameras;
    public IReadOnlyList<MeshRenderer> Still => still;
    public IReadOnlyList<MeshRenderer> Moving => moving;
    /// <summary>Renderers with materials of their own.</summary>
    public IReadOnlyList<MeshRenderer> Special => special;
    public IReadOnlyList<LightArea> Lamps => lamps;
    public FigureList Figures { get; } = new();
    public MovingPieces Pieces { get; } = new();
    public Effects Effects { get; } = new();
    public WaterSurface? Water { get; internal set; }
    public LightSettings Light { get; set; } = LightSettings.Day;

    /// <summary>Where sun shadows and soft corners are worked out: smallest and largest x and z. Beyond it everything lies in the sun.</summary>
    public (Vector2 Minimum, Vector2 Maximum) ShadedArea { get; set; } = (new(-85, -70), new(90, 85));

    /// <summary>Below this camera size people show their faces.</summary>
    public float CloseSize { get; set; } = 24;

    /// <summary>Rises when something that stands still came, went or changed. However much changes in one frame, it is redrawn once.</summary>
    public int StillVersion { get; private set; } = 1;

    /// <summary>The window's size in pixels.</summary>
    public Vector2 ScreenSize
    {
        get => screenSize;
        set => screenSize = Vector2.Max(value, Vector2.One);
    }

    /// <summary>The first enabled camera tagged "MainCamera", or none.</summary>
    public Camera? Main
    {
        get
        {
            foreach (var camera in cameras)
            {
                if (camera.Object.Tag == Camera.MainTag)
                    return camera;
            }
            return null;
        }
    }

    /// <summary>Call after changing the mesh, colour or place of something that stands still.</summary>
    public void StillHasChanged() => StillVersion++;

    /// <summary>Draws one picture of the present state. The device unless somebody else takes its place.</summary>
    public Action? Painter { get; set; }

    internal void Draw()
    {
        if (Painter is { } painter)
            painter();
        else
            Device?.Present();
    }

    /// <summary>Cameras in the order in which they draw.</summary>
    public void SortCameras()
    {
        // Few cameras, nearly always in order: an insertion keeps equal ones as they came and allocates nothing.
        for (var i = 1; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            var at = i;
            for (; at > 0 && cameras[at - 1].order > camera.order; at--)
                cameras[at] = cameras[at - 1];
            cameras[at] = camera;
        }
    }

    /// <summary>Poses the people and places the pieces that this camera sees.</summary>
    public void Arrange(Camera camera)
    {
        var sight = new Sight(camera.View * camera.Projection);
        var close = camera.orthographic && camera.size < CloseSize;
        Pieces.BeginFrame();
        ArrangeMoving(camera, sight, casting: true);
        Figures.Arrange(camera, sight, Pieces, close);
        Pieces.EndShadows();
        ArrangeMoving(camera, sight, casting: false);
    }

    private void ArrangeMoving(Camera camera, in Sight sight, bool casting)
    {
        Span<Bone> bone = stackalloc Bone[1];
        foreach (var renderer in CollectionsMarshal.AsSpan(moving))
        {
            if (renderer.casts != casting || renderer.mesh is not { } mesh)
                continue;
            var (minimum, maximum) = renderer.Bounds;
            var seen = camera.Sees(renderer.Object) && sight.Sees((minimum + maximum) / 2, (maximum - minimum).Length() / 2 + (casting ? maximum.Y - renderer.shadowHeight : 0));
            if (seen != renderer.IsSeen)
            {
                renderer.IsSeen = seen;
                TellVisible(renderer.Object, seen);
            }
            if (!seen)
                continue;
            if (!MovingPieces.Fits(renderer.Slot, mesh))
            {
                Pieces.Free(ref renderer.Slot);
                renderer.Slot = Pieces.Take(mesh);
            }
            ref readonly var m = ref renderer.Transform.Matrix;
            bone[0] = new Bone(new(m.M11, m.M12, m.M13, 0), new(m.M21, m.M22, m.M23, 0), new(m.M31, m.M32, m.M33, 0), new(m.M41, m.M42, m.M43, 0));
            Pieces.Show(renderer.Slot!, bone, renderer.tint, renderer.shadowHeight);
        }
    }

    internal static void TellVisible(SceneObject thing, bool visible)
    {
        foreach (var part in CollectionsMarshal.AsSpan(thing.ComponentList))
            part.Call(Hook.Visible, visible);
    }

    internal void Add(Camera camera) => cameras.Add(camera);
    internal void Remove(Camera camera) => cameras.Remove(camera);

    internal void Add(MeshRenderer renderer)
    {
        var list = ListOf(renderer);
        renderer.Place = list.Count;
        list.Add(renderer);
        if (list == still)
            StillVersion++;
    }

    internal void Remove(MeshRenderer renderer)
    {
        foreach (var list in (ReadOnlySpan<List<MeshRenderer>>)[still, moving, special])
        {
            if (renderer.Place < 0 || renderer.Place >= list.Count || list[renderer.Place] != renderer)
                continue;
            var last = list[^1];
            list[renderer.Place] = last;
            last.Place = renderer.Place;
            list.RemoveAt(list.Count - 1);
            renderer.Place = -1;
            if (list == still)
                StillVersion++;
        }
        Pieces.Free(ref renderer.Slot);
    }

    internal void Add(LightArea lamp)
    {
        lamps.Add(lamp);
        StillVersion++;
    }

    internal void Remove(LightArea lamp)
    {
        lamps.Remove(lamp);
        StillVersion++;
    }

    private List<MeshRenderer> ListOf(MeshRenderer renderer) => renderer.material is not null ? special : renderer.moves ? moving : still;
}
