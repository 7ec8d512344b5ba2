using Engine;

namespace Game.Services;

/// <summary>The game ends, and what it reported last still goes to the disk.</summary>
internal sealed class LastLines : Component
{
    [NotStored] public required Action write;

    protected override void DestroyHook() => write();
}
