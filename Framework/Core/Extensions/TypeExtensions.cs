/*
 * Filters the members of a class by attribute through reflection and tests whether a class can
 * stand in for a base type. The generic overloads only pass typeof(TAttribute) on to those that
 * take a Type. GetSerialisableFields and GetSerialisableProperties share Serialisable, which
 * applies the attribute rules to whichever kind of member it is handed.
 */
using System.Reflection;

namespace Halvik;

/// <summary>Questions about a class: which members carry an attribute, which are stored, what it can stand in for.</summary>
public static class TypeExtensions
{
    /// <summary>
    /// With inherit set, an inheritable attribute on a base class counts for the derived class too;
    /// for properties the runtime ignores the flag.
    /// </summary>
    public static bool HasAttribute(this MemberInfo member, Type attributeType) => member.IsDefined(attributeType, inherit: true);

    public static IEnumerable<FieldInfo> GetFieldsWithAttribute<TAttribute>(this Type objectType, BindingFlags bindingFlags) where TAttribute : Attribute =>
        objectType.GetFieldsWithAttribute(typeof(TAttribute), bindingFlags);

    /// <summary>
    /// Reflection finds nothing unless the flags hold both Instance or Static and Public or
    /// NonPublic. The filter runs only when the result is enumerated.
    /// </summary>
    public static IEnumerable<FieldInfo> GetFieldsWithAttribute(this Type objectType, Type attributeType, BindingFlags bindingFlags) =>
        objectType.GetFields(bindingFlags).Where(field => field.HasAttribute(attributeType));

    public static IEnumerable<FieldInfo> GetFieldsWithoutAttribute(this Type objectType, Type attributeType, BindingFlags bindingFlags) =>
        objectType.GetFields(bindingFlags).Where(field => !field.HasAttribute(attributeType));

    public static IEnumerable<PropertyInfo> GetPropertiesWithAttribute<TAttribute>(this Type objectType, BindingFlags bindingFlags) where TAttribute : Attribute =>
        objectType.GetPropertiesWithAttribute(typeof(TAttribute), bindingFlags);

    public static IEnumerable<PropertyInfo> GetPropertiesWithAttribute(this Type objectType, Type attributeType, BindingFlags bindingFlags) =>
        objectType.GetProperties(bindingFlags).Where(property => property.HasAttribute(attributeType));

    public static IEnumerable<PropertyInfo> GetPropertiesWithoutAttribute(this Type objectType, Type attributeType, BindingFlags bindingFlags) =>
        objectType.GetProperties(bindingFlags).Where(property => !property.HasAttribute(attributeType));

    /// <summary>
    /// Serialisable sets Instance itself, so the default adds nothing; Static would bring in static
    /// fields as well.
    /// </summary>
    public static List<FieldInfo> GetSerialisableFields(this Type objectType, BindingFlags extraBindingFlags = BindingFlags.Instance) =>
        Serialisable(objectType, objectType.GetFields, extraBindingFlags);

    public static List<PropertyInfo> GetSerialisableProperties(this Type objectType, BindingFlags extraBindingFlags = BindingFlags.Default) =>
        Serialisable(objectType, objectType.GetProperties, extraBindingFlags);

    public static bool IsConcreteImplementation(this Type objectType, Type baseType, bool includeGenerics)
    {
        // Value types pass at once. A reference type must be a class that is not abstract, which
        // rules out interfaces and static classes, and may be generic only if includeGenerics says
        // so.
        if (!objectType.IsValueType && (!objectType.IsClass || objectType.IsAbstract || (objectType.IsGenericType && !includeGenerics)))
            return false;
        if (!baseType.IsGenericType)
            return baseType.IsAssignableFrom(objectType);
        // A generic base is matched by its open definition, so typeof(List<>) fits a class derived
        // from List<int>. The climb starts at the parent, so List<int> itself does not match, and
        // interfaces are not looked at.
        for (var level = objectType.BaseType; level != null; level = level.BaseType)
        {
            if (level.IsGenericType && level.GetGenericTypeDefinition() == baseType)
                return true;
        }
        return false;
    }

    private static List<TMember> Serialisable<TMember>(Type objectType, Func<BindingFlags, TMember[]> membersOf, BindingFlags extra) where TMember : MemberInfo
    {
        // The attribute on the class turns the rule for public members round: with it only marked
        // ones count, without it all but the ignored ones. Non-public members need
        // SerialiseIncludeAttribute either way.
        var optIn = objectType.HasAttribute(typeof(SerialiseOptInAttribute));
        var open = membersOf(BindingFlags.Instance | BindingFlags.Public | extra)
            .Where(member => optIn ? member.HasAttribute(typeof(SerialiseIncludeAttribute)) : !member.HasAttribute(typeof(SerialiseIgnoreAttribute)));
        var hidden = membersOf(BindingFlags.Instance | BindingFlags.NonPublic | extra).Where(member => member.HasAttribute(typeof(SerialiseIncludeAttribute)));
        // If the extra flags hold Public or NonPublic, both queries can return the same member;
        // Except keeps it from being listed twice.
        return [.. open, .. hidden.Except(open)];
    }
}
