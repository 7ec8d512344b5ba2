/*
 * Reads the fields of each component in a tree by reflection and logs what looks wrong. Findings
 * are only warnings, so `Scene.Place`, which runs this in development before it places the tree,
 * goes on regardless.
 */
using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>What development builds look for when a tree is placed: needed fields left empty, parts referred to but placed nowhere.</summary>
internal static class TreeCheck
{
    public static void Run(SceneObject tree)
    {
        foreach (var part in tree.GetAllBelow<Component>(inactive: true))
        {
            // Reflection on a derived type leaves out the private fields of its bases, so each
            // class up to `Component` is asked for its own; `DeclaredOnly` keeps inherited ones
            // from being reported twice.
            for (var type = part.GetType(); type is not null && type != typeof(Component); type = type.BaseType)
            {
                foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                    Check(part, field);
            }
        }
    }

    private static void Check(Component part, FieldInfo field)
    {
        // A non-public field counts only if marked stored; the needed mark alone does not bring it
        // in.
        if (!field.IsPublic && !field.IsDefined(typeof(StoredAttribute)))
            return;
        var value = field.GetValue(part);
        if (value is null && field.IsDefined(typeof(NeededAttribute)))
            Host.Log.Warning($"'{part.Path}': {field.Name} is needed but empty.");
        if (value is Component { HasObject: false } lost)
            Host.Log.Warning($"'{part.Path}': {field.Name} refers to a {lost.GetType().Name} that stands in no tree.");
        // Looks one level deep: components inside a nested list or a dictionary's pairs are not
        // seen.
        if (value is IEnumerable list and not string and not SceneObject)
        {
            foreach (var item in list)
            {
                if (item is Component { HasObject: false } missing)
                    Host.Log.Warning($"'{part.Path}': {field.Name} holds a {missing.GetType().Name} that stands in no tree.");
            }
        }
    }
}
