/*
 * Answers whether an object carries a component of some type and searches for one up the chain of
 * parents. The lookups by Type go through Find, which lists the components of one object.
 */
using Engine;

namespace Halvik;

public static class ComponentExtensions
{
    public static bool HasComponent<TComponent>(this Component component) where TComponent : class => component.Object.Get<TComponent>().Live != null;

    public static bool HasComponent(this Component component, Type type) => Find(component.Object, type) != null;

    /// <summary>Looks upwards; without includeSelf the search begins at the parent.</summary>
    public static TComponent? GetComponentInParent<TComponent>(this Component component, bool includeSelf) where TComponent : class =>
        GetComponentInParent(component, typeof(TComponent), includeSelf) as TComponent;

    public static Component? GetComponentInParent(this Component component, Type type, bool includeSelf)
    {
        // The nearest match wins. When the chain ends without one, or the search starts above an
        // object that has no parent, the result is null.
        for (var place = includeSelf ? component.Object : component.Object.Parent; place != null; place = place.Parent)
        {
            if (Find(place, type).Live is { } found)
                return found;
        }
        return null;
    }

    private static Component? Find(SceneObject place, Type type)
    {
        var parts = new List<Component>();
        place.GetAll(parts);
        // IsInstanceOfType also accepts subclasses and interface types; of several matches the
        // first in the list is taken.
        return parts.Find(type.IsInstanceOfType);
    }
}
