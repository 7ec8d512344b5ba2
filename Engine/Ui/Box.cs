namespace Engine;

/// <summary>An element of the interface: an object with a place and a size within its parent.</summary>
public class Box : SceneObject
{
    public Box(string name, Rect rect, bool active = true) : base(name, new BoxTransform(), active)
    {
        BoxTransform = (BoxTransform)Transform;
        BoxTransform.Place(rect);
        Layer = InterfaceLayer;
    }

    /// <summary>A box that covers its parent.</summary>
    public Box(string name = "", bool active = true) : this(name, Rect.Fill(), active) { }

    /// <summary>The layer called "UI".</summary>
    public const int InterfaceLayer = 5;

    public BoxTransform BoxTransform { get; }

    protected internal override SceneObject MakeTwin() => new Box(Name, Active);
}
