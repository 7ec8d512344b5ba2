using System.Numerics;
using Content;
using Content.Panels;
using Game.Services;
using Halvik;
using Halvik.Ui;

namespace Tests.Content;

/// <summary>Reads every panel in every language and both shapes of the window, as nobody will by hand.</summary>
public class PanelTextTests : HostTest
{
    private static readonly string[] languages = ["en", "de", "fr", "es", "pt", "it", "pl", "tr", "ru", "ja", "ko", "zh"];

    private readonly List<string> problems = [];
    private PanelsInitialiser managers = null!;

    [SetUp]
    public void OpenShapes()
    {
        problems.Clear();
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        GameData.Register();
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Scenes.Load("panels-shapes");
        StepUntil(() => Host.Scenes.Find<UiManager>().Live?.GetManagedObjects<ShapeBookPage>().Any() == true, 1 / 60.0);
        managers = Host.Scenes.Find<PanelsInitialiser>()!;
    }

    [Test]
    public void EveryShapeHasRoomForItsText()
    {
        Read(managers.Ui.GetManagedObjects<ShapeBookPage>().Single(), "");
        Assert.That(problems, Is.Empty, string.Join('\n', problems));
    }

    /// <summary>Without the game behind it, a panel shows its own words only; each of its popups is switched on in turn.</summary>
    [Test]
    public void EveryTextOfTheGameHasRoom()
    {
        var names = Host.Scenes.Known.Select(scene => scene.Name).Where(name => name.StartsWith("uiscene_")).ToArray();
        Assert.That(names, Is.Not.Empty);
        foreach (var name in names)
        {
            UiManager.Panel? opened = null;
            ((UiManager)managers.Ui).Load(name, new DefaultAsynchronousOperation<UiManager.Panel>(panel => opened = panel));
            StepUntil(() => opened is not null, 1 / 60.0);
            var root = opened!.Scene.RootGameObjectList[0];
            foreach (var selector in root.GetAllBelow<UiSelectorPopulator>(inactive: true))
                selector.enabled = false;
            var popups = root.GetAllBelow<PopupMotion>(inactive: true);
            if (popups.Count == 0)
                Read(opened, "");
            foreach (var popup in popups)
            {
                foreach (var other in popups)
                    other.Object.Active = other == popup;
                Read(opened, popup.Object.Name);
            }
            opened.Close();
        }
        Assert.That(problems, Is.Empty, string.Join('\n', problems));
    }

    [Test]
    public void EveryTextOfOutsideServicesHasRoom()
    {
        var (world, look) = (Outside.Here, new ServiceOverlays());
        Host.Device.Region = "DE";
        world.Look = look;
        world.Consent.Call("showPrivacyOptions");
        world.Facebook.LogInWithReadPermissions([], _ => { });
        Steps(3);
        Overlay[] all =
        [
            .. world.Overlays, new WebPage("https://bootcampbay.example/privacy", "loc_gdpr_policy", "loc_gdpr_close", true, () => { }),
            .. Enumerable.Range(1, 3).Select(firm => new Film(firm, pays: true)), new Film(1, pays: false),
        ];
        Assert.That(all, Has.Length.EqualTo(7));
        foreach (var overlay in all)
        {
            var picture = look.Build(overlay);
            Host.Scenes.Active.Place(picture);
            Read(overlay.GetType().Name, picture);
            picture.DestroyNow();
        }
        Assert.That(problems, Is.Empty, string.Join('\n', problems));
    }

    private void Read(UiManager.Panel panel, string popup) => Read($"{panel.Name} {popup}", panel.Scene.RootGameObjectList[0]);

    private void Read(string name, SceneObject root)
    {
        Steps(30);
        foreach (var language in languages)
        {
            Locale.Language = language;
            managers.Texts.LanguageChanged();
            managers.Ui.LanguageChanged();
            foreach (var size in (Vector2[])[new(1280, 720), new(540, 960)])
            {
                Host.Drawing.ScreenSize = size;
                Steps(3, 1 / 60.0);
                problems.AddRange(TextCheck.Problems($"{name} in {language} at {size.X}x{size.Y}", root));
            }
        }
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
    }
}
