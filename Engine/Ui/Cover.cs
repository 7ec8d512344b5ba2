namespace Engine;

/// <summary>Marks what hides the whole world and every canvas below its own, which then need no drawing.</summary>
public sealed class Cover : Component
{
    private Canvas? canvas;

    protected override void EnableHook()
    {
        Host.Drawing.Covers++;
        canvas = Canvas.Of(Object);
        canvas?.Covers += 1;
    }

    protected override void DisableHook()
    {
        Host.Drawing.Covers--;
        canvas?.Covers -= 1;
    }
}
