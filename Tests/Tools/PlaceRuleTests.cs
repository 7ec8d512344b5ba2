/*
 * Checks the rule that a component visible to others lies in a file of its name; private nested
 * components, other types and files such as Bus.Seats.cs for a partial Bus are let pass.
 */
using Rules;

namespace Tests.Tools;

public class PlaceRuleTests
{
    [TestCase("Bus.cs", "class Bus : Component;", 0)]
    [TestCase("Bus.Seats.cs", "partial class Bus : Component;", 0)]
    [TestCase("Bus.cs", "class Bus : Component; class Door : Component;", 1)]
    [TestCase("Bus.cs", "class Bus : Component; class Door : Bus;", 1)]
    [TestCase("Bus.cs", "class Bus : Component { private class Door : Component; }", 0)]
    [TestCase("Bus.cs", "class Bus : Component; record Seat(int Row); static class Doors;", 0)]
    public void AComponentThatOthersSeeLiesInAFileOfItsName(string file, string code, int count)
    {
        var found = RuleStory.Findings(new PlaceRule(), $"using Engine; {code} namespace Engine {{ class Component; }}", file);

        Assert.That(found, Has.Length.EqualTo(count));
        // With no findings this holds by itself, so one check serves both kinds of case.
        Assert.That(found, Has.All.Contains("put it into Door.cs"));
    }
}
