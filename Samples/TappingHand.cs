/*
 * Runs as a small machine in FrameHook: wait until the set time, lift a finger that is down, or
 * else ask Choose for a place and press there. Choose goes from the top layer downwards: a lesson,
 * a popup, the open menu, and last the next area. That last step opens a panel by a call and gives
 * no place, so a later frame finds the menu and taps in it.
 */
using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;
using Template;

namespace Content;

/// <summary>Plays with taps on the screen only: obeys lessons, closes what asks for it, buys what can be paid, and visits the areas in turn.</summary>
public sealed class TappingHand : Component
{
    /// <summary>
    /// Both are measured on the unscaled clock, so a higher speed does not shorten them. A whole
    /// tap takes at least .12 + .35 = .47 seconds.
    /// </summary>
    private const double RestSeconds = .35, HoldSeconds = .12;
    private const int BuysInARow = 6;

    public double speed = 1;

    private IdleGameManager? game;
    private double until;
    /// <summary>
    /// Holds the place while the finger is down, so that the release lands where the press did.
    /// Null means the finger is up.
    /// </summary>
    private Vector2? pressed;
    /// <summary>
    /// The first counts looks for an offer since a menu was last closed, the second counts visits
    /// and is never set back.
    /// </summary>
    private int bought, visited;

    /// <summary>How often it has tapped.</summary>
    public int Taps { get; private set; }

    /// <summary>The game's start, with a hand that plays it.</summary>
    public static SceneObject Start(double speed)
    {
        var start = StartBook.Build();
        start.Add(new TappingHand { speed = speed });
        return start;
    }

    protected override void FrameHook()
    {
        if (!Play.Here.HasBegun)
            return;
        if (game.Live is null)
        {
            game = Host.Scenes.Find<IdleGameManager>();
            Host.Clock.Scale = speed;
        }
        if (Host.Clock.UnscaledTime < until)
            return;
        // A release always comes before a new choice, so presses and releases alternate. When
        // Choose gives null, the time stays as it is and the next frame asks again.
        if (pressed is { } place)
        {
            Host.Input.Release(0, place);
            pressed = null;
            until = Host.Clock.UnscaledTime + RestSeconds;
        }
        else if (Choose() is { } next)
        {
            Host.Input.Press(0, next);
            pressed = next;
            Taps++;
            until = Host.Clock.UnscaledTime + HoldSeconds;
        }
    }

    private Vector2? Choose()
    {
        // The centre of the hole is multiplied by the canvas's scale to get screen points: (100,
        // 50) at a factor of 2 becomes (200, 100). A lesson without a hole is tapped in the middle
        // of the screen.
        if (Host.Scenes.Find<UIBlocker>().Live is { } lesson && lesson.Object.ActiveInHierarchy)
            return lesson.Hole is { } framed ? framed.Centre * Canvas.Of(lesson.Object)!.Root.ScaleFactor : Host.Drawing.ScreenSize / 2;
        if (TopPopup().Live is { } answer)
            return Middle(answer);
        var menus = game!.GameMenuController!;
        // Neither is true while a menu moves, and nothing is tapped until it rests.
        if (!menus.MenuFullyOpened && !menus.MenuFullyClosed)
            return null;
        if (menus.CurrentMenu.Live is { } menu)
        {
            // The count rises even when nothing is for sale. Looks 0 to 5 may buy, and the seventh
            // closes the menu whatever is left on offer.
            if (bought++ < BuysInARow && menu.Object.GetAllBelow<UpgradeCell>().FirstOrDefault(IsForSale).Live is { } offer)
                return Middle(offer.buyButton!);
            return Middle(menu.closeButton!);
        }
        bought = 0;
        return NextPlace(game.BuildingsController!);
    }

    private static bool IsForSale(UpgradeCell cell) => cell.State == UpgradeCell.UpgradeState.upgradeable && cell.buyButton.Live is { IsInteractable: true } button && IsSeen(button);

    /// <summary>New areas first, and otherwise one built area after the other.</summary>
    private Vector2? NextPlace(BuildingsController buildings)
    {
        if (game!.GetAreas().Any(area => game.GetAreaUnlockCost(area) > 0 && !game.GetAreaUnlocked(area) && game.CanUnlockArea(area) == IdleTemplateGameManager.AreaUnlockState.CanUnlock))
        {
            game.OpenPanel("ManagementAcademy");
            return null;
        }
        // The entrance is appended, so the list is never empty and the remainder below has a
        // divisor. With three buildings and the entrance, visit 5 gives 5 % 4 = 1, the second
        // building.
        var places = buildings.BuiltBuildings.Append(buildings.Entrance!).ToList();
        game.OpenPanel(places[visited++ % places.Count].AreaId);
        return null;
    }

    /// <summary>The largest button of whatever lies over the main screen.</summary>
    private static PressButton? TopPopup() => Host.Scenes.FindAll<PressButton>()
        .Where(button => button.IsInteractable && IsSeen(button) && Canvas.Of(button.Object).Live is { order: >= ScreenOrder.Popups and < 1000 })
        .OrderByDescending(button => Canvas.Of(button.Object)!.order).ThenByDescending(button => Place(button) is var place && place.Width < Host.Drawing.ScreenSize.X * .9f ? place.Width * place.Height : 0)
        .FirstOrDefault();

    /// <summary>
    /// The centre decides: a button partly beyond the edge still counts as long as its middle can
    /// be tapped.
    /// </summary>
    private static bool IsSeen(Control control)
    {
        var place = Place(control);
        return place.Width > 0 && new RectArea(default, Host.Drawing.ScreenSize).Contains(place.Centre);
    }

    private static Vector2 Middle(Control control) => Place(control).Centre;

    private static RectArea Place(Control control) => control.OnScreen();
}
