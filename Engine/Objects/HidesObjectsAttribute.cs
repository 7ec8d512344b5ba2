namespace Engine;

/// <summary>
/// Marks an interface whose implementers may be engine objects of projects further up, so that the compiler rule
/// about destroyed objects watches it too. Where the implementers can be seen, it knows by itself.
/// </summary>
[AttributeUsage(AttributeTargets.Interface)]
public sealed class HidesObjectsAttribute : Attribute;
