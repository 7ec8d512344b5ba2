namespace Engine;

/// <summary>
/// One sorting number for the whole tree below: its renderers with materials of their own are drawn together at this place,
/// and among themselves by their own order.
/// </summary>
public sealed class SortingGroup : Component
{
    public int order;

    /// <summary>Keeps two groups of one order apart.</summary>
    internal int Number { get; } = Host.Drawing.NumberGroup();

    /// <summary>The group that an object belongs to; the outermost one counts.</summary>
    internal static SortingGroup? Of(SceneObject thing)
    {
        SortingGroup? found = null;
        for (var at = thing; at != null; at = at.Parent)
        {
            if (at.Get<SortingGroup>().Live is { ActiveAndEnabled: true } group)
                found = group;
        }
        return found;
    }

    protected override void EnableHook() => TellBelow();
    protected override void DisableHook() => TellBelow();

    private void TellBelow()
    {
        foreach (var renderer in Object.GetAllBelow<MeshRenderer>(inactive: true))
            renderer.FindGroup();
    }
}
