/*
 * Changes language, music, name and troops in the texts scene, then ends the host and begins
 * another on the same data folder to see what was kept. Open prepares the scene for both hosts,
 * and Find and Names read what it shows.
 */
using Content;
using Template;

namespace Tests.Samples.Texts;

public class TextsSceneTests : HostTest
{
    [Test]
    public void TheLanguageChangesAtOnceAndAllIsThereAfterARestart()
    {
        Open();
        Host.Device.Region = "AT";
        Find<Toggle>("Choice de").isOn = true;
        Steps(2);
        Assert.That(Names(), Does.Contain("Kokosbucht"), "Austria reads German.");
        Find<Toggle>("Choice xx").isOn = true;
        Steps(2);
        // A language without texts falls back to English, and the choice made before must be
        // switched off.
        Assert.That(Names(), Does.Contain("Coconut Cove"), "Nobody speaks xx, so English it is.");
        Assert.That(Find<Toggle>("Choice de").isOn, Is.False);

        Find<Toggle>("Choice fr").isOn = true;
        Find<Toggle>("Music").isOn = false;
        Host.Scenes.Find<TextField>()!.text = "Camp";
        Host.Scenes.FindNamed("Troops")!.GetBelow<PressButton>()!.Click();
        Host.End();
        // The new host shares nothing but the data folder, so Open has to register the books
        // again.
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Host.Log.Handler = static (_, _) => { };
        Open();

        Assert.That((Host.Scenes.Find<TemplateDataManager>()!.Language, Find<Toggle>("Choice fr").isOn), Is.EqualTo(("fr", true)));
        Assert.That((Find<Toggle>("Music").isOn, Host.Scenes.Find<TextField>()!.text, Find<Label>("0").text), Is.EqualTo((false, "Camp", "11")));
    }

    private static void Open()
    {
        GameData.Register();
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Scenes.Load("texts");
        // The scene is not ready right after Load, so this waits for its log book.
        StepUntil(() => Host.Scenes.Find<LogBook>() != null, .02);
        Steps(3);
    }

    private static T Find<T>(string name) where T : Component => Host.Scenes.FindNamed(name)!.GetBelow<T>()!;

    private static List<string> Names() => [.. Host.Scenes.FindAll<Label>().Where(label => label.Object.Name == "name").Select(label => label.text)];
}
