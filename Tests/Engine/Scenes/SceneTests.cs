/*
 * Checks loading and unloading of scenes and the resources built from templates. Scenes are
 * registered by name with a function that builds their roots. Load returns the scene or throws at
 * once, while LoadAsync gives a request that is carried out in a later step and holds its failure
 * instead of throwing.
 */
namespace Tests.Engine.Scenes;

public class SceneTests : HostTest
{
    [Test]
    public void WhoWaitsForASceneActsBeforeItsStartHooks()
    {
        var told = new List<string>();
        Host.Scenes.Register("yard", "", () => new SceneObject("root") { new Starter { told = told } });
        var request = Host.Scenes.LoadAsync("yard");
        // Added before the step that loads the scene, so that this listener can still prepare
        // things for the start hooks.
        request.HasEnded += _ => told.Add("waited");
        Assert.That(request.IsDone, Is.False);

        Steps(1);

        Assert.That(told, Is.EqualTo(new[] { "waited", "start" }));
    }

    [Test]
    public void AFailingSceneLeavesNothingBehind()
    {
        // The return type is written out because a body that only throws gives the compiler none
        // to choose an overload of Register by.
        Host.Scenes.Register("bad", "", SceneObject () => throw new InvalidOperationException("no ground"));
        var before = Host.Scenes.Loaded.Count;

        var bad = Host.Scenes.LoadAsync("bad");
        var unknown = Host.Scenes.LoadAsync("nowhere");
        // Both requests are due in this one step, so the failure of the first must not stop the
        // second.
        Steps(1);

        Assert.That(bad.Failure!.Message, Does.Contain("bad").And.Contain("no ground"));
        Assert.That(unknown.Failure!.Message, Does.Contain("nowhere"));
        Assert.That(Host.Scenes.Loaded, Has.Count.EqualTo(before));
    }

    [Test]
    public void AListenerThatThrowsKeepsTheNewsFromNobody()
    {
        Host.Scenes.Register("yard", "", () => new SceneObject("root"));
        var heard = 0;
        // Registered first on purpose: the listener after it must be called all the same.
        Host.Scenes.SceneHasLoaded += _ => throw new InvalidOperationException("not now");
        Host.Scenes.SceneHasLoaded += _ => heard++;

        var request = Host.Scenes.LoadAsync("yard");
        Steps(1);

        // The load itself counts as a success; the listener's exception goes to the faults
        // instead.
        Assert.That((request.Failure, heard), Is.EqualTo(((Exception?)null, 1)));
        Assert.That(TakeFaults().Single().Exception.Message, Is.EqualTo("not now"));
    }

    [Test]
    public void ATreeThatStandsElsewhereFailsTheWholeScene()
    {
        var root = new SceneObject("root");
        // At its second mention root already stands in the scene, which makes the load fail.
        Host.Scenes.Register("twice", "", () => new List<SceneObject> { new("first"), root, root });

        Assert.That(() => Host.Scenes.Load("twice"), Throws.InvalidOperationException);
        // The first tree was fine, yet it isn't kept either: a scene comes whole or not at all.
        Assert.That(Host.Scenes.Loaded, Is.Empty);
    }

    [Test]
    public void TwoScenesOfOneNameAreTwoInstances()
    {
        Host.Scenes.Register("yard", "", () => new SceneObject("root"));
        var first = Host.Scenes.Load("yard");
        var second = Host.Scenes.Load("yard");

        // Unloads by instance, since the name would fit both.
        Host.Scenes.Unload(second);

        Assert.That(first.IsLoaded && !second.IsLoaded);
        Assert.That(first.Roots, Has.Count.EqualTo(1));
        Assert.That(Host.Scenes.Loaded, Does.Contain(first));
    }

    [Test]
    public void ResourcesIgnoreLetterCaseAndStayTheSameUntilUnloaded()
    {
        Host.Resources.Register("Configuration/App", () => new SceneObject("template") { new Starter() });

        var part = Host.Resources.Get<Starter>("configuration/app");

        // The same instance for another spelling shows that the template is built once and kept
        // under a key without letter case.
        Assert.That(part, Is.Not.Null.And.SameAs(Host.Resources.Get<Starter>("CONFIGURATION/APP")));
        Assert.That(Host.Resources.GetAll<Component>("configuration"), Has.Count.EqualTo(1));
        Host.Resources.Unload("Configuration/App");
        // After Unload the next Get builds anew, so references held from before point to the
        // former template.
        Assert.That(Host.Resources.Get<Starter>("configuration/app"), Is.Not.SameAs(part));
        Assert.That(Host.Resources.Get<Starter>("configuration/none"), Is.Null);
    }

    private sealed class Starter : Component
    {
        /// <summary>
        /// Null for the template made in the resources test, hence the check in StartHook.
        /// </summary>
        [NotStored] public List<string>? told;

        protected override void StartHook() => told?.Add("start");
    }
}
