namespace Halvik;

/// <summary>A component whose references to template objects follow marks of their own. The marks hold data only.</summary>
public abstract class ExtendedSerialisationBehaviour : HostBehaviour
{
    public interface ISerialisationControl
    {
        bool AllowPrefabReferences { get; }
    }

    [AttributeUsage(AttributeTargets.Field)]
    public abstract class ExtendedAttribute : Attribute;

    public sealed class IgnorePrefabSerialisationAttribute : ExtendedAttribute;

    public sealed class NullPrefabSerialisationAttribute : ExtendedAttribute;
}
