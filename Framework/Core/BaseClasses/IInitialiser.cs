using System.Diagnostics.CodeAnalysis;

namespace Halvik;

/// <summary>What plain objects see of an initialiser.</summary>
public interface IInitialiser
{
    TManager? GetManager<TManager>() where TManager : BaseManager;
    bool TryGetManager<TManager>([NotNullWhen(true)] out TManager? manager) where TManager : BaseManager;
}
