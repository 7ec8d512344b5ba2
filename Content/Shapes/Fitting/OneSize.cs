using Engine;

namespace Content;

/// <summary>Words that stand side by side are all as large as the longest of them allows.</summary>
public sealed class OneSize : Component
{
    /// <summary>Only a word that is still too long becomes smaller, and none beside it.</summary>
    private const float Smallest = 15;

    private readonly List<(Label Label, float Size)> words = [];
    private int known;

    public void Add(Label label) => words.Add((label, label.size));

    protected override void LateFrameHook()
    {
        var now = new HashCode();
        foreach (var (label, _) in words)
        {
            if (label.Object.ActiveInHierarchy)
                now.Add((label.text, ((BoxTransform)label.Transform).Width));
        }
        var seen = now.ToHashCode();
        if (seen == known)
            return;
        known = seen;

        var part = 1f;
        foreach (var (label, size) in words)
        {
            label.size = size;
            if (label.Object.ActiveInHierarchy)
                part = Math.Min(part, label.ShownSize / size);
        }
        foreach (var (label, size) in words)
            label.size = Math.Max(size * part, Smallest);
    }
}
