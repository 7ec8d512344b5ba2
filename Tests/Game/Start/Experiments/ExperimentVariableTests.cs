/*
 * Checks how experiment variables read text, match wildcard patterns, report changes and persist
 * in the save. Each test gets its manager from Begin, which places an initialiser in the active
 * scene and steps the host once, so that the managers exist before they are fetched. The tests
 * then create variables on that manager and set them by text through IVariable. The initialiser
 * hands out the save it acquired, and stored values are written and read there under a prefix
 * followed by the id of the variable.
 */
using System.Numerics;
using Halvik;
using Template;

namespace Tests.Game.Start.Experiments;

public class ExperimentVariableTests : HostTest
{
    private enum Speed { Slow, Fast }

    private sealed class Experiments : BaseTemplateExperimentManager;

    private sealed class Start : SceneInitialiser
    {
        private SaveGameManager? save;

        public override SaveGameManager? SaveGameManager => save;

        protected override void OnInitialise()
        {
            base.OnInitialise();
            // The field is filled before Experiments is acquired, because the property would still
            // give null to a manager that asks for the save during its own setup.
            save = AcquireManager<SaveGameManager>();
            AcquireManager<Experiments>();
        }
    }

    private static Experiments Begin()
    {
        var start = new Start();
        Host.Scenes.Active.Place(new SceneObject("Start") { start });
        Host.Step(0);
        return start.GetManager<Experiments>()!;
    }

    [Test]
    public void TextsBecomeValuesOrChangeNothing()
    {
        var manager = Begin();
        // A null beside a text means that it must be refused. The cases run in sequence on one
        // variable, so "maybe" comes after "0" and must leave false behind, not the value the
        // variable began with.
        Check(manager.CreateBooleanVariable("bool", false, true), ("YES", true), ("on", true), ("0", false), ("maybe", null));
        Check(manager.CreateIntegerVariable("int", 7, true), ("-3", -3), ("2.5", null), ("", null));
        Check(manager.CreateDoubleVariable("double", 7, true), ("2.5", 2.5), ("1e3", 1000.0), ("x", null));
        Check(manager.CreateVector2Variable("vector", default, true), ("(1.5, 2)", new Vector2(1.5f, 2)), ("1.5,2", new Vector2(1.5f, 2)), ("1,2,3", null));
        // Names fit whatever their case, but digits are refused even when a member has that
        // number: "0" would be Slow.
        Check(manager.CreateEnumerationVariable("enum", Speed.Slow, true), ("fast", Speed.Fast), ("0", null), ("7", null), ("none", null));
        Check(manager.CreateVersionNumberVariable("version", VersionNumber.Zero, true), ("1.2", new VersionNumber("1.2")), ("", null));
        Check(manager.CreateStringVariable("text", "a", true), ("", ""), ("b", "b"));

        static void Check<T>(IVariable<T> variable, params (string Text, object? Value)[] cases)
        {
            foreach (var (text, value) in cases)
            {
                // Read before Set, so that a refused text is compared with what the case before it
                // left: "2.5" follows "-3" and the integer must stay -3.
                var before = variable.Value;
                Assert.That(((IVariable)variable).Set(text), Is.EqualTo(value is not null), $"{variable.Id}: {text}");
                Assert.That(variable.Value, Is.EqualTo(value ?? before), $"{variable.Id}: {text}");
            }
        }
    }

    /// <summary>
    /// A star stands for any run of characters, even none, so "us*" fits "us"; a question mark
    /// stands for exactly one. Case counts, and an empty or null pattern fits nothing, not even an
    /// empty segment. A dot and a backslash are ordinary characters, so the star in the last
    /// pattern still works after its backslash.
    /// </summary>
    [TestCase("us*", "uspaying", true), TestCase("us*", "us", true), TestCase("us*", "xus", false), TestCase("us*", "USpaying", false)]
    [TestCase("?s", "as", true), TestCase("?s", "s", false), TestCase("?s", "aas", false), TestCase("", "", false), TestCase(null, "us", false)]
    [TestCase("a.c", "abc", false), TestCase(@"a\*", @"a\b", true)]
    public void PatternsFitWholeSegments(string? pattern, string segment, bool fits) =>
        Assert.That(Begin().CreateWildcardVariable("pattern", pattern, true).Compare(segment), Is.EqualTo(fits));

    [Test]
    public void AChangeIsToldOnceAndRememberedForWhoeverAsksForIt()
    {
        var manager = Begin();
        var variable = manager.CreateIntegerVariable("twelvesigns1", 7, true);
        var changes = 0;
        // Setting "7" writes the value that is already there and raises nothing; "8" raises the
        // event once, so the count is 1.
        variable.ValueHasChanged += () => changes++;
        ((IVariable)variable).Set("7");
        ((IVariable)variable).Set("8");
        Assert.That(changes, Is.EqualTo(1));

        // The stored value must be there before the variable is created, as creation picks it up:
        // 9 wins over the default of 7.
        manager.SaveGameManager.SetString("StoredExperimentsother", "9");
        Assert.That(manager.CreateIntegerVariable("other", 7, false).Value, Is.EqualTo(9));
        Assert.That(manager.SaveGameManager.GetString("StoredExperimentstwelvesigns1"), Is.EqualTo("8"));

        // Clearing brings back the default of 7, which counts as the second change, and takes the
        // key out of the save.
        manager.ClearExperimentVariant("twelvesigns1");
        Assert.That((variable.Value, changes, manager.SaveGameManager.HasKey("StoredExperimentstwelvesigns1")), Is.EqualTo((7, 2, false)));
        // The id used above has exactly twelve signs and is accepted; this one has thirteen.
        Assert.That(() => manager.CreateIntegerVariable("thirteensigns", 1, true), Throws.InvalidOperationException.With.Message.EndsWith("Maximum id length is 12"));
        Assert.That(() => manager.CreateIntegerVariable("other", 1, true), Throws.ArgumentException);
    }
}
