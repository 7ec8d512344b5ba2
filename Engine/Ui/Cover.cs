namespace Engine;

/// <summary>Marks what hides the whole world, which then needs no drawing.</summary>
public sealed class Cover : Component
{
    protected override void EnableHook() => Host.Drawing.Covers++;
    protected override void DisableHook() => Host.Drawing.Covers--;
}
