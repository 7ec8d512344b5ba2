/*
 * Checks how asset names are compared and rewritten part by part, and how assets get into a cache
 * or, as clones, into a scene. The name tests are plain calls over a table of cases. The loading
 * tests register factories with the host, start a scene, ask for assets and step the host before
 * they read what the callbacks stored.
 */
using Halvik;
using Halvik.AssetManagement;
using static Halvik.AssetManagement.AssetNameHelper;

namespace Tests;

public class AssetTests : FrameworkTest
{
    /// <summary>
    /// Case is ignored, and each part of the name can be matched once, so "red red" fails against a
    /// single Red. MustMatchOrder may begin at a later part, as "big red" does, while the FromStart
    /// rules begin at Ship. Four parts cannot end a name of three.
    /// </summary>
    [TestCase(CompareRule.AnyOrder, "red ship", true)]
    [TestCase(CompareRule.AnyOrder, "red red", false)]
    [TestCase(CompareRule.MustMatchOrder, "big", true)]
    [TestCase(CompareRule.MustMatchOrder, "big red", true)]
    [TestCase(CompareRule.MustMatchOrder, "red big", false)]
    [TestCase(CompareRule.MustMatchOrderFromStart, "ship big", true)]
    [TestCase(CompareRule.MustNotMatchOrderFromStart, "ship big", false)]
    [TestCase(CompareRule.EndsWith, "big red", true)]
    [TestCase(CompareRule.EndsWith, "ship red", false)]
    [TestCase(CompareRule.EndsWith, "a ship big red", false)]
    [TestCase(CompareRule.MustNotEndWith, "ship red", true)]
    public void NamesAreComparedPartByPart(CompareRule rule, string parts, bool fits) =>
        Assert.That(CompareAssetName("Ship_Big_Red", rule, parts.Split(' ')), Is.EqualTo(fits));

    /// <summary>
    /// A run of parts has to match as a whole: Sea_Boat lacks the "big" of "boat_big" and stays as
    /// it is. Matching ignores case, but the new text goes in exactly as given.
    /// </summary>
    [TestCase("Sea_Boat_Big", "boat_big", "ship", "Sea_ship")]
    [TestCase("Boat_boat", "boat", "ship", "ship_ship")]
    [TestCase("Sea_Boat", "boat_big", "ship", "Sea_Boat")]
    public void PartsOfANameAreReplaced(string name, string from, string to, string result) =>
        Assert.That(SubstituteAssetName(name, from, to), Is.EqualTo(result));

    [Test]
    public void AGatheringCompletesWithWhatCouldBeLoaded()
    {
        Host.Resources.Register("bus", () => new SceneObject("bus") { new Wheel() });
        Host.Resources.Register("boat", () => new SceneObject("boat"));
        MainScene("yard", _ => { });
        var start = Start("yard");
        var names = new AssetNameGathering();
        // Neither "ghost" nor the empty name is registered, yet one failure is expected for the
        // whole gathering, beside a result that holds the other two.
        foreach (var name in new[] { "bus", "ghost", "boat", "" })
            names.Add(name);
        Dictionary<string, EngineObject>? loaded = null;
        var failures = 0;
        var operation = new DefaultAsynchronousOperation<Dictionary<string, EngineObject>>(result => loaded = result);
        operation.failedAction += _ => failures++;

        var cache = AssetCache.Create(start);
        cache.LoadAssets(names, operation);
        Steps(3);

        Assert.That(loaded!.Keys, Is.EquivalentTo(new[] { "bus", "boat" }));
        Assert.That(failures, Is.EqualTo(1));
        Assert.That(cache.GetComponent<Wheel>("bus") != null && !cache.Contains("ghost"));
        cache.Dispose();
        Assert.That(cache.Contains("bus"), Is.False);
    }

    [Test]
    public void ACloneIsACopyOfItsOwn()
    {
        // The size differs from the default of 0, so a clone that lost its values would show.
        Host.Resources.Register("bus", () => new SceneObject("bus") { new Wheel { size = 3 } });
        MainScene("yard", _ => { });
        Start("yard");
        Wheel? clone = null;

        Held<AssetManager>().CloneAsset("bus", new DefaultAsynchronousOperation<Wheel>(one => clone = one));
        Steps(2);

        Assert.That(clone!.size, Is.EqualTo(3));
        Assert.That(clone.Object.Scene, Is.SameAs(Host.Scenes.Active));
        Assert.That(Host.Resources.Get<Wheel>("bus"), Is.Not.SameAs(clone));
    }

    private class Wheel : Component
    {
        public int size;
    }
}
