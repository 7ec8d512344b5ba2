/*
 * Loads scenes of the sample book by name and lets them run for 240 steps, and clicks a tile to
 * see that its scene's name reaches the callback given to Register.
 */
using Content;

namespace Tests.Samples;

public class SampleBookTests : HostTest
{
    /// <summary>Any fault reported on the way fails the test.</summary>
    [TestCase("figures")]
    [TestCase("look")]
    public void ASceneForLookingAtThingsRunsWithoutAFault(string scene)
    {
        GameData.Register();
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Scenes.Load(scene);

        Steps(30 * 8);

        Assert.That(Host.Scenes.Active.Name, Is.EqualTo(scene));
    }

    [Test]
    public void ATileOpensItsScene()
    {
        var opened = new List<string>();
        SceneBook.Register();
        SampleBook.Register(opened.Add);
        Host.Scenes.Load(TilesScene.Name);
        Steps(2);

        // The callback is opened.Add, so the name that the tile hands over ends up in the list.
        ObjectNamed("figures").Get<PressButton>()!.Click();

        Assert.That(opened, Is.EqualTo(new[] { "figures" }));
    }
}
