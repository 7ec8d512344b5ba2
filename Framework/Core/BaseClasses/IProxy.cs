namespace Halvik.Pattern;

/// <summary>Marks what a controller is handed to act through.</summary>
public interface IProxy;
