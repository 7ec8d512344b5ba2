/*
 * Gives the position and gradient of a curve through nodes at any normalised time. The constructor
 * measures the length, keeps one node for each time and sorts them; nothing changes afterwards, so
 * queries only read. A query finds the two nodes around the time, rescales the time to their span
 * and hands both to SplineHelper.Hermite. It needs at least two nodes with different times, or the
 * array access throws, while Length and enumeration work with fewer.
 */
using System.Collections;
using System.Numerics;

namespace Halvik.Maths;

/// <summary>A smooth way through nodes, each with its place, its direction and its time from 0 to 1.</summary>
public sealed class HermiteSpline3 : IEnumerable<HermiteSpline3.Node>
{
    private static readonly NodeComparerByNormalisedTime comparer = new();

    private readonly Node[] nodesSortedByTime;
    private readonly float length;

    public HermiteSpline3(IEnumerable<Node> nodes)
    {
        // Read once, because the nodes are walked twice below. The length is summed before
        // duplicate times are dropped, so a replaced node still counts in it: places at 0, 5 and 3
        // on one axis give 5 + 2 = 7.
        var given = nodes.ToArray();
        for (var i = 1; i < given.Length; i++)
            length += Vector3.Distance(given[i - 1].Value, given[i].Value);
        // Two nodes at one time would leave no time between them. The one given later counts.
        var byTime = new Dictionary<float, Node>();
        foreach (var node in given)
            byTime[node.NormalisedTime] = node;
        nodesSortedByTime = [.. byTime.Values];
        Array.Sort(nodesSortedByTime, comparer);
    }

    /// <summary>The straight distances from node to node, in the order in which they were given.</summary>
    public float Length => length;

    public IEnumerator<Node> GetEnumerator() => ((IEnumerable<Node>)nodesSortedByTime).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public Vector3 CalculateValue(float normalisedTime)
    {
        FindNodesForNormalisedTime(normalisedTime, out var node1, out var node2);
        return CalculateValue(normalisedTime, node1, node2);
    }

    public Vector3 CalculateGradient(float normalisedTime)
    {
        FindNodesForNormalisedTime(normalisedTime, out var node1, out var node2);
        return CalculateGradient(normalisedTime, node1, node2);
    }

    public void CalculateValueAndGradient(float normalisedTime, out Vector3 value, out Vector3 gradient)
    {
        FindNodesForNormalisedTime(normalisedTime, out var node1, out var node2);
        value = CalculateValue(normalisedTime, node1, node2);
        gradient = CalculateGradient(normalisedTime, node1, node2);
    }

    private static Vector3 CalculateValue(float normalisedTime, Node node1, Node node2) => SplineHelper.Hermite.CalculateValue(
        node1.Value, node1.Gradient, node2.Value, node2.Gradient, CalculateRenormalisedTime(normalisedTime, node1, node2));

    /// <summary>
    /// Only the time within the span goes in, not the length of the span, so the gradient is
    /// relative to the span and not to the whole spline.
    /// </summary>
    private static Vector3 CalculateGradient(float normalisedTime, Node node1, Node node2) => SplineHelper.Hermite.CalculateGradient(
        node1.Value, node1.Gradient, node2.Value, node2.Gradient, CalculateRenormalisedTime(normalisedTime, node1, node2));

    /// <summary>
    /// Between nodes at 0.2 and 0.6, the time 0.3 becomes 0.1 / 0.4 = 0.25. The divisor is not
    /// zero, because the constructor leaves no two nodes at one time.
    /// </summary>
    private static float CalculateRenormalisedTime(float normalisedTime, Node node1, Node node2) =>
        (normalisedTime - node1.NormalisedTime) / (node2.NormalisedTime - node1.NormalisedTime);

    private void FindNodesForNormalisedTime(float normalisedTime, out Node node1, out Node node2)
    {
        // Times at or beyond the ends take the first or last pair without a search. The time
        // itself is not clamped, so the curve of that pair is continued: with nodes at 0 and 1,
        // the time 1.5 is evaluated at 1.5.
        var index = normalisedTime <= 0 ? 1 : normalisedTime >= 1 ? nodesSortedByTime.Length - 1 : FindNodeIndex(normalisedTime);
        node1 = nodesSortedByTime[index - 1];
        node2 = nodesSortedByTime[index];
    }

    /// <summary>The node at that time or the next later one, with one before it in any case.</summary>
    private int FindNodeIndex(float normalisedTime)
    {
        // Starts at 1 so that the node before the result exists. With times 0, 0.3, 0.7 and 1, a
        // search for 0.5 first looks at 0.7 and lowers the end to 2, then at 0.3 and raises the
        // start to 2, which gives the pair 0.3 and 0.7.
        int from = 1, to = nodesSortedByTime.Length - 1;
        while (from < to)
        {
            var middle = (from + to) / 2;
            if (nodesSortedByTime[middle].NormalisedTime < normalisedTime)
                from = middle + 1;
            else
                to = middle;
        }
        return from;
    }

    public sealed class Node(Vector3 value, Vector3 gradient, float normalisedTime)
    {
        [SerialiseInclude] private readonly Vector3 value = value, gradient = gradient;
        [SerialiseInclude] private readonly float normalisedTime = normalisedTime;

        public Vector3 Value => value;

        /// <summary>Taken as it is, however much time lies between two nodes.</summary>
        public Vector3 Gradient => gradient;
        public float NormalisedTime => normalisedTime;
    }

    public readonly struct NodeComparerByNormalisedTime : IComparer<Node>
    {
        /// <summary>
        /// Array.Sort does not keep the order of equal items, which is no matter here, as the
        /// constructor has made the times unique.
        /// </summary>
        public int Compare(Node? x, Node? y) => x!.NormalisedTime < y!.NormalisedTime ? -1 : x.NormalisedTime > y.NormalisedTime ? 1 : 0;
    }
}
