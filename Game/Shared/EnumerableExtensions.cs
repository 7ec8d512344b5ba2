/*
 * Shuffles lazily: both public overloads lead to Draw, which copies the source when reading begins
 * and then draws one element per step.
 */
namespace Game;

public static class EnumerableExtensions
{
    /// <summary>Each element once, in an order that is drawn while it is read.</summary>
    public static IEnumerable<T> Shuffled<T>(this IEnumerable<T> source) => source.Shuffled(new Random(Engine.Chance.Range(0, int.MaxValue)));

    public static IEnumerable<T> Shuffled<T>(this IEnumerable<T> source, Random random)
    {
        // Checked outside Draw, whose body does not run before the first element is read.
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(random);
        return Draw(source, random);
    }

    private static IEnumerable<T> Draw<T>(IEnumerable<T> source, Random random)
    {
        var left = source.ToArray();
        for (var i = 0; i < left.Length; i++)
        {
            var drawn = random.Next(i, left.Length);
            yield return left[drawn];
            // Slot i is not read again, so its element moves into the emptied slot.
            left[drawn] = left[i];
        }
    }
}
