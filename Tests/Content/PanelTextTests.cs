/*
 * Reads the game's own panels and the overlays of outside services through the Read methods of the
 * base class. The first test loads one uiscene_ panel after another and shows its popups singly;
 * the second builds a picture for each overlay. Both collect findings in the inherited problems
 * and assert once at the end.
 */
using Content;
using Game.Services;
using Halvik;
using Halvik.Ui;

namespace Tests.Content;

public class PanelTextTests : PanelReading
{
    /// <summary>Without the game behind it, a panel shows its own words only; each of its popups is switched on in turn.</summary>
    [Test]
    public void EveryTextOfTheGameHasRoom()
    {
        var names = Host.Scenes.Known.Select(scene => scene.Name).Where(name => name.StartsWith("uiscene_")).ToArray();
        Assert.That(names, Is.Not.Empty);
        foreach (var name in names)
        {
            UiManager.Panel? opened = null;
            Ui.Load(name, new DefaultAsynchronousOperation<UiManager.Panel>(panel => opened = panel));
            StepUntil(() => opened is not null, 1 / 60.0);
            var root = opened!.Scene.RootGameObjectList[0];
            // With the selectors off, the loops below decide which popup shows. Inactive objects
            // are searched too, since a popup may start hidden.
            foreach (var selector in root.GetAllBelow<UiSelectorPopulator>(inactive: true))
                selector.enabled = false;
            var popups = root.GetAllBelow<PopupMotion>(inactive: true);
            // A panel without popups is still read once, as it stands.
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
        // One web page, three paying films and one that pays nothing make five, so the consent and
        // login calls must have added the other two.
        Assert.That(all, Has.Length.EqualTo(7));
        foreach (var overlay in all)
        {
            var picture = look.Build(overlay);
            Host.Scenes.Active.Place(picture);
            Read(overlay.GetType().Name, picture);
            // Removed before the next one is built, so that pictures don't pile up in the scene.
            picture.DestroyNow();
        }
        Assert.That(problems, Is.Empty, string.Join('\n', problems));
    }
}
