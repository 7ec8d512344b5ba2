using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the window does for the drawing. Without a window there is none, and everything else goes on.</summary>
public interface IDrawingDevice
{
    /// <summary>Draws one picture of the present state.</summary>
    void Present();
    /// <summary>Does one more part of what the first picture of the world needs. False when there is nothing left.</summary>
    bool Prepare();
    /// <summary>Draws a camera once into a texture.</summary>
    void Draw(Camera camera, TargetTexture into, uint layers);
    Texture Read(TargetTexture target);
    void Copy(TargetTexture from, TargetTexture into);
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
    private readonly List<PictureRequest> pictures = [];
    private Vector2 screenSize = new(1280, 720);
    private int groups;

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

    /// <summary>Pictures of light and shade for things with materials of their own; <see cref="MeshRenderer.lightMap"/> counts through them.</summary>
    public List<Texture> LightMaps { get; } = [];

    /// <summary>Where sun shadows and soft corners are worked out: smallest and largest x and z. Beyond it everything lies in the sun.</summary>
    public (Vector2 Minimum, Vector2 Maximum) ShadedArea { get; set; } = (new(-85, -70), new(90, 85));

    /// <summary>Below this camera size people show their faces.</summary>
    public float CloseSize { get; set; } = 24;

    /// <summary>Rises when something that stands still came, went or changed. However much changes in one frame, it is redrawn once.</summary>
    public int StillVersion { get; private set; } = 1;

    /// <summary>There is nothing to draw beside what stands still.</summary>
    public bool IsEmpty => moving.Count + special.Count + Figures.All.Count + Effects.Count == 0;

    /// <summary>Much is being made ready, and nobody has to see every step of it: the window leaves out pictures that would follow too soon.</summary>
    public bool Hurries { get; set; }

    /// <summary>How many things hide the whole world. While there are any, cameras don't draw into the window.</summary>
    internal int Covers { get; set; }
    public bool IsCovered => Covers > 0;

    /// <summary>
    /// Brings the next part of the world onto the graphics card; call it once a frame until it is false. Otherwise the first
    /// picture does all at once, which holds up whatever moves.
    /// </summary>
    public bool Prepare() => Device?.Prepare() ?? false;

    internal int NumberGroup() => Interlocked.Increment(ref groups);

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

    /// <summary>Draws one picture of the present state. The device unless somebody else takes its place.</summary>
    public Action? Painter { get; set; }

    internal PictureRequest ReadLater(TargetTexture target)
    {
        var request = new PictureRequest(target, Device);
        pictures.Add(request);
        return request;
    }

    internal void ServeRequests()
    {
        // Who hears of one may ask for the next, whose turn comes later.
        var asked = pictures.Count;
        for (var i = 0; i < asked; i++)
            pictures[i].Serve(Device);
        pictures.RemoveAll(static request => request.IsDone);
    }

    internal void Draw()
    {
        if (Painter is { } painter)
            painter();
        else if (Device is { } device)
            device.Present();
        else if (cameras.Count > 0)
            LookAround();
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

    /// <summary>
    /// Finds out what any camera sees, and tells the objects that have come into view or gone from it.
    /// Works without a window too: some people leave as soon as nobody looks.
    /// </summary>
    public void LookAround()
    {
        Span<Sight> sights = stackalloc Sight[cameras.Count];
        for (var i = 0; i < sights.Length; i++)
            sights[i] = new Sight(cameras[i].View * cameras[i].Projection);
        for (var i = Figures.All.Count - 1; i >= 0; i--)
        {
            if (i >= Figures.All.Count)
                continue;
            var figure = Figures.All[i];
            var seen = false;
            for (var c = 0; c < sights.Length && c < cameras.Count && !seen; c++)
                seen = figure.Shows(cameras[c], sights[c]);
            if (seen == figure.IsSeen)
                continue;
            figure.IsSeen = seen;
            TellVisible(figure.Object, seen);
        }
        LookAt(moving, sights);
        LookAt(special, sights);
    }

    /// <summary>Poses the people and places the pieces that this camera sees. A camera without a still layer takes what stands still as well.</summary>
    public void Arrange(Camera camera, bool withStill = false)
    {
        var sight = new Sight(camera.View * camera.Projection);
        var close = camera.orthographic && camera.size < CloseSize;
        Pieces.BeginFrame();
        Arrange(moving, camera, sight, casting: true);
        Figures.Arrange(camera, sight, Pieces, close);
        Pieces.EndShadows();
        Arrange(moving, camera, sight, casting: false);
        if (withStill)
            Arrange(still, camera, sight, casting: true);
        Effects.Arrange(camera, sight);
    }

    private void Arrange(List<MeshRenderer> renderers, Camera camera, in Sight sight, bool casting)
    {
        Span<Bone> bone = stackalloc Bone[1];
        foreach (var renderer in CollectionsMarshal.AsSpan(renderers))
        {
            if (renderer.casts != casting || renderer.mesh is not { } mesh || !renderer.Shows(camera, sight))
                continue;
            if (mesh.Vertices.Count > MovingPieces.VertexLimit)
            {
                Host.Log.Once($"'{renderer.Object.Path}' is not drawn: what moves may have {MovingPieces.VertexLimit} vertices. Make it of several, or give it a material of its own.");
                continue;
            }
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

    private void LookAt(List<MeshRenderer> renderers, ReadOnlySpan<Sight> sights)
    {
        for (var i = renderers.Count - 1; i >= 0; i--)
        {
            // A hook may have taken others away.
            if (i >= renderers.Count)
                continue;
            var renderer = renderers[i];
            var seen = false;
            for (var c = 0; c < sights.Length && c < cameras.Count && !seen; c++)
                seen = renderer.Shows(cameras[c], sights[c]);
            if (seen == renderer.IsSeen)
                continue;
            renderer.IsSeen = seen;
            TellVisible(renderer.Object, seen);
        }
    }

    private static void TellVisible(SceneObject thing, bool visible)
    {
        for (var i = 0; i < thing.ComponentList.Count; i++)
            thing.ComponentList[i].Call(Hook.Visible, visible);
    }

    internal void Add(Camera camera) => cameras.Add(camera);
    internal void Remove(Camera camera) => cameras.Remove(camera);

    internal void Add(MeshRenderer renderer)
    {
        var list = ListOf(renderer);
        list.Join(renderer);
        if (list == still)
            StillVersion++;
    }

    internal void Remove(MeshRenderer renderer)
    {
        foreach (var list in (ReadOnlySpan<List<MeshRenderer>>)[still, moving, special])
        {
            if (list.Leave(renderer) && list == still)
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
