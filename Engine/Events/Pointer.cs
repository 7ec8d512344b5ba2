using System.Numerics;

namespace Engine;

/// <summary>What the event system knows of one finger or of the mouse. May also be made by hand, to cast or to send with.</summary>
public class Pointer
{
    internal readonly List<Entered> Inside = [];
    internal int PressedWasOff, DragTargetWasOff, ClickTargetWasOff;

    /// <summary>After a drag has taken over, nothing is entered until the release.</summary>
    internal bool EntersNothing;
    internal bool HasLeft;
    internal int SeenInFrame;

    /// <summary>The left button and the first finger are 0.</summary>
    public int Id { get; init; }

    /// <summary>0 is the left button, which fingers count as.</summary>
    public int Button { get; init; }

    public bool IsMouse { get; internal set; }

    /// <summary>Pixels from the lower left corner.</summary>
    public Vector2 Position { get; set; }
    public Vector2 Movement { get; set; }
    public Vector2 PressPosition { get; set; }
    public float Wheel { get; set; }

    /// <summary>What lies topmost under the pointer now.</summary>
    public PointerHit Hit { get; set; }

    /// <summary>The hit of the moment when the press began.</summary>
    public PointerHit PressHit { get; set; }

    /// <summary>The object under the pointer, if there is one.</summary>
    public SceneObject? Over => Hit.Object.Live;

    public bool IsDown { get; internal set; }

    /// <summary>The object that took the press.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The object that gets the click, if the pointer is let go over it.</summary>
    public SceneObject? ClickTarget { get; internal set; }

    /// <summary>The object that a drag would go to, or goes to.</summary>
    public SceneObject? DragTarget { get; internal set; }

    public bool IsDragging { get; internal set; }
    public bool ClickIsPossible { get; internal set; }

    /// <summary>An object that the pointer is in, and how often it had been switched off when the pointer came.</summary>
    internal readonly record struct Entered(SceneObject Object, int TimesOff)
    {
        public bool IsStillThere => !Object.Destroyed && Object.ActiveInHierarchy && Object.TimesSwitchedOff == TimesOff;
    }
}

/// <summary>An element under a pointer.</summary>
/// <param name="CanvasRank">Canvases from the lowest to the topmost.</param>
/// <param name="DrawRank">Elements of one canvas in the order of drawing.</param>
public readonly record struct PointerHit(SceneObject? Object, RayCaster? Caster, int CanvasRank, int DrawRank);

public enum PointerNews
{
    Enter,
    Exit,
    Down,
    Up,
    Click,
    BeginDrag,
    Drag,
    EndDrag,
    Wheel,
    Select,
    Deselect,
}
