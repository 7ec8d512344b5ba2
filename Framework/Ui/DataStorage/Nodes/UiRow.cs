using System.Collections.Concurrent;
using System.Reflection;
using Engine;

namespace Halvik.Ui;

/// <summary>
/// A list element that names its nodes in fields: <c>row.title.text.Value = …</c>. In a copied row the fields lead to the row's own nodes.
/// </summary>
public abstract class UiRow : UiDataStorageNodeCell
{
    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        foreach (var field in NodeFields.Of(GetType()))
            field.SetValue(this, referenceMap.Remap((UiDataStorageNode?)field.GetValue(this)));
    }
}

/// <summary>A list of rows of one kind.</summary>
public class UiList<TRow> : UiDataStorageNodeList where TRow : UiRow, new()
{
    /// <summary>The row that all others are copied from; the scene binds its widgets to it.</summary>
    public readonly TRow Template = new();

    public UiList() => element = Template;

    public TRow Add(UiManager.Panel panel, string? customIdentifier = null, bool disabled = false) =>
        panel.Manager!.CloneListElement<TRow>(panel, this, customIdentifier, disabled);

    public void Remove(UiManager.Panel panel, TRow row) => panel.Manager!.RemoveListElement(panel, this, row);
}

/// <summary>The fields of a node class that hold nodes of their own, in the order in which they are written down.</summary>
internal static class NodeFields
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> known = new();

    public static FieldInfo[] Of(Type type) => known.GetOrAdd(type, static type =>
    {
        var fields = new List<FieldInfo>();
        for (var at = type; at is not null && at.Assembly != typeof(NodeFields).Assembly; at = at.BaseType)
        {
            fields.InsertRange(0, at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
                .Where(field => typeof(UiDataStorageNode).IsAssignableFrom(field.FieldType)).OrderBy(field => field.MetadataToken));
        }
        return [.. fields];
    });

    /// <summary>Fields that the framework's own nodes declare are left out, but those of its panels count.</summary>
    private static bool IsInner(Type type) => type.Assembly == typeof(NodeFields).Assembly && !typeof(UiDataStorageNodePanel).IsAssignableFrom(type);

    /// <summary>All nodes that an object names: in its own fields, in plain records of them, and in arrays.</summary>
    public static IEnumerable<(string Name, UiDataStorageNode Node)> PartsOf(object owner)
    {
        foreach (var field in owner.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public).OrderBy(field => field.MetadataToken))
        {
            if (IsInner(field.DeclaringType!) || field.GetValue(owner).Live is not { } value)
                continue;
            foreach (var part in value as Array ?? new[] { value })
            {
                if (part.Live is UiDataStorageNode node)
                    yield return (field.Name, node);
                else if (part.Live is IRecord and not UiDataStorageNode.IDataValue)
                {
                    foreach (var inner in PartsOf(part!))
                        yield return inner;
                }
            }
        }
    }
}
