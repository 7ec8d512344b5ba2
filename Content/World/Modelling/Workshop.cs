using Engine;

namespace Content;

/// <summary>
/// Takes orders for meshes while a scene is written down, and makes them all at once on all cores.
/// A shape ordered twice under one name is made once.
/// </summary>
public sealed class Workshop(Dress dress)
{
    private readonly List<(Mesh Mesh, Action<Spot, Dress> Shape, int Seed)> orders = [];
    private readonly Dictionary<string, Mesh> named = [];

    public Mesh Order(Action<Spot, Dress> shape)
    {
        var mesh = new Mesh();
        orders.Add((mesh, shape, orders.Count + 1));
        return mesh;
    }

    public Mesh Order(string name, Action<Spot, Dress> shape)
    {
        if (!named.TryGetValue(name, out var mesh))
            named[name] = mesh = Order(shape);
        return mesh;
    }

    /// <summary>Something that stands still.</summary>
    public MeshRenderer Still(Action<Spot, Dress> shape) => new() { mesh = Order(shape) };

    public MeshRenderer Still(string name, Action<Spot, Dress> shape) => new() { mesh = Order(name, shape) };

    /// <summary>Something that moves, turns, or comes and goes.</summary>
    public MeshRenderer Moving(string name, Action<Spot, Dress> shape) => new() { mesh = Order(name, shape), moves = true };

    /// <summary>
    /// The core of a pole. A pole is too thin for the shadows of what stands still, and its lamp or flag would leave a lonely
    /// stain on the ground; what moves has sharp shadows.
    /// </summary>
    public MeshRenderer Core(float width, float height, Colour colour) =>
        Moving($"Core {width} {height} {colour}", (spot, _) => spot.At(0, .2f, 0).Box(width, height - .2f, width, colour, 0));

    /// <summary>A machine as a tree of its moving parts. Machines of one name and colour share their meshes.</summary>
    public SceneObject Machine(string name, PartDesign design, float yaw = 0, float shadowHeight = 0) => Part(name, design, yaw, shadowHeight);

    public void Finish()
    {
        Parallel.ForEach(orders, order =>
        {
            var kit = new Modeller(order.Seed, order.Mesh);
            order.Shape(new Spot(kit), dress);
            kit.Finish();
        });
        orders.Clear();
    }

    private SceneObject Part(string path, PartDesign design, float yaw, float shadowHeight)
    {
        var part = new SceneObject(design.Name, At.Point(design.Pivot, yaw));
        var renderer = Moving(path, (spot, _) => design.Shape(spot));
        renderer.shadowHeight = shadowHeight;
        part.Add(renderer);
        foreach (var below in design.Parts)
            part.Add(Part($"{path}/{below.Name}", below, 0, shadowHeight));
        return part;
    }
}
