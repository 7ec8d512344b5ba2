using System.Numerics;

namespace Engine;

public enum CanvasMode
{
    Overlay,
    Camera,
    World,
}

/// <summary>
/// The sheet that boxes are drawn on. A root canvas over the screen is scaled so that below it, points of the
/// world are screen pixels. A canvas below another may have a drawing order of its own.
/// </summary>
public class Canvas : Component
{
    [Stored] private int storedOrder;
    [Stored] private bool storedOwnOrder;

    public CanvasMode mode;

    /// <summary>
    /// The camera that a canvas in the world is seen by. One in camera mode belongs to it: while it draws into a texture,
    /// the canvas takes that size and shows nowhere else.
    /// </summary>
    public Camera? camera;

    /// <summary>In the world, whoever stands before it hides it: for words on a board. Otherwise it shows over everything.</summary>
    public bool canBeHidden;

    public float pixelsPerUnit = 100;

    /// <summary>Part of the window that a root canvas fills, 0 to 1, as a camera's: left, bottom, width, height.</summary>
    public Vector4 area = new(0, 0, 1, 1);

    /// <summary>Canvases of a higher order are drawn over the others.</summary>
    public int order
    {
        get => storedOrder;
        set
        {
            if (storedOrder == value)
                return;
            storedOrder = value;
            Host.Ui.SortCanvases(this);
        }
    }

    /// <summary>A canvas below another is drawn in its place among its siblings, unless it has an order of its own.</summary>
    public bool ownOrder
    {
        get => storedOwnOrder;
        set
        {
            if (storedOwnOrder == value)
                return;
            storedOwnOrder = value;
            Host.Ui.SortCanvases(this);
        }
    }

    /// <summary>Screen pixels for one unit of this canvas.</summary>
    public float ScaleFactor { get; internal set; } = 1;

    public bool IsRoot => HasObject && (Object.Parent is not { } parent || parent.GetAbove<Canvas>() is null);

    public Canvas Root
    {
        get
        {
            var root = this;
            for (var at = Object.Parent; at is not null; at = at.Parent)
                root = at.Get<Canvas>() ?? root;
            return root;
        }
    }

    /// <summary>Drawn on its own, not as a part of the canvas above.</summary>
    public bool StandsAlone => storedOwnOrder || IsRoot;

    /// <summary>The camera for conversions between screen and canvas; none where points of the world are pixels.</summary>
    public Camera? ViewCamera => Root is { mode: CanvasMode.World } root ? root.camera : null;

    /// <summary>What it covers of the screen, in pixels.</summary>
    public RectArea PixelArea => Root.mode == CanvasMode.World
        ? new RectArea(Vector2.Zero, BoxTransform?.Size ?? Vector2.Zero)
        : PartOf(Root.ScreenSize);

    /// <summary>It is drawn into a texture, never into the window.</summary>
    internal bool IsInPicture => mode == CanvasMode.Camera && camera.Live is { } own && (own.target is not null || !own.ActiveAndEnabled);

    private Vector2 ScreenSize => mode == CanvasMode.Camera && camera.Live is { target: not null } own ? own.TargetSize : Host.Drawing.ScreenSize;

    internal BoxTransform? BoxTransform => Transform as BoxTransform;

    /// <summary>Orders canvases of the same order by the time they came.</summary>
    internal int Arrival;

    /// <summary>How many things on it hide all that lies below.</summary>
    internal int Covers;

    /// <summary>The canvas that an object is drawn on.</summary>
    public static Canvas? Of(SceneObject thing) => thing.GetAbove<Canvas>();

    /// <summary>Brings all canvases up to date now, without waiting for the end of the frame.</summary>
    public static void UpdateAll() => Host.Ui.Arrange();

    protected override void EnableHook()
    {
        Host.Ui.Add(this);
        Fit();
        TellBelow();
    }

    protected override void DisableHook()
    {
        Host.Ui.Remove(this);
        TellBelow();
    }

    // A disabled one hides what is on it, and that shows again.
    protected override void DestroyHook() => Host.Ui.SortCanvases(this);

    protected override void ParentHook() => Host.Ui.SortCanvases(this);

    /// <summary>Takes size and scale from the screen. Costs nothing while neither has changed.</summary>
    internal void Fit()
    {
        if (BoxTransform is not { } box)
            return;
        if (!IsRoot || mode == CanvasMode.World)
        {
            box.StopDriving();
            ScaleFactor = IsRoot ? 1 : Root.ScaleFactor;
            return;
        }
        var part = PartOf(ScreenSize);
        var screen = new Vector2(part.Width, part.Height);
        var factor = Object.Get<CanvasScaler>() is { ActiveAndEnabled: true } scaler ? scaler.Factor(screen) : 1;
        if (!float.IsFinite(factor) || factor <= 0)
            factor = 1;
        ScaleFactor = factor;
        box.Drive(new Vector3(part.Centre, 0), screen / factor, factor);
    }

    private RectArea PartOf(Vector2 window)
    {
        var part = Root.area;
        return new RectArea(part.X * window.X, part.Y * window.Y, Math.Max(part.Z * window.X, 1), Math.Max(part.W * window.Y, 1));
    }

    private void TellBelow()
    {
        if (Object.ActiveInHierarchy)
            Object.CallBelow(Hook.Canvas);
    }
}
