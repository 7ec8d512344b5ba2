/*
 * Builds a readable path for an object by climbing its parents.
 */
using Engine;

namespace Halvik.Helper;

public static class TransformHelper
{
    /// <summary>Where an object stands: "Scene:Root/Child".</summary>
    public static string GetPathOfNames(Transform transform) => PathOf(transform.Object);

    /// <summary>
    /// The topmost object adds the scene's name; without a scene the path starts with the colon.
    /// </summary>
    private static string PathOf(SceneObject place) => place.Parent.Live is { } parent
        ? PathOf(parent) + "/" + place.Name
        : place.Scene?.Name + ":" + place.Name;
}
