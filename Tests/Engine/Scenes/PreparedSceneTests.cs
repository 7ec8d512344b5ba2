/*
 * Checks that preparing a scene hands its one result, a tree or a failure, to the next load and to
 * no later one.
 */
namespace Tests.Engine.Scenes;

public class PreparedSceneTests : HostTest
{
    [Test]
    public void APreparedSceneIsBuiltOnceAndAnewTheNextTime()
    {
        var built = 0;
        // Counted with Interlocked, so that the number holds even if the scene is built on another
        // thread.
        Host.Scenes.Register("Quay", "", () => new SceneObject($"Boat {Interlocked.Increment(ref built)}"));

        Host.Scenes.Prepare("Quay");

        Assert.That(Host.Scenes.Load("Quay").Roots[0].Name, Is.EqualTo("Boat 1"));
        Assert.That(Host.Scenes.Load("Quay").Roots[0].Name, Is.EqualTo("Boat 2"));
    }

    [Test]
    public void AFailureWhilePreparingIsToldWhenTheSceneLoads()
    {
        Host.Scenes.Register("Wreck", "", SceneObject () => throw new IOException("The plans are wet."));

        // Must not throw itself; the failure is kept for the load.
        Host.Scenes.Prepare("Wreck");

        Assert.That(() => Host.Scenes.Load("Wreck"), Throws.InvalidOperationException.With.Message.Contains("The plans are wet."));
    }
}
