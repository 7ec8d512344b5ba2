using Engine;

namespace Halvik;

/// <summary>A text that is kept as a resource: a mapping, a sheet.</summary>
public sealed class TextAsset : DataAsset
{
    public string text = "";
}
