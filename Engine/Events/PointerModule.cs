using System.Numerics;

namespace Engine;

/// <summary>
/// Turns fingers and the mouse into events. Each frame, for each pointer: where it is, then the press, then what is
/// held, then the release. A subclass may do work of its own before the base's <see cref="Process"/>.
/// </summary>
public class PointerModule : Component
{
    /// <summary>A finger trembles; only from here on it means to drag. In units of a screen with 160 dots per inch.</summary>
    public float dragDistance = 10;

    private readonly List<Pointer> pointers = [];
    private readonly List<PointerHit> hits = [];

    /// <summary>The pointers of this frame, also those that have just left.</summary>
    public IReadOnlyList<Pointer> Pointers => pointers;

    /// <summary>The record of a finger (the mouse is 0), or none.</summary>
    public Pointer? Find(int id)
    {
        foreach (var pointer in pointers)
        {
            if (pointer.Id == id)
                return pointer;
        }
        return null;
    }

    /// <summary>The record of a touch as it is right now, fetched or made, and cast against the scene.</summary>
    public Pointer PointerOf(in Touch touch)
    {
        var pointer = Find(touch.Finger);
        if (pointer is null)
        {
            pointer = new Pointer { Id = touch.Finger };
            pointers.Add(pointer);
        }
        Update(pointer, touch.Position, touch.Movement, touch.IsMouse);
        return pointer;
    }

    public virtual void Process()
    {
        DropThoseWhoLeft();
        var mouseIsPressed = false;
        // By index: a handler may load, pause or quit.
        for (var i = 0; i < Host.Input.Touches.Count; i++)
        {
            var touch = Host.Input.Touches[i];
            if (touch.ForWorld)
                continue;
            mouseIsPressed |= touch.Finger == 0;
            Process(PointerOf(touch), touch.Phase);
        }
        if (!mouseIsPressed)
            ProcessHover();
        ProcessWheel();
        for (var i = 0; i < pointers.Count; i++)
        {
            // Its finger is no longer told of: the device has forgotten it.
            if (pointers[i].IsDown && pointers[i].SeenInFrame != Host.Clock.Frame)
                Cancel(pointers[i]);
        }
    }

    /// <summary>Ends all presses without a click.</summary>
    public void CancelAll()
    {
        while (pointers.Count > 0)
        {
            var pointer = pointers[^1];
            pointers.RemoveAt(pointers.Count - 1);
            if (pointer.IsDown)
                Cancel(pointer);
            Enter(pointer, null);
        }
    }

    private void DropThoseWhoLeft()
    {
        for (var i = pointers.Count - 1; i >= 0; i--)
        {
            if (pointers[i].HasLeft)
                pointers.RemoveAt(i);
        }
    }

    private void Process(Pointer pointer, TouchPhase phase)
    {
        pointer.SeenInFrame = Host.Clock.Frame;
        ForgetWhatIsGone(pointer);
        if (phase == TouchPhase.Cancelled)
        {
            Cancel(pointer);
            Leave(pointer);
            return;
        }
        // A finger and the mouse may both be the first one: the later press counts.
        if (phase == TouchPhase.Began && pointer.IsDown)
            Cancel(pointer);
        Enter(pointer, pointer.EntersNothing ? null : pointer.Over);
        if (phase == TouchPhase.Began)
            Press(pointer);
        if (pointer.IsDown)
            Drag(pointer);
        if (phase != TouchPhase.Ended)
            return;
        if (pointer.IsDown)
            Release(pointer);
        Leave(pointer);
    }

    private void ProcessHover()
    {
        var input = Host.Input;
        var mouse = Find(0);
        if (!input.MouseIsHere)
        {
            if (mouse is { IsMouse: true, HasLeft: false })
            {
                Enter(mouse, null);
                mouse.HasLeft = true;
            }
            return;
        }
        if (mouse is { IsMouse: false })
            return;
        if (mouse is null)
            pointers.Add(mouse = new Pointer { Id = 0, Position = input.MousePosition });
        Update(mouse, input.MousePosition, input.MousePosition - mouse.Position, isMouse: true);
        ForgetWhatIsGone(mouse);
        mouse.SeenInFrame = Host.Clock.Frame;
        Enter(mouse, mouse.Over);
    }

    private void ProcessWheel()
    {
        if (Host.Input.Wheel == 0 || Find(0) is not { HasLeft: false } pointer)
            return;
        pointer.Wheel = Host.Input.Wheel;
        if (Host.Events.HandlerAbove(pointer.Over, PointerNews.Wheel) is { } handler)
            Host.Events.Tell(handler, PointerNews.Wheel, pointer);
    }

    private void Update(Pointer pointer, Vector2 position, Vector2 movement, bool isMouse)
    {
        pointer.Position = position;
        pointer.Movement = movement;
        pointer.IsMouse = isMouse;
        Host.Events.Cast(pointer, hits);
        pointer.Hit = hits.Count > 0 ? hits[0] : default;
    }

    /// <summary>An element that was off in between is not the one that was pressed, even if it is back.</summary>
    private static void ForgetWhatIsGone(Pointer pointer)
    {
        if (IsGone(pointer.Pressed, pointer.PressedWasOff))
            pointer.Pressed = null;
        if (IsGone(pointer.ClickTarget, pointer.ClickTargetWasOff))
            pointer.ClickTarget = null;
        if (IsGone(pointer.DragTarget, pointer.DragTargetWasOff))
        {
            pointer.DragTarget = null;
            pointer.IsDragging = false;
        }
        for (var i = pointer.Inside.Count - 1; i >= 0; i--)
        {
            if (!pointer.Inside[i].IsStillThere)
                pointer.Inside.RemoveAt(i);
        }
    }

    private static bool IsGone(SceneObject? thing, int timesOff) =>
        thing is not null && (thing.Destroyed || !thing.ActiveInHierarchy || thing.TimesSwitchedOff != timesOff);

    /// <summary>Exit for what the pointer has left, from the inside out; then enter for what it has reached.</summary>
    private static void Enter(Pointer pointer, SceneObject? over)
    {
        var inside = pointer.Inside;
        for (var i = 0; i < inside.Count; i++)
        {
            var left = inside[i];
            if (over is not null && over.IsBelow(left.Object))
                continue;
            inside.RemoveAt(i--);
            if (left.IsStillThere)
                Host.Events.Tell(left.Object, PointerNews.Exit, pointer);
        }
        var place = 0;
        for (var at = over; at is not null; at = at.Parent)
        {
            // A handler may have switched the rest off.
            if (!at.ActiveInHierarchy || Contains(inside, at))
                continue;
            inside.Insert(Math.Min(place++, inside.Count), new Pointer.Entered(at, at.TimesSwitchedOff));
            Host.Events.Tell(at, PointerNews.Enter, pointer);
        }
    }

    private static bool Contains(List<Pointer.Entered> inside, SceneObject thing)
    {
        foreach (var entered in inside)
        {
            if (ReferenceEquals(entered.Object, thing))
                return true;
        }
        return false;
    }

    private static void Press(Pointer pointer)
    {
        var events = Host.Events;
        pointer.IsDown = pointer.ClickIsPossible = true;
        pointer.IsDragging = pointer.EntersNothing = false;
        pointer.PressPosition = pointer.Position;
        pointer.PressHit = pointer.Hit;
        var over = pointer.Over;

        // Whoever was selected hears that the player turns elsewhere.
        if (EventSystem.Current is { Selected: { } selected } system && events.HandlerAbove(over, PointerNews.Select) != selected)
            system.Selected = null;

        pointer.ClickTarget = events.HandlerAbove(over, PointerNews.Click);
        pointer.ClickTargetWasOff = pointer.ClickTarget?.TimesSwitchedOff ?? 0;
        pointer.DragTarget = events.HandlerAbove(over, PointerNews.Drag);
        pointer.DragTargetWasOff = pointer.DragTarget?.TimesSwitchedOff ?? 0;
        var handler = events.HandlerAbove(over, PointerNews.Down);
        pointer.Pressed = handler ?? pointer.ClickTarget;
        pointer.PressedWasOff = pointer.Pressed?.TimesSwitchedOff ?? 0;
        if (handler is not null)
            events.Tell(handler, PointerNews.Down, pointer);
    }

    private void Drag(Pointer pointer)
    {
        ForgetWhatIsGone(pointer);
        if (pointer.DragTarget is not { } target)
            return;
        var events = Host.Events;
        if (!pointer.IsDragging)
        {
            if (IsStill(pointer) || !TakesDrag(target, pointer))
                return;
            if (pointer.Pressed != target)
                EndPress(pointer);
            pointer.IsDragging = true;
            events.Tell(target, PointerNews.BeginDrag, pointer);
            ForgetWhatIsGone(pointer);
        }
        if (pointer.IsDragging && pointer.Movement != Vector2.Zero)
            events.Tell(target, PointerNews.Drag, pointer);
    }

    /// <summary>It has only trembled since it came down.</summary>
    private bool IsStill(Pointer pointer)
    {
        var distance = dragDistance * Math.Max(Host.Ui.PixelsPerPoint, 1);
        return Vector2.DistanceSquared(pointer.Position, pointer.PressPosition) < distance * distance;
    }

    /// <summary>Asked at this very moment: a buy button that is held has switched its list off by now.</summary>
    private static bool TakesDrag(SceneObject target, Pointer pointer)
    {
        foreach (var part in target.ComponentList)
        {
            if (part is IPointerDrag handler && part.ActiveAndEnabled && handler.TakesDrag(pointer))
                return true;
        }
        return false;
    }

    /// <summary>Scrolling never buys: the press ends as if the finger had slid off.</summary>
    private static void EndPress(Pointer pointer)
    {
        var pressed = pointer.Pressed;
        pointer.ClickIsPossible = false;
        pointer.EntersNothing = true;
        Enter(pointer, null);
        pointer.Pressed = null;
        if (!IsGone(pressed, pointer.PressedWasOff) && pressed is not null)
            Host.Events.Tell(pressed, PointerNews.Up, pointer);
    }

    private void Release(Pointer pointer)
    {
        var events = Host.Events;
        ForgetWhatIsGone(pointer);
        if (pointer.Pressed is { } pressed)
            events.Tell(pressed, PointerNews.Up, pointer);

        ForgetWhatIsGone(pointer);
        // What was pressed is meant, though a gliding view may have carried it off below a finger that kept still.
        if (pointer.ClickIsPossible && pointer.Pressed is not null && pointer.ClickTarget is { } clicked
            && (IsStill(pointer) || events.HandlerAbove(pointer.Over, PointerNews.Click) == clicked))
            events.Tell(clicked, PointerNews.Click, pointer);

        EndDrag(pointer);
        Forget(pointer);
    }

    private static void Cancel(Pointer pointer)
    {
        ForgetWhatIsGone(pointer);
        EndPress(pointer);
        EndDrag(pointer);
        Forget(pointer);
    }

    private static void EndDrag(Pointer pointer)
    {
        ForgetWhatIsGone(pointer);
        if (pointer is { IsDragging: true, DragTarget: { } dragged })
            Host.Events.Tell(dragged, PointerNews.EndDrag, pointer);
        pointer.IsDragging = false;
    }

    private static void Forget(Pointer pointer)
    {
        pointer.IsDown = pointer.ClickIsPossible = pointer.EntersNothing = false;
        pointer.Pressed = pointer.ClickTarget = pointer.DragTarget = null;
    }

    /// <summary>A finger has left the screen. The mouse stays where it is.</summary>
    private static void Leave(Pointer pointer)
    {
        if (pointer.IsMouse)
            return;
        Enter(pointer, null);
        pointer.HasLeft = true;
    }
}
