/*
 * Checks that DebugOption.Of lists the marked members of an object as debug lines, and that
 * pressing or stepping a line acts on that same object. Kitchen supplies the members and counts
 * the calls of its two buttons. Its Spoons array shows nesting: the lines of its elements stand in
 * the list in place of the array.
 */
using Halvik;
using Kind = Halvik.DebugOption.Kind;

namespace Tests.Framework.Core.DebugMenu;

public class DebugOptionTests
{
    [Test]
    public void MarkedMembersBecomeLinesByThemselves()
    {
        var kitchen = new Kitchen();

        var lines = DebugOption.Of(kitchen).ToList();
        // Lines follow their order number, not their declaration: Soup gives none and still comes
        // before Fire with 1.
        Assert.That(lines.Select(line => (line.Name, line.Is, line.Text)), Is.EqualTo(new[]
        {
            ("Soup", Kind.Figure, "2.5 l"), ("Fire", Kind.Switch, "False"), ("Salt", Kind.Range, "9"), ("Menu", Kind.Choice, "peas"),
            ("Ring", Kind.Button, ""), ("Refill", Kind.Button, ""), ("Spoon", Kind.Figure, "1"), ("Spoon", Kind.Figure, "2"),
        }));

        lines[1].Press();
        // Salt starts at 9 and its range ends at 10, so the second step must leave it there.
        lines[2].Step(1);
        lines[2].Step(1);
        // One step back from the first dish, "peas", wraps round to the last, "beans".
        lines[3].Step(-1);
        lines[4].Press();
        lines[5].Press();

        Assert.That((kitchen.Fire, kitchen.Salt, kitchen.Menu, kitchen.rings, kitchen.refills), Is.EqualTo((true, 10, "beans", 1, 1)));
    }

    private sealed class Kitchen
    {
        public int rings, refills;

        [DebugManager.Option("Ring", order: 4)] public void Ring() => rings++;
        [DebugManager.Option("Soup", displayFormat: "{0:0.0} l")] public double Soup => 2.5;
        [DebugManager.Option("Fire", order: 1)] public bool Fire { get; set; }
        [DebugManager.Option("Salt", order: 2), DebugManager.Range(0, 10)] public int Salt { get; set; } = 9;
        [DebugManager.Option("Menu", order: 3), DebugManager.Values(nameof(Dishes))] public string Menu { get; set; } = "peas";
        /// <summary>
        /// Without a getter there is no value to show, so this becomes a button. Pressing it has to
        /// write true, as false adds nothing.
        /// </summary>
        [DebugManager.Option("Refill", order: 5)] public bool Refill { set => refills += value ? 1 : 0; }
        [DebugManager.Option("Spoons", order: 6)] public Spoon[] Spoons => [new(1), new(2)];

        private string[] Dishes => ["peas", "carrots", "beans"];
    }

    private sealed class Spoon(int size)
    {
        [DebugManager.Option("Spoon")] public int Size => size;
    }
}
