using Tests.Game.Base;

namespace Tests.Game.Start;

/// <summary>What a base or a game leaves behind would fill the memory of a machine on which it stands open for days.</summary>
public class KeptThingsTests : LineTest
{
    [Test]
    public void NothingLivingHoldsWhatHasEnded()
    {
        StartGame("PrestigeMap1");
        BuildEverything();
        PlayFor(60);
        OpenAllMenus();
        var old = Buildings;
        Base.SwitchScene(1);
        StepUntil(() => Base.BuildingsController.Live is { } controller && controller != old, Frame);
        PlayFor(5);
        Assert.That(KeptThings.Find(), Is.Empty, "After a change of base.");

        PlayFor(30);
        OpenAllMenus();
        Base.RestartTemplate();
        WaitForStart();
        PlayFor(5);
        Assert.That(KeptThings.Find(), Is.Empty, "After a restart.");
    }

    private void OpenAllMenus()
    {
        var menus = Base.GameMenuController!;
        Base.CurrentBuilding = Lot("Area_Snow");
        foreach (var menu in menus.menuPrefabs)
        {
            menus.OpenMenu(menu.key);
            PlayFor(.5);
        }
        // The key asks what lies over its button.
        Finger.Escape();
        menus.ForceCloseMenu();
    }
}
