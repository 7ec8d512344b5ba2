using Content;
using Game.Services;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Reports;

/// <summary>
/// A hand plays the real base for hours, with videos, purchases, prizes and absences. Whatever it does, nobody outside hears of it
/// before a yes or after a no, and no page opens that nobody asked for.
/// </summary>
public class NothingLeavesTests : LineTest
{
    private const string Events = "events.example.org";

    private readonly List<string> heard = [], links = [];

    private BasicTemplateGameManager Game => Base;

    [SetUp]
    public void Listen()
    {
        heard.Clear();
        links.Clear();
        Host.Drawing.ScreenSize = new(1280, 720);
        Host.Device.Links.Opener = link => links.Add(link.AbsoluteUri);
    }

    [TestCase(true), TestCase(false)]
    public void AsShippedTheGameConnectsToNobody(bool allowed)
    {
        StartPlayedGame();
        Answer(allowed);
        Play();

        Assert.That((WebDoor.Connected.Count, links.Count), Is.EqualTo((0, 0)), string.Join("\n", links));
    }

    [Test]
    public void AnOutsideServiceHearsOnlyWhatWasAllowed()
    {
        File.WriteAllText(Path.Combine(DataFolder, ServiceAddresses.FileName), $$"""{ "events": "https://{{Events}}", "eventsInDevelopment": "https://{{Events}}", "accounts": "https://accounts.example.org" }""");
        // The test plays both hosts, so that nothing really leaves either.
        WebDoor.OpenInside(Events, Hear);
        WebDoor.OpenInside("accounts.example.org", Hear);
        var wasAsked = false;
        StartPlayedGame(meanwhile: () =>
        {
            if (wasAsked || Host.Scenes.Find<BasicTemplateGameManager>().Live is not { ShowingGdpr: true })
                return;
            Steps(30);
            Host.Scenes.Find<TemplateUiManager>()!.GetPanelByName(BasicTemplateGameManager.GdprPanel.SceneName).GetPanelData<UiDataPanelGdpr>()!.closeButton.OnPressed(null);
            wasAsked = true;
        });
        Assert.That(wasAsked, "Everybody is, wherever they live.");
        Play();
        Assert.That(heard, Is.Empty, "The switches of the panel start off.");

        Answer(true);
        StepUntil(() => heard.Count > 0, Frame);
        Assert.That(heard, Has.All.Contains(Events));

        Answer(false);
        // What was on its way is called back.
        PlayFor(5);
        heard.Clear();
        Play();
        Assert.That((heard.Count, WebDoor.Connected.Count, links.Count), Is.EqualTo((0, 0, 0)));

        DoorAnswer Hear(DoorRequest request)
        {
            heard.Add(request.Address.AbsoluteUri);
            return new DoorAnswer(200, []);
        }
    }

    private void Answer(bool allowed)
    {
        Halvik.Locale.AsksEverybody = true;
        (Game.AcceptedGdprAnalytics, Game.AcceptedGdprAds) = (allowed, allowed);
        Game.UpdateGdpr();
    }

    /// <summary>A quarter of an hour at the screen, with the rest of the day in between.</summary>
    private void Play()
    {
        var hand = Host.Scenes.Find<TappingHand>()!;
        for (var hour = 0; hour < 4; hour++)
        {
            PlayFor(240 / hand.speed);
            Game.ShowVideoReward(BaseTemplateGameManager.AdvertServedReason.Bonus, null);
            Game.PurchaseManager.PurchaseCurrency(RuntimeIapConfiguration.GetInstance()!.IapIdentifier + ".gems1", true, BaseTemplateGameManager.CurrencyType.Hard, 50, null, "test");
            PlayFor(2);
            Host.Sleep(3600);
        }
    }
}
