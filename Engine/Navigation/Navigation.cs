using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The walkable ground of the loaded scenes and everybody who walks on it.</summary>
public sealed class Navigation
{
    /// <summary>Enough for a whole base whose ground has changed. When more people ask at once, the last ones wait a frame.</summary>
    private const int PlansInAFrame = 600;

    private readonly List<NavAgent> agents = [];
    private readonly List<NavGround> grounds = [];
    private readonly List<BoxCollider> boxes = [];
    private readonly List<NavBlocker> blockers = [];
    private readonly List<NavBlocker> standing = [];
    private NavMesh? mesh;
    private NavGround? baked;
    private Vector2 bakedCentre, bakedSize;
    private float bakedMargin;
    private int version, lookedInFrame = -1;
    private bool mayHaveChanged = true;

    /// <summary>The ground as it was at the last look; null without a <see cref="NavGround"/>.</summary>
    public NavMesh? Mesh => mesh;

    /// <summary>Rises whenever the ground has changed.</summary>
    public int GroundVersion => mesh?.Version ?? version;

    /// <summary>The free ground nearest to a place, if there is any within the distance. It sees what was placed in this frame.</summary>
    public bool Nearest(Vector3 place, float within, out Vector3 nearest)
    {
        nearest = place;
        BakeIfChanged();
        if (mesh == null || !mesh.Nearest(new Vector2(place.X, place.Z), within, out var free))
            return false;
        nearest = new Vector3(free.X, 0, free.Y);
        return true;
    }

    /// <summary>The way between two places, corners included. False when there is no ground or the end cannot be reached.</summary>
    public bool FindWay(Vector3 from, Vector3 to, List<Vector2> corners)
    {
        BakeIfChanged();
        corners.Clear();
        return mesh != null && mesh.FindWay(new Vector2(from.X, from.Z), new Vector2(to.X, to.Z), corners, out var complete) && complete;
    }

    internal void Advance(double seconds)
    {
        // Whatever was moved in this frame counts from here on.
        mayHaveChanged = true;
        BakeIfChanged();
        var plans = 0;
        var delta = (float)seconds;
        for (var i = 0; i < agents.Count; i++)
        {
            var agent = agents[i];
            if (!agent.Awake)
                continue;
            if (mesh != null && agent.WantsPlan && plans++ < PlansInAFrame)
                agent.Plan(mesh);
            agent.Walk(delta);
        }
    }

    /// <summary>Something that blocks the way came or went.</summary>
    internal void LookAgain() => mayHaveChanged = true;

    private void BakeIfChanged()
    {
        // Hundreds may ask in one frame.
        if (!mayHaveChanged && lookedInFrame == Host.Clock.Frame)
            return;
        mayHaveChanged = false;
        lookedInFrame = Host.Clock.Frame;
        var ground = grounds.Count > 0 ? grounds[^1] : null;
        if (ground == null)
        {
            if (mesh == null)
                return;
            version = mesh.Version + 1;
            mesh = null;
            baked = null;
            return;
        }
        standing.Clear();
        foreach (var box in boxes)
        {
            if (box.blocksWay && (box.ActiveAndEnabled || box.blocksWayWhenOff))
                standing.Add(box.Footprint);
        }
        var position = ground.Transform.Position;
        var centre = new Vector2(position.X, position.Z);
        var isSameGround = ground == baked && centre == bakedCentre && ground.size == bakedSize;
        if (isSameGround && ground.margin == bakedMargin && CollectionsMarshal.AsSpan(standing).SequenceEqual(CollectionsMarshal.AsSpan(blockers)))
            return;
        if (!isSameGround || mesh == null)
            mesh = new NavMesh(centre, ground.size, GroundVersion);
        (baked, bakedCentre, bakedSize, bakedMargin) = (ground, centre, ground.size, ground.margin);
        blockers.Clear();
        blockers.AddRange(standing);
        mesh.Bake(CollectionsMarshal.AsSpan(blockers), ground.margin);
    }

    internal void Add(NavGround ground)
    {
        grounds.Add(ground);
        LookAgain();
    }

    internal void Remove(NavGround ground)
    {
        grounds.Remove(ground);
        LookAgain();
    }

    internal void Add(BoxCollider box) => boxes.Add(box);

    internal void Remove(BoxCollider box)
    {
        if (boxes.Remove(box))
            LookAgain();
    }

    internal void Add(NavAgent agent) => agents.Join(agent);

    internal void Remove(NavAgent agent) => agents.Leave(agent);
}
