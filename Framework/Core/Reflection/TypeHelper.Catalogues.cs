/*
 * Hands out handlers that describe groups of classes, creating each at the first request and
 * returning the same object afterwards. The handlers stay in static dictionaries for the rest of
 * the run, so whatever a caller changes on one is seen by all others who ask for that type.
 */
namespace Halvik.Helper;

public static partial class TypeHelper
{
    private static readonly Dictionary<Type, TypeImplementationHandler> concreteTypeImplementationHandlersByType = [];
    /// <summary>
    /// Apart from the dictionary above because the same type can be asked for in both senses, and
    /// the two answers differ.
    /// </summary>
    private static readonly Dictionary<Type, TypeImplementationHandler> customAttributeTypeImplementationHandlersByType = [];

    public static TypeImplementationHandler AcquireConcreteClassHandler<TImplement>() => AcquireConcreteClassHandler(typeof(TImplement));

    /// <summary>Every class that can stand in for the given one, looked up once.</summary>
    public static TypeImplementationHandler AcquireConcreteClassHandler(Type typeToImplement)
    {
        // The handler is created before it is stored, so a failed creation leaves no entry and the
        // next request tries again.
        if (!concreteTypeImplementationHandlersByType.TryGetValue(typeToImplement, out var handler))
            concreteTypeImplementationHandlersByType[typeToImplement] = handler = TypeImplementationHandler.CreateForConcreteImplementations(typeToImplement, includeGenerics: false);
        return handler;
    }

    public static TypeImplementationHandler AcquireCustomAttributeClassHandler<TAttribute>() where TAttribute : Attribute =>
        AcquireCustomAttributeClassHandler(typeof(TAttribute));

    /// <summary>Every class that carries the attribute, looked up once.</summary>
    public static TypeImplementationHandler AcquireCustomAttributeClassHandler(Type customAttributeType)
    {
        if (!customAttributeTypeImplementationHandlersByType.TryGetValue(customAttributeType, out var handler))
            customAttributeTypeImplementationHandlersByType[customAttributeType] = handler = TypeImplementationHandler.CreateForCustomAttribute(customAttributeType);
        return handler;
    }
}
