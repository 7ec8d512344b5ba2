/*
 * Tests the runtime type of a boxed value; null answers false throughout.
 */
namespace Halvik;

/// <summary>What kind of value lies behind an object.</summary>
public static class ObjectExtensions
{
    /// <summary>
    /// A char or an enum value does not count, whatever number lies beneath it.
    /// </summary>
    public static bool IsIntegerNumber(this object? value) => value is sbyte or byte or short or ushort or int or uint or long or ulong;
    public static bool IsRealNumber(this object? value) => value is float or double or decimal;
    public static bool IsNumber(this object? value) => value.IsIntegerNumber() || value.IsRealNumber();
    /// <summary>
    /// Only HashSet itself matches, not a class derived from it.
    /// </summary>
    public static bool IsHashSet(this object? value) => value?.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(HashSet<>);
}
