using Engine;

namespace Halvik.Helper;

/// <summary>What authoring tools ask about a scene. The running game never edits scenes, so those answers are empty.</summary>
public static class OnValidateHelper
{
    public static bool CanValidate => false;

    public static void MarkSceneDirty(SceneObject gameObject)
    {
    }

    public static TComponent? GetSingleComponentInScene<TComponent>(SceneObject gameObject) => default;
    public static TComponent? GetSingleComponentInScene<TComponent>(SceneObject gameObject, Type type) => default;

    public static List<TComponent> GetComponentsInScene<TComponent>(SceneObject gameObject) =>
        GetComponentsInScene<TComponent>(gameObject, typeof(TComponent));

    /// <summary>Everything of the type in the object's scene, inactive things included.</summary>
    public static List<TComponent> GetComponentsInScene<TComponent>(SceneObject gameObject, Type type) =>
        [.. Host.Scenes.FindAll<Component>(inactive: true)
            .Where(part => type.IsInstanceOfType(part) && ReferenceEquals(part.Object.Scene, gameObject.Scene))
            .Select(part => (TComponent)(object)part)];

    /// <summary>Whether both hold the same things equally often, in any order.</summary>
    public static bool ListsEqual<TType>(IEnumerable<TType> leftList, IEnumerable<TType> rightList) where TType : notnull
    {
        var counts = leftList.CountBy(element => element).ToDictionary();
        foreach (var element in rightList)
        {
            if (element is null || !counts.ContainsKey(element))
                return false;
            counts[element]--;
        }
        return counts.Values.All(count => count == 0);
    }
}
