using Content;
using Template;

namespace Tests;

/// <summary>The game's own start, with its real scenes and content.</summary>
public class StartTests : HostTest
{
    [Test]
    public void TheGameStarts()
    {
        Register();
        Host.Scenes.Load(SceneBook.First);
        var frames = 0;
        while (!Play.Here.HasBegun && frames++ < 2000)
        {
            Host.Step(1 / 60.0);
            Thread.Yield();
        }
        TestContext.Out.WriteLine($"frames {frames}");
        foreach (var s in Host.Scenes.Loaded) TestContext.Out.WriteLine($"{s.Name}: {string.Join(", ", s.Roots.Select(r => r.Name))}");
        TestContext.Out.WriteLine(string.Join(", ", Host.Scenes.Persistent.Roots.Select(r => r.Name + r.Children.Count)));
        Steps(1);
        TestContext.Out.WriteLine(string.Join(", ", Host.Scenes.Persistent.Roots.Select(r => r.Name + r.Children.Count)));
        Assert.That(Play.Here.HasBegun);
    }

    private static void Register()
    {
        GameData.Register();
        SceneBook.Register();
    }
}
