namespace Engine;

/// <summary>Names for layers that are asked for by name. The game's content fills them in.</summary>
public static class LayerNames
{
    public static void Set(int layer, string name) => Host.Own<Table>().Layers[name] = layer;

    /// <summary>−1 if no layer has that name.</summary>
    public static int Find(string name) => Host.Own<Table>().Layers.GetValueOrDefault(name, -1);

    private sealed class Table
    {
        public Dictionary<string, int> Layers { get; } = [];
    }
}
