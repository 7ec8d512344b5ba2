/*
 * Covers the comparison and replacement of name parts divided by underscores, and the loading of
 * assets through caches, clones and load handles. The loading tests register factories with the
 * host, start a scene and then advance frames with Steps, since results arrive in callbacks. The
 * last test mixes loads, cancellations and scene changes at random and uses Load to count how each
 * one ends.
 */
using Halvik;
using Halvik.AssetManagement;
using static Halvik.AssetManagement.AssetNameHelper;

namespace Tests.Framework.Core.AssetManagement;

public class AssetTests : FrameworkTest
{
    /// <summary>
    /// Case is ignored. AnyOrder refuses "red red" because the name has a single Red to give.
    /// MustMatchOrder may begin in the middle, so "big red" fits while "red big" does not. EndsWith
    /// needs the parts to be the unbroken tail, and four parts cannot fit a name of three.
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
    /// The searched parts must follow one another completely: boat_big is replaced in Sea_Boat_Big,
    /// but Sea_Boat holds only half of it and stays as it is. Parts outside the match keep their
    /// capitals.
    /// </summary>
    [TestCase("Sea_Boat_Big", "boat_big", "ship", "Sea_ship")]
    [TestCase("Boat_boat", "boat", "ship", "ship_ship")]
    [TestCase("Sea_Boat", "boat_big", "ship", "Sea_Boat")]
    public void PartsOfANameAreReplaced(string name, string from, string to, string result) =>
        Assert.That(SubstituteAssetName(name, from, to), Is.EqualTo(result));

    [Test]
    public void AGatheringCompletesWithWhatCouldBeLoaded()
    {
        // No factory exists for ghost or for the empty name. The operation must still complete
        // with the two assets that can be loaded, and report one failure.
        Host.Resources.Register("bus", () => new SceneObject("bus") { new Wheel() });
        Host.Resources.Register("boat", () => new SceneObject("boat"));
        MainScene("yard", _ => { });
        var start = Start("yard");
        var names = new AssetNameGathering();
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
        // Disposing of the cache also empties it, so bus can no longer be found afterwards.
        cache.Dispose();
        Assert.That(cache.Contains("bus"), Is.False);
    }

    [Test]
    public void ACloneIsACopyOfItsOwn()
    {
        // The size differs from the default of zero, which shows that the clone takes over the
        // values of its template.
        Host.Resources.Register("bus", () => new SceneObject("bus") { new Wheel { size = 3 } });
        MainScene("yard", _ => { });
        Start("yard");
        Wheel? clone = null;

        Held<AssetManager>().CloneAsset("bus", new DefaultAsynchronousOperation<Wheel>(one => clone = one));
        Steps(2);

        Assert.That(clone!.size, Is.EqualTo(3));
        Assert.That(clone.Object.Scene, Is.SameAs(Host.Scenes.Active));
        // Changing the clone must not change the registered asset, so they have to be two
        // different components.
        Assert.That(Host.Resources.Get<Wheel>("bus"), Is.Not.SameAs(clone));
    }

    /// <summary>
    /// A seed fixes the sequence of choices, so a failing case can be run again by its number.
    /// </summary>
    [Test]
    public void EveryLoadEndsOnceWhateverHappensMeanwhile([Range(1, 20)] int seed)
    {
        var random = new Random(seed);
        Host.Resources.Register("boat", () => new SceneObject("boat"));
        Host.Scenes.Register("panel", "", () => new SceneObject("panel"));
        Host.Scenes.Register("assets", "", () => new SceneObject("water"));
        MainScene("yard", _ => { }, "assets");
        MainScene("pier", _ => { });
        Start("yard");
        Steps(8);
        var loads = new List<Load>();

        for (var i = 0; i < 60; i++)
        {
            // Of the eight numbers, 0 to 2 begin a load and 3 cancels an earlier one, which may
            // have ended already. 4 changes the scene in one of three cases, provided no change is
            // running. Whatever is left over, such as 3 while the list is empty, passes a frame.
            var choice = random.Next(8);
            if (choice < 3)
                loads.Add(Begin());
            else if (choice == 3 && loads.Count > 0)
                loads[random.Next(loads.Count)].Handle.Cancel();
            else if (choice == 4 && random.Next(3) == 0 && !Host.Scenes.Find<SceneManager>()!.Busy)
                Held<SceneManager>().LoadScene(Current.Scene.Name == "yard" ? "pier" : "yard");
            else
                Steps(1);
        }
        // Loads and scene changes still under way get time to end before they are counted.
        Steps(60);

        // A load that was both cancelled and completed would show two ends, a forgotten one none.
        Assert.That(loads.Select(load => (load.Ends, load.Finals)), Is.All.EqualTo((1, 1)));
        Assert.That((Held<AssetManager>().ManagedCount, Held<SceneManager>().Busy), Is.EqualTo((0, false)));

        Load Begin()
        {
            var load = new Load();
            var assets = Host.Scenes.Find<AssetManager>()!;
            // A finalised handle is not offered as a parent; of the others, one is taken in about
            // half of the cases.
            var parents = loads.FindAll(one => !one.Handle.Finalised);
            var parent = parents.Count > 0 && random.Next(2) == 0 ? parents[random.Next(parents.Count)].Handle : null;
            // Kind 0 is a group, 1 and 2 load an asset, 3 and 4 a scene. Ghost and nowhere are not
            // registered, so kinds 2 and 4 are the loads that have to fail.
            var (lasts, kind) = (random.Next(2) == 0, random.Next(5));
            load.Handle = kind switch
            {
                0 => assets.CreateAssetLoadGroup(new DefaultAsynchronousOperation(load), parent, load.Finish, lasts),
                1 or 2 => assets.LoadAsset(kind == 1 ? "boat" : "ghost", new DefaultAsynchronousOperation<SceneObject>(_ => load.OnComplete(), load), parent, load.Finish, lasts),
                _ => assets.LoadAssetScene(kind == 3 ? "panel" : "nowhere", new DefaultAsynchronousOperation<SceneManager.IScene>(_ => load.OnComplete(), load), random.Next(2) == 0, parent, load.Finish, lasts),
            };
            return load;
        }
    }

    /// <summary>Counts how often a load ends.</summary>
    private sealed class Load : IAsynchronousOperation
    {
        /// <summary>
        /// Set after the load call has returned. The callbacks below do not read it, so they can
        /// count even if they are called before that.
        /// </summary>
        public AssetManager.IHandle Handle { get; set; } = null!;
        public int Ends { get; private set; }
        public int Finals { get; private set; }

        public void OnComplete() => Ends++;
        public void OnFailed(IError error) => Ends++;
        public void OnException(Exception exception) => Ends++;
        public void OnCancel() => Ends++;
        public void Finish() => Finals++;
    }

    private class Wheel : Component
    {
        public int size;
    }
}
