using System.Numerics;

namespace Engine;

/// <summary>Something that people cannot walk through: a box on the ground, turned by a yaw.</summary>
/// <param name="Centre">Middle of the box as (x, z).</param>
/// <param name="Half">Half its width and depth.</param>
/// <param name="Along">Direction of its width on the ground, of length 1.</param>
public readonly record struct NavBlocker(Vector2 Centre, Vector2 Half, Vector2 Along);

/// <summary>
/// The walkable ground: free cells merged into rectangles. Rectangles only ever touch along lines of equal z, and
/// each stretch of such a line is a door. Ways lead from door to door and are then pulled straight like a string.
/// </summary>
public sealed class NavMesh
{
    public const float Cell = .25f;

    /// <summary>A kilometre each way; nobody walks further.</summary>
    private const int MostCells = 4000;

    /// <summary>Who asks for a place this near to free ground gets the free ground, and the way counts as complete.</summary>
    private const float Tolerance = .5f;

    private struct Area
    {
        public float MinX, MaxX, MinZ, MaxZ;
        public int FirstDoor, DoorCount, Island;
    }

    /// <summary>A stretch of the line between two rectangles: Below ends where Above begins.</summary>
    private readonly record struct Door(float MinX, float MaxX, float Z, int Below, int Above);

    private struct Step
    {
        public int Stamp, Came, Into;
        public float Cost;
        public Vector2 Place;
        public bool Done;
    }

    private readonly Vector2 origin;
    private readonly int columns, rows;

    private Area[] areas = [];
    private int areaCount;
    private Door[] doors = [];
    private int doorCount;
    private int[] doorsOfAreas = [];

    // The rectangles that cross a row of cells, from left to right, so that a point finds its own quickly.
    private readonly int[] rowStarts;
    private int[] rowAreas = [];
    private int rowAreaCount;

    private readonly List<(int From, int To)> blocked = [];
    private readonly List<int> open = [], opening = [];

    private Step[] steps = [];
    private int search;
    private readonly PriorityQueue<int, float> frontier = new();
    private readonly List<(Vector2 Left, Vector2 Right)> doorway = [];

    /// <summary>Rises with every baking; a way remembers the version that it was planned on.</summary>
    public int Version { get; private set; }

    public NavMesh(Vector2 centre, Vector2 size, int version = 0)
    {
        columns = Math.Clamp((int)MathF.Round(size.X / Cell), 1, MostCells);
        rows = Math.Clamp((int)MathF.Round(size.Y / Cell), 1, MostCells);
        origin = centre - new Vector2(columns, rows) * (Cell / 2);
        rowStarts = new int[rows + 1];
        Version = version;
    }

    /// <summary>Builds the ground anew around the blockers, each grown by <paramref name="margin"/>: the room that a walker's body needs.</summary>
    public void Bake(ReadOnlySpan<NavBlocker> blockers, float margin)
    {
        areaCount = doorCount = rowAreaCount = 0;
        open.Clear();
        for (var row = 0; row < rows; row++)
        {
            rowStarts[row] = rowAreaCount;
            FindBlocked(blockers, margin, origin.Y + row * Cell);
            MergeRow(row);
        }
        rowStarts[rows] = rowAreaCount;
        LinkDoors();
        FindIslands();
        Version++;
    }

    private void FindBlocked(ReadOnlySpan<NavBlocker> blockers, float margin, float z)
    {
        blocked.Clear();
        foreach (ref readonly var blocker in blockers)
        {
            if (!Crosses(blocker, margin, z - blocker.Centre.Y, out var from, out var to))
                continue;
            // A hair of slack: a wall that ends on a cell's edge leaves the next cell free.
            var first = Math.Max(0, (int)MathF.Floor((blocker.Centre.X + from - origin.X) / Cell + .01f));
            var last = Math.Min(columns, (int)MathF.Ceiling((blocker.Centre.X + to - origin.X) / Cell - .01f));
            if (first < last)
                blocked.Add((first, last));
        }
        if (blocked.Count > 1)
            blocked.Sort(static (a, b) => a.From.CompareTo(b.From));
    }

    /// <summary>Which stretch of a row of cells a turned box covers, as seen from the box's centre.</summary>
    private static bool Crosses(in NavBlocker blocker, float margin, float z, out float from, out float to)
    {
        const float hair = .001f;
        float low = z + hair, high = z + Cell - hair;
        var a = blocker.Along * (blocker.Half.X + margin);
        var b = new Vector2(-blocker.Along.Y, blocker.Along.X) * (blocker.Half.Y + margin);
        from = float.MaxValue;
        to = float.MinValue;
        Span<Vector2> corners = [a + b, b - a, -a - b, a - b];
        for (var i = 0; i < 4; i++)
        {
            Vector2 p = corners[i], q = corners[(i + 1) & 3];
            if (p.Y > q.Y)
                (p, q) = (q, p);
            if (q.Y < low || p.Y > high)
                continue;
            var rise = q.Y - p.Y;
            var start = p.Y >= low ? p.X : p.X + (q.X - p.X) * (low - p.Y) / rise;
            var end = q.Y <= high ? q.X : p.X + (q.X - p.X) * (high - p.Y) / rise;
            from = MathF.Min(from, MathF.Min(start, end));
            to = MathF.Max(to, MathF.Max(start, end));
        }
        return from < to;
    }

    /// <summary>Free stretches equal to one of the row before continue its rectangle; all others begin a new one.</summary>
    private void MergeRow(int row)
    {
        opening.Clear();
        var z = origin.Y + row * Cell;
        int free = 0, before = 0;
        for (var i = 0; i <= blocked.Count; i++)
        {
            var end = i < blocked.Count ? blocked[i].From : columns;
            if (end > free)
            {
                float minX = origin.X + free * Cell, maxX = origin.X + end * Cell;
                while (before < open.Count && areas[open[before]].MaxX <= minX)
                    before++;
                if (before < open.Count && areas[open[before]].MinX == minX && areas[open[before]].MaxX == maxX)
                {
                    opening.Add(open[before]);
                    areas[open[before]].MaxZ = z + Cell;
                }
                else
                {
                    Grow(ref areas, areaCount);
                    areas[areaCount] = new Area { MinX = minX, MaxX = maxX, MinZ = z, MaxZ = z + Cell };
                    for (var k = before; k < open.Count && areas[open[k]].MinX < maxX; k++)
                    {
                        ref readonly var below = ref areas[open[k]];
                        Grow(ref doors, doorCount);
                        doors[doorCount++] = new Door(MathF.Max(minX, below.MinX), MathF.Min(maxX, below.MaxX), z, open[k], areaCount);
                    }
                    opening.Add(areaCount++);
                }
            }
            if (i < blocked.Count)
                free = Math.Max(free, blocked[i].To);
        }
        open.Clear();
        foreach (var area in opening)
        {
            open.Add(area);
            Grow(ref rowAreas, rowAreaCount);
            rowAreas[rowAreaCount++] = area;
        }
    }

    private void LinkDoors()
    {
        for (var i = 0; i < doorCount; i++)
        {
            areas[doors[i].Below].DoorCount++;
            areas[doors[i].Above].DoorCount++;
        }
        var next = 0;
        for (var i = 0; i < areaCount; i++)
        {
            areas[i].FirstDoor = next;
            next += areas[i].DoorCount;
            areas[i].DoorCount = 0;
        }
        if (doorsOfAreas.Length < next)
            doorsOfAreas = new int[next * 2];
        for (var i = 0; i < doorCount; i++)
        {
            ref var below = ref areas[doors[i].Below];
            doorsOfAreas[below.FirstDoor + below.DoorCount++] = i;
            ref var above = ref areas[doors[i].Above];
            doorsOfAreas[above.FirstDoor + above.DoorCount++] = i;
        }
        if (steps.Length < doorCount)
            steps = new Step[doorCount * 2];
    }

    private void FindIslands()
    {
        var island = 0;
        for (var seed = 0; seed < areaCount; seed++)
        {
            if (areas[seed].Island != 0)
                continue;
            areas[seed].Island = ++island;
            opening.Clear();
            opening.Add(seed);
            while (opening.Count > 0)
            {
                var area = areas[opening[^1]];
                opening.RemoveAt(opening.Count - 1);
                for (var i = 0; i < area.DoorCount; i++)
                {
                    var door = doors[doorsOfAreas[area.FirstDoor + i]];
                    var other = areas[door.Below].Island == 0 ? door.Below : door.Above;
                    if (areas[other].Island != 0)
                        continue;
                    areas[other].Island = island;
                    opening.Add(other);
                }
            }
        }
    }

    public bool IsFree(Vector2 place) => Find(place) >= 0;

    /// <summary>The free place nearest to this one.</summary>
    public bool Nearest(Vector2 place, float within, out Vector2 nearest) => Nearest(place, 0, out nearest) >= 0 && Vector2.Distance(place, nearest) <= within;

    private int Find(Vector2 place)
    {
        var row = (int)MathF.Floor((place.Y - origin.Y) / Cell);
        // The far edge belongs to the ground as well.
        if (row == rows && place.Y <= origin.Y + rows * Cell)
            row--;
        if (row < 0 || row >= rows)
            return -1;
        int low = rowStarts[row], high = rowStarts[row + 1] - 1;
        while (low <= high)
        {
            var middle = (low + high) / 2;
            ref readonly var area = ref areas[rowAreas[middle]];
            if (place.X < area.MinX)
                high = middle - 1;
            else if (place.X > area.MaxX)
                low = middle + 1;
            else
                return rowAreas[middle];
        }
        // On the line between two rows, the row before may be free.
        return row > 0 && place.Y == origin.Y + row * Cell ? Find(place with { Y = MathF.BitDecrement(place.Y) }) : -1;
    }

    private int Nearest(Vector2 place, int island, out Vector2 nearest)
    {
        nearest = place;
        var found = Find(place);
        if (found >= 0 && (island == 0 || areas[found].Island == island))
            return found;
        found = -1;
        var best = float.MaxValue;
        for (var i = 0; i < areaCount; i++)
        {
            ref readonly var area = ref areas[i];
            if (island != 0 && area.Island != island)
                continue;
            var inside = Vector2.Clamp(place, new Vector2(area.MinX, area.MinZ), new Vector2(area.MaxX, area.MaxZ));
            var distance = Vector2.DistanceSquared(inside, place);
            if (distance >= best)
                continue;
            (best, found, nearest) = (distance, i, inside);
        }
        return found;
    }

    /// <summary>
    /// Writes the corners of the shortest way, start and end included. False: there is no free ground at all.
    /// An end that cannot be reached gives the way to the nearest place that can, and <paramref name="complete"/> is false.
    /// </summary>
    public bool FindWay(Vector2 from, Vector2 to, List<Vector2> corners, out bool complete)
    {
        corners.Clear();
        complete = false;
        var first = Nearest(from, 0, out var start);
        if (first < 0)
            return false;
        var last = Nearest(to, areas[first].Island, out var end);
        complete = Vector2.DistanceSquared(to, end) <= Tolerance * Tolerance;
        if (start != from)
            corners.Add(from);
        corners.Add(start);
        if (first != last && !IsStraight(start, end))
        {
            Search(start, first, end, last);
            PullString(start, end, corners);
        }
        Add(corners, end);
        return true;
    }

    /// <summary>Leaves the doors on the way in <see cref="doorway"/>, from the last to the first.</summary>
    private void Search(Vector2 start, int first, Vector2 end, int last)
    {
        search++;
        frontier.Clear();
        Open(first, -1, start, 0, end);
        var arrived = -1;
        while (frontier.TryDequeue(out var door, out _))
        {
            // Ends are queued as the complement of their door, with their whole cost: the first one out is the best.
            if (door < 0)
            {
                arrived = ~door;
                break;
            }
            ref var step = ref steps[door];
            if (step.Done)
                continue;
            step.Done = true;
            if (step.Into == last)
                frontier.Enqueue(~door, step.Cost + Vector2.Distance(step.Place, end));
            else
                Open(step.Into, door, step.Place, step.Cost, end);
        }
        doorway.Clear();
        for (var door = arrived; door >= 0; door = steps[door].Came)
        {
            ref readonly var line = ref doors[door];
            Vector2 low = new(line.MinX, line.Z), high = new(line.MaxX, line.Z);
            doorway.Add(steps[door].Into == line.Above ? (low, high) : (high, low));
        }
    }

    private void Open(int area, int came, Vector2 place, float cost, Vector2 end)
    {
        ref readonly var here = ref areas[area];
        for (var i = 0; i < here.DoorCount; i++)
        {
            var index = doorsOfAreas[here.FirstDoor + i];
            if (index == came)
                continue;
            ref readonly var door = ref doors[index];
            ref var step = ref steps[index];
            if (step.Stamp != search)
                step = new Step { Stamp = search, Cost = float.MaxValue };
            else if (step.Done)
                continue;
            // Where the shortest way to the end crosses this line, or would be reflected by it.
            float near = MathF.Abs(door.Z - place.Y), far = MathF.Abs(end.Y - door.Z);
            var x = near + far < 1e-6f ? place.X : place.X + (end.X - place.X) * near / (near + far);
            var through = new Vector2(Math.Clamp(x, door.MinX, door.MaxX), door.Z);
            var total = cost + Vector2.Distance(place, through);
            if (total >= step.Cost)
                continue;
            step.Cost = total;
            step.Place = through;
            step.Came = came;
            step.Into = door.Below == area ? door.Above : door.Below;
            frontier.Enqueue(index, total + Vector2.Distance(through, end));
        }
    }

    /// <summary>Keeps the widest view through the doors ahead, and turns only where a door's post closes it.</summary>
    private void PullString(Vector2 start, Vector2 end, List<Vector2> corners)
    {
        var count = doorway.Count;
        Vector2 apex = start, left = start, right = start;
        int leftAt = 0, rightAt = 0;
        for (var i = 0; i <= count; i++)
        {
            var (nextLeft, nextRight) = i < count ? doorway[count - 1 - i] : (end, end);
            if (Turn(apex, right, nextRight) >= 0)
            {
                if (apex == right || Turn(apex, left, nextRight) < 0)
                {
                    right = nextRight;
                    rightAt = i;
                }
                else
                {
                    Add(corners, left);
                    apex = right = left;
                    i = rightAt = leftAt;
                    continue;
                }
            }
            if (Turn(apex, left, nextLeft) <= 0)
            {
                if (apex == left || Turn(apex, right, nextLeft) > 0)
                {
                    left = nextLeft;
                    leftAt = i;
                }
                else
                {
                    Add(corners, right);
                    apex = left = right;
                    i = leftAt = rightAt;
                }
            }
        }
    }

    private static void Add(List<Vector2> corners, Vector2 corner)
    {
        if (corners[^1] != corner)
            corners.Add(corner);
    }

    /// <summary>Above 0 when c lies to the left of the way from a to b, as seen from above with z to the north.</summary>
    private static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);

    /// <summary>True when one can walk straight from one place to the other.</summary>
    public bool IsStraight(Vector2 from, Vector2 to)
    {
        var area = Find(from);
        if (area < 0)
            return false;
        var north = to.Y >= from.Y;
        while (true)
        {
            ref readonly var here = ref areas[area];
            var line = north ? here.MaxZ : here.MinZ;
            var leaves = north ? to.Y > line : to.Y < line;
            var x = leaves ? from.X + (to.X - from.X) * (line - from.Y) / (to.Y - from.Y) : to.X;
            const float slack = .001f;
            if (x < here.MinX - slack || x > here.MaxX + slack)
                return false;
            if (!leaves)
                return true;
            var next = -1;
            for (var i = 0; i < here.DoorCount && next < 0; i++)
            {
                ref readonly var door = ref doors[doorsOfAreas[here.FirstDoor + i]];
                if (door.Z == line && x >= door.MinX - slack && x <= door.MaxX + slack && (door.Below == area) == north)
                    next = north ? door.Above : door.Below;
            }
            if (next < 0)
                return false;
            area = next;
        }
    }

    private static void Grow<T>(ref T[] array, int count)
    {
        if (count == array.Length)
            Array.Resize(ref array, Math.Max(64, count * 2));
    }
}
