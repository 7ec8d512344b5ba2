namespace Halvik;

/// <summary>Leaves a member out of stored texts.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class SerialiseIgnoreAttribute : Attribute;

/// <summary>Puts a member into stored texts, private ones too.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class SerialiseIncludeAttribute : Attribute;

/// <summary>Stores a member under another name.</summary>
public sealed class SerialiseNameAttribute(string propertyName) : SerialiseIncludeAttribute
{
    public readonly string Name = propertyName;
}

/// <summary>Stores an enumeration by name instead of number.</summary>
public sealed class SerialiseEnumerationAsStringAttribute(string? propertyName = null, bool forceLowerCase = false) : SerialiseIncludeAttribute
{
    public readonly string? Name = propertyName;
    public readonly bool LowerCase = forceLowerCase;
}

/// <summary>Only members marked with SerialiseInclude are stored.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public class SerialiseOptInAttribute : Attribute;
