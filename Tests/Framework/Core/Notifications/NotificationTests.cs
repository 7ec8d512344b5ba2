/*
 * Puts a NotificationManager into a scene and checks who hears a notification, in which order and
 * how often. Higher priorities hear first; among equals, the place follows from a binary search
 * that the test's own Place method repeats. One test changes the listeners at random during
 * deliveries and compares the bus with a plain list, the model, at each turn. A delivery goes to
 * those who listened when it began and still do when their turn comes.
 */
using Halvik;
using Halvik.NotificationManagement;

namespace Tests.Framework.Core.Notifications;

public class NotificationTests : HostTest
{
    private NotificationManager bus = null!;

    [SetUp]
    public void OpenTheBus()
    {
        bus = new NotificationManager();
        Host.Scenes.Create("test").Place(new SceneObject("bus") { bus });
    }

    /// <summary>
    /// The digits are the priority and a letter tells equals apart. Equals do not hear in order of
    /// arrival: the second goes before the first, and the fourth lands between the third and the
    /// second.
    /// </summary>
    [TestCase("0 10 5", "10 5 0")]
    [TestCase("0a 0b 0c 0d", "0c 0d 0b 0a")]
    [TestCase("1a 0a 1b 2a 1c 0b", "2a 1c 1b 1a 0b 0a")]
    public void HigherPrioritiesHearFirst(string listeners, string order)
    {
        var heard = new List<string>();
        // The first digit gives the priority. A zero after it adds 9, so 10 becomes 1 + 9, while
        // 0a stays 0.
        foreach (var name in listeners.Split(' '))
            bus.Listen(new Listener(), new NotificationTriggerAction<Arrival>(_ => heard.Add(name), name[0] - '0' + (name.Length > 1 && name[1] == '0' ? 9 : 0)));

        bus.Trigger(new Arrival());

        Assert.That(string.Join(' ', heard), Is.EqualTo(order));
    }

    /// <summary>
    /// The seed fixes the whole course of changes and deliveries, so a failing case can be repeated
    /// exactly.
    /// </summary>
    [Test]
    public void ListenersMayComeAndGoWhileOneIsSpeaking([Range(1, 8)] int seed)
    {
        var random = new Random(seed);
        var listeners = Enumerable.Range(0, 8).Select(_ => new Listener()).ToArray();
        var model = new List<Entry>();

        for (var round = 0; round < 30; round++)
        {
            Change();
            Deliver(depth: 0);
        }

        void Deliver(int depth)
        {
            // A copy of the model as the delivery begins; place moves through it as listeners are
            // heard.
            var expected = model.ToList();
            var place = 0;
            onArrival = who =>
            {
                // Who stopped before its turn is left out; who came meanwhile is not in this delivery.
                while (!model.Contains(expected[place]))
                    place++;
                Assert.That(who, Is.SameAs(expected[place++].Who));
                Change();
                // A listener may trigger again while it is being told. One level is enough to mix
                // two deliveries, and the depth check keeps them from nesting further.
                if (depth == 0 && random.Next(6) == 0)
                {
                    // The inner delivery puts its own check into the shared field. Without putting
                    // this one back, the rest of the outer delivery would be held against the
                    // inner list.
                    var mine = onArrival;
                    Deliver(depth + 1);
                    onArrival = mine;
                }
            };
            bus.Trigger(new Arrival());
            // Whoever is left over must have stopped listening meanwhile; otherwise the bus has
            // passed someone by.
            Assert.That(expected.Skip(place).Where(model.Contains), Is.Empty);
        }

        // Switches one random listener on or off, in the bus and in the model alike, after
        // checking that both agree on it.
        void Change()
        {
            var who = listeners[random.Next(listeners.Length)];
            var known = model.FindIndex(entry => entry.Who == who);
            Assert.That(bus.IsListening<Arrival>(who), Is.EqualTo(known >= 0));
            if (known >= 0)
            {
                bus.StopListener<Arrival>(who);
                model.RemoveAt(known);
                return;
            }
            var priority = random.Next(4);
            // The lambda reads the field when it is called, so a listener added long ago still
            // reports to the delivery now under way.
            bus.Listen(who, new NotificationTriggerAction<Arrival>(_ => onArrival(who), priority));
            model.Insert(Place(priority), new Entry(who, priority));
        }

        // Finds where a newcomer goes in a list of falling priorities, stopping at the first equal
        // it meets. With three equals the middle is 1, so a fourth goes in at index 1; with one or
        // two it is 0, so the newcomer goes to the front.
        int Place(int priority)
        {
            var (low, high) = (0, model.Count - 1);
            while (low <= high)
            {
                var middle = (low + high) / 2;
                if (model[middle].Priority == priority)
                    return middle;
                if (model[middle].Priority > priority)
                    low = middle + 1;
                else
                    high = middle - 1;
            }
            // Without an equal, low ends behind the higher priorities and before the lower ones.
            return low;
        }
    }

    private Action<Listener> onArrival = _ => { };

    [Test]
    public void OnlyTheExactTypeIsDelivered()
    {
        var (listener, heard) = (new Listener(), 0);
        bus.Listen<BaseNotification>(listener, _ => heard++);

        bus.Trigger(new Arrival());
        Assert.That(heard, Is.Zero);
        // The type given here decides who hears, not the class of the notification.
        bus.Trigger(typeof(BaseNotification), new Arrival());
        Assert.That(heard, Is.EqualTo(1));
    }

    [Test]
    public void AListenerThatFailsStopsTheDeliveryButNotTheNextOne()
    {
        var heard = 0;
        var (first, second) = (new Listener(), new Listener());
        // Priority 1 puts this listener before the second, which therefore hears nothing once the
        // exception leaves Trigger.
        bus.Listen(first, new NotificationTriggerAction<Arrival>(_ => throw new InvalidOperationException("flat tyre"), 1));
        bus.Listen<Arrival>(second, _ => heard++, arrival => arrival.Passengers > 0);

        Assert.That(() => bus.Trigger(new Arrival { Passengers = 1 }), Throws.InvalidOperationException.With.Message.EqualTo("flat tyre"));
        Assert.That(heard, Is.Zero);
        // The same listener may not listen twice for one type, even with another action.
        Assert.That(() => bus.Listen<Arrival>(second, _ => { }), Throws.ArgumentException);

        bus.StopListener(first);
        // The condition given with the action holds back this arrival without passengers, so the
        // next one alone is counted.
        bus.Trigger(new Arrival { Passengers = 0 });
        bus.Trigger(new Arrival { Passengers = 1 });
        Assert.That(heard, Is.EqualTo(1));
        bus.StopListener(second);
        Assert.That(bus.HasListeners(typeof(Arrival)), Is.False);
        // Throws.ArgumentException wants exactly that class, so an ArgumentNullException would not
        // pass.
        Assert.That(() => bus.StopListener(null!), Throws.ArgumentException);
    }

    private class Listener : INotificationListener;

    // Compared by identity: who has come back is somebody else for the deliveries under way.
    private class Entry(Listener who, int priority)
    {
        public Listener Who => who;
        public int Priority => priority;
    }

    private class Arrival : BaseNotification
    {
        public int Passengers { get; init; }
    }
}
