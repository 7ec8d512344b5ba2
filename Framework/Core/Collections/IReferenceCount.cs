namespace Halvik.Pattern;

/// <summary>Something that several holders keep at once.</summary>
public interface IReferenceCount
{
    int referenceCount { get; }
    void Acquire();
    void Release();
}
