using Engine;

namespace Content;

/// <summary>Whoever poses for a photo.</summary>
public sealed class StandsStill : Component, IPoseSource
{
    public FigurePose pose;

    public void WritePose(ref FigurePose written) => written = pose;
}
