using System.Numerics;

namespace Engine;

// What a component may hear of pointers. Each is told only while the component is enabled.

public interface IPointerEnter
{
    void OnPointerEnter(Pointer pointer);
}

public interface IPointerExit
{
    void OnPointerExit(Pointer pointer);
}

public interface IPointerDown
{
    void OnPointerDown(Pointer pointer);
}

/// <summary>Told where the press began, wherever the pointer is by then.</summary>
public interface IPointerUp
{
    void OnPointerUp(Pointer pointer);
}

public interface IPointerClick
{
    void OnPointerClick(Pointer pointer);
}

public interface IPointerDrag
{
    /// <summary>Asked at the moment when a drag would begin. A refusal leaves the press to whom it belongs.</summary>
    bool TakesDrag(Pointer pointer) => true;

    void OnBeginDrag(Pointer pointer);
    void OnDrag(Pointer pointer);
    void OnEndDrag(Pointer pointer);
}

/// <summary>Hears the wheel; <see cref="Pointer.Wheel"/> says how far it was turned.</summary>
public interface IPointerWheel
{
    void OnWheel(Pointer pointer);
}

/// <summary>Can be the selected object, as a text field.</summary>
public interface ISelectable
{
    void OnSelect();
    void OnDeselect();
}

/// <summary>Something that a ray caster can find.</summary>
public interface IPointerTarget
{
    bool TakesPointers { get; }

    /// <summary>Whether the point, in screen pixels, lies on it. Masks and groups above are none of its business.</summary>
    bool IsAt(Vector2 screenPoint, Camera? camera);
}

/// <summary>Decides, for its own object and all below, at which points pointers get through.</summary>
public interface IPointerFilter
{
    bool LetsPointer(Vector2 screenPoint, Camera? camera);
}
