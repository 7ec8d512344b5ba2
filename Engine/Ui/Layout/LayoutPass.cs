namespace Engine;

/// <summary>Brings all marked boxes up to date, the deepest first, so that a row settles before its list is asked.</summary>
internal sealed class LayoutPass
{
    /// <summary>Boxes that change each other without end are left as they are after so many rounds.</summary>
    private const int RoundLimit = 20;

    private readonly List<List<LayoutNode>> marked = [];
    private int deepest = -1;
    private int runs;

    public void Enqueue(LayoutNode node)
    {
        if (node.Queued)
            return;
        node.Queued = true;
        var depth = 0;
        for (var at = node.Box.Object.Parent; at is not null; at = at.Parent)
            depth++;
        while (marked.Count <= depth)
            marked.Add([]);
        marked[depth].Add(node);
        deepest = Math.Max(deepest, depth);
    }

    public static void ChildrenHaveChanged(BoxTransform child) => child.ParentBox?.Layout?.Mark();

    public void Run()
    {
        runs++;
        while (deepest >= 0)
        {
            var level = marked[deepest];
            if (level.Count == 0)
            {
                deepest--;
                continue;
            }
            var node = level[^1];
            level.RemoveAt(level.Count - 1);
            node.Queued = false;
            if (node.Run != runs)
                (node.Run, node.Rounds) = (runs, 0);
            if (++node.Rounds > RoundLimit)
            {
                Host.Log.Once($"The layout of '{node.Box.Object.Path}' never settles. Something in it depends on its own size.");
                continue;
            }
            try
            {
                node.Update();
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, node.Box, "layout");
            }
        }
    }
}
