namespace Engine;

/// <summary>A private field that is part of the design and gets copied.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;

/// <summary>A public field that is only run-time state and starts fresh in a copy.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>A field that must be filled before the tree is placed. Development builds report empty ones.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NeededAttribute : Attribute;

/// <summary>A small data class inside a component. It is copied along with its owner. Needs a constructor without arguments.</summary>
public interface IRecord;
