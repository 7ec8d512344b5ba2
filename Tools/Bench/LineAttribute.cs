namespace Bench;

/// <summary>
/// Makes a static method one line of the benchmark: it prepares, measures and returns the value. For a new line, write such
/// a method in the file of its subject (or a new file); nothing else needs to know of it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class LineAttribute(string name, string unit) : Attribute
{
    public string Name => name;
    public string Unit => unit;

    /// <summary>More than this is too much, and said so. None by default.</summary>
    public double Limit { get; set; } = double.PositiveInfinity;
}
