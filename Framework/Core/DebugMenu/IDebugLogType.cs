namespace Halvik;

/// <summary>Marks classes that log under their full type name.</summary>
public interface IDebugLogType;
