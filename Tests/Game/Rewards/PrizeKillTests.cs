using Game;
using Template;
using Tests.Game.Base;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Tests.Game.Rewards;

/// <summary>A game that dies right after the draw, or after a step of the ladder, has lost neither the prize nor paid it twice.</summary>
public class PrizeKillTests : LineTest
{
    private string copy = "";

    [TearDown]
    public void DeleteCopy()
    {
        Host.End();
        if (copy.Length > 0)
            Directory.Delete(copy, recursive: true);
        copy = "";
    }

    [Test]
    public void SpinsAndStepsArePaidOnce()
    {
        StartGame();
        var hud = (Panel)Host.Scenes.Find<TemplateUiManager>()!.GetPanelByName(Panel.SceneName);
        hud.CloseAll();
        foreach (var record in Base.SpinList)
            record.probability = record.type == MetaDataStorageIdleSpin.Type.HardCurrency && record.value == 5 ? 1 : 0;
        var gems = Base.HardCurrency;
        hud.SpinData.menuButton.OnPressed(null);
        PlayFor(.5);
        hud.SpinData.button.OnPressed(null);
        Base.SaveGameManager.Save();
        // The wheel still turns.
        Restart();
        Assert.That((Base.HardCurrency - gems, Base.DailySpinCount, Base.DeferredHardCurrency), Is.EqualTo((5.0, Base.Globals.spinsPerDay - 1, 0.0)));

        Base.DebugNoAds = true;
        Base.OpenPanel("DailyRV");
        PlayFor(.6);
        var step = Base.GetDailyVideosWatched();
        (gems, var coins) = (Base.HardCurrency, Base.Currency);
        var wrote = false;
        Base.SaveGameManager.HasSaved += _ => wrote = true;
        ((DailyRVMenu)Base.GameMenuController!.CurrentMenu!).WatchVideo(step);
        StepUntil(() => wrote, Frame);
        Restart();
        Assert.That(Base.GetDailyVideosWatched(), Is.EqualTo(step + 1));
        Assert.That(Base.HardCurrency > gems || Base.Currency > coins, "The step was climbed, so it was paid.");
    }

    private void Restart()
    {
        Host.Preferences.Flush();
        var next = Directory.CreateTempSubdirectory("bootcamp-bay-killed-").FullName;
        foreach (var file in Directory.GetFiles(Host.DataFolder, "preferences*"))
            File.Copy(file, Path.Combine(next, Path.GetFileName(file)));
        var clock = Host.Clock;
        DeleteCopy();
        copy = next;
        Host.Begin(new HostOptions { DataFolder = copy });
        (Host.Clock.Wall, Host.Clock.Steady, Host.Clock.Boot) = (clock.Wall, clock.Steady, clock.Boot);
        StartGame();
    }
}
