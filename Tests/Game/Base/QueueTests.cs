/*
 * Tests the order of a waiting line by comparing the real queue with a plain list after each
 * frame. The random test lets soldiers join, leave and be served while the queue is paused and
 * resized, and Compare brings the list up to date and checks both against each other. A second
 * test fills a small queue and looks where the others go.
 */
using System.Numerics;
using Game;
using Template;

namespace Tests.Game.Base;

public class QueueTests : LineTest
{
    /// <summary>
    /// The model of the queue, with whoever is next at index 0.
    /// </summary>
    private readonly List<Character> line = [];
    private Queue queue = null!;

    [SetUp]
    public void OpenAQueue()
    {
        StartGame();
        StopTheBus();
        // The test cases share one instance of this class, so the list may still hold people from
        // the case before.
        line.Clear();
        queue = Lot("Area_Excercise").Queues[0];
    }

    /// <summary>Against the simplest model of a line: a list.</summary>
    [TestCase(1)]
    [TestCase(2)]
    public void WhoeverComesFirstIsServedFirstWhateverHappens(int seed)
    {
        var luck = new Random(seed);
        var served = 0;
        // Two times out of three whoever has waited may go; otherwise he stays in front and is
        // asked again.
        queue.OnWaitDone = (Queue _, ref Character _) => luck.Next(3) > 0;
        var everybody = new List<Character>();
        for (var frame = 0; frame < 6000; frame++)
        {
            if (luck.Next(25) == 0 && everybody.Count < 14)
            {
                everybody.Add(Soldier(queue.GetPosition(0) + new Vector3(luck.Next(4, 12), 0, luck.Next(-2, 2))));
                // Otherwise whoever finds no station would queue up again at once.
                everybody[^1].AreasVisited.Add(AreaId.Area_Excercise);
                everybody[^1].JoinQueue(queue);
            }
            if (luck.Next(90) == 0 && everybody.Count > 0)
                Leave(everybody[luck.Next(everybody.Count)]);
            if (luck.Next(200) == 0)
                queue.Pause(luck.Next(2) == 0);
            // Never made smaller than the number of people in line, so nobody loses a place he
            // already has.
            if (luck.Next(300) == 0)
                queue.Size = Math.Max(line.Count, luck.Next(3, 9));
            Host.Step(Frame);
            Compare(everybody, ref served);
        }

        // Makes sure the line really moved; an empty queue would pass the comparisons, too.
        Assert.That(served, Is.GreaterThan(20));

        void Leave(Character who)
        {
            // Model and queue both forget him before the next comparison, which would otherwise
            // take him for somebody served.
            everybody.Remove(who);
            line.Remove(who);
            queue.Abandon(who);
            who.Object.Destroy();
        }
    }

    private void Compare(List<Character> everybody, ref int served)
    {
        // At most one person may be served in a frame. Anybody else missing from the line is
        // caught by the check below.
        if (line.Count > 0 && !IsWaiting(line[0]))
        {
            served++;
            everybody.Remove(line[0]);
            line[0].Object.Destroy();
            line.RemoveAt(0);
        }
        Assert.That(line.Where(one => !IsWaiting(one)), Is.Empty, "Only the first may leave.");
        // Several may be let in at once; their places say in which order.
        line.AddRange(everybody.Where(one => IsWaiting(one) && !line.Contains(one)).OrderBy(PlaceOf));
        Assert.That(queue.Size - queue.Spaces, Is.EqualTo(line.Count));
        if (line.Count > 0)
            Assert.That(queue.Peek(), Is.EqualTo(line[0]));
        // Three people in a queue of five must be heading for places 0, 1 and 2, in the order of
        // the model.
        Assert.That(line.Take(queue.Size).Select(PlaceOf), Is.EqualTo(Enumerable.Range(0, Math.Min(line.Count, queue.Size))), "Everybody is sent to a place of his own.");
        // Drops those who were sent away or went elsewhere, which makes room for new arrivals
        // under the limit of 14.
        everybody.RemoveAll(static one => one.Live is null || one.CurrentState is not (Character.State.ReachingQueue or Character.State.Queueing));
    }

    private bool IsWaiting(Character one) => one.Live is not null && one.CurrentState == Character.State.Queueing && one.TargetQueue == queue;

    /// <summary>
    /// Goes by where he is heading and not by where he stands, as he may still be walking up. The
    /// nearest place counts.
    /// </summary>
    private int PlaceOf(Character one) => Enumerable.Range(0, queue.Size).MinBy(place => Vector3.Distance(queue.GetPosition(place), one.Object.Get<NavAgent>()!.Destination));

    [Test]
    public void WhoFindsItFullIsSentOn()
    {
        Lot("Area_Excercise").Object.GetAllBelow<Activity>().First().Pause(true);
        queue.Size = 2;
        // Each stands one further away than the last, so they arrive in turn. The list is needed:
        // going through the bare query again would spawn five more.
        var soldiers = Enumerable.Range(0, 5).Select(i => Soldier(queue.GetPosition(0) + new Vector3(4 + i, 0, 0))).ToList();
        soldiers.ForEach(one => one.JoinQueue(queue));
        PlayFor(12);

        // While the first still stood in front, only one more found room, and there is no other area.
        Assert.That(soldiers.CountBy(one => one.CurrentState).ToDictionary(), Is.EquivalentTo(new Dictionary<Character.State, int>
        {
            [Character.State.Training] = 1, [Character.State.Queueing] = 1, [Character.State.ExitingWorld] = 3,
        }), Tell());
    }
}
