/*
 * Separates a question about a type's members from its answer. A query holds only the type and its
 * criteria, and reading its result runs the search and packs the fields and properties found into
 * a ReflectionTypeResult. The searches themselves are extension methods on Type, and a new kind of
 * question needs only a new subclass with its own result.
 */
using System.Reflection;

namespace Halvik.Reflection;

/// <summary>A question about a class's members.</summary>
public interface IReflectionTypeQuery
{
    Type objectType { get; }
    IReflectionTypeResult result { get; }
}

public interface IReflectionTypeResult
{
    Type objectType { get; }
    IEnumerable<FieldInfo> fields { get; }
    IEnumerable<PropertyInfo> properties { get; }
    void ForeachField(Action<FieldInfo> onField);
    void ForeachProperty(Action<PropertyInfo> onProperty);
}

public abstract class BaseReflectionTypeQuery(Type objectType) : IReflectionTypeQuery
{
    public Type objectType { get; } = objectType;
    /// <summary>
    /// Worked out at each read, not kept, so a caller that needs it more than once should hold on
    /// to the answer.
    /// </summary>
    public abstract IReflectionTypeResult result { get; }
}

/// <summary>Asks for the members that carry an attribute.</summary>
public class AttributeBindingTypeQuery : BaseReflectionTypeQuery
{
    private readonly Type attributeType;
    private readonly BindingFlags bindingFlags;

    /// <summary>
    /// Private, so queries come from the Create methods. The generic one has the compiler check
    /// that the type is an attribute, the other takes whatever Type it is given.
    /// </summary>
    private AttributeBindingTypeQuery(Type objectType, Type attributeType, BindingFlags bindingFlags) : base(objectType) =>
        (this.attributeType, this.bindingFlags) = (attributeType, bindingFlags);

    public override IReflectionTypeResult result => new ReflectionTypeResult(objectType,
        objectType.GetFieldsWithAttribute(attributeType, bindingFlags), objectType.GetPropertiesWithAttribute(attributeType, bindingFlags));

    public static AttributeBindingTypeQuery Create(Type objectType, Type attributeType, BindingFlags bindingFlags) => new(objectType, attributeType, bindingFlags);

    public static AttributeBindingTypeQuery Create<TAttribute>(Type objectType, BindingFlags bindingFlags) where TAttribute : Attribute =>
        Create(objectType, typeof(TAttribute), bindingFlags);
}

/// <summary>Asks for the members that are stored.</summary>
public class SerialisableTypeQuery(Type objectType) : BaseReflectionTypeQuery(objectType)
{
    public override IReflectionTypeResult result =>
        new ReflectionTypeResult(objectType, objectType.GetSerialisableFields(), objectType.GetSerialisableProperties());
}

public class ReflectionTypeResult(Type objectType, IEnumerable<FieldInfo> fields, IEnumerable<PropertyInfo> properties) : IReflectionTypeResult
{
    public Type objectType { get; } = objectType;
    /// <summary>
    /// Copied at once, so a lazy search runs a single time here and later walks see a fixed list.
    /// </summary>
    public IEnumerable<FieldInfo> fields { get; } = [.. fields];
    public IEnumerable<PropertyInfo> properties { get; } = [.. properties];

    public void ForeachField(Action<FieldInfo> onField)
    {
        // An exception from the callback ends the walk, and the remaining fields are not visited.
        foreach (var field in fields)
            onField(field);
    }

    public void ForeachProperty(Action<PropertyInfo> onProperty)
    {
        foreach (var property in properties)
            onProperty(property);
    }
}
