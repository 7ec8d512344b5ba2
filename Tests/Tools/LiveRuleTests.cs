/*
 * Checks the rule that finds null tests which overlook destroyed engine objects. Findings puts a
 * few statements into the class Story at the end of Prelude and lets RuleStory compile the whole
 * and run the rule on it. One test wants exactly one finding with the right advice, the other
 * wants none. The line between them is drawn by static type: a comparison with == is fine where
 * the overloaded operator of EngineObject is chosen, while patterns, ?. and ?? go past that
 * operator.
 */
using Rules;

namespace Tests.Tools;

public class LiveRuleTests
{
    /// <summary>
    /// A small world with one type for each way a value may or may not be an engine object. Bus is
    /// one and implements IBoards, so an IBoards may hide one although == on it compares
    /// references. IPlan is implemented by Plan alone, which is an ordinary class. IFromAbove has
    /// no implementer here and is marked with HidesObjects instead. Seat and Story hold such values
    /// in fields. The class Story is left open at the end, since Findings adds a method and closes
    /// it.
    /// </summary>
    private const string Prelude = """
        #nullable enable
        using System; using System.Collections.Generic; using System.Linq; using Engine;

        namespace Engine
        {
            public abstract class EngineObject
            {
                public static bool operator ==(EngineObject? a, EngineObject? b) => (object?)a == (object?)b;
                public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);
                public override bool Equals(object? other) => ReferenceEquals((object)this, other);
                public override int GetHashCode() => 0;
            }
            public static class Lives { extension<T>(T? thing) where T : class { public T? Live => thing; } }
            public class HidesObjectsAttribute : Attribute { }
        }

        interface IBoards { }
        interface IPlan { }
        [HidesObjects] interface IFromAbove { }
        class Seat { public Soldier? Taker; }
        class Bus : EngineObject, IBoards, IEnumerable<int>
        {
            public Soldier? Driver; public string? Name; public Action? Left;
            public Soldier? Find() => Driver;
            public IEnumerator<int> GetEnumerator() => throw new Exception();
            System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
        }
        class Soldier : EngineObject { public Bus? Ride; public int Rank; }
        class Plan : IPlan { public string? Text; }

        class Story
        {
            Bus? bus; Soldier? soldier; IBoards? boards; IPlan? plan; IFromAbove? above; Seat? seat; object? thing; string? text;
            static void Use(object? any) { }

        """;

    // Each would take a destroyed bus for one that can still be boarded.
    [TestCase("Use(bus is null);", "write bus.Live")]
    [TestCase("Use(bus is not null);", "write bus.Live")]
    [TestCase("Use(bus is { });", "write bus.Live")]
    [TestCase("Use(bus is { Name: \"7\" });", "write bus.Live")]
    [TestCase("if (bus is not { } found) return; Use(found);", "write bus.Live")]
    [TestCase("Use(bus?.Name);", "write bus.Live?.")]
    [TestCase("Use(bus.Live?.Driver?.Rank);", "Driver.Live?.")]
    [TestCase("Use(bus!.Find()?.Rank);", "write bus!.Find().Live?.")]
    [TestCase("Use(bus ?? new Bus());", "write bus.Live ??")]
    [TestCase("bus ??= new Bus();", "write bus = bus.Live ??")]
    [TestCase("Use(ReferenceEquals(bus, null));", "write bus == null")]
    [TestCase("Use(!ReferenceEquals(bus, soldier));", "write bus != soldier")]
    [TestCase("Use(thing is Bus);", "write thing.Live")]
    [TestCase("Use(thing is Bus { Name: null });", "write thing.Live")]
    [TestCase("Use((thing as Bus)?.Name);", "write (thing as Bus).Live?.")]
    [TestCase("Use(bus is IPlan);", "write bus.Live")]
    [TestCase("Use(thing switch { Bus b => 1, _ => 2 });", "write thing.Live")]
    [TestCase("switch (bus) { case null: break; }", "write bus.Live")]
    [TestCase("Use(seat is { Taker: null });", "Taker.Live")]
    [TestCase("Use((text, bus) is (null, null));", "write bus.Live")]
    [TestCase("Use(boards == null);", "write boards.Live ==")]
    [TestCase("Use(boards != bus);", "write boards.Live !=")]
    [TestCase("Use(boards is null);", "write boards.Live")]
    [TestCase("Use(above == null);", "write above.Live ==")]
    [TestCase("bool Lost<T>(T? one) where T : class => one == null; Use(Lost(bus));", "write one.Live ==")]
    [TestCase("bool Lost<T>(T? one) where T : class => one is null; bool Gone<T>(T? one) where T : class => Lost(one); Use(Gone(boards));", "write one.Live")]
    [TestCase("bool Lost<T>(T? one) where T : Soldier => one is null; Use(Lost(soldier));", "write one.Live")]
    public void CatchesWhatIsBlindToDestroyedObjects(string code, string advice)
    {
        var found = Findings(code);

        // Exactly one, so that a correct part of the same line is not reported as well: in
        // bus.Live?.Driver?.Rank the first ?. follows Live and is fine, and the second is the
        // finding.
        Assert.That(found, Has.Length.EqualTo(1));
        Assert.That(found[0], Does.Contain(advice));
    }

    /// <summary>
    /// These must stay silent. Among them are == on engine types, values taken through Live, casts
    /// to object that say openly what is meant, strings, numbers and plain classes.
    /// IEnumerable&lt;int&gt; is left alone although Bus implements it. A generic method is judged
    /// by what it is called with: Lost and Read are harmless here, as they get a Plan or a string,
    /// while the same test on a Bus is reported above.
    /// </summary>
    [TestCase("Use(bus == null); Use(bus != null); Use(bus == soldier!.Ride);")]
    [TestCase("Use(bus.Live is null); Use(bus.Live?.Name); Use(bus.Live ?? new Bus()); Use(bus!.Live!.Name);")]
    [TestCase("Use(bus.Live?.Driver.Live?.Rank); Use(bus.Live?.Driver.Live is { Rank: 3 }); Use((soldier.Live ?? bus!.Find().Live) is null);")]
    [TestCase("Use(thing.Live is Bus { Name: null }); Use(boards.Live == null); Use(above.Live is null);")]
    [TestCase("Use(thing.Live switch { Bus b => 1, null => 2, _ => 3 });")]
    [TestCase("Use(text is null); Use(text ?? \"\"); Use(text?.Length); text ??= \"\"; Use(thing is string); Use(thing == null);")]
    [TestCase("Use(plan == null); Use(plan is Plan { Text: null }); Use(seat?.Taker == null); Use(bus!.Name is null); bus.Left?.Invoke();")]
    [TestCase("IEnumerable<int>? numbers = null; Use(numbers is null); Use(numbers == null); Use(numbers?.Count());")]
    [TestCase("Use((object?)bus is null); Use((object?)bus == (object?)soldier); Use(bus is var same); Use(soldier!.Rank is 3 or > 5);")]
    [TestCase("int? rank = soldier.Live?.Rank; Use(rank is null); Use(rank ?? 0);")]
    [TestCase("bool Lost<T>(T? one) where T : Plan => one is null; bool Same<T>(T a) => a is null; Use(Lost(new Plan())); Use(Same(3));")]
    [TestCase("T Read<T>(T? one, T other) where T : class => one ?? other; Use(Read(text, \"\"));")]
    public void LeavesOrdinaryCodeAlone(string code) => Assert.That(Findings(code), Is.Empty);

    /// <summary>
    /// The tail closes first the method Tell and then Story. RuleStory refuses code with compile
    /// errors, so a case has to be valid C# with the fields of Story.
    /// </summary>
    private static string[] Findings(string code) => RuleStory.Findings(new LiveRule(), $"{Prelude}    void Tell()\n    {{\n{code}\n    }}\n}}");
}
