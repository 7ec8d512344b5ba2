/*
 * Checks the rule against static state that would stay behind when a game ends. Findings wraps a
 * few members in a small program for RuleStory, and a finding must point to Host.Own. A static
 * class Host in the namespace Engine is exempt; the same class in another namespace is reported.
 */
using Rules;

namespace Tests.Tools;

public class OwnRuleTests
{
    /// <summary>
    /// Fields, properties with storage of their own and events without accessors count alike, also
    /// in a nested class.
    /// </summary>
    [TestCase("static int seats;")]
    [TestCase("internal static Bus? last = new();")]
    [TestCase("public static int Seats { get; set; }")]
    [TestCase("public static int Seats { get; private set; }")]
    [TestCase("public static int Seats { get => field; set => field = value; }")]
    [TestCase("public static Bus Last => field ??= new();")]
    [TestCase("public static event Action? HasLeft;")]
    [TestCase("class Door { static bool isOpen; }")]
    public void CatchesWhatWouldOutliveTheGame(string member)
    {
        var found = Findings($"class Bus {{ {member} }}");

        Assert.That(found, Has.Length.EqualTo(1));
        Assert.That(found[0], Does.Contain("Host.Own<"));
    }

    /// <summary>
    /// Constants, readonly fields and properties without a setter cannot be assigned again, and a
    /// property that passes its value on to Home has no storage.
    /// </summary>
    [TestCase("const int Seats = 8; static readonly List<int> numbers = []; public static int Doors { get; } = 2;")]
    [TestCase("public static int Seats { get => Home.Seats; set => Home.Seats = value; }")]
    [TestCase("public static event Action HasLeft { add { } remove { } }")]
    [TestCase("int seats; public int Doors { get; set; } event Action? HasLeft; static int Count() { var count = 0; return ++count; }")]
    [TestCase("static readonly Func<int> one = static () => 1; enum Kind { Red, Blue }")]
    public void LeavesAloneWhatStoresNothingNew(string members) => Assert.That(Findings($"class Bus {{ {members} }}"), Is.Empty);

    // The only home that may hold it.
    [TestCase("Engine", 0)]
    [TestCase("Inn", 1)]
    public void OnlyTheEnginesHostKeepsState(string place, int count) =>
        Assert.That(Findings($"namespace {place} {{ static class Host {{ static int frames; }} }}"), Has.Length.EqualTo(count));

    /// <summary>
    /// Home is there for the forwarding property to compile; its accessors keep nothing, so it adds
    /// no finding.
    /// </summary>
    private static string[] Findings(string code) => RuleStory.Findings(new OwnRule(), $$"""
        #nullable enable
        using System; using System.Collections.Generic;
        {{code}}
        static class Home { public static int Seats { get => 0; set { } } }
        """);
}
