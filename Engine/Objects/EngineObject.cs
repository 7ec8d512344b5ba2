using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// What scenes and data are made of. Once destroyed it counts as missing: it equals null.
/// Write <c>thing.Live?.Act()</c>, since <c>?.</c>, <c>??</c> and <c>is null</c> cannot see that by themselves.
/// </summary>
public abstract class EngineObject
{
    /// <summary>The twin while a tree is being copied.</summary>
    internal EngineObject? copy;

    public bool Destroyed { get; private protected set; }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b))
            return true;
        if (a is null)
            return b!.Destroyed;
        return b is null && a.Destroyed;
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    // Identity, so that a destroyed object can still be found in lists and as the key of a map.
    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);
    public sealed override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}

public static class Lives
{
    extension<T>(T? thing) where T : class
    {
        /// <summary>The thing itself, or null once it is missing. Also works behind interfaces.</summary>
        public T? Live => thing is EngineObject { Destroyed: true } ? null : thing;
    }
}

/// <summary>Keeps the very thing under a name, or in a field, where it stands in a tree: <c>new Label().As(out var title)</c>.</summary>
public static class Naming
{
    public static T As<T>(this T thing, [NotNull] out T? name) where T : EngineObject => name = thing;
}
