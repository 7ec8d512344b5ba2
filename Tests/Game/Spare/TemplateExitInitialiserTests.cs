using Game.Services;
using Template;

namespace Tests.Game.Spare;

public class TemplateExitInitialiserTests : HostTest
{
    [Test]
    public void TheLastSceneEndsTheGameThoughItsAccountServiceDoesNotExist()
    {
        Outside.Begin();
        var quits = 0;
        Host.QuitIsWanted += () => quits++;
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { new TemplateExitInitialiser() });
        Steps(9);
        Assert.That(quits, Is.EqualTo(1));
    }
}
