/*
 * Compares the deferred collections with ordinary ones by applying the same seeded random changes
 * to both, also in the middle of nested walks. Walk iterates and calls Change after each item, and
 * Change alters both sides and compares their answers at once. The smaller tests pin down what is
 * visible while a collection is held by Acquire, what Release does with waiting changes, and that
 * a repeated walk allocates nothing. A binary search is checked at the end.
 */
using Halvik.Collections.Generic;

namespace Tests.Framework.Core.Collections;

/// <summary>Collections that change while they are walked, against plain ones that change at once.</summary>
public class DeferredCollectionTests
{
    [Test]
    public void AListGoesTheSameWayAsAPlainOne([Range(1, 8)] int seed)
    {
        var random = new Random(seed);
        var list = new DeferredList<int>();
        var plain = new List<int>();

        for (var round = 0; round < 30; round++)
            Walk(depth: 0);

        Assert.That(list, Is.EqualTo(plain));
        // Every foreach must have given back its hold, nested ones included.
        Assert.That(list.referenceCount, Is.Zero);

        // Runs up to three levels deep, so changes are also made while several walks hold the same
        // list.
        void Walk(int depth)
        {
            // A copy of the plain list at the start of the walk gives the items and the order that
            // the walk has to follow.
            var expected = plain.ToList();
            var place = 0;
            foreach (var item in list)
            {
                // What was removed since the walk began is left out, what was added is not seen.
                while (!plain.Contains(expected[place]))
                    place++;
                Assert.That(item, Is.EqualTo(expected[place++]));
                Change();
                if (depth < 2 && random.Next(8) == 0)
                    Walk(depth + 1);
            }
            // The walk may end early only if everything left in the copy has been removed
            // meanwhile.
            Assert.That(expected.Skip(place).Where(plain.Contains), Is.Empty);
            // At depth 0 no walk is open any more, so this change meets a list that nobody holds;
            // deeper down the outer walk still holds it.
            Change();
        }

        void Change()
        {
            var item = random.Next(12);
            // A walk over many items would make many more of them.
            switch (plain.Count < 16 ? random.Next(4) : 3)
            {
                case 0:
                    list.Add(item);
                    plain.Add(item);
                    break;
                case 1:
                    // The list gets the function and not an index, because an index worked out now
                    // could be wrong once waiting changes have been applied. The plain list can
                    // call it at once.
                    list.Insert(item, Sorted);
                    plain.Insert(Sorted(plain, item), item);
                    break;
                default:
                    // Remove tells whether an equal item is still left, not whether one was
                    // removed. With two 5s in the list the first call gives true, the second
                    // false, and a third throws.
                    if (!plain.Remove(item))
                        Assert.That(() => list.Remove(item), Throws.TypeOf<KeyNotFoundException>());
                    else
                        Assert.That(list.Remove(item), Is.EqualTo(plain.Contains(item)));
                    break;
            }
            Assert.That(list.Count, Is.EqualTo(plain.Count));
            Assert.That(list.Contains(item), Is.EqualTo(plain.Contains(item)));
        }

        // Gives the index of the first larger item, or the end if there is none, so an equal item
        // goes behind its equals: 5 into [2, 5, 9] gives 2.
        static int Sorted(List<int> items, int item)
        {
            var place = items.FindIndex(other => other > item);
            return place < 0 ? items.Count : place;
        }
    }

    [Test]
    public void ASetAndAMapGoTheSameWayAsPlainOnes([Range(1, 8)] int seed)
    {
        var random = new Random(seed);
        var set = new DeferredHashSet<int>();
        var map = new DeferredDictionary<int, int>();
        var plain = new Dictionary<int, int>();

        for (var round = 0; round < 30; round++)
            Walk(depth: 0);

        Assert.That(set, Is.EquivalentTo(plain.Keys));
        Assert.That(map.Keys, Is.EquivalentTo(plain.Keys));
        Assert.That(map.Values, Is.EquivalentTo(plain.Values));

        void Walk(int depth)
        {
            var expected = plain.Keys.ToHashSet();
            var seen = new List<int>();
            // Opened before the changes and moved on only after them, so it must pass over keys
            // that were removed in between.
            using var keys = map.Keys.GetEnumerator();
            foreach (var item in set)
            {
                // An item must have been there when the walk began and must still be there now.
                // The order is left open, as a set promises none.
                Assert.That(plain.ContainsKey(item) && expected.Contains(item));
                seen.Add(item);
                Change();
                if (depth < 2 && random.Next(8) == 0)
                    Walk(depth + 1);
            }
            Assert.That(seen, Is.Unique);
            Change();
            while (keys.MoveNext())
                Assert.That(plain.ContainsKey(keys.Current));
        }

        void Change()
        {
            var (key, value) = (random.Next(12), random.Next(1000));
            if (random.Next(2) == 0)
            {
                Assert.That(set.Add(key), Is.EqualTo(!plain.ContainsKey(key)));
                map[key] = value;
                plain[key] = value;
                // The refused Add must leave the stored value alone; the TryGetValue comparison
                // below would notice a 0 in its place.
                Assert.That(() => map.Add(key, 0), Throws.ArgumentException);
            }
            else
            {
                // The set has to be compared first, since plain.Remove on the next line takes the
                // key away and ContainsKey would then answer false.
                Assert.That(set.Remove(key), Is.EqualTo(plain.ContainsKey(key)));
                Assert.That(map.Remove(key), Is.EqualTo(plain.Remove(key)));
            }
            Assert.That(set.Contains(key), Is.EqualTo(plain.ContainsKey(key)));
            // Values run from 0 to 999, so -1 can stand for a missing key on both sides.
            Assert.That(map.TryGetValue(key, out var stored) ? stored : -1, Is.EqualTo(plain.GetValueOrDefault(key, -1)));
            Assert.That((set.Count, map.Count), Is.EqualTo((plain.Count, plain.Count)));
        }
    }

    [Test]
    public void QueriesAndCastsSeeWhatIsMeantNotWhatIsStored()
    {
        var list = new DeferredList<string> { "bus", "boat" };
        // From here to the Release, changes wait: queries already count them in, while the indexer
        // still reads the stored items.
        list.Acquire();
        list.Add("tank");
        list.Remove("bus");

        Assert.That(list.ToList(), Is.EqualTo(new[] { "boat", "tank" }));
        Assert.That(((IEnumerable<string>)list).Select(item => item), Is.EqualTo(new[] { "boat", "tank" }));
        // ToArray on an ICollection goes through Count and CopyTo instead of the enumerator, so
        // those have to agree with the walk as well.
        Assert.That(((ICollection<string>)list).ToArray(), Is.EqualTo(new[] { "boat", "tank" }));
        Assert.That(list[0], Is.EqualTo("bus"), "The stored items change with the last release.");

        list.Release();
        Assert.That(list[0], Is.EqualTo("boat"));
        // The one Acquire has been paid back, so a second Release has nothing to give back.
        Assert.That(list.Release, Throws.InvalidOperationException);
    }

    [Test]
    public void AnInsertionThatFailsIsDroppedAndTheRestWaits()
    {
        var list = new DeferredList<string> { "bus" };
        list.Acquire();
        list.Add("boat");
        // Insert itself does not throw, because the function is first called when Release applies
        // the waiting changes.
        list.Insert("ghost", (_, _) => throw new InvalidOperationException("no place"));
        list.Add("tank");

        Assert.That(list.Release, Throws.InvalidOperationException.With.Message.EqualTo("no place"));
        // Only the failing insertion is lost. The item queued before it and the one queued after
        // it both still count and are still walked.
        Assert.That(list.Contains("ghost"), Is.False);
        Assert.That(list.Count, Is.EqualTo(3));
        Assert.That(list, Is.EqualTo(new[] { "bus", "boat", "tank" }));
    }

    [Test]
    public void AWalkThatIsTakenUpAgainAllocatesNothing()
    {
        var set = new DeferredHashSet<string> { "bus", "boat", "tank" };
        // One pass before measuring, so that whatever the first walk has to create is not counted.
        Pass();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Pass();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);

        void Pass()
        {
            var walk = set.BeginWalk();
            while (walk.MoveNext())
            {
                // Only the walking matters here.
            }
            // Gives the walk back to the set, so that the next BeginWalk can use it again.
            set.EndWalk(walk);
        }
    }

    /// <summary>
    /// A missing key gives the complement of the index where it belongs: 25 would go to index 2,
    /// and ~2 is -3. The sign thus tells found from missing, even at index 0, where ~0 is -1.
    /// </summary>
    [TestCase(5, -1)]
    [TestCase(20, 1)]
    [TestCase(25, -3)]
    [TestCase(35, -4)]
    public void ASearchTellsThePlaceOfWhatIsMissing(int key, int place) =>
        Assert.That(Halvik.Legacy.Linq.IEnumerableBinarySearch.BinarySearch(new[] { 10, 20, 30 }, key, (a, b) => a.CompareTo(b)), Is.EqualTo(place));
}
