/*
 * Checks the texts scene: a change of language shows at once, and language, switch, name and
 * troops survive a restart. Open serves both the first start and the second, and Find and Names
 * read the screen.
 */
using Content;
using Template;

namespace Tests;

public class TextsSceneTests : HostTest
{
    [Test]
    public void TheLanguageChangesAtOnceAndAllIsThereAfterARestart()
    {
        Open();
        Find<PressButton>("Button de-at").Click();
        Steps(2);
        Assert.That(Names(), Does.Contain("Kokosbucht"), "Austria reads German.");
        Find<PressButton>("Button xx").Click();
        Steps(2);
        Assert.That(Names(), Does.Contain("Coconut Cove"), "Nobody speaks xx, so English it is.");

        Find<PressButton>("Button fr").Click();
        Host.Scenes.Find<Toggle>()!.isOn = false;
        Host.Scenes.Find<TextField>()!.text = "Camp";
        Host.Scenes.FindNamed("Troops")!.GetBelow<PressButton>()!.Click();
        // The new host gets the same data folder, so what was saved there is what the second Open
        // can show.
        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        // The new host gets its own handler, which drops the messages.
        Host.Log.Handler = static (_, _) => { };
        Open();

        Assert.That(Host.Scenes.Find<TemplateUiManager>()!.Language, Is.EqualTo("fr"));
        Assert.That((Host.Scenes.Find<Toggle>()!.isOn, Host.Scenes.Find<TextField>()!.text, Find<Label>("0").text), Is.EqualTo((false, "Camp", "11")));
    }

    /// <summary>
    /// Registers data and scenes again for each host, then waits until the LogBook exists before
    /// anything is looked up.
    /// </summary>
    private static void Open()
    {
        GameData.Register();
        SceneBook.Register();
        Host.Scenes.Load("texts");
        StepUntil(() => Host.Scenes.Find<LogBook>() != null, .02);
        Steps(3);
    }

    private static T Find<T>(string name) where T : Component => Host.Scenes.FindNamed(name)!.GetBelow<T>()!;

    private static List<string> Names() => [.. Host.Scenes.FindAll<Label>().Where(label => label.Object.Name == "name").Select(label => label.text)];
}
