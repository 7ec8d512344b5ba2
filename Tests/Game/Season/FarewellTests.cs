/*
 * Lets a season run out while its menu is open and follows the farewell menu until it is closed by
 * its own Close, which pays the rewards still waiting.
 */
using Game;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Season;

/// <summary>A season that ends while somebody plays.</summary>
public class FarewellTests : LineTest
{
    [Test]
    public void ItTakesThePlaceOfThePassAndComesBackUntilItIsAccepted()
    {
        // Ten seconds before the ghosts leave.
        Host.Clock.Wall = DateTime.UnixEpoch.AddSeconds(1795910399 - 10);
        StartGame();
        var (season, menus) = (Base.SeasonalPassManager, Base.GameMenuController!);
        // The points come before the gem count is read, so the 5 gems they earn are still
        // unclaimed and appear only in the final difference.
        season.ChangeCurrentPointsValue(40, false);
        var gems = Base.HardCurrency;
        Base.OpenPanel(SeasonalPassMenu.Id);
        PlayFor(15);
        Assert.That(menus.CurrentMenu, Is.InstanceOf<SeasonPassEventEndMenu>());

        Base.CloseAllMenus();
        PlayFor(2);
        Assert.That(menus.CurrentMenu, Is.InstanceOf<SeasonPassEventEndMenu>(), "Nobody has accepted it yet.");

        Assert.That(season.WaitingRewards, Does.Contain((SeasonPassRewardType.HardCurrency, 5.0)));
        menus.CurrentMenu!.Close();
        menus.CurrentMenu.Live?.Close();
        PlayFor(3);
        Assert.That((menus.MenuFullyClosed, season.inEvent, season.claimingEndOfEventRewards, Base.HardCurrency - gems), Is.EqualTo((true, false, false, 5.0)));
    }
}
