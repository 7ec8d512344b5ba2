namespace Game;

/// <summary>Marks what makes an instance from stored values.</summary>
[AttributeUsage(AttributeTargets.Constructor)]
public sealed class SerialiseConstructorAttribute : Attribute;
